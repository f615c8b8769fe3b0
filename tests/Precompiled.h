#pragma once
// Headers that nearly every test needs, in addition to the program's own heavy ones.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "../src/engine/Precompiled.h"
