#pragma name UI/UIGaussianBlurLayer

// Softens a picture while it is made smaller; the value is the distance of the samples in pixels.
uniform float _DownSampleValue;

void main() {
    vec2 pixels = _DownSampleValue / vec2(textureSize(picture, 0));
    vec4 sum = vec4(0);
    float weights = 0;
    for (int x = -3; x <= 3; x++)
        for (int y = -3; y <= 3; y++) {
            float weight = exp(-float(x * x + y * y) / 6);
            sum += weight * texture(picture, uv + vec2(x, y) * pixels * 2);
            weights += weight;
        }
    Show(sum / weights);
}
