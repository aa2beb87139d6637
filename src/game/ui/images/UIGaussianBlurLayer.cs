namespace Holm.Game;

/// <summary>On a camera: shows a soft copy of its picture in a raw image, taken once each time it is switched on.</summary>
public sealed class UIGaussianBlurLayer : Behaviour
{
    private static readonly PropertyName s_spread = "_DownSampleValue";

    private Texture? m_renderTexture;

    public RawImage? rawImage { get; set; }

    /// <summary>How often the copy is halved, and how far it is softened.</summary>
    public int DownSampleNum { get; set; } = 2;
    public float BlurSpreadSize { get; set; } = 3;

    protected override void OnEnable() => GetComponent<Camera>()!.Drawn += Capture;

    protected override void OnDisable()
    {
        if (GetComponent<Camera>() is { } camera)
            camera.Drawn -= Capture;
    }

    protected override void OnDestroy() => Destroy(m_renderTexture);

    private void Capture()
    {
        var material = new Material("UI/UIGaussianBlurLayer");
        material.SetFloat(s_spread, BlurSpreadSize / (1 << DownSampleNum));
        Destroy(m_renderTexture);
        m_renderTexture = Graphics.Capture(Screen.width >> DownSampleNum, Screen.height >> DownSampleNum, material);
        if (rawImage == null)
            rawImage = GetComponentInChildren<RawImage>();
        if (rawImage != null)
            (rawImage.texture, rawImage.color) = (m_renderTexture, rawImage.color with { a = 1 });
        enabled = false;
    }
}
