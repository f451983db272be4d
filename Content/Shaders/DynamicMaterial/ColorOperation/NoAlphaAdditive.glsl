// Colour operations, blended as the material says.
#include "ColourOperations.glsl"

vec4 Surface() { return OperateOn(Picture()); }
