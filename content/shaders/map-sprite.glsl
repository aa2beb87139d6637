#pragma name Varnok/Map Sprite

// A sprite that shows only where a second one is opaque. The rectangles are left, top, width and height of both in their textures.
uniform vec4 _SpriteUVAndWH;
uniform vec4 _MaskUVAndWH;
uniform sampler2D _MaskTex;

void main() {
    vec2 place = (uv - _SpriteUVAndWH.xy) / _SpriteUVAndWH.zw;
    Show(Texel(uv) * texture(_MaskTex, _MaskUVAndWH.xy + place * _MaskUVAndWH.zw).a);
}
