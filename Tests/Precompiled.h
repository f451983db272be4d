#pragma once

// What most files of tests use. A change to any of it builds all tests anew.

#include "Game/Precompiled.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"
