// Colour operations, laid over what lies behind.
#define BLENDMODES_MODE_OVERLAY
#include "ColourOperations.glsl"
#include "LayerBlends.glsl"

vec4 Surface() { return LayerOnto(Behind(), OperateOn(Picture())); }
