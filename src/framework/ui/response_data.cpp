#include "ui/response_data.h"

#include "ui/locale_manager.h"

namespace ui {

ResponseData::ResponseData(std::shared_ptr<const display::Texture> texture, const std::string& label, widgets::StyleNames style,
    std::function<void()> triggeredFunc)
    : label_(convertLanguage(label))
    , texture_(std::move(texture))
    , style_(std::move(style))
    , triggeredFunc_(std::move(triggeredFunc))
{
}

} // namespace ui
