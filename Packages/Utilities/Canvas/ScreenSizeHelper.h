#pragma once

#include <glm/vec2.hpp>

namespace Orlamet
{

/// How large the screen's dots are: 1, 0.75, 1.5, 2, 3 or 4 by its dots per inch.
double GetDevicePixelRatio();
/// A length on a screen of a reference size, in units of 1/160 inch on this one.
float GetDPIWitdth(float width, float screenWidthReference);
float GetDPIHeight(float height, float screenHeightReference);

/// Pixels a layout unit of the game's canvas; 1 before there is one.
glm::vec2 GetCanvasScale();

}
