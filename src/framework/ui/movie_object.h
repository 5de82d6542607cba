#pragma once

#include "display/frame_movie.h"

#include <functional>
#include <optional>
#include <variant>

namespace ui {

/// A movie that is shown above everything else. As long as it is not there, because it is still on its way or cannot be
/// read, it answers as if it was empty, and whatever it is told is passed over.
class MovieObject {
public:
    /// The text of a movie's file, whose pictures are in the atlas.
    struct Text {
        std::string text;
        const display::TextureAtlas& atlas;
    };
    /// The address of a web page that sends such a text.
    struct Address {
        std::string url;
        const display::TextureAtlas& atlas;
    };
    using Source = std::variant<std::shared_ptr<display::FrameMovie>, Text, Address>;
    /// A frame by its number, counted from 1, or by its label.
    using Frame = std::variant<double, std::string>;

    /// Without an overlay it is shown on top of the stage.
    explicit MovieObject(const Source& movie, display::Container* overlay = nullptr);
    ~MovieObject() { dispose(); }
    MovieObject(const MovieObject&) = delete;
    MovieObject& operator=(const MovieObject&) = delete;

    bool isLoaded() const { return clip_ != nullptr; }
    /// Called once, when the movie is there; at once if it is.
    void setOnCompleteFunc(std::function<void()> value);
    /// Whether the movie is shown by this object. Another one may have taken it since.
    bool isShowed() const { return clip_ && clip_->parent() && clip_->parent() == &overlay(); }

    int currentFrame() const { return clip_ ? clip_->currentFrame() : 0; }
    int totalFrames() const { return clip_ ? clip_->totalFrames() : -1; }
    bool isPlaying() const { return clip_ && clip_->juggler() && !clip_->isComplete(); }
    std::vector<display::FrameMovie::Mark> scenes() const;

    double x() const { return clip_ ? clip_->x() : 0; }
    double y() const { return clip_ ? clip_->y() : 0; }
    double scaleX() const { return clip_ ? clip_->scaleX() : 1; }
    double scaleY() const { return clip_ ? clip_->scaleY() : 1; }
    void setX(double value) { set(display::Property::x, value); }
    void setY(double value) { set(display::Property::y, value); }
    void setScaleX(double value) { set(display::Property::scaleX, value); }
    void setScaleY(double value) { set(display::Property::scaleY, value); }
    /// The size of the movie's own stage, whatever its pictures do; NaN while there is no movie.
    double width() const;
    double height() const;
    /// The node to which more can be added; none while the movie is not there.
    display::Container* graphics() const { return clip_.get(); }
    /// Sets any property of the movie.
    void set(display::Property property, const display::PropertyValue& value);

    /// The colour behind its pictures; without one it is transparent. Throws while there is no movie.
    const std::optional<std::uint32_t>& opaqueBackground() const { return opaqueBackground_; }
    void setOpaqueBackground(std::optional<std::uint32_t> value);

    enum class AutoPlay {
        no,
        yes
    };
    /// Shows the movie; false while there is none. Without an index it lies on top of the overlay.
    bool show(AutoPlay autoPlay = AutoPlay::yes, std::optional<std::size_t> index = {});
    void play();
    void stop();
    /// Plays from a frame on. Frames count from the beginning of the scene, if one is named.
    void playFrom(const Frame& frame, const std::string& scene = {});
    void stopAt(const Frame& frame, const std::string& scene = {});
    void nextFrame() { stopAt(currentFrame() + 1.0); }
    void prevFrame() { stopAt(currentFrame() - 1.0); }
    void nextScene() { turnScenes(1); }
    void prevScene() { turnScenes(-1); }
    /// Stops the movie and everything that plays inside it.
    void stopAllClips();

    /// Takes it off the overlay; it can be shown again.
    void removeFromParent();
    /// Drops the movie, also one that is still on its way.
    void dispose();

private:
    display::Container& overlay() const;
    void take(const base::Result<std::shared_ptr<display::FrameMovie>>& movie);
    void goTo(const Frame& frame, const std::string& scene);
    void turnScenes(int by);

    display::Container* overlay_;
    std::shared_ptr<display::FrameMovie> clip_;
    std::function<void()> onCompleteFunc_;
    std::optional<std::uint32_t> opaqueBackground_;
    std::shared_ptr<display::Node> background_;
    base::Connection loading_;
};

} // namespace ui
