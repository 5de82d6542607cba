#include "display/null_painter.h"

namespace display {

NullPainter::NullPainter()
    : Painter({ 8192, 8192 })
{
}

} // namespace display
