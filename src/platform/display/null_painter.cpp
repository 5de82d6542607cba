#include "display/null_painter.h"

namespace display {

NullPainter::NullPainter()
    : Painter({ 8192, 4096 })
{
}

base::Result<Picture> NullPainter::readBack()
{
    return base::Error { "nothing is drawn without OpenGL" };
}

} // namespace display
