#pragma once

#include "widgets/style_names.h"

#include <typeindex>

namespace widgets {

/// Something that gets its look from a theme, once, by its style names.
class Styled {
public:
    virtual ~Styled() = default;

    StyleNames& styleNames() { return styleNames_; }
    const StyleNames& styleNames() const { return styleNames_; }
    /// The class whose styles apply. A derived class without styles of its own returns that of its base class.
    virtual std::type_index styleClass() const = 0;

    /// Styles the object and updates its size, if that has not been done yet.
    virtual void validate() = 0;

private:
    StyleNames styleNames_;
};

} // namespace widgets
