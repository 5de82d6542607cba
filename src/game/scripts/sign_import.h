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

/// Makes the object that shows the speaker's words when the knight enters the area, and puts it into play. Returns null
/// if the map gives the speaker no words. If the object is to sleep while the knight is far away, pass it to
/// `SpawnWatch`.
actors::StaticDialogObject* createSpeech(BaseScript& level, const tiled::ObjectData& speaker, const base::Rectangle& area);

} // namespace scripts
