// The headers that nearly every test needs, compiled once. Tests get googletest from here and need not include it.
#pragma once

#include "../../src/precompiled.h"
#include <gtest/gtest.h>
