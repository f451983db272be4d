// Colour operations and a moving shine, blended as the material says.
#include "ColourOperations.glsl"
#include "Shine.glsl"

vec4 Surface() { return Shine(OperateOn(Picture())); }
