#pragma once

#include "display/nine_slice.h"

namespace display {

/// A picture of which only the middle part stretches, and only in width. The ends keep their shape at any height.
class ThreeSlice : public NineSlice {
public:
    /// The widths of the left end and of the middle part are in units of the texture.
    ThreeSlice(std::shared_ptr<const Texture> texture, double leftWidth, double middleWidth)
        : NineSlice(texture, { leftWidth, 0, middleWidth, texture->height() })
    {
    }

    void setHeight(double value) override
    {
        NineSlice::setHeight(value);
        setTextureScale(value / texture()->height());
    }
};

} // namespace display
