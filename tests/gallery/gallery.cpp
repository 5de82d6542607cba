// Lays out every control in its states and every box, in the theme of the game.
//
//   gallery [FOLDER]
//
// It fails when a text sticks out of its control. With a folder it also writes a picture of each page for each stage size.

#include "page.h"

#include "base/files.h"
#include "catalog/frame_resource.h"
#include "catalog/game_look.h"
#include "centres/local_game_center_manager.h"
#include "display/gl_painter.h"
#include "display/null_painter.h"
#include "machine/engine.h"
#include "machine/stores.h"
#include "machine/window.h"
#include "profile/character_equip_info.h"
#include "profile/player_slot.h"
#include "profile/slot_factory.h"
#include "save/local_data_manager.h"
#include "save/setting_manager.h"

#include <SDL.h>
#include <iostream>

namespace {

using gallery::Page;

/// Counts the texts that stick out of the control that shows them.
int countStrayTexts(const display::Container& container, const display::Node* owner, const std::string& page)
{
    int strays = 0;
    for (const auto& child : container.children()) {
        // A hidden child is skipped with all that it contains.
        if (!child->isVisible())
            continue;
        // Without an owner there is nothing to measure against, so a text outside of any sized
        // control isn't reported.
        if (const auto* text = dynamic_cast<const widgets::TextRenderer*>(child.get()); text && owner) {
            const base::Rectangle inner = text->boundsIn(*owner);
            // Allows one unit on each side for rounding: in a control 100 wide, a text may reach
            // from -1 to 101.
            const bool isInside = inner.x >= -1 && inner.y >= -1 && inner.right() <= owner->width() + 1
                && inner.bottom() <= owner->height() + 1;
            if (!isInside) {
                std::cout << page << ": \"" << text->text() << "\" leaves its control\n";
                ++strays;
            }
        } else if (const auto* inner = dynamic_cast<const display::Container*>(child.get())) {
            // The nearest control with a width becomes the owner for what lies below it. Plain
            // containers, and controls of width 0, pass on the owner they were given.
            const bool hasSize = dynamic_cast<const widgets::Control*>(inner) && inner->width() > 0;
            strays += countStrayTexts(*inner, hasSize ? inner : owner, page);
        }
    }
    return strays;
}

} // namespace

int main(int argc, char** argv)
{
    // SDL reads this hint when its video part starts, so it has to be set before a window is
    // opened. The offscreen driver needs no display.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    const std::filesystem::path assets = base::programFolder() / "assets";
    // These four objects aren't named again. They are locals of main so that they live until it
    // returns, and they are destroyed in reverse order.
    const machine::Stores stores({});
    const save::LocalDataManager localData;
    const centres::LocalGameCenterManager gameCenter(profile::makeSlot);
    const profile::CharacterEquipInfo equipment(profile::LEquipmentData::current().equipment());
    save::SettingManager::CurrentManager().applyBGMVolume();
    save::SettingManager::CurrentManager().applySFXVolume();
    std::vector<gallery::PageMaker> pages;
    for (const auto& some : { gallery::controlPages(), gallery::stylePages(), gallery::motionPages(), gallery::entryPages(), gallery::boxPages() })
        pages.insert(pages.end(), some.begin(), some.end());
    // Does nothing when the folder exists, and throws when it can't be made.
    if (argc > 1)
        std::filesystem::create_directories(argv[1]);
    int strays = 0;
    for (const base::Point size : { base::Point { 480, 320 }, { 568, 320 }, { 640, 360 } }) {
        // Gives 2 for width 480, so a window of 960 by 640, and 1.5 for width 640, so 960 by 540.
        const double density = std::min(2.0, 960 / size.x); // a window must fit on the screen
        std::unique_ptr<machine::Window> window;
        // Declared after the window, so that the painter is destroyed first, while its window is
        // still there.
        std::unique_ptr<display::Painter> painter;
        if (argc > 1) {
            auto opened = machine::Window::open({ .title = "gallery", .width = int(size.x * density), .height = int(size.y * density) });
            if (!opened) {
                std::cerr << opened.error() << "\n";
                return 1;
            }
            window = std::move(*opened);
            painter = std::make_unique<display::GlPainter>();
        } else {
            // Without a folder no window is opened, yet the pages run and their texts are checked
            // all the same.
            painter = std::make_unique<display::NullPainter>();
        }
        display::Stage stage(size.x, size.y);
        stage.setTargetSize(int(size.x * density), int(size.y * density));
        const auto start = display::TextureAtlas::load(assets / "atlases" / "start.xml");
        const auto ui = display::TextureAtlas::load(assets / "atlases" / "ui.xml");
        const auto mapIcon = display::TextureAtlas::load(assets / "atlases" / "mapicon.xml");
        if (!start || !ui || !mapIcon) {
            std::cerr << "build the assets first\n";
            return 1;
        }
        // Declared after the atlases they are made from, and so destroyed before them.
        const catalog::SubFrameResource mapIcons(*mapIcon);
        const catalog::FrameResource sprites(*ui);
        catalog::GameLook look(stage, *start, *ui, assets);
        for (const gallery::PageMaker& maker : pages) {
            const auto page = std::make_shared<Page>(stage);
            // The page joins the stage before its maker runs, because Page::press and some makers
            // ask the page for its stage.
            stage.addChildAt(page, 1);
            maker.show(*page);
            // About 50 steps of 0.02 make up the second. The engine and the stage advance by the
            // same step, so their clocks stay together.
            for (double time = 0; time < Page::SECONDS; time += 0.02) {
                machine::engine().advance(0.02);
                stage.advance(0.02);
            }
            // Has to come before drawFrame, so that readBack finds the frame.
            painter->readOn(display::Painter::Wait::yes);
            stage.drawFrame(*painter);
            const std::string name = std::string(maker.name) + "-" + std::to_string(int(size.x));
            strays += countStrayTexts(stage, nullptr, name);
            if (argc > 1) {
                if (const auto picture = painter->readBack()) {
                    if (const auto written = base::writeFile(
                            std::filesystem::path(argv[1]) / (name + ".png"), display::encodePicture(*picture));
                        !written)
                        std::cerr << written.error() << "\n";
                }
            }
            // Page::press leaves its fingers down, and each page numbers its fingers from 1 again,
            // so the touches end before the next page comes.
            stage.cancelTouches();
            // Pop-ups aren't children of the page and would otherwise show up in the next picture.
            look.popUps().removeAll();
            page->removeFromParent();
        }
    }
    // The count becomes 0 or 1, as a larger exit status could be cut to its low eight bits and
    // read as success.
    return strays > 0;
}
