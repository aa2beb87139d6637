namespace Holm.Game;

/// <summary>A camera, a canvas and a field that show a screen of the design's size as big as the window allows.</summary>
internal sealed class GalleryStage : Behaviour
{
    private static readonly Vector2 s_design = new(750, 1334);

    private Canvas m_canvas = null!;
    private CanvasScaler m_scaler = null!;

    public Camera view { get; private set; } = null!;

    /// <summary>The world behind the canvas. In high windows it stays at the lower edge, and what there is of land reaches up to the sky.</summary>
    public Transform field { get; private set; } = null!;

    /// <summary>Makes a window and puts it in front of the others.</summary>
    public SceneObject Show(string template) => Templates.Create(template, m_canvas.transform);

    protected override void OnCreate()
    {
        view = sceneObject.AddComponent<Camera>();
        field = new SceneObject("field", transform).transform;
        m_canvas = SceneObject.CreateRect("canvas", transform).AddComponent<Canvas>();
        (m_canvas.worldCamera, m_canvas.sortingOrder) = (view, 10000);
        m_scaler = m_canvas.sceneObject.AddComponent<CanvasScaler>();
        m_scaler.referenceResolution = s_design;
    }

    protected override void LateUpdate()
    {
        var isWide = view.aspect > s_design.x / s_design.y;
        m_scaler.matchWidthOrHeight = isWide ? 1 : 0;
        var height = isWide ? s_design.y : s_design.x / view.aspect;
        view.orthographicSize = height / 2 / Sprite.PixelsPerUnit;
        field.localPosition = new Vector3(0, (s_design.y - height) / 2 / Sprite.PixelsPerUnit, 0);
    }
}
