#include "display/snap_shot.h"

#include "display/painter.h"
#include "display/stage.h"

#include <cmath>

namespace display {

base::Result<Picture> getSnapShot(double scale)
{
    Stage& stage = Stage::current();
    const int width = stage.targetWidth(), height = stage.targetHeight();
    stage.setTargetSize(static_cast<int>(std::lround(stage.width() * scale)), static_cast<int>(std::lround(stage.height() * scale)));
    stage.drawFrame(Painter::current());
    auto picture = Painter::current().readBack();
    stage.setTargetSize(width, height);
    return picture;
}

} // namespace display
