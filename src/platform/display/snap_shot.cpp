#include "display/snap_shot.h"

#include "display/painter.h"
#include "display/stage.h"

#include <cmath>

namespace display {

base::Result<Picture> getSnapShot(double scale)
{
    Stage& stage = Stage::current();
    const int targetWidth = stage.targetWidth(), targetHeight = stage.targetHeight();
    const int width = static_cast<int>(std::lround(stage.width() * scale)), height = static_cast<int>(std::lround(stage.height() * scale));
    stage.setTargetSize(width, height);
    auto picture = Painter::current().drawPicture(width, height, [&] { stage.drawFrame(Painter::current()); });
    stage.setTargetSize(targetWidth, targetHeight);
    return picture;
}

} // namespace display
