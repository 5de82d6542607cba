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

/// Makes the object that shows the speaker's words when the knight enters the area, and puts it into play, but does not pass it
/// to `SpawnWatch`. Returns null if the map gives the speaker no words.
actors::StaticDialogObject* createSpeech(BaseScript& level, const tiled::ObjectData& speaker, const base::Rectangle& area);

} // namespace scripts
