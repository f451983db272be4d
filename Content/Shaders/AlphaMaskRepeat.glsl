// A picture seen through a second one that moves across it.
uniform sampler2D _MainTex2 = white;
uniform float _OffestX = 0.0;
uniform float _OffestY = 0.0;

vec4 Surface() { return Picture() * texture(_MainTex2, fract(Local + vec2(_OffestX, _OffestY))).a; }
