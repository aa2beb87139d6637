/*
 * Builds one camera and canvas for debugging displays and puts templates on it. GetDebugGo makes
 * both at the first request and then hands out the same object; Show and the two behaviours go
 * through it. OnInit decides which displays start, and OnUpdate passes the battle's step
 * description to the frame rate panel while there is one.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Owns the sheet above all windows on which developers' figures are shown.</summary>
public sealed class DebugSys : BaseLogicSys<DebugSys>
{
    private SceneObject? m_debugGo;
    private Transform m_sheet = null!;
    private FPSBehaviour? m_behaviour;
    private Text? m_modeBox;

    /// <summary>
    /// Since &amp;&amp; binds tighter than ||, showFps opens the panel even during a tour, while
    /// developer mode does so only outside one.
    /// </summary>
    public override bool OnInit()
    {
        // In a tour it would lie over every picture.
        if (BaseConfigInfo.showFps || DeveloperMode.IsOn && Tour.playing == null)
            OpenFpsPannel();
        if (BattleCoreMgr.IsDebugMode)
            GetOnGuiBehaviour().m_onGui += OnGuiShowDebug;
        return true;
    }

    public override void OnUpdate()
    {
        if (m_behaviour != null)
            m_behaviour.SetCustomShowText(BattleCoreSys.Instance.DescribeStep());
    }

    public SceneObject GetDebugGo()
    {
        if (m_debugGo != null)
            return m_debugGo;

        m_debugGo = new SceneObject("DebugGO");
        m_debugGo.SurviveSceneChange();
        var camera = m_debugGo.AddComponent<Camera>();
        // Nothing is cleared, so what other cameras have drawn stays visible beneath. The mask has
        // the single bit of the UI layer, and the depth puts this camera after those with a lower
        // one.
        camera.clearFlags = ClearFlags.Nothing;
        camera.cullingMask = 1 << GameLayer.UILayer;
        camera.depth = 1000;
        var canvas = SceneObject.CreateRect("Canvas", m_debugGo.transform).AddComponent<Canvas>();
        canvas.sceneObject.layer = GameLayer.UILayer;
        canvas.worldCamera = camera;
        m_sheet = canvas.transform;
        return m_debugGo;
    }

    /// <summary>Puts a template on the sheet.</summary>
    public SceneObject Show(string template)
    {
        // Called for what it does on the way: m_sheet is null until the canvas has been built.
        GetDebugGo();
        return DResources.AllocSceneObject(UIManager.GetUIResourcePath(template), m_sheet)!;
    }

    public DebugOnGuiBehaviour GetOnGuiBehaviour() => DEngineUtil.AddBehaviour<DebugOnGuiBehaviour>(GetDebugGo());

    public void OpenFpsPannel() => m_behaviour = DEngineUtil.AddBehaviour<FPSBehaviour>(GetDebugGo());

    private void OnGuiShowDebug()
    {
        // The box is made at the first callback; later ones only rewrite its text.
        if (m_modeBox == null)
            m_modeBox = Show("DebugModeBox").GetComponentInChildren<Text>()!;
        m_modeBox.text = BattleCoreMgr.IsDebugMode ? "Re|De" : "Re|Re";
    }
}

/// <summary>Calls whoever has something to show, once a frame.</summary>
public sealed class DebugOnGuiBehaviour : Behaviour
{
    public event Action? m_onGui;

    protected override void LateUpdate() => m_onGui?.Invoke();
}
