namespace Holm.Game;

/// <summary>The strip across which the server's broadcasts pass, one after the other. It goes with the last.</summary>
[Template("GameWorldTip")]
public sealed partial class GameWorldTip : UIWindow
{
    private const float Speed = 150;

    // Its middle, from the top: below the role's strip or a screen's title; above a window, whose ribbon may be anywhere.
    private const float BelowTitle = -194,
        AboveWindows = -28;
    private const int GainTemplate = 2;

    private readonly Queue<CSBroadcastNotifyRes> m_msgQueue = [];
    private bool m_isScrolling;

    public override bool IsPassing => true;

    public override ModalType GetModalType() => ModalType.NoneType;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override bool IsFixedUI() => true;

    public override bool IsCanClear() => false;

    /// <summary>The words of a broadcast. The very best gains stand apart behind them; what players have named can hold no markup.</summary>
    public static string Describe(CSBroadcastNotifyRes msg)
    {
        object[] args =
        [
            .. msg.FormatMsg.Params.Take(msg.FormatMsg.ParamCnt).Select(static arg => arg.Replace('<', '‹').Replace('>', '›')),
        ];
        if (msg.TempType != GainTemplate || msg.Quality < (uint)ColorQuality.COLOR_CAI || args.Length < 3)
            return G.R(msg.Msg, args);
        var gain = G.R(TextDefine.ID_LABEL_BROADCAST_NAME, args[1], args[2]);
        return $"{G.R(msg.Msg, args[0])} {UICommonCfg.GetColorDesc("F7A8FF", gain)}";
    }

    public void AddMessage(CSBroadcastNotifyRes msg)
    {
        m_msgQueue.Enqueue(msg);
        if (!m_isScrolling)
            ScrollNext();
    }

    // On the field it would hide monsters.
    protected override void RegisterEvent() => AddUIEvent(IBattleLogicEvent_Event.AfterBattleStart, Close);

    protected override void OnCreate() => SetFit(m_rectFit, true, 0, true);

    protected override void OnUpdate()
    {
        var y = Array.Exists(UISys.Mgr.GetAllWindowList(), static window => window.Visible && window.IsDimming) ? AboveWindows : BelowTitle;
        if (m_rectStrip.anchoredPosition.y != y)
            m_rectStrip.anchoredPosition = new Vector2(0, y);
    }

    private void ScrollNext()
    {
        m_isScrolling = m_msgQueue.TryDequeue(out var msg);
        if (msg == null)
        {
            Close();
            return;
        }
        m_textTip.text = Describe(msg);
        var (from, to) = (m_rectView.rect.width, -m_textTip.preferredWidth);
        m_textTip.rectTransform.anchoredPosition = new Vector2(from, 0);
        Tween.MoveAnchored(m_textTip.sceneObject, new Vector2(to, 0), (from - to) / Speed).SetIgnoreTimeScale().OnComplete(ScrollNext);
    }
}
