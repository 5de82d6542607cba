#include "ui/movie_object.h"

#include "base/log.h"
#include "display/quad.h"
#include "display/stage.h"
#include "machine/desktop.h"
#include "machine/http.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace ui {

using display::FrameMovie;

namespace {

    void stopClips(display::Node& node)
    {
        if (auto* const moving = dynamic_cast<tween::Animatable*>(&node); moving && moving->juggler())
            moving->juggler()->remove(*moving);
        if (const auto* const container = dynamic_cast<const display::Container*>(&node)) {
            for (const auto& child : container->children())
                stopClips(*child);
        }
    }

} // namespace

MovieObject::MovieObject(const Source& movie, display::Container* overlay)
    : overlay_(overlay)
{
    if (const auto* const ready = std::get_if<std::shared_ptr<FrameMovie>>(&movie)) {
        if (*ready)
            take(*ready);
    } else if (const auto* const text = std::get_if<Text>(&movie)) {
        take(FrameMovie::parse(text->text, text->atlas));
    } else if (const Address& address = std::get<Address>(movie); !machine::isWebAddress(address.url)) {
        take(base::Error { "There can be no movie at \"" + address.url + "\"." });
    } else {
        loading_ = machine::http().send({ .url = address.url }, [this, address](const machine::HttpReply& reply) {
            if (reply.isComplete())
                take(FrameMovie::parse(reply.body, address.atlas));
            else
                take(base::Error { "The movie of " + address.url + " has not come. " + reply.error });
        });
    }
}

display::Container& MovieObject::overlay() const
{
    return overlay_ ? *overlay_ : display::Stage::current();
}

void MovieObject::take(const base::Result<std::shared_ptr<FrameMovie>>& movie)
{
    if (!movie)
        return base::log("[WARNING] " + movie.error());
    clip_ = *movie;
    stop();
    if (const auto complete = std::exchange(onCompleteFunc_, nullptr))
        complete();
}

void MovieObject::setOnCompleteFunc(std::function<void()> value)
{
    if (isLoaded() && value)
        value();
    else
        onCompleteFunc_ = std::move(value);
}

std::vector<FrameMovie::Mark> MovieObject::scenes() const
{
    return clip_ ? clip_->scenes() : std::vector<FrameMovie::Mark>();
}

double MovieObject::width() const
{
    return clip_ ? clip_->nominalWidth() * clip_->scaleX() : std::numeric_limits<double>::quiet_NaN();
}

double MovieObject::height() const
{
    return clip_ ? clip_->nominalHeight() * clip_->scaleY() : std::numeric_limits<double>::quiet_NaN();
}

void MovieObject::set(display::Property property, const display::PropertyValue& value)
{
    if (clip_)
        clip_->setProperty(property, value);
}

void MovieObject::setOpaqueBackground(std::optional<std::uint32_t> value)
{
    if (!clip_)
        throw std::logic_error("the movie is not loaded yet");
    opaqueBackground_ = value;
    if (background_)
        background_->removeFromParent();
    background_ = value ? std::make_shared<display::Quad>(clip_->nominalWidth(), clip_->nominalHeight(), *value) : nullptr;
    if (background_)
        clip_->addChildAt(background_, 0);
}

bool MovieObject::show(AutoPlay autoPlay, std::optional<std::size_t> index)
{
    if (!clip_)
        return false;
    overlay().addChildAt(clip_, std::min(index.value_or(overlay().numChildren()), overlay().numChildren()));
    if (autoPlay == AutoPlay::yes)
        play();
    return true;
}

void MovieObject::play()
{
    if (clip_)
        tween::mainJuggler().add(*clip_);
}

void MovieObject::stop()
{
    if (clip_ && clip_->juggler())
        clip_->juggler()->remove(*clip_);
}

void MovieObject::stopAllClips()
{
    if (clip_)
        stopClips(*clip_);
}

void MovieObject::playFrom(const Frame& frame, const std::string& scene)
{
    goTo(frame, scene);
    play();
}

void MovieObject::stopAt(const Frame& frame, const std::string& scene)
{
    goTo(frame, scene);
    stop();
}

void MovieObject::goTo(const Frame& frame, const std::string& scene)
{
    if (!clip_)
        return;
    const auto frameOf = [](const std::vector<FrameMovie::Mark>& marks, const std::string& name) {
        const auto mark = std::ranges::find(marks, name, &FrameMovie::Mark::name);
        if (mark == marks.end())
            throw std::invalid_argument("the movie knows no \"" + name + "\"");
        return mark->frame;
    };
    if (const auto* const label = std::get_if<std::string>(&frame))
        clip_->setCurrentFrame(frameOf(clip_->labels(), *label));
    else
        clip_->setCurrentFrame(std::get<double>(frame) + (scene.empty() ? 0 : frameOf(clip_->scenes(), scene) - 1));
}

/// Moves on by this number of scenes. Does nothing if there is no such scene.
void MovieObject::turnScenes(int by)
{
    const auto all = scenes();
    const auto next = std::ranges::find_if(all, [this](const auto& scene) { return scene.frame > currentFrame(); });
    const auto wanted = next - all.begin() - 1 + by;
    if (wanted >= 0 && wanted < static_cast<std::ptrdiff_t>(all.size()))
        clip_->setCurrentFrame(all[static_cast<std::size_t>(wanted)].frame);
}

void MovieObject::removeFromParent()
{
    if (!isShowed())
        return;
    clip_->removeFromParent();
    stop();
}

void MovieObject::dispose()
{
    loading_.disconnect();
    onCompleteFunc_ = nullptr;
    removeFromParent();
    if (background_)
        background_->removeFromParent();
    background_.reset();
    clip_.reset();
}

} // namespace ui
