namespace Holm.Game;

/// <summary>
/// Owns all open windows: makes them by their class, stacks them on three layers, decides which are shown, and gives them their frame.
/// <code>
/// UISys.Mgr.ShowWindowAsync&lt;ShopUI&gt;(shop => shop.Init(page));
/// UISys.Mgr.CloseWindow&lt;ShopUI&gt;();
/// UIManager.ShowTipMsg(TextDefine.ID_LABEL_NETWORK_ERROR);
/// </code>
/// </summary>
public sealed partial class UIManager
{
    private static readonly Vector2 s_design = new(750, 1334);

    // Far from where battles take place, so that no other camera sees it.
    private static readonly Vector3 s_rootPlace = new(0, 1000, 0);

    private readonly MouseEffectInputMgr m_mouseEffect = new();
    private Camera m_uiCamera = null!;
    private Canvas m_canvas = null!;
    private CanvasScaler m_canvasScale = null!;
    private bool m_DesignSceneChange;
    private GameTimer? m_curGameTimer;

    public Camera Camera => m_uiCamera;
    public Transform CanvasTrans => m_canvas.transform;

    /// <summary>Where closed windows are seen for a moment longer.</summary>
    internal Transform ClosingTrans { get; private set; } = null!;

    /// <summary>Builds the root of the interface, which stays as long as the program.</summary>
    public void Create()
    {
        var root = new SceneObject("UIRoot");
        root.SurviveSceneChange();
        root.transform.position = s_rootPlace;
        m_uiCamera = new SceneObject("Camera", root.transform).AddComponent<Camera>();
        m_uiCamera.clearFlags = ClearFlags.Nothing;
        m_uiCamera.depth = 10;
        m_uiCamera.cullingMask = GameLayer.UIMask;
        m_canvas = SceneObject.CreateRect("Canvas", root.transform).AddComponent<Canvas>();
        m_canvas.sceneObject.layer = GameLayer.UILayer;
        m_canvas.worldCamera = m_uiCamera;
        m_canvasScale = m_canvas.sceneObject.AddComponent<CanvasScaler>();
        m_canvasScale.referenceResolution = s_design;
        var windows = CreateSheet("Windows");
        // Later in the tree, so that whoever looks for a node finds that of an open window.
        ClosingTrans = CreateSheet("Closing");
        for (var i = 0; i < m_listWindowStack.Length; i++)
            m_listWindowStack[i] = new UIWindowStack((WindowStackIndex)i, windows);
        CalcCameraRect();
        DWebGLLogReport.SetGetTopUiNameFunc(GetLogReportWindowName);
        if (GameRuntime.IsSkillEditor)
            ShowNoTweenWindow<SkillEditorTouchCtrlUI>();
    }

    public void Update()
    {
        // At the end of the program the root may go first.
        if (m_canvas == null)
            return;
        CalcCameraRect();
        foreach (var window in GetAllWindowList())
        {
            if (window.IsDestroyed)
                continue;
            window.Update();
            if (m_DesignSceneChange)
                window.RefreshFit();
        }
        if (m_DesignSceneChange)
            NotifyDesignSceneChange();
        RedDots.Update();
        m_mouseEffect.Update();
    }

    /// <summary>The size of the screen in units of the design.</summary>
    public Vector2 GetCanvasRectTransformWidthAndHeight() => m_canvas == null ? s_design : m_canvas.rectTransform.rect.size;

    /// <summary>Where the pointer lies on the canvas, as a place in the world.</summary>
    public Vector3 GetMouseUiPos()
    {
        var ahead = m_uiCamera.WorldToScreenPoint(m_canvas.transform.position).z;
        return m_uiCamera.ScreenToWorldPoint(new Vector3(Input.pointerPosition.x, Input.pointerPosition.y, ahead));
    }

    public bool IsUnderPointer(RectTransform rect) => rect.rect.Contains(Canvas.ScreenToLocal(rect, Input.pointerPosition, m_uiCamera));

    /// <summary>Follows the window's proportions: the whole design is always to be seen, and a unit of the world is as big as on its pictures.</summary>
    public void CalcCameraRect()
    {
        var scale = UISys.CalcDesignSceneScale();
        if (UISys.DesignSceneScale == scale && UISys.ScreenWidth == Screen.width)
            return;
        UISys.ScreenWidth = Screen.width;
        UISys.ScreenHeight = Screen.height;
        UISys.DesignSceneScale = scale;
        m_canvasScale.matchWidthOrHeight = scale < 1 ? 1 : 0;
        m_uiCamera.orthographicSize = s_design.y * Math.Max(scale, 1) / 2 / Sprite.PixelsPerUnit;
        m_DesignSceneChange = true;
    }

    private RectTransform CreateSheet(string name)
    {
        var sheet = (RectTransform)SceneObject.CreateRect(name, m_canvas.transform).transform;
        sheet.anchorMin = Vector2.zero;
        sheet.anchorMax = Vector2.one;
        sheet.sizeDelta = Vector2.zero;
        return sheet;
    }

    /// <summary>Several changes within a moment are told once.</summary>
    private void NotifyDesignSceneChange()
    {
        m_DesignSceneChange = false;
        if (GameTimer.IsNull(m_curGameTimer))
            m_curGameTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer(
                "DesignSceneChange",
                0.1f,
                static () => GameEvent.Get<ICommUI>().DesignSceneChange()
            );
    }
}
