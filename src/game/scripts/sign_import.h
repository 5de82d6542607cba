#pragma once

namespace actors {
class StaticDialogObject;
}
namespace base {
struct Rectangle;
}
namespace display {
class Container;
}
namespace tiled {
struct ObjectData;
}

namespace scripts {

class BaseScript;

/// Builds the signs of the map, which stand among the objects of the terrain. Their pictures are added to the container.
void importSigns(BaseScript& level, display::Container& pictures);

/// Makes what a character says to a knight who comes into the area; none if the map gives him no words. It is in play, but
/// not watched yet.
actors::StaticDialogObject* createSpeech(BaseScript& level, const tiled::ObjectData& speaker, const base::Rectangle& area);

} // namespace scripts
