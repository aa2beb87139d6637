namespace Holm.Game;

/// <summary>Covers the screen while something big gets ready: it starts the work once it is seen, and closes soon after the end.</summary>
[Template("LoadingUI")]
public sealed partial class LoadingUI : UIWindowTpl<LoadingUI>
{
    private const float StartDelay = 0.2f,
        CloseDelay = 0.1f;

    // How often in a second the bar would cover what is left.
    private const float Speed = 12;

    private GameTimer? m_loadTimer,
        m_closeTimer;
    private float m_progress;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override bool IsFixedUI() => true;

    public override bool LeadsOut => true;

    public override bool IsCanClear() => false;

    /// <summary>The newest work takes the place of one that hasn't begun.</summary>
    public void Init(Action? action)
    {
        GameTimerMgr.Instance.DestroyTimer(m_closeTimer);
        if (action != null)
        {
            GameTimerMgr.Instance.DestroyTimer(m_loadTimer);
            m_loadTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer("start load", StartDelay, () => StartDoLoad(action));
        }
        UIReleaseTextureHelper.SetReleaseLogo(m_imgLoading, UIReleaseTextureHelper.LOADING_TEXTURE_NAME);
    }

    /// <summary>The bar glides there.</summary>
    public void SetProgress(int curValue, int maxValue) => m_progress = (float)curValue / maxValue;

    public void SetTips(string tips) => m_textTips.text = tips;

    /// <summary>The end of one work is none of the next, which is about to begin.</summary>
    public void FinishLoad()
    {
        if (GameTimer.IsNull(m_loadTimer) && GameTimer.IsNull(m_closeTimer))
            m_closeTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer("load finish", CloseDelay, Close);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<int, int>(ICommUI_Event.UpdateLoadingUIProgress, SetProgress);
        AddUIEvent<string>(ICommUI_Event.UpdateLoadingUITips, SetTips);
    }

    protected override void OnCreate()
    {
        SetProgress(10, 100);
        m_sliderProgress.value = m_progress;
    }

    protected override void OnUpdate() =>
        m_sliderProgress.value += (m_progress - m_sliderProgress.value) * Math.Min(Speed * Time.unscaledDeltaTime, 1);

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_loadTimer);
        GameTimerMgr.Instance.DestroyTimer(m_closeTimer);
        UIReleaseTextureHelper.CancelSetTexture(m_imgLoading);
        DEventLogReport.EndLoadingUi(AccountAuthMgr.CurrentUin);
    }

    private void StartDoLoad(Action load)
    {
        m_loadTimer = null;
        DEventLogReport.StartLoadingUi(AccountAuthMgr.CurrentUin);
        load();
    }
}

public sealed class LoadingUIController : IUiController
{
    public void RegUIMessage()
    {
        GameEvent.AddListener<Action?>(
            ICommUI_Event.ShowLoadingUI,
            static action => UISys.Mgr.ShowNoTweenWindow<LoadingUI>(window => window.Init(action))
        );
        GameEvent.AddListener(ICommUI_Event.CloseLoadingUI, static () => UISys.Mgr.CloseWindow<LoadingUI>());
        GameEvent.AddListener(
            ICommUI_Event.OnLoadFinish,
            static () => UISys.Mgr.GetWindowAsync<LoadingUI>(static window => window.FinishLoad())
        );
    }
}
