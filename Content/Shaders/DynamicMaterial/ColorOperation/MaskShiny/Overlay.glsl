// Colour operations and a moving shine, laid over what lies behind.
#define BLENDMODES_MODE_OVERLAY
#include "ColourOperations.glsl"
#include "LayerBlends.glsl"
#include "Shine.glsl"

vec4 Surface() { return LayerOnto(Behind(), Shine(OperateOn(Picture()))); }
