namespace Holm.Game;

/// <summary>
/// The camera of battles looks down on the ground. The design's width always fits; high screens see more land above, and the lower edge stays.
/// </summary>
public sealed partial class CameraMgr
{
    private const float DesignHalfHeight = 6.67f,
        DesignAspect = 750f / 1334,
        DesignHeight = 1334;

    private readonly SceneObject m_go;
    private readonly Camera m_cam;
    private SceneObject? m_otherCamera;
    private float m_beginSize,
        m_targetSize,
        m_beginTime;
    private float m_beginPosY,
        m_targetPosY,
        m_beginPosTime;
    private float m_dur = -1,
        m_durPos = -1;
    private int m_cacheBkgHeight;

    public CameraMgr()
    {
        m_go = new SceneObject("CameraRoot") { transform = { localRotation = WorldObjects.Flat } };
        m_go.SurviveSceneChange();
        m_cam = new SceneObject("BattleCamera", m_go.transform).AddComponent<Camera>();
        m_cam.cullingMask = ~GameLayer.UIMask;
        m_cam.backgroundColor = Color.Parse("A7E5FE");
        m_cam.depth = -1;
        m_go.SetActive(false);
        RefreshBaseCameraSize();
        GameEvent.AddListener(ICommUI_Event.DesignSceneChange, RefreshBaseCameraSize);
    }

    public Camera Camera => m_cam;

    /// <summary>Half the height that this screen sees.</summary>
    public static float BaseCameraSize { get; private set; } = DesignHalfHeight;

    /// <summary>Where the screen ends above, in the battle's own measure.</summary>
    public static float TopOfView => 2 * BaseCameraSize - DesignHalfHeight;

    public void RefreshBaseCameraSize()
    {
        BaseCameraSize = DesignHalfHeight * Math.Max(DesignAspect * Screen.height / Screen.width, 1);
        m_cam.orthographicSize = BaseCameraSize;
        m_dur = -1;
        RefreshHeight();
    }

    public void OnEnterBattle(LevelMapConfig? map)
    {
        m_go.SetActive(true);
        UISys.BattleCamera = m_cam;
        // The main scene's backdrop would only be drawn over.
        if (m_otherCamera == null)
            m_otherCamera = Scenes.Find("Main Camera")?.sceneObject;
        ZavUtil.SetGoActive(m_otherCamera, false);
        RefreshBaseCameraSize();
        SetBkgHeight(map?.MapHeight ?? 0);
    }

    public void OnLeaveBattle()
    {
        m_go.SetActive(false);
        UISys.BattleCamera = null;
        ZavUtil.SetGoActive(m_otherCamera, true);
        m_otherCamera = null;
        m_cacheBkgHeight = 0;
    }

    /// <summary>Moves the lower edge of the view by so much from that of the design, at once or in so many seconds.</summary>
    public void SetPosY(float val, float dur)
    {
        (m_beginPosY, m_targetPosY) = (m_cam.transform.localPosition.y, BaseCameraSize - DesignHalfHeight + val);
        (m_beginPosTime, m_durPos) = (GameTime.time, dur);
        if (dur <= 0)
            m_cam.transform.localPosition = new Vector3(0, m_targetPosY, 0);
    }

    /// <summary>How high the land is, in pixels of the design.</summary>
    public void SetBkgHeight(int height)
    {
        if (height == 0)
            return;
        m_cacheBkgHeight = height;
        RefreshHeight();
    }

    public void UpdateCamera()
    {
        if (m_dur > 0)
            m_cam.orthographicSize = Glide(m_beginSize, m_targetSize, m_beginTime, ref m_dur);
        if (m_durPos > 0)
            m_cam.transform.localPosition = new Vector3(0, Glide(m_beginPosY, m_targetPosY, m_beginPosTime, ref m_durPos), 0);
    }

    private static float Glide(float from, float to, float beginTime, ref float dur)
    {
        var t = Math.Clamp((GameTime.time - beginTime) / dur, 0, 1);
        if (t == 1)
            dur = -1;
        return from + (to - from) * (3 * t * t - 2 * t * t * t);
    }

    private void RefreshHeight() => SetPosY(m_cacheBkgHeight == 0 ? 0 : (DesignHeight - m_cacheBkgHeight) / 2 / Sprite.PixelsPerUnit, 0);
}

/// <summary>Moves the battle's camera once everything else has moved.</summary>
public sealed class CameraFirstLateUpdate : BaseLogicSys<CameraFirstLateUpdate>
{
    public override void OnLateUpdate() => BattleSys.Instance.CameraMgr.UpdateCamera();
}
