/*
 * Sets up the look in the constructor: first the fonts, then the theme, then the frames that boxes
 * and screens are cloned from. The interface atlas supplies the font picture, the theme and the
 * flags, while the start atlas supplies only the background picture. The box frame is stored in a
 * static place outside this object, so the destructor has to clear it.
 */
#include "catalog/game_look.h"

#include "base/log.h"
#include "catalog/vantor_template.h"
#include "display/bitmap_font.h"
#include "display/image.h"
#include "display/outline_font.h"
#include "display/quad.h"
#include "machine/key_code.h"
#include "widgets/callout.h"

#include <algorithm>

namespace catalog {

using layout::Insets;

namespace {

    /// The name of the game's font, both of its picture in the atlas and of its XML file.
    constexpr const char* FONT = "BRITANIC";
    constexpr double MARGIN = 30;
    constexpr double MOST_BESIDE_TITLE = 64; // the widest space on each side of a title, however wide the screen is

    /// Loads the game's own font. Letters that it lacks are taken from `others`.
    std::shared_ptr<display::Font> loadFont(
        const display::TextureAtlas& atlas, const std::filesystem::path& assets, std::shared_ptr<display::Font> others)
    {
        // The game's font needs both its picture and its XML file. If either is missing, the
        // outline fonts serve alone, so texts still appear.
        const auto page = atlas.getTexture(FONT);
        if (!page)
            return others;
        auto font = display::BitmapFont::load(assets / "atlases" / (std::string(FONT) + ".xml"), *page);
        if (!font) {
            base::log("[WARNING] " + font.error());
            return others;
        }
        (*font)->setFallback(std::move(others));
        return *font;
    }

    /// Makes a picture over the whole stage, under a veil that keeps texts readable.
    std::shared_ptr<display::Node> createBackground(const display::Stage& stage, const std::shared_ptr<const display::Texture>& texture)
    {
        auto background = std::make_shared<display::Container>();
        background->setTouchable(false);
        display::Image& picture = background->addChild(std::make_shared<display::Image>(texture));
        // Without a picture the veil alone makes the background.
        if (texture) {
            const auto room = layout::GUIDesigner::createScreenGUI();
            room.fit(picture, {});
            room.align(picture, {}, base::Border::TOP_CENTER);
        }
        const auto veil = std::make_shared<display::Quad>(stage.width(), stage.height(), 0x33285C);
        // The veil is densest at the top left and bottom right and thinner in the other two
        // corners, where more of the picture shows.
        veil->setCornerAlpha(display::Quad::topLeft, 0.85);
        veil->setCornerAlpha(display::Quad::topRight, 0.45);
        veil->setCornerAlpha(display::Quad::bottomLeft, 0.45);
        veil->setCornerAlpha(display::Quad::bottomRight, 0.75);
        background->addChild(veil);
        return background;
    }

    std::shared_ptr<ui::DefaultTemplate> makePrototype(const display::Stage& stage)
    {
        // A stage 480 wide gives 48 on each side; from 640 on it stays at 64.
        const double side = std::min(0.1 * stage.width(), MOST_BESIDE_TITLE);
        auto prototype = std::make_shared<VantorTemplate>(
            nullptr, layout::GUIDesigner::createScreenGUI(MARGIN, MARGIN, MARGIN, MARGIN));
        // The insets of -37.5 and 37.5 are half of the title's 75 and cancel each other out, so
        // they move the title without resizing it. They must change together with the 75.
        prototype->setTitle("", 75, Insets { side, -37.5, side, 37.5 })
            .setContentResize(Insets { 0, 10, 0, 10 }, 5)
            .setResponseArea({ .buttonHeight = 45, .buttonWidth = 125 });
        prototype->setPadding({ 0, 25, 25, 25 });
        return prototype;
    }

} // namespace

// The theme keeps a function that refers to the stage, so the stage must outlive this object. The
// picture is looked up once, here, and shared with that function.
GameLook::GameLook(display::Stage& stage, const display::TextureAtlas& startAtlas, const display::TextureAtlas& uiAtlas,
    const std::filesystem::path& assets)
    : fonts_({ .fontSize = 16, .titleFontSize = 16, .descriptiveFontSize = 13, .color = 0xFFFFFF })
    , popUps_(stage)
    , theme_(uiAtlas, [&stage, picture = startAtlas.getTexture("stage")] { return createBackground(stage, picture); })
    , flags_(uiAtlas)
{
    const std::vector<std::filesystem::path> files { assets / "fonts" / "DejaVuSans-Bold.ttf", assets / "fonts" / "wqy-microhei.ttc" };
    const auto inputFont = std::make_shared<display::OutlineFont>(files);
    fonts_.setInputFont(inputFont);
    // This function is global and can outlive the font, so it holds the font weakly. Once the font
    // is gone, any letter counts as writable.
    machine::canWrite = [font = std::weak_ptr(inputFont)](char32_t letter) {
        const auto known = font.lock();
        return !known || known->has(letter);
    };
    fonts_.addFont("default",
        loadFont(uiAtlas, assets, std::make_shared<display::OutlineFont>(files, display::FontBorder { 0.1, 0x2A2140 })),
        text::FontsManager::IsDefault::yes, FONT);
    fonts_.initialize();
    theme_.initialize();

    ui::DefaultTemplate::prototype() = makePrototype(stage);
    // Clones the frame stored just above, so the order matters. Screens get the same title and
    // button settings, but their own margins.
    screenPrototype_ = ui::DefaultTemplate::prototype()->clone(nullptr, layout::GUIDesigner::createScreenGUI(25, 50, 25, 35));
}

GameLook::~GameLook()
{
    // Members are destroyed after this body, so the frame goes while the theme and fonts still
    // exist.
    ui::DefaultTemplate::prototype().reset();
}

} // namespace catalog
