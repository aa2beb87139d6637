#pragma name Varnok/UI/TextOutline

// A rim around letters. Each letter's corners are moved outwards by the width of the rim,
// uv1 and uv2 say which part of the texture is its own.
uniform vec4 _OutlineColor;

vec4 Letter(vec2 at) {
    vec2 inside = step(min(uv1, uv2), at) * step(at, max(uv1, uv2));
    return texture(picture, at) * inside.x * inside.y;
}

void main() {
    float rim = 0;
    for (int i = 0; i < 16; i++) {
        float turn = 6.2831853 * i / 16;
        rim = max(rim, Letter(uv + vec2(cos(turn), sin(turn)) * margin).a);
    }
    vec4 face = Wear(Letter(uv));
    Put(face + vec4(_OutlineColor.rgb, 1) * (_OutlineColor.a * rim * tint.a * (1 - face.a)));
}
