#include "ui/response_data.h"

#include "text/locale_manager.h"

namespace ui {

ResponseData::ResponseData(std::shared_ptr<const display::Texture> texture, const std::string& label, widgets::StyleNames style,
    std::function<void()> triggeredFunc)
    : label_(text::convertLanguage(label))
    , texture_(std::move(texture))
    , style_(std::move(style))
    , triggeredFunc_(std::move(triggeredFunc))
{
}

} // namespace ui
