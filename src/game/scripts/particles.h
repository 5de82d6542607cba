#pragma once

#include "level/particle_setting.h"
#include "rules/level.h"

namespace scripts {

/// The particles that many objects of a level use. The particles of a star fly across the whole stage, so its size must be
/// known.
class Particles {
public:
    Particles(double stageWidth, double stageHeight);

    level::ParticleSetting& operator[](rules::Particles kind);

private:
    level::ParticleSetting attack_;
    level::ParticleSetting heal_;
    level::ParticleSetting respawn_;
    level::ParticleSetting gainStar_;
};

} // namespace scripts
