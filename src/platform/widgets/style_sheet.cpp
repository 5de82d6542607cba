#include "widgets/style_sheet.h"

namespace widgets {

void StyleSheet::apply(Styled& styled) const
{
    const auto styles = styles_.find(styled.styleClass());
    if (styles == styles_.end())
        return;
    bool isStyled = false;
    const StyleNames names = styled.styleNames(); // a copy, because a style may add names during the loop
    for (const std::string& name : names) {
        if (const auto style = styles->second.find(name); style != styles->second.end()) {
            style->second(styled);
            isStyled = true;
        }
    }
    if (const auto byDefault = styles->second.find(""); !isStyled && byDefault != styles->second.end())
        byDefault->second(styled);
}

} // namespace widgets
