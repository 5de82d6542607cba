#pragma once

#include "display/frame_movie.h"

#include <functional>
#include <optional>
#include <variant>

namespace ui {

/// A movie that is shown on the stage or in another container. While it is still loading, or if it can't be read, it
/// behaves like an empty movie and ignores most calls.
class MovieObject {
public:
    /// The text of a movie file. The atlas holds its pictures.
    struct Text {
        std::string text;
        const display::TextureAtlas& atlas;
    };
    /// A web address that returns such a text.
    struct Address {
        std::string url;
        const display::TextureAtlas& atlas;
    };
    using Source = std::variant<std::shared_ptr<display::FrameMovie>, Text, Address>;
    /// A frame by its number, counted from 1, or by its label.
    using Frame = std::variant<double, std::string>;

    /// `overlay` is the container in which the movie is shown. If it is null, the stage is used.
    explicit MovieObject(const Source& movie, display::Container* overlay = nullptr);
    ~MovieObject() { dispose(); }
    MovieObject(const MovieObject&) = delete;
    MovieObject& operator=(const MovieObject&) = delete;

    bool isLoaded() const { return clip_ != nullptr; }
    /// Sets a function that is called once, when the movie is loaded. If it is loaded already, the function is called at
    /// once.
    void setOnCompleteFunc(std::function<void()> value);
    /// Whether the movie is in the overlay of this object. Another object may have moved it elsewhere.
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
    /// The size of the movie's own stage, scaled. Pictures that reach beyond it don't count. NaN while no movie is loaded.
    double width() const;
    double height() const;
    /// The node of the movie, to which others can be added; null while no movie is loaded.
    display::Container* graphics() const { return clip_.get(); }
    /// Sets any property of the movie.
    void set(display::Property property, const display::PropertyValue& value);

    /// The colour behind the movie. Without one, the background is transparent. The setter throws while no movie is
    /// loaded.
    const std::optional<std::uint32_t>& opaqueBackground() const { return opaqueBackground_; }
    void setOpaqueBackground(std::optional<std::uint32_t> value);

    enum class AutoPlay {
        no,
        yes
    };
    /// Shows the movie at an index of the overlay, by default on top. Returns false while no movie is loaded.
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

    /// Removes the movie from the overlay. It can be shown again.
    void removeFromParent();
    /// Drops the movie, or stops loading it.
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
