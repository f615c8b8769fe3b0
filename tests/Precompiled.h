#pragma once
// What nearly every test takes in, on top of the program's own heavy headers.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "../src/engine/Precompiled.h"
