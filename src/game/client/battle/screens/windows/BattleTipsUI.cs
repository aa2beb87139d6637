/*
 * Shows one of four banners over the battle, chosen by the number given to InitUI. Events feed the
 * two countdowns, while OnUpdate hides banners when the road is covered, adds the waiting dots and
 * closes the wave banner after five seconds. The kind set in InitUI steers OnUpdate and OnHit, so
 * it has to be set before they can do anything.
 */
namespace Holm.Game;

/// <summary>
/// Callers pass these as plain numbers to InitUI, so the order must stay; 0 matches no banner.
/// </summary>
public enum BattleTipsType
{
    WaitingNextLevel = 1,
    WaitingOtherPlayer,
    ShowCurLevel,
    WorldBossMergeTime,
}

/// <summary>Banners over the battle: a countdown, a wait, or the wave that has been reached.</summary>
[Template("BattleTipsUI")]
public sealed partial class BattleTipsUI : UIWindow
{
    private const float DotTime = 0.5f,
        LevelTime = 5;
    /// <summary>
    /// The dots run through none, one, two and three, then start again, as the counter is taken
    /// modulo 4.
    /// </summary>
    private const int MostDots = 3,
        UsualMergeSeconds = 5;

    private BattleTipsType m_battleTipsType;
    /// <summary>
    /// Seconds since the last step; it serves the wave banner and the dots, which never run in the
    /// same kind of banner.
    /// </summary>
    private float m_curTime;
    private int m_dotCount;

    public override bool IsPassing => true;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NoneType;

    public override bool IsFixedUI() => true;

    public void InitUI(int type)
    {
        m_battleTipsType = (BattleTipsType)type;
        switch (m_battleTipsType)
        {
            case BattleTipsType.WaitingNextLevel:
                m_goNextLevelTips.SetActive(true);
                break;
            case BattleTipsType.WaitingOtherPlayer:
                m_textWaitOtherTips.text = G.R(Texts.Battle.MateIsLate);
                m_goWaitOtherTips.SetActive(true);
                break;
            case BattleTipsType.ShowCurLevel:
                m_textCurLevelTips.text = G.R(Texts.Battle.WaveStarts, BattleSys.Instance.DataMgr.GetCurStage());
                m_goCurLevelTips.SetActive(true);
                break;
            case BattleTipsType.WorldBossMergeTime:
                var row = WorldBossConfigMgr.Instance.GetWorldBossParamConfig(WorldBossFuncID.WORLD_BOSS_FUNC_MERGE_TIME_TIP);
                // Sets a first number at once, five if the configuration has no row, so the banner
                // is not blank before the first event.
                OnRefreshWorldBossMergeTime((int?)row?.FuncParam ?? UsualMergeSeconds);
                m_goWorldBossMergeTips.SetActive(true);
                break;
        }
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<int>(IBattleLogicEvent_Event.OnRefreshTeamWaitTime, OnRefreshTeamWaitTime);
        AddUIEvent<int>(IBattleLogicEvent_Event.OnRefreshWorldBossMergeTime, OnRefreshWorldBossMergeTime);
        AddUIEvent(IBattleLogicEvent_Event.OnPlayerDamageChange, OnHit);
        AddUIEvent(IBattleLogicEvent_Event.OnBagWeaponDamageChange, OnHit);
    }

    /// <summary>Not while the bag or another window lies before it.</summary>
    private static bool IsRoadSeen => !BattleSys.Instance.MergeWidgetIng && UISys.Mgr.GetTopOpened() is BattleMainUI;

    protected override void OnUpdate()
    {
        // Checked every frame, so the banner returns as soon as the road is seen again.
        if (m_battleTipsType == BattleTipsType.WaitingNextLevel)
            m_goNextLevelTips.SetActive(IsRoadSeen);
        if (m_battleTipsType is not (BattleTipsType.ShowCurLevel or BattleTipsType.WaitingOtherPlayer))
            return;
        if (m_battleTipsType == BattleTipsType.ShowCurLevel)
            m_goCurLevelTips.SetActive(IsRoadSeen);
        // Uses scaled time, so it stands still while the time scale is zero. It goes on counting
        // when the wave banner is merely hidden.
        m_curTime += Time.deltaTime;
        if (m_curTime < (m_battleTipsType == BattleTipsType.ShowCurLevel ? LevelTime : DotTime))
            return;
        m_curTime = 0;
        if (m_battleTipsType == BattleTipsType.ShowCurLevel)
            Close();
        else
            m_textWaitOtherTips.text = G.R(Texts.Battle.MateIsLate) + new string('.', m_dotCount++ % (MostDots + 1));
    }

    /// <summary>From the first hit on the road is for the fight.</summary>
    private void OnHit()
    {
        // Hits come often and for every kind of banner, but only the wave banner gives way to
        // them.
        if (m_battleTipsType == BattleTipsType.ShowCurLevel)
            Close();
    }

    private void OnRefreshTeamWaitTime(int seconds)
    {
        // Negative values leave the old text; 0 is shown as 1, so this countdown never reads zero.
        if (seconds >= 0)
            m_textNextLevel.text = G.R(Texts.Battle.NextWaveIn, Math.Max(1, seconds));
    }

    private void OnRefreshWorldBossMergeTime(int seconds)
    {
        // Here 0 is shown as it is; only negative values are passed over.
        if (seconds >= 0)
            m_textWorldBossTime.text = G.R(Texts.BattleWindows.Countdown, seconds);
    }
}
