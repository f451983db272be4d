// What the shaders of a map share. Their corners carry the place in the world, in tiles, as the place in the picture.

uniform sampler2D Noise;
uniform vec4 MaskFrame; // the mask's lower left corner, and its texture coordinates a tile

#define ss smoothstep

vec3 NoiseAt(float period) { return texture(Noise, PicturePlace / period).rgb - 0.5; }
vec3 Rough() { return NoiseAt(11.0); }
vec3 Broad() { return NoiseAt(37.0); }
float Grain() { return NoiseAt(2.6).r; }

// Where a mask is read: a little off the place, so that no border runs straight.
vec2 MaskPlace(vec3 rough, vec2 shift) { return (PicturePlace + rough.rg * 0.5 + shift - MaskFrame.xy) * MaskFrame.zw; }
float MaskAt(vec3 rough, vec2 shift) { return PictureAt(MaskPlace(rough, shift)).r; }

// Paintings have 512 pixels, and 90 make a tile.
vec2 PaintPlace() { return PicturePlace * (90.0 / 512.0); }

// Lays a colour over a coat.
vec4 Over(vec4 coat, vec3 colour, float amount) { return mix(coat, vec4(colour, 1.0), amount); }

// All ground is lighter and darker in broad patches.
vec4 Lit(vec4 coat, vec3 broad) { return vec4(coat.rgb * (1.0 + broad.r * 0.16), coat.a); }

// How dark the corners of the screen are, as a coat.
vec4 Vignette() { return vec4(0.035, 0.008, 0.0, 0.57) * 0.55 * ss(0.36, 0.8, distance(ScreenPlace(), vec2(0.46, 0.55))); }
