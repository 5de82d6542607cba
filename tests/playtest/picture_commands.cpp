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
        answer["drawCalls"] = session.program().painter().drawCalls();
        return answer;
    }

    /// The place of the knight or the boss in a picture, or its middle while no level plays.
    base::Point middleOf(const display::Picture& picture, Session& session, bool isOfBoss)
    {
        const auto* world = app::GameWorld::current();
        scripts::BaseScript* script = world ? world->script() : nullptr;
        actors::BaseObject* subject = script ? script->player() : nullptr;
        if (subject && isOfBoss)
            subject = script->currentBoss();
        if (!subject)
            return { picture.width / 2., picture.height / 2. };
        const base::Point place = subject->graphics().localToStage({ 0, 0 });
        return { place.x * picture.width / session.stage().width(), place.y * picture.height / session.stage().height() };
    }

    /// Successive frames around the knight, or with `boss` around the boss, to judge how things move.
    Json strip(Session& session, const Words& words)
    {
        const int count = static_cast<int>(number(words, 2)), every = words.size() > 3 ? static_cast<int>(number(words, 3)) : 1;
        const bool isOfBoss = words.size() > 4 && words[4] == "boss";
        const int WIDTH = isOfBoss ? 480 : 320, HEIGHT = isOfBoss ? 400 : 240, COLUMNS = 4;
        display::Picture sheet(WIDTH * COLUMNS, HEIGHT * ((count + COLUMNS - 1) / COLUMNS));
        for (int i = 0; i < count; ++i) {
            for (int frame = 0; frame < every; ++frame)
                session.playFrame();
            const display::Picture picture = take(session);
            const base::Point middle = middleOf(picture, session, isOfBoss);
            const int left = static_cast<int>(middle.x) - WIDTH / 2, top = static_cast<int>(middle.y) - HEIGHT * 2 / 3;
            for (int y = std::max(0, -top); y < std::min(HEIGHT, picture.height - top); ++y) {
                for (int x = std::max(0, -left); x < std::min(WIDTH, picture.width - left); ++x)
                    sheet.pixels[static_cast<std::size_t>((i / COLUMNS * HEIGHT + y) * sheet.width + i % COLUMNS * WIDTH + x)]
                        = picture.pixels[static_cast<std::size_t>((top + y) * picture.width + left + x)];
            }
        }
        return write(word(words, 1), sheet);
    }

    Json texts(Session& session, const Words&)
    {
        Json all = Json::array();
        for (const display::Node* node : visibleNodes(session.stage())) {
            const auto* text = dynamic_cast<const display::Text*>(node);
            if (!text || text->text().empty())
                continue;
            char color[8];
            std::snprintf(color, sizeof color, "#%06X", text->color());
            Json entry { { "text", text->text() }, { "color", color } };
            entry.update(toJson(rectangleOf(*text)));
            all.push_back(std::move(entry));
        }
        return { { "texts", all } };
    }

    Json rects(Session& session, const Words& words)
    {
        Json all = Json::array();
        for (const display::Node* node : findAll(session, word(words, 1))) {
            Json entry = toJson(rectangleOf(*node));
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
