namespace Holm.Game;

/// <summary>A camera and a canvas that show a screen of the design's size as big as the window allows.</summary>
internal sealed class GalleryStage : Behaviour
{
    private static readonly Vector2 s_design = new(750, 1334);

    private Camera m_view = null!;
    private Canvas m_canvas = null!;
    private CanvasScaler m_scaler = null!;

    /// <summary>Makes a template on a stage of its own.</summary>
    public static SceneObject Show(string template) =>
        Templates.Create(template, new SceneObject("stage").AddComponent<GalleryStage>().m_canvas.transform);

    protected override void OnCreate()
    {
        m_view = sceneObject.AddComponent<Camera>();
        m_canvas = SceneObject.CreateRect("canvas", transform).AddComponent<Canvas>();
        (m_canvas.worldCamera, m_canvas.sortingOrder) = (m_view, 10000);
        m_scaler = m_canvas.sceneObject.AddComponent<CanvasScaler>();
        m_scaler.referenceResolution = s_design;
    }

    protected override void LateUpdate()
    {
        var isWide = m_view.aspect > s_design.x / s_design.y;
        m_scaler.matchWidthOrHeight = isWide ? 1 : 0;
        var height = isWide ? s_design.y : s_design.x / m_view.aspect;
        m_view.orthographicSize = height / 2 / Sprite.PixelsPerUnit;
    }
}
