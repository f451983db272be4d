// The still that all materials share, where it lies on the screen: the blurred picture behind popups stays in its place
// whatever the shape in front of it does.
uniform sampler2D _blurTexture = clear;
uniform vec4 _blurTexture_Frame;

vec4 Surface() { return texture(_blurTexture, ScreenPlace() * _blurTexture_Frame.xy + _blurTexture_Frame.zw) * Tint; }
