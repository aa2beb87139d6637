/*
 * Turns events of the battle logic into calls on the battle windows, the music and the map
 * effects. SetOwner names the level whose events are heard, and OnEntityEvent looks the event up
 * in a table of handlers and runs the one it finds at once. An event's parameter isn't passed
 * along: the handlers read it from the owner while they run, so the owner must be set and its
 * parameter filled in before the event is raised. The wrappers With, ForSelf and ForSelfActor
 * check the parameter's type and whom it concerns, and drop what doesn't fit without a word. The
 * remaining queries pass on the owner's state and give a fallback while there is no owner.
 */
using static Holm.Battle.EntityVisualEvent;

namespace Holm.Game;

using Holm.Battle;

/// <summary>Hears what happens in the level and tells the windows. There is one for all battles.</summary>
public sealed class LevelLogicVisual : IEntityVisual
{
    /// <summary>
    /// Both go to ShowBattleTipsUI and choose which tip it shows.
    /// </summary>
    private const int WaitingNextLevel = 1,
        ShowCurLevel = 3;
    /// <summary>
    /// Numbers for PlayUiBgm; OnStageChange picks among them by stage and wave.
    /// </summary>
    private const int FightMusic = 3,
        MergeMusic = 4,
        BossMusic = 5,
        LateFightMusic = 6;

    /// <summary>
    /// Filled once in the constructor and only read afterwards. An event without an entry is
    /// ignored.
    /// </summary>
    private readonly Dictionary<EntityVisualEvent, Action> m_handlers;
    /// <summary>
    /// Null until SetOwner is given a BattleLevelLogic. Without it Param is null too, so handlers
    /// that need a parameter do nothing, while those that take none still run.
    /// </summary>
    private BattleLevelLogic? m_owner;
    /// <summary>
    /// Holds back the revive window and the choices that go through ForSelfActor. Other events
    /// reach the windows in visit mode as well.
    /// </summary>
    private bool m_isVisitMode;

    public LevelLogicVisual()
    {
        // The wrappers only build closures here; no parameter is read until an event comes. A key
        // listed twice wouldn't throw: the later entry would silently replace the earlier one.
        m_handlers = new Dictionary<EntityVisualEvent, Action>
        {
            [LEVEL_GAMEPLAY_START] = () => Logic.OnGameplayStart(),
            [LEVEL_PLAYER_CHANGE_HP] = OnHpChange,
            [LEVEL_PLAYER_CHANGE_SHIELD] = ForSelf(() => Logic.OnSpChange()),
            [LEVEL_PLAYER_EXP_CHG] = () =>
            {
                Logic.OnExpChange();
                Logic.OnShowGMTotalAttrValTips();
            },
            [LEVEL_PLAYER_KILL_MONSTER] = () => Logic.OnKilledMonster(),
            [LEVEL_PLAYER_BATTLE_STRAT_EXP_CHG] = () => Logic.OnBattleStartExpChange(),
            [LEVEL_PLAYER_ADD_EXP] = With<bool>(stage => Logic.OnAddInBattleExp(stage)),
            [LEVEL_PLAYER_GOLD_CHG] = () => Logic.OnGoldChange(),
            [LEVEL_PLAYER_ITEM_ADD_GOLD] = With<PlayerItemAddGoldParam>(param => param.playerId, param => Logic.OnItemAddGold(param)),
            [LEVEL_PLAYER_REFRESH_REQUIRED_CHG] = ForSelf(() => Logic.OnRefreshRequiredGoldChg()),
            [LEVEL_PLAYER_CHANGE_MP] = () => Logic.OnMpChange(),
            [LEVEL_PLAYER_CHANGE_MANA] = () => Logic.OnManaChange(),
            [LEVEL_VISUAL_BATLLE_END] = () => BattleSys.Instance.OnBattleEnd(),
            [LEVEL_STAGE_CHG] = With<bool>(OnStageChange),
            [LEVEL_PLAYER_USE_PROP_DISPLAY] = () => Logic.OnRefreshUsePropUI(),
            [LEVEL_SHOW_RELIVE_UI] = ForSelf(() =>
            {
                // ForSelf compares nothing but player ids, so visit mode has to be checked here.
                if (!m_isVisitMode)
                    BattleSys.Instance.ShowReliveUI();
            }),
            [LEVEL_SELECT_RANDOM_SKILL] = ForSelfActor(param =>
            {
                // ForSelfActor has already done its checks, so a choice that is dropped there
                // never pauses the game. The pause comes first, so that the battle stands still by
                // the time the choice is shown.
                BattleSys.Instance.PauseGame(true);
                BattleSys.Instance.ReceiveAndResendCtrl.DoShowLvSkill(param);
            }),
            [LEVEL_PLAYER_LEARN_BOX_SKILL] = With<RandomBuildNormalData>(param =>
            {
                // Only a fall holds this one back: it doesn't pause the game, and the wrapper
                // checks the parameter's type but not its actor.
                if (!HasFallen)
                    BattleSys.Instance.ReceiveAndResendCtrl.OnLearnBoxSkillEvent(param);
            }),
            [LEVEL_SELECT_RANDOM_LEAGUE_BOSS_ZHUFU] = ForSelfActor(param =>
            {
                BattleSys.Instance.PauseGame(true);
                UI.ShowBattleRandomZhuFuUI(param);
            }),
            [LEVEL_SHOW_CUR_LEARN_SKILL_DESC] = () => Logic.OnShowGPSkillDescTips(),
            [LEVEL_LEARN_NEW_GP_SKILL] = () => Logic.OnLearnNewGPSkill(),
            [LEVEL_START_GET_RANDOM_SKILL] = With<BattleRollSkillEventParam>(param => UI.ShowStartRandomSkillUI(param)),
            [LEVEL_HP_RECOVERY_EFFECT] = () => Logic.OnHpRecoveryEffectActive(),
            [LEVEL_BOSS_COME] = () => Logic.OnBossCome(),
            [LEVEL_ELITE_MONSTER_COME] = () => Logic.OnEliteMonsterCome(),
            [LEVEL_REFRESH_LEVEL_PROGRESS] = () => Logic.OnRefreshLevelProgress(),
            [PLAY_START_LEVEL_EVENT_EFFECT] = With<int>(effect => Logic.ShowBattleStartLevelEffect(effect)),
            [PLAYER_RESET_BAG_WEAPON] = ForSelf(() => Logic.OnPlayerResetBagWeapon()),
            [PLAYER_WISH_POOL_DATA_CHANGE] = () => UI.RefreshWishPoolData(),
            [PLAYER_WISH_POOL_RECOVERY_BAG_ITEM] = With<WishPoolRecoveryParam>(
                param => param.PlayerID,
                param => UI.WishPoolRecoveryBagWeapon(param)
            ),
            [PLAYER_WISH_POOL_SELECT_OPTION_RESULT] = With<WishPoolRandomResult>(
                param => param.PlayerID,
                param => UI.OnSelectWishPoolResult(param)
            ),
            [PLAYER_RECOVERY_TREASURE_ADD_GOLD] = With<RecoveryTreasureParam>(param => param.PlayerID, param => UI.RecoveryTreasure(param)),
            [LEVEL_STAR_MISSION_CHANGE] = () => Logic.OnRefreshStarMission(),
            [LEVEL_BAG_ITEM_CHG] = ForSelf(() => Logic.OnBagItemChg()),
            [LEVEL_BAG_GRID_UNLOCK_CHG] = () => Logic.OnBagGridUnlockChg(),
            [PLAYER_MERGE_BAG_ITEM_SUCC] = With<PlayerMergeBagItemSuccParam>(
                param => param.playerId,
                param => Logic.OnBagItemMergeSucc(param.ItemUid)
            ),
            [PLAYER_PUT_BAG_ITEM_SUCC] = With<PlayerPutBagItemParam>(
                param => param.playerId,
                param => Logic.OnBagItemPutSucc(param.ItemUid)
            ),
            [PLAYER_BULLET_LV_UP] = ForSelf(() => Logic.OnBulletLvUp()),
            [PLAYER_PET_BAG_OPERATE] = ForSelf(() => Logic.OnPetBagOperate()),
            [PLAYER_RETURN_BATTLE] = ForSelf(() => Logic.OnReturnBattle()),
            [LEVEL_BAG_ITEM_UNLOCK_BY_AD] = With<PlayerUnlockBagItemByADSuccParam>(
                param => param.playerId,
                param => Logic.OnBagItemUnlockByADSucc(param.ItemUid)
            ),
            [LEVEL_BAG_WEAPON_CHANGE] = ForSelf(() => Logic.OnBagWeaponChange()),
            [LEVEL_PET_BAG_WEAPON_CHANGE] = With<PlayerPetBagWeaponLvUpParam>(
                param => param.playerId,
                param => Logic.OnPetBagWeaponChange(param.PetId)
            ),
            [LEVEL_PET_BAG_WEAPON_REPLACE] = With<PlayerPetBagWeaponReplaceParam>(
                param => param.playerId,
                param => Logic.OnPetBagWeaponReplace(param.SlotId, param.Uid)
            ),
            [PLAYER_MERGE_BAG_SUPER_ITEM_SUCC] = With<PlayerMergeSuperWeaponItemSuccParam>(
                param => param.playerId,
                param => Logic.OnSuperWeaponMergeSucc(param.ItemUids)
            ),
            [LEVEL_PET_BAG_WEAPON_OUT_OPERATE] = With<PlayerPetBagWeaponReplaceParam>(
                param => param.playerId,
                param => Logic.OnPetBagWeaponReplace(param.SlotId, param.Uid)
            ),
            [LEVEL_PET_BAG_MERGE_SUCC] = With<PlayerPetBagItemSuccParam>(
                param => param.playerId,
                param => Logic.OnPetBagItemMergeSucc(param.slotId)
            ),
            [LEVEL_BAG__WORLD_BOSS_ITEM_CHG] = ForSelf(() => Logic.OnWorldBossBattleBagDataInit()),
            [ACTOR_SKILL_CD_TRIGGER] = ForSelf(() => UIManager.ShowTipMsg(Texts.Battle.SkillCoolsDown)),
            [ACTOR_ACTIVE_SKILL_FIND_TARGET_FAIL] = ForSelf(() =>
            {
                // What casts by itself tries again until a monster comes.
                if (!AutoCombatDataMgr.Instance.IsRunning(AutoCombatFuncType.AutoUnleashFaBao))
                    UIManager.ShowTipMsg(Texts.Battle.SkillLacksTarget);
            }),
            [LEVLE_SHOW_REINFORCE_WARNING] = With<object>(_ => Logic.OnShowReinforceWarning()),
            [LEVEL_START_SPAWN] = () => UI.OnLevelStartSpawn(),
            [LEVEL_TEAM_PLAYER_STAGE] = () => Logic.OnRefreshTeamPlayerStage(),
            [LEVEL_TEAM_BAGMERGE_TIME] = With<int>(time => Logic.OnRefreshTeamMergeTime(time)),
            [LEVEL_TEAM_DELAY_WIN_TIME] = () => UI.ShowBattleTipsUI(WaitingNextLevel),
            [LEVEL_TEAM_SHOW_CUR_LEVEL] = () =>
            {
                // The pattern also fails when there is no level config, so no tip is shown then.
                if (BattleSys.Instance.DataMgr.LevelBaseCfg is { ShowBattleTips: 1 })
                    UI.ShowBattleTipsUI(ShowCurLevel);
            },
            [LEVEL_TEAM_UPDATE_WAIT_TIME] = With<FP>(time => BattleSys.RefreshTeamWaitTime(time)),
            [RELAY_SPEED_UP_CHANGE] = With<uint>(OnRelaySpeedUp),
            [LEVEL_BAGITEM_FUNC_EFF_TRG] = With<uint>(uid => Logic.OnTriggerBagItemActEff(uid)),
            [BATTLE_TASK_FINISH] = With<(ulong Player, uint Task)>(done => done.Player, done => Logic.OnBattleTaskFinish(done.Task)),
            [DEBUG_BATTLE_BAT_WEAPON_CHANGE] = () => Logic.OnBagWeaponDamageChange(),
            [DEBUG_BATTLE_PLAYER_DMG_CHANGE] = () => Logic.OnPlayerDamageChange(),
        };
    }

    /// <summary>
    /// Fetched anew at each use instead of being kept in the handlers, which are built long before
    /// most events arrive.
    /// </summary>
    private static IBattleLogicEvent Logic => GameEvent.Get<IBattleLogicEvent>();
    private static IBattleUI UI => GameEvent.Get<IBattleUI>();

    /// <summary>Whoever has just fallen is asked about that, and nothing else.</summary>
    private static bool HasFallen => BattleSys.Instance.GetSelfBattlePlayer()?.IsDied() == true;

    /// <summary>
    /// Must be called for each battle, as the same object serves them all and the flag otherwise
    /// keeps its last value.
    /// </summary>
    public void Init(bool isVisitMode) => m_isVisitMode = isVisitMode;

    /// <summary>No mode of this game matches stages.</summary>
    public bool CanMatchStage() => false;

    /// <summary>
    /// Null, or an entity of another type, clears the owner; from then on the queries below give
    /// their fallbacks.
    /// </summary>
    public void SetOwner(Entity? entity) => m_owner = entity as BattleLevelLogic;

    /// <summary>
    /// Runs the handler before it returns, so the owner's parameter still belongs to this event
    /// while it is read.
    /// </summary>
    public void OnEntityEvent(EntityVisualEvent eventId)
    {
        if (m_handlers.TryGetValue(eventId, out var handle))
            handle();
    }

    public static bool IsSelf(ulong playerId) => playerId == BattleSys.Instance.RoleID;

    public MapInfo? GetMapInfo() => m_owner?.GetMapInfo();

    public BattlePlayer? GetBattlePlayer(ulong myPlayerId) => m_owner?.GetBattlePlayer(myPlayerId);

    public bool IsFightStage() => m_owner?.IsFightStage() ?? false;

    /// <summary>
    /// Without an owner this is None, which matches no case in OnStageChange.
    /// </summary>
    public BattleGamePlayStage GetCurGamePlayStage() => m_owner?.GetCurGamePlayStage() ?? BattleGamePlayStage.None;

    public int CurBattleType() => m_owner?.CurBattleType ?? 0;

    /// <summary>
    /// Always this player's own list, whoever is being looked at; null when there is no owner or
    /// the player isn't found.
    /// </summary>
    public List<BattleWeaponDamageData>? GetCurWeaponDamageDatas() => GetBattlePlayer(BattleSys.Instance.RoleID)?.m_damageDataList;

    /// <summary>
    /// Untyped, so each handler has to name the exact type that the event carries. A boxed int 7,
    /// for example, isn't taken by With&lt;uint&gt;.
    /// </summary>
    private object? Param => m_owner?.EventParam.m_currEventParam;

    /// <summary>
    /// For events that concern the screen whoever caused them. A missing parameter or one of
    /// another type skips the handler without an error, so a wrong T shows only as an event that
    /// does nothing.
    /// </summary>
    private Action With<T>(Action<T> handle) =>
        () =>
        {
            if (Param is T param)
                handle(param);
        };

    /// <summary>
    /// For parameters that carry a player id among other things: the first function picks it out,
    /// and the handler runs only if it is this player's.
    /// </summary>
    private Action With<T>(Func<T, ulong> player, Action<T> handle) =>
        () =>
        {
            if (Param is T param && IsSelf(player(param)))
                handle(param);
        };

    /// <summary>
    /// For events whose whole parameter is the player id. It must be a ulong; an event that sends
    /// anything else never gets through.
    /// </summary>
    private Action ForSelf(Action handle) =>
        () =>
        {
            if (Param is ulong player && IsSelf(player))
                handle();
        };

    /// <summary>Choices of others, and those of a past that is being caught up on, are not for this screen.</summary>
    private Action ForSelfActor(Action<RandomBuildNormalData> handle) =>
        () =>
        {
            if (Param is not RandomBuildNormalData param || m_isVisitMode || BattleCoreSys.Instance.IsTraceReadyStatus)
                return;
            // The parameter names an actor and not a player, so this player's own actor is looked
            // up to compare. Before that actor exists, the choice is dropped.
            var actor = BattleSys.Instance.GetSelfBattlePlayer()?.PlayerEntity;
            if (actor != null && actor.ActorID == param.ActorID && !HasFallen)
                handle(param);
        };

    /// <summary>
    /// Sorts by whose health changed. With RoleID 7, a parameter of 9 reaches only OnRivalHpChange,
    /// while 7 redraws the wall, if there is one, and then calls OnHpChange.
    /// </summary>
    private void OnHpChange()
    {
        if (Param is not ulong player)
            return;
        if (!IsSelf(player))
        {
            Logic.OnRivalHpChange();
            return;
        }
        (ActorManager.Instance.GetActorByActorEntityType(ActorEntityType.eWall) as WallActor)?.RefreshCurWallStageDisplay();
        Logic.OnHpChange();
    }

    /// <summary>
    /// The parameter is only handed on; which stage has begun is asked of the owner. Time scale and
    /// windows are seen to at every change, and stages without a case below get nothing more.
    /// </summary>
    private void OnStageChange(bool isFirstChg)
    {
        BattleSys.Instance.ReCalcTimeScale(false);
        Logic.OnLevelStageChg(isFirstChg);
        var data = BattleSys.Instance.DataMgr;
        switch (GetCurGamePlayStage())
        {
            // The 1 limits the collection to generations 0 and 1, which leaves out the oldest
            // objects.
            case BattleGamePlayStage.FightStage:
                // Nothing moves yet. What the bag has left would else be collected when the first monsters come.
                GC.Collect(1);
                // The order decides when several hold: a late wave with a boss or an elite plays
                // 5, a late wave without them 6, and the others 3.
                AudioSys.GameMgr.PlayUiBgm(
                    data.IsBossWave() || data.IsEliteMonsterWave() ? BossMusic
                    : data.IsLateWave() ? LateFightMusic
                    : FightMusic
                );
                AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundWaveBegins);
                break;
            case BattleGamePlayStage.MergeBagStage:
                AudioSys.GameMgr.PlayUiBgm(MergeMusic);
                break;
            // Shows the effects of the map and clears the list of damage tips.
            case BattleGamePlayStage.InitStage:
                BattleSys.Instance.MapEffMgr.DisplayMapSceneItemEffect();
                BattleSys.Instance.MapEffMgr.DisplayHomeSceneItemEffect(true);
                DamageTipsMgr.Instance.FreeTipsList();
                break;
        }
    }

    /// <summary>
    /// Zero changes nothing and isn't reported. Otherwise the core takes the new value first, so
    /// that windows hear of a change already made.
    /// </summary>
    private static void OnRelaySpeedUp(uint speedUp)
    {
        if (speedUp == 0)
            return;
        BattleCoreSys.Instance.UpdateRelaySpeedUp(speedUp);
        Logic.OnRelaySpeedUpChange(speedUp);
    }
}
