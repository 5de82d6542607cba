#include "finder.h"

#include "base/files.h"
#include "display/text.h"
#include "widgets/button.h"

namespace playtest {

namespace {

    Json shot(Session& session, const Words& words)
    {
        if (!session.hasPictures())
            throw std::runtime_error("start with --pictures to take any");
        session.program().draw();
        const auto picture = session.program().painter().readBack();
        if (!picture)
            throw std::runtime_error(picture.error());
        if (const auto written = base::writeFile(word(words, 1), display::encodePicture(*picture)); !written)
            throw std::runtime_error(written.error());
        return { { "width", picture->width }, { "height", picture->height }, { "drawCalls", session.program().painter().drawCalls() } };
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
    static const Commands commands { { "shot", shot }, { "texts", texts }, { "rects", rects } };
    return commands;
}

} // namespace playtest
