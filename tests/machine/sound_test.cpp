#include "machine/sound_manager.h"

#include "base/files.h"

#include <algorithm>
#include <cmath>
#include <random>

namespace {

using machine::SoundManager;
using machine::SoundTrack;

/// A silent sound that takes this many seconds to play.
std::shared_ptr<const machine::Sound> lasting(double seconds)
{
    return std::make_shared<machine::Sound>("", seconds);
}

TEST(Mixer, TellsTheEndOfWhatIsNotStopped)
{
    machine::Mixer mixer;
    int ends = 0;
    const auto playing = mixer.play(lasting(1), 0.5, 1); // plays the second half, and then the whole sound again
    const auto ended = playing->onSoundComplete.connect([&] { ++ends; });
    const auto stopped = mixer.play(lasting(1));
    const auto never = stopped->onSoundComplete.connect([&] { ++ends; });
    mixer.advance(0.6);
    stopped->stop();
    mixer.advance(0.8);
    EXPECT_EQ(ends, 0);
    EXPECT_EQ(mixer.numPlaying(), 1);
    mixer.advance(0.2);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(playing->isPlaying());
}

TEST(Mixer, AddsUpDecodedSoundsWithVolumeAndPan)
{
    const auto sound = machine::Sound::read(base::programFolder() / "assets/sounds/Jump.ogg");
    ASSERT_TRUE(sound) << sound.error();
    const auto loudness = [&](machine::SoundTransform transform, double startTime, int numVoices) {
        machine::Mixer mixer;
        for (int i = 0; i < numVoices; ++i)
            mixer.play(*sound, startTime, 0, transform);
        std::vector<float> output(2 * 44100);
        mixer.mix(output.data(), 44100);
        std::pair<double, double> sides;
        for (std::size_t i = 0; i < output.size(); i += 2) {
            sides.first += std::abs(output[i]);
            sides.second += std::abs(output[i + 1]);
        }
        return sides;
    };
    const auto [left, right] = loudness({ 0.1, 0 }, 0, 1);
    EXPECT_GT(left, 0);
    EXPECT_NEAR(loudness({ 0.1, 0 }, 0, 2).first, 2 * left, left * 0.01);
    EXPECT_EQ(loudness({ 0.1, 1 }, 0, 1).first, 0);
    EXPECT_NEAR(loudness({ 0.1, 1 }, 0, 1).second, right, right * 0.01);
    EXPECT_EQ(loudness({ 0.1, 0 }, (*sound)->length(), 1).first, 0);
}

TEST(Mixer, PlaysFasterWithoutSeams)
{
    const auto sound = machine::Sound::read(base::programFolder() / "assets/sounds/Jump.ogg");
    ASSERT_TRUE(sound) << sound.error();
    const auto play = [&](double speed, int block) {
        machine::Mixer mixer;
        mixer.play(*sound, 0, 0, { 0.3, 0 })->setSpeed(speed);
        std::vector<float> output(2 * 44000);
        for (int frame = 0; frame < 44000; frame += block)
            mixer.mix(output.data() + 2 * frame, block);
        return output;
    };
    const auto framesOf = [](const std::vector<float>& output) {
        const auto last = std::find_if(output.rbegin(), output.rend(), [](float sample) { return std::abs(sample) > 1e-4f; });
        return static_cast<double>(output.rend() - last) / 2;
    };
    for (const double speed : { 0.96, 1.25 }) {
        const std::vector<float> whole = play(speed, 44000), pieces = play(speed, 100);
        EXPECT_NEAR(framesOf(whole) * speed, framesOf(play(1, 44000)), 50);
        for (std::size_t i = 0; i < whole.size(); ++i)
            ASSERT_NEAR(whole[i], pieces[i], 1e-4f) << i;
    }
}

TEST(Mixer, NeitherCutsPeaksNorClicks)
{
    const auto sound = machine::Sound::read(base::programFolder() / "assets/sounds/DOUBLE_POLKA.ogg");
    ASSERT_TRUE(sound) << sound.error();
    machine::Mixer mixer;
    std::vector<std::shared_ptr<machine::SoundChannel>> channels;
    for (int i = 0; i < 5; ++i)
        channels.push_back(mixer.play(*sound));
    std::vector<float> output(2 * 44100);
    mixer.mix(output.data(), 44100);
    EXPECT_LT(*std::ranges::max_element(output), 0.9f);
    for (const auto& channel : channels)
        channel->stop();
    const float last = output.back();
    mixer.mix(output.data(), 1000);
    EXPECT_NEAR(output[1], last, 0.1f);
    EXPECT_NEAR(output[1999], 0, 0.001f);
    mixer.advance(0);
    EXPECT_EQ(mixer.numPlaying(), 0);
}

TEST(Mixer, PlaysWhatADamagedSoundStillHolds)
{
    const std::string sound = *base::readFile(base::programFolder() / "assets/sounds/Jump.ogg");
    std::mt19937 chance(1);
    int playable = 0;
    for (int round = 0; round < 300; ++round) {
        std::string bytes = sound;
        if (round % 2 == 0)
            bytes.resize(chance() % bytes.size());
        bytes.append(chance() % 3, 'x');
        for (unsigned i = 0; i < chance() % 5; ++i)
            bytes[chance() % bytes.size()] = static_cast<char>(chance());
        const auto damaged = machine::Sound::fromOgg(std::move(bytes));
        if (!damaged)
            continue;
        ++playable;
        machine::Mixer mixer;
        mixer.play(*damaged, 0, 1);
        std::vector<float> output(2 * 44100);
        mixer.mix(output.data(), 44100);
    }
    EXPECT_GT(playable, 0);
}

TEST(SoundManager, IsSilentForSeveralReasonsAtOnce)
{
    using Silence = SoundManager::Silence;
    SoundManager::setMute(true);
    SoundManager::setSilent(Silence::inactive, true);
    SoundManager::setSilent(Silence::inactive, false);
    EXPECT_EQ(machine::mixer().volume(), 0); // the player has muted the game
    SoundManager::setSilent(Silence::advertisement, true);
    SoundManager::setMute(false);
    EXPECT_EQ(machine::mixer().volume(), 0);
    SoundManager::setSilent(Silence::advertisement, false);
    EXPECT_EQ(machine::mixer().volume(), 1);
}

TEST(SoundManager, ReplacesMusicAndLetsEffectsOverlap)
{
    SoundManager manager;
    for (const char* name : { "theme", "boss", "hit" })
        manager.addSound(name, lasting(10));
    const auto theme = manager.playSoundOnTrackWith(SoundTrack::BGM_TRACK, "theme", 0, 0, SoundManager::FOREVER);
    const auto boss = manager.playSoundOnTrackWith(SoundTrack::BGM_TRACK, "boss", 0, 0, SoundManager::FOREVER);
    EXPECT_FALSE(theme->isPlaying());
    EXPECT_TRUE(boss->isPlaying());

    const auto first = manager.playSoundOnTrackWith(SoundTrack::NORMAL_SFX_TRACK, "hit");
    const auto second = manager.playSoundOnTrackWith(SoundTrack::NORMAL_SFX_TRACK, "hit");
    manager.setTrackVolume(SoundTrack::NORMAL_SFX_TRACK, 0.5); // reaches the latest sound only
    EXPECT_EQ(first->transform().volume, 1);
    EXPECT_EQ(second->transform().volume, 0.5);
    manager.stopTrack(SoundTrack::NORMAL_SFX_TRACK);
    EXPECT_TRUE(first->isPlaying());
    EXPECT_FALSE(second->isPlaying());

    const auto clip = manager.playClipSoundOnTrack(SoundTrack::NORMAL_SFX_TRACK, lasting(10), 0, 0, 2);
    tween::mainJuggler().advanceTime(1.9);
    EXPECT_TRUE(clip->isPlaying());
    tween::mainJuggler().advanceTime(0.2);
    EXPECT_FALSE(clip->isPlaying());

    SoundTrack guest;
    guest.play(lasting(10));
    manager.addTrack("guest", guest);
    EXPECT_EQ(manager.playingOn("guest"), "") << "the manager did not play it by name";

    EXPECT_THROW(manager.playSoundOnTrackWith(SoundTrack::BGM_TRACK, "nobody"), std::logic_error);
    EXPECT_TRUE(boss->isPlaying());
    EXPECT_THROW(manager.addSound("hit", lasting(1)), std::logic_error);
    EXPECT_THROW(manager.playSoundOnTrackWith(SoundTrack::BGM_TRACK, "theme", 1), std::logic_error) << "a delay is refused";
}

} // namespace
