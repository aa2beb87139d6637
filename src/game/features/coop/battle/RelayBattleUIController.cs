/*
 * Keeps what the player sees in step with the link to the relay. An UpdateRelayUI event brings the
 * BattleClient; GetDesiredStatus turns its flags into one status, and the controller either
 * updates the current status object or leaves it and enters the next. Offline also hands out a
 * RelayBattle, which a successful login restarts. The status objects hold their own client and
 * times from OnEnter on, so OnEnter has to come before Update.
 */
namespace Holm.Game;

using Holm.Battle;
using static RelayBattleUICtrlStatus;

/// <summary>
/// The values are indices into m_registerCtrl, so a new status needs its object at the same place
/// there. The last one is a count, not a status.
/// </summary>
public enum RelayBattleUICtrlStatus
{
    RelayUiIdle,
    RelayWaitOtherReady,
    RelayTraceReady,
    RelayOffline,
    RelayOfflineAutoConnect,
    RelayTryReady,
    RelayBattleFinish,
    RelayUiStatusCount,
}

/// <summary>Shows the player how the link to the relay stands, and takes a lost one up when the game's own connection is back.</summary>
public sealed class RelayBattleUIController : IUiController
{
    /// <summary>
    /// In the order of the enum. Idle has null, since nothing is shown then, and callers go through
    /// Current?.
    /// </summary>
    private readonly IRelayBattleUIStatusCtrl?[] m_registerCtrl =
    [
        null,
        new RelayBattleUIWaitOtherReady(),
        new RelayBattleUITraceReady(),
        new RelayBattleUIOffline(),
        new RelayBattleUIOfflineAutoConnect(),
        new RelayBattleUITryReady(),
        new RelayBattleUIFinish(),
    ];
    private RelayBattleUICtrlStatus m_currStatus;
    /// <summary>
    /// Set while the link is offline, null in the other states; HandleActLoginRes uses it up.
    /// </summary>
    private RelayBattle? m_relayBattle;

    private IRelayBattleUIStatusCtrl? Current => m_registerCtrl[(int)m_currStatus];

    /// <summary>
    /// Several flags may hold at once and the first match wins: a client that is both offline and
    /// in its first try to get ready gives RelayTryReady. Moving an arm changes what is shown.
    /// </summary>
    public static RelayBattleUICtrlStatus GetDesiredStatus(BattleClient client) =>
        client switch
        {
            { IsOfflineAndAutoConnecting: true } => RelayOfflineAutoConnect,
            { IsWaitOtherReady: true } => RelayWaitOtherReady,
            { IsFirstTryReady: true } => RelayTryReady,
            { IsTraceReady: true } => RelayTraceReady,
            { IsOfflined: true } => RelayOffline,
            { Status: BattleClientStatus.StatusFinish } => RelayBattleFinish,
            _ => RelayUiIdle,
        };

    public void RegUIMessage()
    {
        GameEvent.AddListener<byte>(
            IBattleUI_Event.OnShowBattleEmojiUI,
            static type => UISys.Mgr.ShowNoTweenWindow<BattleEmojiUI>(window => window.InitUI(type))
        );
        GameEvent.AddListener(IBattleUI_Event.OnCloseBattleEmojiUI, static () => UISys.Mgr.CloseWindow<BattleEmojiUI>());
        Net.On<CSActLoginRes>(HandleActLoginRes);
        GameEvent.AddListener<BattleClient>(IRelayBattleUI_Event.UpdateRelayUI, OnUpdateRelayUI);
        GameEvent.AddListener(IRelayBattleUI_Event.Reset, OnReset);
    }

    /// <summary>
    /// Update runs when an event finds the status unchanged; the event that changes it calls
    /// OnEnter instead. Timed states thus move on just as often as these events come.
    /// </summary>
    private void OnUpdateRelayUI(BattleClient client)
    {
        var desired = GetDesiredStatus(client);
        if (desired == m_currStatus)
            Current?.Update();
        else
            SwitchStatus(desired, client);
    }

    /// <summary>
    /// The old object has to be left before m_currStatus changes, as Current is read from it.
    /// OnReStart comes after OnEnter, because the offline state builds its answer from the client
    /// it is given there.
    /// </summary>
    private void SwitchStatus(RelayBattleUICtrlStatus uiStatus, BattleClient client)
    {
        Current?.OnLeave();
        m_currStatus = uiStatus;
        Current?.OnEnter(client);
        m_relayBattle = Current?.OnReStart();
    }

    private void OnReset()
    {
        Current?.OnLeave();
        (m_currStatus, m_relayBattle) = (RelayUiIdle, null);
    }

    private void HandleActLoginRes(CSActLoginRes reply)
    {
        // A failed login keeps the lost battle for the next reply.
        if (reply.Result.Ret != 0)
            return;
        m_relayBattle?.RestartRelay();
        m_relayBattle = null;
    }
}

/// <summary>What is seen in one state of the link.</summary>
public interface IRelayBattleUIStatusCtrl
{
    void OnEnter(BattleClient client);
    void OnLeave();
    /// <summary>
    /// Empty bodies are enough for states that don't change with time. Such a default can be called
    /// through the interface, which is the type Current has.
    /// </summary>
    void Update() { }

    /// <summary>What is to be started again after the next login.</summary>
    RelayBattle? OnReStart() => null;
}

/// <summary>A battle whose link is lost.</summary>
public sealed class RelayBattle(BattleClient client)
{
    /// <summary>Unless it has begun to try by itself meanwhile.</summary>
    public void RestartRelay()
    {
        if (client.IsOfflined)
            client.TryReReadyFromOffline();
        else
            DLogger.Warning("client status is not offline: {0}", client.Status);
    }
}

internal sealed class RelayBattleUIWaitOtherReady : IRelayBattleUIStatusCtrl
{
    public void OnEnter(BattleClient client) => GameEvent.Get<IBattleUI>().ShowBattleTipsUI((int)BattleTipsType.WaitingOtherPlayer);

    public void OnLeave() => GameEvent.Get<IBattleUI>().CloseBattleTipsUI();
}

/// <summary>What was missed is played behind the loading screen.</summary>
internal sealed class RelayBattleUITraceReady : IRelayBattleUIStatusCtrl
{
    private BattleClient m_client = null!;
    private uint m_startRunFrame;

    public void OnEnter(BattleClient client)
    {
        (m_client, m_startRunFrame) = (client, client.ClientRunFrameId());
        GameEvent.Get<ICommUI>().ShowLoadingUI(null);
    }

    /// <summary>
    /// Progress counts from the frame at entry: entered at 100, now at 250 with the server at 400,
    /// it is 150 of 300. At least 1 is given as the total, for when the server is no further than
    /// the start.
    /// </summary>
    public void Update() =>
        GameEvent.Get<ICommUI>().UpdateLoadingUIProgress(Since(m_client.ClientRunFrameId()), Math.Max(1, Since(m_client.SvrRunFrameId())));

    public void OnLeave() => GameEvent.Get<ICommUI>().CloseLoadingUI();

    /// <summary>
    /// Cast before subtracting: as uint, 90 - 100 would wrap to over four billion instead of giving
    /// -10.
    /// </summary>
    private int Since(uint frame) => (int)frame - (int)m_startRunFrame;
}

/// <summary>Tries again by itself, and doesn't wait for the game's own connection: that may have held, or take longer.</summary>
internal sealed class RelayBattleUIOffline : IRelayBattleUIStatusCtrl
{
    private const float RetryAfter = 3;

    private BattleClient? m_client;
    private float m_since;

    public void OnEnter(BattleClient client)
    {
        (m_client, m_since) = (client, GameTime.unscaledTime);
        UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_RELAY_OFFLINE_AUTOCONNECT));
    }

    /// <summary>
    /// After three seconds in this state, each update asks for a new try until the status changes.
    /// </summary>
    public void Update()
    {
        if (GameTime.unscaledTime > m_since + RetryAfter)
            m_client!.TryReReadyFromOffline();
    }

    public void OnLeave() => m_client = null;

    /// <summary>
    /// Valid between OnEnter and OnLeave. The RelayBattle holds the client itself, so clearing
    /// m_client doesn't touch it.
    /// </summary>
    public RelayBattle OnReStart() => new(m_client!);
}

/// <summary>
/// Both waiting states use the same WaitEcho key. Going from one to the other works because
/// SwitchStatus leaves first; the other way round, OnLeave would end the new tip.
/// </summary>
internal abstract class RelayBattleUIWaiting(TextDefine forWhat) : IRelayBattleUIStatusCtrl
{
    public void OnEnter(BattleClient client) => GameEvent.Get<ICommUI>().ShowWaitUITip(RelayBattleMgr.WaitEcho, G.R(forWhat), null);

    public void OnLeave() => GameEvent.Get<ICommUI>().FinWaitUI(RelayBattleMgr.WaitEcho);
}

internal sealed class RelayBattleUIOfflineAutoConnect() : RelayBattleUIWaiting(TextDefine.ID_LABEL_RELAY_OFFLINE_AUTOCONNECT);

internal sealed class RelayBattleUITryReady() : RelayBattleUIWaiting(TextDefine.ID_LABEL_RELAY_TRY_READY);

/// <summary>The room is no more. A server that was started anew has the stage begin again in another, so it is given a moment to say so.</summary>
internal sealed class RelayBattleUIFinish : IRelayBattleUIStatusCtrl
{
    private const float Patience = 3;

    private float m_tellAt;

    public void OnEnter(BattleClient client) => m_tellAt = GameTime.unscaledTime + Patience;

    public void OnLeave() { }

    public void Update()
    {
        // While the game itself isn't entered the moment keeps moving, so the three seconds start
        // once that connection is back.
        if (!GameClient.Instance.IsEntered)
            m_tellAt = GameTime.unscaledTime + Patience;
        if (GameTime.unscaledTime < m_tellAt)
            return;
        // Keeps later updates from showing the news again as long as the game stays entered.
        m_tellAt = float.PositiveInfinity;
        Questions.OfNews(G.R(TextDefine.ID_LABEL_RELAY_BATTLE_FINISH), static () => BattleSys.Instance.StopBattle(true)).Show();
    }
}
