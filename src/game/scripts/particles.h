#pragma once

#include "level/particle_setting.h"
#include "rules/level.h"

namespace scripts {

/// The particles that many objects of a level use. The size of the stage is needed because the particles of a star fly across
/// all of it.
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
