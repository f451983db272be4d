// Tinted, and shown only where the mask is. The mask covers the whole shape; its frame moves and repeats it.
uniform vec4 _Color = vec4(1.0);
uniform sampler2D _MaskTex = white;
uniform vec4 _MaskTex_Frame;

vec4 Surface()
{
    float mask = texture(_MaskTex, Local * _MaskTex_Frame.xy + _MaskTex_Frame.zw).a;
    return Picture() * vec4(_Color.rgb * _Color.a, _Color.a) * mask;
}
