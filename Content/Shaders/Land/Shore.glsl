// Water, bog or lava: a beach, shallows, foam, the far bank and a line of ink. The picture is its mask.
#include "Land/Common.glsl"

uniform sampler2D Paint;
uniform vec3 Beach;
uniform vec3 Bank;
uniform vec3 LiquidTint;
uniform vec3 Shallow;
uniform vec3 Foam;
uniform vec3 Ink;
uniform vec3 Glow;

vec4 Surface()
{
    vec3 rough = Rough();
    vec3 broad = Broad();
    float grain = Grain();
    float m = MaskAt(rough, vec2(0.0)) + grain * 0.03;
    float up = MaskAt(rough, vec2(0.0, 0.17)) + grain * 0.05;
    float depth = min(m, up);
    float ripple = (1.0 - ss(0.004, 0.016, abs(depth - 0.72))) * ss(-0.1, 0.1, rough.r);

    vec3 liquid = mix(texture(Paint, PaintPlace()).rgb, Shallow, (1.0 - ss(0.52, 0.98, m)) * 0.8);
    liquid = mix(liquid, Foam, (1.0 - ss(0.52, 0.56, depth)) * 0.75 + ripple * 0.5);
    liquid *= LiquidTint * (1.0 - 0.16 * ss(-0.1, 0.25, broad.b) * ss(0.85, 1.0, m));
    liquid = mix(liquid, Bank * (1.0 + grain * 0.7), 1.0 - ss(0.47, 0.49, up));

    float wet = ss(0.48, 0.5, m);
    vec4 coat = Over(vec4(0.0), Beach, ss(0.27, 0.31, m + grain * 0.14) * 0.7);
    coat = Over(coat, liquid, wet);
    coat = Over(coat, Ink, (1.0 - ss(0.006, 0.02, abs(m - 0.485))) * 0.85);
    coat.rgb += Glow * ss(0.02, 0.5, m) * (1.0 - wet) * 0.3;
    return Lit(coat, broad);
}
