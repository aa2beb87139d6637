// Stands before every shader. A shader declares the values it reads with "uniform", one a line,
// computes a premultiplied colour and hands it to Show. Places in textures count from the top left.
#ifdef VERTEX

layout(location = 0) in vec3 position;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec4 vertexTint;
layout(location = 3) in vec4 vertexOverlay;
layout(location = 4) in vec4 vertexEffects;
layout(location = 5) in vec2 vertexUv1;
layout(location = 6) in vec2 vertexUv2;

uniform vec4 viewX;
uniform vec4 viewY;

out vec3 world;
out vec2 uv;
out vec4 tint;
out vec4 overlay;
out vec4 effects;
out vec2 uv1;
out vec2 uv2;
out vec2 margin;

void main() {
    gl_Position = vec4(dot(viewX, vec4(position, 1)), dot(viewY, vec4(position, 1)), 0, 1);
    world = position;
    uv = vertexUv;
    tint = vertexTint;
    overlay = vertexOverlay;
    effects = vertexEffects;
    uv1 = vertexUv1;
    uv2 = vertexUv2;
    margin = abs(vertexUv - clamp(vertexUv, min(uv1, uv2), max(uv1, uv2)));
}

#else

in vec3 world;
in vec2 uv;
in vec4 tint;
in vec4 overlay;
in vec4 effects;
in vec2 uv1;
in vec2 uv2;

// How far the corners lie outside of the part of the texture between uv1 and uv2.
in vec2 margin;

uniform sampler2D picture;

out vec4 pixel;

// The picture there, premultiplied; white for things drawn without one.
vec4 Texel(vec2 at) { return mix(texture(picture, at), vec4(1), effects.b); }

// Gives a colour the tint, grey, highlight, brightness and glow that vertices carry.
vec4 Wear(vec4 color) {
    color *= vec4(tint.rgb * tint.a, tint.a);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), effects.r);
    color.rgb = mix(color.rgb, overlay.rgb * color.a, overlay.a);
    color.rgb += min(0.14 * color.rgb + 0.03 * color.a, color.a - color.rgb) * effects.a;
    color.a *= 1 - effects.g;
    return color;
}

// The last word, for shaders that have worn their colours themselves.
void Put(vec4 color) {
#ifdef MARKS_PIXELS
    if (color.a < 0.5) discard;
#endif
    pixel = color;
}

void Show(vec4 color) { Put(Wear(color)); }

#endif
