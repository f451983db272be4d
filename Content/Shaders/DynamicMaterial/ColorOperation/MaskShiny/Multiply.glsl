// Colour operations and a moving shine, multiplied with what lies behind.
uniform int MySrcMode = 2;
uniform int MyDstMode = 0;
#include "ColourOperations.glsl"
#include "Shine.glsl"

vec4 Surface() { return Shine(OperateOn(Picture())); }
