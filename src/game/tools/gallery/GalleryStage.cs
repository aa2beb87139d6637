namespace Holm.Game;

/// <summary>A camera and a canvas that show a screen of the design's size as big as the window allows.</summary>
public sealed class GalleryStage : Behaviour
{
    private static readonly Vector2 s_design = new(750, 1334);

    private Camera m_camera = null!;
    private CanvasScaler m_scaler = null!;

    public Canvas canvas { get; private set; } = null!;

    protected override void OnCreate()
    {
        m_camera = sceneObject.AddComponent<Camera>();
        canvas = SceneObject.CreateRect("canvas", transform).AddComponent<Canvas>();
        canvas.worldCamera = m_camera;
        m_scaler = canvas.sceneObject.AddComponent<CanvasScaler>();
        m_scaler.referenceResolution = s_design;
    }

    protected override void LateUpdate()
    {
        var isWide = m_camera.aspect > s_design.x / s_design.y;
        m_scaler.matchWidthOrHeight = isWide ? 1 : 0;
        m_camera.orthographicSize = (isWide ? s_design.y : s_design.x / m_camera.aspect) / 2 / Sprite.PixelsPerUnit;
    }
}
