// The blurred screenshot behind a popup, dimmed so that the popup stands out.
vec4 Surface() { return Picture() * vec4(0.6, 0.6, 0.6, 1.0); }
