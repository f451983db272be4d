// Covers the screen along a pattern, like ink that spreads from its edges inward.
//   _Progress     0 is open, 1 covered
//   _DissolveTex  the pattern; _Edge  softness
uniform float _Progress = 0.0;
uniform sampler2D _DissolveTex = noise;
uniform float _Edge = 0.15;

vec4 Surface()
{
    float inward = 1.0 - min(length(Local - 0.5) * 1.41421, 1.0);
    float pattern = mix(texture(_DissolveTex, Local * vec2(3.0, 1.7)).r, inward, 0.7);
    return Picture() * smoothstep(0.0, max(_Edge, 0.001), _Progress * (1.0 + _Edge) - pattern);
}
