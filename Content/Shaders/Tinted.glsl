// The picture multiplied with _Color, on top of the tint of its corners. Copies made for stills use it, too.
uniform vec4 _Color = vec4(1.0);

vec4 Surface() { return Picture() * vec4(_Color.rgb * _Color.a, _Color.a); }
