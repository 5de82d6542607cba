// The decoder's own code, compiled once.
#include <stb/stb_vorbis.h>
