// A ground that runs out into its neighbours like a wash of colour. The picture is its mask.
#include "Land/Common.glsl"

uniform sampler2D Paint;

vec4 Surface()
{
    float m = MaskAt(Rough(), vec2(0.0)) + Grain() * 0.2;
    float amount = ss(0.34, 0.38, m) * 0.45 + ss(0.38, 0.62, m) * 0.55;
    return Lit(Over(vec4(0.0), texture(Paint, PaintPlace()).rgb, amount), Broad());
}
