#include "frames/frame_parser.h"

#include "base/files.h"

#include <cmath>
#include <pugixml.hpp>

namespace frames {

namespace {

    [[noreturn]] void fail(const std::string& message)
    {
        throw std::runtime_error(message);
    }

    template <class Table>
    auto find(const Table& table, std::string_view name)
    {
        const auto entry = table.find(name);
        if (entry == table.end())
            fail("Not found in setting: " + std::string(name));
        return entry->second;
    }

} // namespace

const FrameParser& FrameParser::get(const std::string& sheet, const std::string& centerAnchorName)
{
    static std::map<std::pair<std::string, std::string>, FrameParser> settings;
    const auto known = settings.find({ sheet, centerAnchorName });
    if (known != settings.end())
        return known->second;

    const auto xml = base::readFile(base::programFolder() / "assets/frames" / (sheet + ".xml"));
    if (!xml)
        fail(xml.error());
    return settings.emplace(std::pair(sheet, centerAnchorName), FrameParser(*xml, centerAnchorName)).first->second;
}

const std::shared_ptr<const display::Texture>& FrameParser::EMPTY()
{
    static const auto only = std::make_shared<const display::Texture>(nullptr, base::Rectangle { 0, 0, 32, 32 });
    return only;
}

FrameParser::FrameParser(const std::string& xml, std::string_view centerAnchorName)
{
    pugi::xml_document document;
    const auto result = document.load_string(xml.c_str());
    if (!result)
        fail(std::string("Frame layout: ") + result.description());

    const pugi::xml_node layers = document.child("layers");
    width_ = layers.attribute("width").as_double();
    height_ = layers.attribute("height").as_double();
    emptyTexture_ = EMPTY()->part({ 0, 0, width_, height_ });
    for (const pugi::xml_node section : layers.children()) {
        const std::string_view kind = section.name();
        if (kind != "anchors" && kind != "colliders")
            fail("Unknown part of a frame layout: " + std::string(kind));
        // If a name occurs twice, the first entry counts.
        for (const pugi::xml_node entry : section.children()) {
            const auto number = [&](const char* name) { return entry.attribute(name).as_double(); };
            const std::string name = entry.attribute("name").value();
            if (kind == "anchors")
                anchors_.emplace(name, base::Point { number("x"), number("y") });
            else
                colliders_.emplace(name, base::Rectangle { number("x"), number("y"), number("width"), number("height") });
        }
    }

    const auto center = anchors_.find(centerAnchorName);
    if (center == anchors_.end())
        fail("Not found anchor in setting: " + std::string(centerAnchorName));
    pivot_ = center->second;
    for (auto& [name, point] : anchors_)
        point = { point.x - pivot_.x, point.y - pivot_.y };
    for (auto& [name, rectangle] : colliders_) {
        rectangle.x -= pivot_.x;
        rectangle.y -= pivot_.y;
    }
}

base::Point FrameParser::getPosition(std::string_view anchorName, Mirror mirror) const
{
    const base::Point point = find(anchors_, anchorName);
    return { mirror.x ? -point.x : point.x, mirror.y ? -point.y : point.y };
}

base::Rectangle FrameParser::getRect(std::string_view colliderName) const
{
    return find(colliders_, colliderName);
}

double FrameParser::getRotation(std::string_view originName, std::string_view targetName) const
{
    const base::Point origin = getPosition(originName);
    const base::Point target = getPosition(targetName);
    return std::atan2(target.y - origin.y, target.x - origin.x);
}

double FrameParser::getDistance(std::string_view originName, std::string_view targetName) const
{
    const base::Point origin = getPosition(originName);
    const base::Point target = getPosition(targetName);
    return std::hypot(target.x - origin.x, target.y - origin.y);
}

bool FrameParser::setPivot(display::Node& picture) const
{
    if (picture.pivotX() == pivot_.x && picture.pivotY() == pivot_.y)
        return false;
    picture.setPivot(pivot_);
    return true;
}

} // namespace frames
