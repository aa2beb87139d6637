namespace Holm.Game;

/// <summary>Turns the events of a feature into windows.</summary>
public interface IUiController
{
    /// <summary>Subscribes to the events.</summary>
    void RegUIMessage();
}

/// <summary>The interface as a part of the frame: it has the window manager and the controllers that open windows when something happens.</summary>
public sealed partial class UISys : BaseLogicSys<UISys>
{
    // Width to height of the design.
    private const float DesignAspect = 750f / 1334;

    private readonly UIManager m_mgr = new();
    private readonly List<IUiController> m_listController = [];

    public static UIManager Mgr => Instance.m_mgr;
    public static int ScreenWidth { get; internal set; }
    public static int ScreenHeight { get; internal set; }

    /// <summary>Below 1 on screens that are wider than the design, above 1 on narrower ones.</summary>
    public static float DesignSceneScale { get; internal set; }

    /// <summary>The camera that shows the battle, while there is one.</summary>
    public static Camera? BattleCamera { get; set; }

    /// <summary>What a mini game's host leaves free, from its left and top; all 0 elsewhere.</summary>
    public static Rect m_wxSafeAreaRect { get; private set; }
    public static Vector2 m_wxSafeAreaSize { get; private set; }
    public static Vector2 m_wxScreenSize { get; private set; }

    public static void UpdateWXSafeArea()
    {
        MiniGameLib.GetWXSafeArea(
            out var left,
            out var right,
            out var top,
            out var bottom,
            out var width,
            out var height,
            out var allWidth,
            out var allHeight
        );
        m_wxSafeAreaRect = new Rect(left, top, right - left, bottom - top);
        m_wxSafeAreaSize = new Vector2(width, height);
        m_wxScreenSize = new Vector2(allWidth, allHeight);
    }

    /// <summary>The part of the screen that nothing covers, in its pixels from the lower left.</summary>
    public static Rect GetSafeArea()
    {
        if (m_wxScreenSize.y <= 0)
            return Screen.safeArea;
        var (host, scale) = (m_wxSafeAreaRect, Screen.height / m_wxScreenSize.y);
        return new Rect(host.x * scale, Screen.height - host.yMax * scale, host.width * scale, host.height * scale);
    }

    public override bool OnInit()
    {
        Templates.texts = static name => TextConfigMgr.Instance.GetText(Texts.IdOf(name));
        m_mgr.Create();
        UpdateWXSafeArea();
        UpdateWXMuneButtonInfo();
        foreach (var create in Registry.Controllers)
            AddController(create());
        return true;
    }

    // Replies and presses come before. What is switched on by a page that is drawn, such as the watch over its rows, still has this frame's late update.
    public override void OnUpdate()
    {
        Redraws.Run();
        m_mgr.Update();
    }

    // By now the frame has changed all that it changes.
    public override void OnLateUpdate() => m_mgr.CloseOutlived();

    public void AddController(IUiController controller)
    {
        if (m_listController.Exists(known => known.GetType() == controller.GetType()))
        {
            DLogger.Fatal("repeat controller type: {0}", controller.GetType().Name);
            return;
        }
        m_listController.Add(controller);
        controller.RegUIMessage();
    }

    /// <summary>The place on the canvas that lies over a place in the battle.</summary>
    public static Vector3 ConvertToUISpace(Vector3 position)
    {
        if (BattleCamera == null)
            return position;
        var at = BattleCamera.WorldToScreenPoint(position);
        return Mgr.Camera.ScreenToWorldPoint(at with { z = Mgr.Camera.WorldToScreenPoint(Mgr.CanvasTrans.position).z });
    }

    /// <summary>The way back, to the ground of the battle.</summary>
    public static Vector3 ConvertToBattleSpace(Vector3 position) =>
        BattleCamera == null ? position : BattleCamera.ScreenToWorldPoint(Mgr.Camera.WorldToScreenPoint(position)) with { y = 0 };

    /// <summary>How much of the top the menu button of a mini game's host takes.</summary>
    public static int MiniGameScreenOffset { get; set; } = 100;

    public static void UpdateWXMuneButtonInfo()
    {
        if (!MiniGameLib.IsMiniGame())
            return;
        MiniGameLib.GetWXMenuButtonBoundingClientRect(out var bottom);
        MiniGameScreenOffset = bottom;
    }

    internal static float CalcDesignSceneScale() => DesignAspect * Screen.height / Screen.width;
}
