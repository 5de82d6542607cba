// These tests damage a save: the program is killed while it writes, the disk is full, a file is broken.
#include "base/files.h"
#include "base/log.h"
#include "profile/armor.h"
#include "save/setting_manager.h"
#include "support/test_folder.h"
#include "support/test_save.h"

#include <gtest/gtest.h>

#include <csignal>
#include <random>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace profile {

namespace {

    /// Keeps the log silent in tests that provoke many warnings.
    struct Silence {
        Silence()
        {
            base::setLogSink([](std::string_view) {});
        }
        ~Silence() { base::setLogSink({}); }
    };

    // The order of a directory_iterator is unspecified. Sorting makes a test with a fixed seed
    // pick the same file in each run.
    std::vector<std::filesystem::path> filesIn(const std::filesystem::path& folder)
    {
        std::vector<std::filesystem::path> files;
        for (const auto& file : std::filesystem::directory_iterator(folder))
            files.push_back(file.path());
        std::ranges::sort(files);
        return files;
    }

    // The paths are keys, so comparing two such maps also shows files that were added or removed.
    std::map<std::filesystem::path, std::string> contents(const std::filesystem::path& folder)
    {
        std::map<std::filesystem::path, std::string> contents;
        for (const auto& file : filesIn(folder))
            contents[file] = *base::readFile(file);
        return contents;
    }

    /// The bytes of a file as a bad disk gives them back.
    std::string damaged(std::string bytes, std::mt19937& chance)
    {
        // One draw in four cuts the end off, one gives up to 199 zero bytes instead, and the other
        // two overwrite single bytes.
        switch (chance() % 4) {
        case 0:
            // The + 1 lets the whole length be drawn too and avoids a division by zero for an
            // empty file.
            return bytes.substr(0, chance() % (bytes.size() + 1));
        case 1:
            return std::string(chance() % 200, '\0');
        default:
            // The bound is drawn again on each pass and is at most 7, so a file that is not empty
            // gets between one and eight writes, some of them perhaps to the same byte.
            for (unsigned i = 0; i <= chance() % 8 && !bytes.empty(); ++i)
                bytes[chance() % bytes.size()] = static_cast<char>(chance());
            return bytes;
        }
    }

} // namespace

TEST(BadDays, KilledAtAnyMomentTheSaveHoldsOneOfTheStatesWritten)
{
    const TestFolder folder;
    std::mt19937 chance(1);
    double before = 0;
    // The folder is shared by all rounds, so each child goes on from what the children before it
    // have saved. A child normally gets 1 to 21 ms; in round 50, with nothing saved so far, it
    // gets 51 to 71 ms.
    for (int round = 0; round < 200; ++round) {
        const pid_t player = ::fork();
        ASSERT_GE(player, 0);
        if (player == 0) {
            ::prctl(PR_SET_PDEATHSIG, SIGKILL); // the child must not outlive the test
            TestSave save(folder);
            for (;;) {
                // The score repeats the balance just reached. The parent can therefore tell from
                // the two numbers whether the saved levels are ahead of the saved coins.
                save.player().coins().purchase(1);
                save.levels().setComplete("0Av2", save.player().coins().balance());
                save.gameCenter.syncAllSlots();
            }
        }
        // On a busy machine the child may be killed before it has saved anything. Until something is saved, each child gets
        // more time.
        ::usleep(1000 + chance() % 20000 + (before == 0 ? round * 1000 : 0));
        ::kill(player, SIGKILL);
        ::waitpid(player, nullptr, 0);

        // The child has been reaped by now, so only the parent uses the folder. Its own save is
        // closed at the end of the round, before the next fork.
        const Silence silence;
        TestSave save(folder);
        const double coins = save.player().coins().balance();
        // The balance may equal that of the round before, when the child was killed too early, but
        // a saved coin must not vanish.
        EXPECT_GE(coins, before) << "round " << round;
        // Written as a negation because a score may be NaN while the level is not completed. Every
        // comparison with NaN is false, so EXPECT_LE would fail there.
        EXPECT_FALSE(save.levels().getChild("0Av2").score() > coins);
        EXPECT_TRUE(machine::Stores::current().takeDamaged().empty());
        before = coins;
    }
    // Without this the test would also pass if no child had ever saved a coin.
    EXPECT_GT(before, 0);
}

TEST(BadDays, AFullDiskKeepsTheOldSaveAndTheNextSyncTriesAgain)
{
    const TestFolder folder;
    const Silence silence;
    TestSave save(folder);
    save.player().coins().purchase(5);
    save.gameCenter.syncAllSlots();
    machine::Stores::current().flush();
    const auto saved = contents(folder);

    rlimit limit {};
    ::getrlimit(RLIMIT_FSIZE, &limit);
    // Only the soft limit is lowered, which a process without privileges may raise again up to the
    // hard limit.
    const auto old = std::exchange(limit.rlim_cur, 100); // bytes per file
    // By default SIGXFSZ ends the process. When it is ignored, the write fails with an error
    // instead, much as on a full disk.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    ::setrlimit(RLIMIT_FSIZE, &limit);
    save.player().coins().purchase(7);
    save.gameCenter.syncAllSlots();
    machine::Stores::current().flush();
    limit.rlim_cur = old;
    ::setrlimit(RLIMIT_FSIZE, &limit);
    std::signal(SIGXFSZ, handler);

    EXPECT_FALSE(save.player().hasSavedRevision());
    EXPECT_EQ(contents(folder), saved) << "the old files are unchanged, and there is no new one";
    // Nothing was changed since the failed write. The slot is picked up again only because it
    // still counts as not saved.
    save.gameCenter.syncChangedSlots();
    machine::Stores::current().flush();
    EXPECT_TRUE(save.player().hasSavedRevision());
}

TEST(BadDays, NoiseInAnyFileCostsNoMoreThanThatFile)
{
    const Silence silence;
    const TestFolder original;
    {
        // The inner block closes this save before its folder is copied.
        TestSave save(original);
        save.player().coins().purchase(100);
        save.player().equipment().recordPurchase(*save.player().equipment().equipment().armor);
        save.levels().setComplete("0Av2", 2);
        save.gameCenter.syncAllSlots();
        save::SettingManager::CurrentManager().applyBGMVolume(35);
        save::SettingManager::CurrentManager().recordBGMVolume().setValue(20);
    }
    std::mt19937 chance(2);
    // The rounds take the files in turn: with four files, round 5 damages the one at index 1. Each
    // round starts from a new copy, so no more than one file is broken at a time.
    for (int round = 0; round < 300; ++round) {
        const TestFolder folder;
        std::filesystem::copy(original.path(), folder.path(), std::filesystem::copy_options::recursive);
        const auto files = filesIn(folder);
        const auto& file = files[static_cast<std::size_t>(round) % files.size()];
        ASSERT_TRUE(base::writeFile(file, damaged(*base::readFile(file), chance)));

        SCOPED_TRACE(file.filename().string() + " in round " + std::to_string(round));
        TestSave save(folder);
        // The file names hold the object names with spaces written as %20. Each flag relaxes only
        // the checks on what that file stores.
        const bool isPlayer = file.filename().string().starts_with("Game%20Center%20Save1");
        const bool isLevels = file.filename().string().starts_with("Game%20Center%20Save2");
        if (!isPlayer) {
            EXPECT_EQ(save.player().coins().balance(), 100);
        }
        if (!isLevels) {
            EXPECT_EQ(save.levels().getChild("0Av2").score(), 2);
        }
        // Whatever was lost, the game goes on.
        EXPECT_TRUE(save.player().equipment().equipment().armor);
        save.player().coins().purchase(1);
        // Noise in the levels file may happen to open level 5, so the lock is required only when
        // another file was hit.
        EXPECT_TRUE(save.levels().getIsLocked("5") || isLevels);
        const double volume = save::SettingManager::CurrentManager().BGMVolume();
        EXPECT_TRUE(volume >= 0 && volume <= 1);
        save.gameCenter.syncAllSlots();
        EXPECT_TRUE(save.player().hasSavedRevision());
    }
}

} // namespace profile
