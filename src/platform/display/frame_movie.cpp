/*
 * Builds a movie from XML and poses its pictures for a given frame. Both load and parse hand the
 * root element to read, which makes one child image with its list of keys for every "part" and
 * then poses frame 1. From then on position_ is the only state that changes: advanceTime turns
 * seconds into frames, setCurrentFrame clamps the result, and place blends the two keys around it
 * for one picture at a time.
 */
#include "display/frame_movie.h"

#include <pugixml.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace display {

namespace {

    // Bounds the playing time of a movie with more than one frame.
    constexpr double LONGEST = 60; // seconds

    tween::Ease easeNamed(std::string_view name)
    {
        if (name == "in")
            return tween::quadIn;
        if (name == "out")
            return tween::quadOut;
        if (name == "inOut")
            return tween::quadInOut;
        // An unknown or missing name means linear, so a misspelt ease is no error.
        return name == "bounce" ? tween::bounceOut : tween::linear;
    }

} // namespace

base::Result<std::shared_ptr<FrameMovie>> FrameMovie::load(const std::filesystem::path& file, const TextureAtlas& atlas)
{
    pugi::xml_document document;
    if (const auto result = document.load_file(file.c_str()); !result)
        return base::Error { "Can't read the movie " + file.string() + ": " + result.description() };
    // Without a "movie" element this passes an empty node. Its attributes then read as 0, and the
    // result is a movie of one frame without pictures.
    return read(document.child("movie"), file.string(), atlas);
}

base::Result<std::shared_ptr<FrameMovie>> FrameMovie::parse(const std::string& text, const TextureAtlas& atlas)
{
    pugi::xml_document document;
    if (const auto result = document.load_string(text.c_str()); !result)
        return base::Error { std::string("Can't read the movie: ") + result.description() };
    return read(document.child("movie"), "sent", atlas);
}

base::Result<std::shared_ptr<FrameMovie>> FrameMovie::read(const pugi::xml_node& root, const std::string& name, const TextureAtlas& atlas)
{
    auto movie = std::make_shared<FrameMovie>();
    movie->nominalWidth_ = root.attribute("width").as_double();
    movie->nominalHeight_ = root.attribute("height").as_double();
    movie->framesPerSecond_ = root.attribute("rate").as_double();
    movie->totalFrames_ = std::max(root.attribute("frames").as_int(), 1);
    // 48 frames at a rate of 24 last 2 seconds. A missing rate is 0, which makes this infinite, so
    // the check below refuses it. A single frame needs no rate and is let through.
    const double seconds = movie->totalFrames_ / movie->framesPerSecond_;
    if (movie->totalFrames_ > 1 && !(seconds > 0 && seconds <= LONGEST))
        return base::Error { "The movie " + name + " never ends." };

    for (const auto& element : root.children("part")) {
        const std::string texture = element.attribute("texture").value();
        Part part { std::make_shared<Image>(atlas.getTexture(texture)), {} };
        if (!part.image->texture())
            return base::Error { "The movie " + name + " needs the picture \"" + texture + "\"." };
        part.image->setPivotX(element.attribute("pivotX").as_double());
        part.image->setPivotY(element.attribute("pivotY").as_double());
        Key key;
        // The assignment inside the call carries every key over as the base of the next one, so
        // values are inherited along the whole chain.
        for (const auto& child : element.children("key"))
            part.keys.push_back(key = readKey(child, key));
        // Every part needs at least one key, because place reads the last one without checking.
        if (part.keys.empty())
            part.keys.push_back(key);
        movie->addChild(part.image);
        movie->parts_.push_back(std::move(part));
    }
    movie->labels_ = readMarks(root, "label");
    movie->scenes_ = readMarks(root, "scene");
    // Poses the pictures at once, so the movie looks right even if no juggler ever advances it.
    movie->setCurrentFrame(1);
    return movie;
}

std::vector<FrameMovie::Mark> FrameMovie::readMarks(const pugi::xml_node& root, const char* kind)
{
    std::vector<Mark> marks;
    for (const auto& element : root.children(kind))
        marks.push_back({ element.attribute("name").value(), element.attribute("frame").as_int(1) });
    return marks;
}

/// A value that a key does not give is taken from the key before. Only the frame and the ease have fixed defaults.
FrameMovie::Key FrameMovie::readKey(const pugi::xml_node& element, const Key& before)
{
    Key key;
    key.frame = element.attribute("frame").as_double(1);
    key.x = element.attribute("x").as_double(before.x);
    key.y = element.attribute("y").as_double(before.y);
    const double scale = element.attribute("scale").as_double(before.scaleY);
    key.scaleY = scale;
    // "scale" sets both axes and "scaleX" overrides the horizontal one. With scale="2" scaleX="-2"
    // the picture is doubled and mirrored. With neither, each axis keeps its own earlier value.
    key.scaleX = element.attribute("scaleX").as_double(element.attribute("scale") ? scale : before.scaleX);
    key.rotation = element.attribute("degrees").as_double(before.rotation * 180 / std::numbers::pi) * std::numbers::pi / 180;
    key.alpha = element.attribute("alpha").as_double(before.alpha);
    key.ease = easeNamed(element.attribute("ease").value());
    return key;
}

void FrameMovie::place(const Part& part, double frame)
{
    // Finds the first key after the frame, which relies on the keys being in ascending order.
    // Before the first key or after the last, `from` and `to` are the same key and the picture
    // holds still.
    const auto after = std::find_if(part.keys.begin(), part.keys.end(), [&](const Key& key) { return key.frame > frame; });
    const Key& to = after == part.keys.end() ? part.keys.back() : *after;
    const Key& from = after == part.keys.begin() ? to : *(after - 1);
    // The ease belongs to the key being approached. Between keys at 1 and 11, frame 6 gives 0.5
    // before easing. Equal frames take the 1, which avoids a division by zero.
    const double share = to.frame > from.frame ? to.ease((frame - from.frame) / (to.frame - from.frame)) : 1;
    part.image->setPosition(std::lerp(from.x, to.x, share), std::lerp(from.y, to.y, share));
    part.image->setScaleX(std::lerp(from.scaleX, to.scaleX, share));
    part.image->setScaleY(std::lerp(from.scaleY, to.scaleY, share));
    part.image->setRotation(std::lerp(from.rotation, to.rotation, share));
    part.image->setAlpha(std::lerp(from.alpha, to.alpha, share));
}

void FrameMovie::setCurrentFrame(double frame)
{
    // The position keeps its fraction, so short time steps add up instead of being rounded away.
    position_ = std::clamp(frame, 1.0, double(totalFrames_));
    for (const Part& part : parts_)
        place(part, position_);
}

void FrameMovie::advanceTime(double seconds)
{
    setCurrentFrame(position_ + seconds * framesPerSecond_);
}

} // namespace display
