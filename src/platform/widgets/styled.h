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
    /// The class whose styles it takes; derived classes without styles of their own keep their base's.
    virtual std::type_index styleClass() const = 0;

    /// Gives it its look and its size, if it lacks them.
    virtual void validate() = 0;

private:
    StyleNames styleNames_;
};

} // namespace widgets
