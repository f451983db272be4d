// Colour operations, multiplied with what lies behind.
uniform int MySrcMode = 2;
uniform int MyDstMode = 0;
#include "ColourOperations.glsl"

vec4 Surface() { return OperateOn(Picture()); }
