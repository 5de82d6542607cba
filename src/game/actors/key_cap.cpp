#include "actors/key_cap.h"

#include "catalog/frame_resource.h"
#include "catalog/vantor_theme.h"
#include "machine/key_code.h"
#include "ui/gui_factories.h"

#include <numbers>
#include <optional>

namespace actors {

namespace {

    constexpr double ROOM = 30; // the width on a cap that a name can take

    /// The quarter turns of an arrow key, counted from the one that points up; none for other keys.
    std::optional<int> arrowOf(std::uint32_t key)
    {
        using machine::KeyCode;
        switch (key) {
        case KeyCode::UP:
            return 0;
        case KeyCode::RIGHT:
            return 1;
        case KeyCode::DOWN:
            return 2;
        case KeyCode::LEFT:
            return 3;
        default:
            return {};
        }
    }

} // namespace

std::shared_ptr<display::Node> makeKeyLabel(std::uint32_t key)
{
    if (const std::optional<int> turns = arrowOf(key)) {
        const auto arrow = ui::createImage(catalog::SubFrameResource::texture("keyArrow"));
        arrow->pivotOnMiddle();
        arrow->setRotation(*turns * std::numbers::pi / 2);
        return arrow;
    }
    const auto name = ui::createGUIRenderer(machine::keyName(key), catalog::VantorTheme::DIALOG_TEXT);
    const base::Point size = name->fitWidth(ROOM);
    name->setPosition(-size.x / 2, -size.y / 2);
    auto label = std::make_shared<display::Container>();
    label->addChild(name);
    return label;
}

std::shared_ptr<display::Node> makeKeyCap(std::uint32_t key)
{
    auto cap = std::make_shared<display::Container>();
    const auto picture = ui::createImage(catalog::SubFrameResource::texture("keyCap"));
    const auto label = makeKeyLabel(key);
    label->setPosition(picture->width() / 2, picture->height() / 2 - 2); // on the upper face
    cap->addChild(picture);
    cap->addChild(label);
    return cap;
}

} // namespace actors
