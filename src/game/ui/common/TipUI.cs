namespace Holm.Game;

public enum TipUIStatus
{
    Init,
    Show,
    Cool,
}

/// <summary>Shows short messages one after the other, with a small gap between them, and closes after the last one.</summary>
[Template("TipUI")]
public sealed partial class TipUI : UIWindow
{
    private const float m_showBasicTime = 1,
        m_coolBasicTime = 0.2f;

    // In a frame that took longer nobody could read on.
    private const float LongestFrame = 0.1f;

    // A reward's title stands where messages usually float: then they do so above its chest.
    private const float AboveRewards = 510;

    private readonly Queue<string> m_waitTip = [];
    private TipUIStatus m_status;
    private float m_statusTime,
        m_lastUpdate,
        m_usualHeight;

    // Languages with letters take longer to read than Chinese.
    private static float Pace => BaseConfigInfo.LocalAreaType == LocalAreaType.CN ? 1 : 2;

    public override bool IsPassing => true;

    public override UIWindowType GetWindowType() => UIWindowType.WindowMaxTop;

    public override ModalType GetModalType() => ModalType.NoneType;

    /// <summary>A message that waits already isn't queued again.</summary>
    public void ShowNewTip(string tip)
    {
        if (m_waitTip.Contains(tip))
            return;
        m_waitTip.Enqueue(tip);
        RefreshTip();
    }

    protected override void OnCreate() => (m_lastUpdate, m_usualHeight) = (GameTime.unscaledTime, m_rectBg.anchoredPosition.y);

    protected override void OnUpdate()
    {
        m_statusTime += Math.Min(GameTime.unscaledTime - m_lastUpdate, LongestFrame);
        m_lastUpdate = GameTime.unscaledTime;
        RefreshTip();
    }

    private void RefreshTip()
    {
        if (m_status == TipUIStatus.Init && m_waitTip.TryDequeue(out var tip))
            ShowTip(tip);
        else if (m_status == TipUIStatus.Show && m_statusTime > m_showBasicTime * Pace)
            EndTip();
        else if (m_status == TipUIStatus.Cool && m_statusTime > m_coolBasicTime * Pace)
            Enter(TipUIStatus.Init);
    }

    private void ShowTip(string tip)
    {
        m_textTip.text = tip;
        m_rectBg.anchoredPosition = new Vector2(0, UISys.Mgr.CheckWindowValid<GetRewardUI>() ? AboveRewards : m_usualHeight);
        m_rectBg.sceneObject.SetActive(true);
        Enter(TipUIStatus.Show);
    }

    private void EndTip()
    {
        if (m_waitTip.Count == 0)
        {
            Close();
            return;
        }
        m_rectBg.sceneObject.SetActive(false);
        Enter(TipUIStatus.Cool);
    }

    private void Enter(TipUIStatus status) => (m_status, m_statusTime) = (status, 0);
}
