/*
 * Shows the parts of the battle screen that depend on the mode. Events lead to Refresh, which
 * switches those parts on or off and, in modes with a clock, starts the timer that runs Tick for
 * the time and the damage. The boss's health is read in each frame once an event has handed over
 * the boss. Dropped pieces are drawn by widgets kept in m_dropItemList, which fly by themselves
 * and are used again after they arrive.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>What only some modes show: clocks, the world boss's health, the rules and score of a trial, tasks, and pieces that monsters drop.</summary>
[Template("BattleMainUIOtherInfoWidget")]
public sealed partial class BattleMainUIOtherInfoWidget : UIWindowWidget
{
    private const float ClockStep = 0.5f;

    // While the road is empty the battle runs ahead. The clock doesn't race after it, but goes so much faster until it has caught up.
    private const float CatchUp = 1.25f;
    /// <summary>
    /// In hundredths of a unit, as InitItem divides by 100: 30 lands a piece 0.3 units aside.
    /// </summary>
    private const int DropScatter = 30;

    // Weights of a trial's kills.
    private const int NormalScore = 3,
        EliteScore = 5,
        BossScore = 6;

    private readonly List<BattleDropBagItemWidget> m_dropItemList = [];
    private MultifyMonsterHpBarData m_multifyHpBarData = null!;
    private List<BattleMainUIOtherInfoWidgetBuffItem>? m_buffItemList;
    private BattleTaskTipsItem? m_battleTaskItem;
    private GameTimer? m_clock;
    /// <summary>
    /// Null until ShowWorldBossHpUI brings a boss; OnUpdate shows no health before that.
    /// </summary>
    private ActorEntity? m_entity;
    private float m_timeLeft,
        m_clockRead;
    /// <summary>
    /// Tick never counts below 0, so -1 differs from any second and the first tick writes the text.
    /// </summary>
    private int m_shownSecond = -1;
    /// <summary>
    /// The damage events only raise this flag, however often they come, and the next Tick writes
    /// the sum once and lowers it.
    /// </summary>
    private bool m_isDamageNew = true,
        m_hasBegun;

    /// <summary>What stands beside the window's own bars, and the lowest of it over the road.</summary>
    public RectTransform Bars => m_rectBars;
    public RectTransform BossBar => (RectTransform)m_goWorldBoss.transform;

    private static BattleLevelLogicType Mode => BattleCoreSys.Instance.GetCurBattleLevelLogicType();

    /// <summary>These have a single wave, and a clock in the place of its number.</summary>
    internal static bool HasClock =>
        Mode
            is BattleLevelLogicType.LeagueBossType
                or BattleLevelLogicType.WorldBossType
                or BattleLevelLogicType.GoldMatchType
                or BattleLevelLogicType.VirtualFightType;

    protected override void BindMemberProperty()
    {
        m_multifyHpBarData = new MultifyMonsterHpBarData(m_imgHp, m_imgHpBack, m_textHpCount);
        if (BattleTaskTipsItem.AreTasksOn)
            m_battleTaskItem = CreateWidgetByType<BattleTaskTipsItem>(m_tfTaskNode);
    }

    protected override void RegisterEvent()
    {
        // The old time is dropped to 0, so that the next Tick takes the fight's own time at once
        // and doesn't count down from what the last clock left.
        AddUIEvent(
            IBattleUI_Event.OnLevelStartSpawn,
            () =>
            {
                (m_hasBegun, m_timeLeft) = (true, 0);
                Refresh();
            }
        );
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => Refresh());
        AddUIEvent(ICommUI_Event.DesignSceneChange, Refresh);
        AddUIEvent(IBattleLogicEvent_Event.OnKilledMonster, RefreshTrialScore);
        AddUIEvent(IBattleLogicEvent_Event.OnPlayerDamageChange, () => m_isDamageNew = true);
        AddUIEvent(IBattleLogicEvent_Event.OnBagWeaponDamageChange, () => m_isDamageNew = true);
        AddUIEvent<ActorEntity>(IBattleUI_Event.ShowWorldBossHpUI, RefreshBossHpUI);
        AddUIEvent<uint>(IBattleLogicEvent_Event.OnBattleTaskFinish, task => m_battleTaskItem?.PopTipsCtr(task));
        AddUIEvent<WeaponComposeData, Vector3, Vector3>(IBattleUI_Event.ShowDropBagItem, OnDropBagItem);
    }

    protected override void OnCreate()
    {
        // The rules have to exist before Refresh, which sets how wide they are.
        ShowTrialBuff();
        Refresh();
    }

    /// <summary>
    /// The loop timer calls into this widget, so it must not outlive it.
    /// </summary>
    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_clock);

    protected override void OnUpdate()
    {
        if (m_entity != null)
            ShowHealth(m_entity.ActorData);
    }

    private void Refresh()
    {
        var stage = BattleSys.Instance.LogicVisual.GetCurGamePlayStage();
        var isFight = stage == BattleGamePlayStage.FightStage;
        m_battleTaskItem?.OnLevelStageChg(stage);
        // Until the monsters come the clock would count from elsewhere, and the boss isn't there.
        m_hasBegun &= isFight;
        m_goFightTime.SetActive(HasClock && m_hasBegun);
        m_goWorldBoss.SetActive(Mode == BattleLevelLogicType.WorldBossType && m_hasBegun);
        m_buffItemList?.ForEach(rule => rule.SetNarrow(isFight));
        m_textLeagueBossSchedule.SetActive(Mode == BattleLevelLogicType.LeagueBossType);
        m_textDamageValue.SetActive(Mode == BattleLevelLogicType.WorldBossType);
        m_goTrialScore.SetActive(Mode == BattleLevelLogicType.TrialType);
        RefreshTrialScore();
        // Other modes go no further, so they never create the timer.
        if (!HasClock)
            return;
        // Refresh runs many times in a battle, but one timer is enough. The direct call of Tick
        // below spares the wait for the first half second.
        if (GameTimer.IsNull(m_clock))
            m_clock = GameTimerMgr.Instance.CreateLoopTimer(nameof(BattleMainUIOtherInfoWidget), ClockStep, Tick);
        Tick();
    }

    /// <summary>Words are made here, and not with each hit.</summary>
    private void Tick()
    {
        if (m_isDamageNew && Mode == BattleLevelLogicType.WorldBossType && BattleCoreSys.Instance.GetCurBattlePlayer() is { } player)
            m_textDamageValue.text = G.R(Texts.BattleBag.RunDamage, ((long)player.GetTotalDamage()).ToString("N0"));
        m_isDamageNew = false;

        // The shown time falls by at most 1.25 seconds for each real one, but never below the true
        // time. If it stands at 20 when the battle jumps to 10, a tick half a second later gives
        // max(10, 20 - 0.625) = 19.375, and so on until both meet. A true time that is higher is
        // taken at once.
        m_timeLeft = Math.Max(BattleCoreSys.Instance.GetBattleFightTime(), m_timeLeft - CatchUp * (GameTime.time - m_clockRead));
        m_clockRead = GameTime.time;
        // Fractions are cut off, so 19.375 shows as 19, and a time below zero shows as 0.
        var second = Math.Max((int)m_timeLeft, 0);
        // The clock ticks twice a second, so many ticks end here. The league boss's schedule below
        // is also written only when the second changes.
        if (second == m_shownSecond)
            return;
        m_shownSecond = second;
        m_textLasttime.text = TimeUtil.GetFormatTime(second, FormatTimeType.MinSecType, " : ");
        if (Mode == BattleLevelLogicType.LeagueBossType)
            m_textLeagueBossSchedule.text = G.R(
                TextDefine.ID_LABEL_BATTLE_LEAGUE_BOSS_SCHEDULE_TEXT,
                BattleCoreSys.Instance.GetLeagueBossSchedule()
            );
    }

    private void ShowTrialBuff()
    {
        if (Mode != BattleLevelLogicType.TrialType || BattleCoreSys.Instance.StartParam is not { } start)
            return;
        // Ids without a config give null, and OfType drops those. The items are counted after
        // that, so each one gets an effect.
        var effects = start
            .TrialData.m_effectIDList.Select(ShiLianZhiDiCfgMgr.Instance.GetEffectConfig)
            .OfType<TrialRandEffectConfig>()
            .ToList();
        AdjustIconNum(ref m_buffItemList, effects.Count, m_tfTrialBuffNode, m_itemTrialBuff);
        foreach (var (item, effect) in m_buffItemList.Zip(effects))
        {
            item.Init(effect);
            // Both loop variables are new in each round, so each handler keeps its own item and
            // effect.
            item.BindClickEvent(_ => ShowTrialDesc(item, effect));
        }
    }

    private void ShowTrialDesc(BattleMainUIOtherInfoWidgetBuffItem item, TrialRandEffectConfig effect)
    {
        m_textTrialName.text = effect.NameId;
        m_textTrialDesc.text = effect.Desc;
        m_btnCloseTrialDesc.sceneObject.SetActive(true);
        // There is one description for all the rules; it moves to the one that was tapped.
        m_tfTrialDescNode.position = item.transform.position;
    }

    private void OnClickCloseTrialDescBtn() => m_btnCloseTrialDesc.sceneObject.SetActive(false);

    private void RefreshTrialScore()
    {
        if (Mode == BattleLevelLogicType.TrialType && BattleCoreSys.Instance.GetCurBattlePlayer() is { } player)
            m_textTrialScore.text = NumberWords.Of(player.GetTrialKillScore(Weight(NormalScore), Weight(EliteScore), Weight(BossScore)));
    }

    private void RefreshBossHpUI(ActorEntity boss)
    {
        // From here on OnUpdate reads this boss in each frame, so its health needs no event of its
        // own.
        m_entity = boss;
        if (boss is MonsterEntity { Cfg: var cfg } && ModelConfigMgr.Instance.GetModelConfig(cfg.ModelID) is { } model)
            m_imgBoss.sprite = BattleModels.FindFace(model);
        m_multifyHpBarData.Init(boss.ActorData.HpCount);
    }

    private void ShowHealth(ActorData boss)
    {
        m_multifyHpBarData.SetCurHpCount(boss.HpCount);
        // At least 1, so that the slider has a range even when the boss's maximum is 0.
        m_sliderBossHp.maxValue = Math.Max(boss.MaxHp, 1);
        m_sliderBossHp.value = boss.Hp;
    }

    private void OnDropBagItem(WeaponComposeData data, Vector3 startPos, Vector3 endPos)
    {
        // A widget whose flight is over is used again. A new one is made only when all are still
        // on their way, so the list grows to the largest number seen at the same time.
        if (m_dropItemList.Find(static known => !known.IsUse) is not { } item)
            m_dropItemList.Add(item = CreateWidgetByTemplate<BattleDropBagItemWidget>(m_itemDropBagItem, m_tfDropBagItemNode)!);
        item.InitItem(data, startPos, endPos, DEngineUtil.RandomRangeInt(-DropScatter, DropScatter));
    }

    /// <summary>
    /// NormalScore, EliteScore and BossScore are ids to look up here; the weights themselves come
    /// from the config.
    /// </summary>
    private static int Weight(int id) => ShiLianZhiDiCfgMgr.Instance.GetFuncVal(id);
}

/// <summary>One of the things that are different in today's trial.</summary>
[Template("BattleMainUIOtherInfoWidget/m_itemTrialBuff")]
public sealed partial class BattleMainUIOtherInfoWidgetBuffItem : UIEventItem<BattleMainUIOtherInfoWidgetBuffItem>
{
    private const float Narrow = 48,
        Wide = 190;

    public void Init(TrialRandEffectConfig effect)
    {
        UICommonCfg.SetSprite(m_imgIcon, effect.BuffIcon);
        m_textName.text = effect.NameId;
    }

    /// <summary>In a fight only its picture stays, so that the road is free. A tap tells the rest.</summary>
    public void SetNarrow(bool isNarrow)
    {
        m_textName.SetActive(!isNarrow);
        // Only the width changes; the height stays as the template has it.
        m_imgBack.rectTransform.sizeDelta = m_imgBack.rectTransform.sizeDelta with { x = isNarrow ? Narrow : Wide };
    }
}

/// <summary>A piece falls out of a crate, lies there for a moment, and flies to the player.</summary>
[Template("BattleMainUIOtherInfoWidget/m_itemDropBagItem")]
public sealed partial class BattleDropBagItemWidget : UIWindowWidget
{
    private const float FallHeight = 0.5f,
        FallTime = 0.3f,
        RestTime = 1,
        FlyTime = 1;

    /// <summary>
    /// True from InitItem until Arrive. OnDropBagItem must not take the widget in between, or it
    /// would break off a flight that is still seen.
    /// </summary>
    public bool IsUse { get; private set; }

    /// <summary>It lands so many hundredths of a unit aside.</summary>
    public void InitItem(WeaponComposeData data, Vector3 startPos, Vector3 endPos, int xOffset)
    {
        UICommonCfg.SetSprite(m_imgIcon, BagItemLooks.GetIcon(data.WeaponItemId, data.WeaponItemLv));
        IsUse = true;
        Show(true);
        m_transform.position = startPos + Vector3.up * FallHeight;
        // Two moves in a row: 0.3 seconds down to the landing place, 1 second of rest, then 1
        // second to the player. Arrive follows after 2.3 seconds in all, and hangs on the second
        // move, so the widget isn't free while the piece lies there.
        Tween
            .Move(m_go, startPos + new Vector3(xOffset / 100f, 0, 0), FallTime)
            .SetEase(Ease.OutSine)
            .OnComplete(() => Tween.Move(m_go, endPos, FlyTime).SetDelay(RestTime).SetEase(Ease.InOutSine).OnComplete(Arrive));
    }

    /// <summary>
    /// Otherwise a move could go on, and call Arrive, for a widget that is gone.
    /// </summary>
    protected override void OnDestroy() => Tween.Cancel(m_go);

    private void Arrive()
    {
        IsUse = false;
        Show(false);
    }
}
