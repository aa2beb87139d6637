#pragma name Sprite
#pragma name Varnok/Actor/ZavSkel
#pragma name Varnok/Actor/ZavSkel_UI_Mask
#pragma name Varnok/Actor/ZavSprite
#pragma name Varnok/Actor/ZavSprite_UI_Mask

void main() { Show(Texel(uv)); }
