#pragma once

#include "display/node.h"
#include "display/texture.h"

#include <map>
#include <variant>

namespace widgets {

/// A texture of which only the middle part stretches, so that the borders around it keep their shape.
struct SkinTexture {
    std::shared_ptr<const display::Texture> texture;
    /// The middle part, in units of the texture. If it is as high as the texture, there are borders only on the left and on
    /// the right. If it is empty, the whole texture stretches.
    base::Rectangle grid = {};
};

/// What a background can be: nothing, a texture or a plain colour.
using Skin = std::variant<std::monostate, SkinTexture, std::uint32_t>;

/// Properties that are set on each picture made from a skin: sizes, tint, alpha, texture scale.
using SkinProperties = std::map<display::Property, double>;

/// Makes the picture of a skin. Returns null for an empty skin.
std::shared_ptr<display::Node> makeSkin(const Skin& skin, const SkinProperties& properties = {});

enum class ButtonState {
    up,
    hover,
    down,
    disabled
};

/// The skins of a control in its states.
struct StateSkins {
    struct Case {
        ButtonState state;
        bool isSelected;
        auto operator<=>(const Case&) const = default;
    };

    Skin byDefault = {};
    Skin selectedByDefault = {};
    std::map<Case, Skin> cases = {};
    SkinProperties properties = {};

    const Skin& of(ButtonState state, bool isSelected) const;
};

} // namespace widgets
