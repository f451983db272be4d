// Colour operations, then the layer blend that a switch names.
#include "ColourOperations.glsl"
#include "LayerBlends.glsl"

vec4 Surface() { return LayerOnto(Behind(), OperateOn(Picture())); }
