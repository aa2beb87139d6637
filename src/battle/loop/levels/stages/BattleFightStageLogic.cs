/*
 * Prepares the players for the fight, releases the waves after a short delay, and tells what still
 * holds up a win. OnEnter sets a timer that calls the level's OnStartSpawn; OnEnd destroys it, so
 * a stage left early starts no waves. Boxes and the healing at the fight's end have a timer each,
 * and the level asks IsWaitFightStage about both before it counts a win.
 */
namespace Holm.Battle;

/// <summary>The waves come.</summary>
public sealed class BattleFightStageLogic(BattleStageLogicCtrl owner) : BattleStageLogicBase(owner)
{
    private const int MostStartOffers = 5;

    private static readonly FP s_battleCameraChgTime = 1;
    private static readonly FP s_startBattleShowsTime = 1;
    private static readonly FP s_fightEndAddHpDur = 5 * FP.EN1;

    private readonly FP m_dropingItemDur =
        ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.BattleDropBoxOpenDelay)
        + ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.BattleOpenBoxDurTime);
    private FTimer? m_FightdurTimer;
    private FP m_dropsOpenAt;

    // While one of these runs, the players still get something.
    private FTimer? m_waitDropingItemTimer;
    private FTimer? m_waitFightEndAddHpTimer;

    public override void OnEnter()
    {
        BLogger.Warning("[BattleProcessLog]FightStage OnEnter!");
        foreach (var player in Players)
            PreparePlayer(player);
        m_FightdurTimer = Context.timerMgr.CreateOnceTimer("StartSpawnMonster", s_battleCameraChgTime + s_startBattleShowsTime, StartSpawn);
    }

    public override void OnEnd()
    {
        Context.timerMgr.DestroyTimer(ref m_FightdurTimer);
        BLogger.Warning("[BattleProcessLog]FightStage OnEnd!");
    }

    /// <summary>A box is being opened; another one starts the wait anew, but never shortens it.</summary>
    public void OnDropingBoxItem(FP openTime)
    {
        var wait = TSMath.Max(m_dropingItemDur, openTime);
        // A box at time 10 with a wait of 3 sets the end to 13. At 11 a wait of 1 would end at 12
        // and is ignored, while a wait of 3 moves the end to 14.
        if (Context.time + wait < m_dropsOpenAt)
            return;
        m_dropsOpenAt = Context.time + wait;
        Wait(ref m_waitDropingItemTimer, "fight wait drop box item", wait);
    }

    public void OnFightEndAddHp() => Wait(ref m_waitFightEndAddHpTimer, "OnFightEndAddHp", s_fightEndAddHpDur);

    public bool IsWaitFightStage() => !FTimer.IsNull(m_waitDropingItemTimer) || !FTimer.IsNull(m_waitFightEndAddHpTimer);

    /// <summary>Offers skills to a player whose attributes promise them.</summary>
    public static void ProcessStartFightRandomSkill(BattlePlayer player)
    {
        var ratio = player.PlayerEntity!.SkillAttr!.GetImpactSkillAttr(ActorAttrDataType.StartFightRandomSkillRatio, 0, 0);
        // A fraction counts as a whole offer: 0.5 gives one, 2 gives two, 9 is cut to five, and
        // zero or less gives none.
        for (var i = 0; i < MostStartOffers && i < ratio; i++)
            player.TriggerRandomSkillEvent(true);
    }

    /// <summary>Each step builds on the ones before it.</summary>
    private void PreparePlayer(BattlePlayer player)
    {
        player.OnEnterFightStageTime = (uint)Context.time.AsLong;
        player.ReadyStage = 0;
        player.m_mergeBagMgr.OnFightStageEnter();
        player.ProcessBagWeaponSkill();
        player.ProcessPetAutoSkill();
        // The steps inside work on the gun's attributes; a player without a gun still gets the
        // bag, pet and skill steps around them.
        if (player.PlayerEntity != null)
        {
            player.ProcessBuildID();
            player.PlayerEntity.ProcessMainGunAttr();
            player.ProcessGemAttr();
            player.AddGemBuff();
            player.AddLevelBuff();
            player.ProcessGlobalAttr();
            player.PlayerEntity.ActorData.MarkBaseImpactDirty();
            // A stage replayed after a relive has a ReliveNum above zero, so the starting skills
            // aren't offered again.
            if (Logic.CurIsFirstStage() && player.ReliveNum == 0 && Logic.LogicType != BattleLevelLogicType.VirtualFightType)
                ProcessStartFightRandomSkill(player);
            player.ProcessGridBuild();
            player.ProcessBagWeaponElement();
        }
        player.m_gpSkillCtrl.FightStageStart();
    }

    private void StartSpawn()
    {
        Logic.SendVisualEvent(EntityVisualEvent.LEVEL_TEAM_SHOW_CUR_LEVEL, canMerged: true);
        Logic.OnStartSpawn();
        Logic.SendVisualEvent(EntityVisualEvent.LEVEL_START_SPAWN, canMerged: true);
    }

    private void Wait(ref FTimer? timer, string name, FP seconds)
    {
        Context.timerMgr.DestroyTimer(ref timer);
        // The callback is empty because only the timer's existence matters, which is what
        // IsWaitFightStage checks.
        timer = Context.timerMgr.CreateOnceTimer(name, seconds, static () => { });
    }
}
