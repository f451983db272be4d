#pragma once

#include <string_view>

#include "Engine/Numbers/Curve.h"

namespace Orlamet
{

/// Fills a curve from a column of numbers, as copied from a table: the first line is its beginning, the last its end at
/// 1. The values run from 0 to 1 unless the real ones are wanted; hard edges hold each until the next. Throws
/// std::invalid_argument, and leaves the curve as it was, when a line is no number.
void LoadCurve(Engine::Curve& curve, std::string_view input, bool hardEdges, bool realValues);

/// With times and values exchanged, and flat at its keys.
Engine::Curve Inverse(const Engine::Curve& curve);

}
