// A road or a paving, with dust beside it and a broken line of ink. The picture is its mask.
#include "Land/Common.glsl"

uniform sampler2D Paint;
uniform vec3 WayTint;
uniform float Level;

vec4 Surface()
{
    float grain = Grain();
    float m = MaskAt(Rough(), vec2(0.0)) + grain * 0.09 - Level;
    vec3 paint = texture(Paint, PaintPlace()).rgb * WayTint;
    vec4 coat = Over(vec4(0.0), paint, ss(-0.2, 0.0, m + grain * 0.15) * 0.28);
    coat = Over(coat, paint * (0.88 + 0.12 * ss(0.0, 0.1, m)), ss(-0.01, 0.01, m));
    float line = (1.0 - ss(0.004, 0.02, abs(m))) * ss(-0.25, 0.15, grain);
    return Lit(Over(coat, paint * vec3(0.39, 0.33, 0.24), line * 0.7), Broad());
}
