/*
 * Hands out one shared generator, so each call continues the same sequence.
 */
#include "catalog/random.h"

namespace catalog {

base::XORShiftStar32& RNG()
{
    static base::XORShiftStar32 generator;
    return generator;
}

} // namespace catalog
