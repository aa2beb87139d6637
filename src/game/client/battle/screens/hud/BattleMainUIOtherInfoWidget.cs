namespace Holm.Game;

using Holm.Battle;

/// <summary>What only some modes show: the clock, a guild boss's progress, the world boss's health, and the score of trials.</summary>
[Template("BattleMainUIOtherInfoWidget")]
public sealed partial class BattleMainUIOtherInfoWidget : UIWindowWidget
{
    private const float ClockStep = 0.5f;

    // Weights of a trial's kills.
    private const int NormalScore = 3,
        EliteScore = 5,
        BossScore = 6;

    private static readonly string[] s_fills = ["bar-fill-boss", "bar-fill-gold", "bar-fill-xp", "bar-fill-hp"];

    private GameTimer? m_clock;
    private ActorEntity? m_entity;
    private int m_lastHp = -1,
        m_lastHpCount = -1;

    private static BattleLevelLogicType Mode => BattleCoreSys.Instance.GetCurBattleLevelLogicType();
    private static bool HasClock =>
        Mode
            is BattleLevelLogicType.LeagueBossType
                or BattleLevelLogicType.WorldBossType
                or BattleLevelLogicType.GoldMatchType
                or BattleLevelLogicType.VirtualFightType;

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleUI_Event.OnLevelStartSpawn, Refresh);
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => Refresh());
        AddUIEvent(IBattleLogicEvent_Event.OnKilledMonster, RefreshTrialScore);
        AddUIEvent(IBattleLogicEvent_Event.OnPlayerDamageChange, RefreshDamage);
        AddUIEvent(IBattleLogicEvent_Event.OnBagWeaponDamageChange, RefreshDamage);
        AddUIEvent<ActorEntity>(IBattleUI_Event.ShowWorldBossHpUI, boss => (m_entity, m_lastHp, m_lastHpCount) = (boss, -1, -1));
    }

    protected override void OnCreate() => Refresh();

    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_clock);

    protected override void OnUpdate()
    {
        if (m_entity != null && Mode == BattleLevelLogicType.WorldBossType)
            ShowHealth(m_entity.ActorData);
    }

    private void Refresh()
    {
        var isFight = BattleSys.Instance.LogicVisual.IsFightStage();
        m_goFightTime.SetActive(HasClock && isFight);
        m_goWorldBoss.SetActive(Mode == BattleLevelLogicType.WorldBossType && isFight);
        m_textLeagueBossSchedule.SetActive(Mode == BattleLevelLogicType.LeagueBossType);
        m_goTrialScore.SetActive(Mode == BattleLevelLogicType.TrialType);
        RefreshTrialScore();
        RefreshDamage();
        if (!HasClock)
            return;
        if (GameTimer.IsNull(m_clock))
            m_clock = GameTimerMgr.Instance.CreateLoopTimer(nameof(BattleMainUIOtherInfoWidget), ClockStep, Tick);
        Tick();
    }

    private void Tick()
    {
        m_textLasttime.text = TimeUtil.GetFormatTime(
            Math.Max(BattleCoreSys.Instance.GetBattleFightTime(), 0),
            FormatTimeType.MinSecType,
            " : "
        );
        if (Mode == BattleLevelLogicType.LeagueBossType)
            m_textLeagueBossSchedule.text = G.R(
                TextDefine.ID_LABEL_BATTLE_LEAGUE_BOSS_SCHEDULE_TEXT,
                BattleCoreSys.Instance.GetLeagueBossSchedule()
            );
    }

    private void RefreshTrialScore()
    {
        if (Mode == BattleLevelLogicType.TrialType && BattleCoreSys.Instance.GetCurBattlePlayer() is { } player)
            m_textTrialScore.text = player.GetTrialKillScore(Weight(NormalScore), Weight(EliteScore), Weight(BossScore)).ToString();
    }

    private void RefreshDamage()
    {
        if (Mode == BattleLevelLogicType.WorldBossType && BattleCoreSys.Instance.GetCurBattlePlayer() is { } player)
            m_textDamageValue.text = TextConfigMgr.LetterDispose((ulong)(long)player.GetTotalDamage());
    }

    /// <summary>One bar lies behind the other; the next one shows its colour already.</summary>
    private void ShowHealth(ActorData boss)
    {
        if (boss.HpCount != m_lastHpCount)
        {
            m_lastHpCount = boss.HpCount;
            m_imgHp.sprite = DResources.FindSprite(s_fills[Math.Max(boss.HpCount, 0) % s_fills.Length]);
            m_imgHpBack.sprite = DResources.FindSprite(s_fills[Math.Max(boss.HpCount - 1, 0) % s_fills.Length]);
            m_imgHpBack.sceneObject.SetActive(boss.HpCount > 1);
            m_textHpCount.text = boss.HpCount > 1 ? $"x{boss.HpCount}" : "";
        }
        if (boss.Hp == m_lastHp)
            return;
        m_lastHp = boss.Hp;
        (m_sliderBossHp.maxValue, m_sliderBossHp.value) = (Math.Max(boss.MaxHp, 1), boss.Hp);
    }

    private static int Weight(int id) => ShiLianZhiDiCfgMgr.Instance.GetFuncVal(id);
}
