#pragma name Mat/UIMat

// Pictures of windows; cut to a circle when told to. uv1 is the place in the picture from 0 to 1.
uniform float _IsCircle;

void main() {
    float distance = 2 * length(uv1 - 0.5);
    float edge = clamp((1 - distance) / max(fwidth(distance), 0.0001), 0, 1);
    Show(Texel(uv) * mix(1, edge, _IsCircle));
}
