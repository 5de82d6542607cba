/*
 * Shows the tester what is on the screen, as picture files or as lists of texts and rectangles.
 * `shot` and `strip` get their pixels from `take` and save them with `write`, so both need a
 * session with pictures. `texts` and `rects` read the display tree and work without them. Only
 * `strip` plays frames; the other commands leave the game at the same moment.
 */
#include "finder.h"

#include "app/game_world.h"
#include "base/files.h"
#include "display/text.h"
#include "widgets/button.h"

namespace playtest {

namespace {

    display::Picture take(Session& session)
    {
        if (!session.hasPictures())
            throw std::runtime_error("start with --pictures to take any");
        // Playing frames need not have drawn anything, so the present state is drawn before the
        // pixels are read.
        session.program().draw();
        auto picture = session.program().painter().readBack();
        if (!picture)
            throw std::runtime_error(picture.error());
        return std::move(*picture);
    }

    Json write(const std::string& file, const display::Picture& picture)
    {
        if (const auto written = base::writeFile(file, display::encodePicture(picture)); !written)
            throw std::runtime_error(written.error());
        return { { "width", picture.width }, { "height", picture.height } };
    }

    Json shot(Session& session, const Words& words)
    {
        Json answer = write(word(words, 1), take(session));
        // Read after `take`, because that is what draws the picture.
        answer["drawCalls"] = session.program().painter().drawCalls();
        return answer;
    }

    /// The object to look at: the nearest one of that kind, or the knight if there is none.
    level::SimpleGameObject* subject(scripts::BaseScript& script, const std::string& kind)
    {
        // Stays the answer if no object matches, as with an empty `kind`. Without a player there
        // is nothing to measure from, so the loop skips each object and the result is null.
        level::SimpleGameObject* nearest = script.player();
        double distance = std::numeric_limits<double>::max();
        for (level::SimpleGameObject* object : objectsOf(script.gameObjects())) {
            if (!script.player() || kindOf(*object) != kind)
                continue;
            const double x = object->coordination().x() - script.player()->x(), y = object->coordination().y() - script.player()->y();
            if (std::hypot(x, y) < distance) {
                distance = std::hypot(x, y);
                nearest = object;
            }
        }
        return nearest;
    }

    /// The place of the `subject` in a picture, or the middle of the picture while no level plays.
    base::Point middleOf(const display::Picture& picture, Session& session, const std::string& kind)
    {
        const auto* world = app::GameWorld::find();
        scripts::BaseScript* script = world ? world->script() : nullptr;
        level::SimpleGameObject* object = script ? subject(*script, kind) : nullptr;
        if (!object)
            return { picture.width / 2., picture.height / 2. };
        const base::Point place = object->graphics().localToStage({ 0, 0 });
        // Scales from stage units to pixels, as the two sizes may differ. On a stage 400 wide with
        // a picture 800 wide, x = 100 becomes 200.
        return { place.x * picture.width / session.stage().width(), place.y * picture.height / session.stage().height() };
    }

    /// Writes a picture of successive frames around an object, which shows how it moves.
    Json strip(Session& session, const Words& words)
    {
        const int count = static_cast<int>(number(words, 2)), every = words.size() > 3 ? static_cast<int>(number(words, 3)) : 1;
        const std::string kind = words.size() > 4 ? words[4] : "";
        // The size of one cell. It is larger when a kind is named.
        const int WIDTH = kind.empty() ? 320 : 480, HEIGHT = kind.empty() ? 240 : 400, COLUMNS = 4;
        // The number of rows is rounded up: 5 pictures in 4 columns need (5 + 3) / 4 = 2 rows.
        display::Picture sheet(WIDTH * COLUMNS, HEIGHT * ((count + COLUMNS - 1) / COLUMNS));
        for (int i = 0; i < count; ++i) {
            // The frames are played before each picture, so the first cell already shows the game
            // `every` frames later.
            for (int frame = 0; frame < every; ++frame)
                session.playFrame();
            const display::Picture picture = take(session);
            // No frame is played between `take` and this, so the place belongs to the same moment
            // as the picture.
            const base::Point middle = middleOf(picture, session, kind);
            // Puts the object in the middle of the cell and two thirds down. In a cell 240 high,
            // 160 rows lie above it and 80 below.
            const int left = static_cast<int>(middle.x) - WIDTH / 2, top = static_cast<int>(middle.y) - HEIGHT * 2 / 3;
            // Copies just the part of the cell that lies within the picture. With `left` = -60, x
            // starts at 60, which is column 0 of the picture. With `left` = 600 and a picture 800
            // wide, x ends before 200. Pixels outside keep what the new sheet held.
            for (int y = std::max(0, -top); y < std::min(HEIGHT, picture.height - top); ++y) {
                // Cell `i` lies in row `i / COLUMNS` and column `i % COLUMNS`. For i = 5 and cells
                // of 320 by 240, its corner is at (320, 240) in the sheet.
                for (int x = std::max(0, -left); x < std::min(WIDTH, picture.width - left); ++x)
                    sheet.pixels[static_cast<std::size_t>((i / COLUMNS * HEIGHT + y) * sheet.width + i % COLUMNS * WIDTH + x)]
                        = picture.pixels[static_cast<std::size_t>((top + y) * picture.width + left + x)];
            }
        }
        return write(word(words, 1), sheet);
    }

    /// Lists all visible texts, or only those that contain the given text. Throws if none contains it.
    Json texts(Session& session, const Words& words)
    {
        const std::string wanted = words.size() > 1 ? words[1] : "";
        Json all = Json::array();
        for (const display::Node* node : visibleNodes(session.stage())) {
            const auto* text = dynamic_cast<const display::Text*>(node);
            // An empty `wanted` is found in any string, so no text is then left out for its
            // content.
            if (!text || text->text().empty() || text->text().find(wanted) == std::string::npos)
                continue;
            // Room for "#", six digits and the closing zero. The padding keeps the width the same:
            // 0xFF gives "#0000FF".
            char color[8];
            std::snprintf(color, sizeof color, "#%06X", text->color());
            Json entry { { "text", text->text() }, { "color", color } };
            entry.update(toJson(rectangleOf(*text)));
            all.push_back(std::move(entry));
        }
        // With a wanted text, the command also serves as a check that fails. Without one, an empty
        // list is a valid answer.
        if (all.empty() && !wanted.empty())
            throw std::runtime_error("nothing on the stage says " + wanted);
        return { { "texts", all } };
    }

    Json rects(Session& session, const Words& words)
    {
        Json all = Json::array();
        // Uses `findAll` rather than `find`, so a name that matches nothing gives an empty list
        // and no error.
        for (const display::Node* node : findAll(session, word(words, 1))) {
            Json entry = toJson(rectangleOf(*node));
            // These members are present only for nodes that have such a state, so a plain picture
            // has just its rectangle.
            if (const auto* control = dynamic_cast<const widgets::Control*>(node))
                entry["enabled"] = control->isEnabled();
            if (const auto* button = dynamic_cast<const widgets::Button*>(node))
                entry["selected"] = button->isSelected();
            all.push_back(std::move(entry));
        }
        return { { "rects", all } };
    }

} // namespace

const Commands& pictureCommands()
{
    static const Commands commands { { "shot", shot }, { "strip", strip }, { "texts", texts }, { "rects", rects } };
    return commands;
}

} // namespace playtest
