#pragma once

namespace display {
class Container;
}

namespace scripts {

class BaseScript;

/// Builds the signs of the map, which stand among the objects of the terrain. Their pictures are added to the container.
void importSigns(BaseScript& level, display::Container& pictures);

} // namespace scripts
