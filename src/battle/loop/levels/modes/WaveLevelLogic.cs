/*
 * Drives a battle of monster waves from the level's configuration to its result. OnStart checks
 * the chapter, loads the waves and subscribes to actor events; OnGameplayStart builds each
 * player's actors and one wall, then enters the init stage. The fight stage later calls
 * OnStartSpawn to release the waves. While a player lives, OnUpdate leads to UpdateFight, which
 * steps the stage and the monsters until IsFightWon, then gives the wave rewards and calls OnWon
 * when the fight stage has nothing left to wait for. Modes change single steps of this path by
 * overriding its hooks.
 */
namespace Holm.Battle;

/// <summary>
/// What all modes with waves share: the players' actors behind their wall, the stages, the waves, and the win when all waves have ended.
/// A mode states only how it differs.
/// </summary>
public abstract class WaveLevelLogic : BattleLevelLogic
{
    private const byte StopRelive = 0;

    private readonly BattleStageLogicCtrl m_stageLogicCtrl = new();
    /// <summary>
    /// A win that waits for boxes or healing brings UpdateFight back to OnBeforeBattleWin on each
    /// update; this flag keeps the rewards to the first of them.
    /// </summary>
    private bool m_hasGivenWaveRewards;

    protected readonly LevelMonsterMgr m_monsterMgr;

    protected WaveLevelLogic(BattleContext context, BattleLevelLogicType logicType)
        : base(context, logicType) => m_monsterMgr = new LevelMonsterMgr(this);

    public override void RelivePlayer(BattlePlayer player, byte cmdReliveType)
    {
        if (!player.IsDied())
            return;
        if (cmdReliveType == StopRelive)
        {
            BattleFinish(false);
            return;
        }
        // With a MaxReliveNum of 1 the first request passes at 0 and raises the count to 1; a
        // second one returns here and leaves the battle undecided.
        if (player.ReliveNum >= player.MaxReliveNum)
            return;

        // The player gets up to play the stage once more: this battle is over.
        player.ReliveNum++;
        m_context.bulletMgr.ClearBullet();
        m_monsterMgr.DestroyAll();
        player.OnRelive();
        SendVisualEvent(EntityVisualEvent.LEVEL_PLAYER_CHANGE_HP, player.PlayerID, syncSend: true);
        BattleFinish(false);
    }

    public override void ProcessBattleFin() => SendVisualEvent(EntityVisualEvent.LEVEL_VISUAL_BATLLE_END, syncSend: true);

    /// <summary>
    /// An override has to call this too, or no wave starts.
    /// </summary>
    public override void OnStartSpawn() => m_monsterMgr.StartSpawn(1);

    public override void ChangeBattleStageLogic(BattleGamePlayStage stage) => m_stageLogicCtrl.ChangeStage(stage, true);

    public override void OnSetDropItemInFightStage(FP openTime) => m_stageLogicCtrl.DropBoxItemInFightStage(openTime);

    public override BattleGamePlayStage GetCurGamePlayStage() => m_stageLogicCtrl.CurStage;

    public override bool IsFightStage() => GetCurGamePlayStage() == BattleGamePlayStage.FightStage;

    protected override bool OnInit()
    {
        m_stageLogicCtrl.Init(this);
        return true;
    }

    /// <summary>Fails without a chapter, which says where everything stands.</summary>
    protected override bool OnStart()
    {
        if (GetCurChapterConfig() == null)
        {
            BLogger.Warning("level {0} has no chapter", m_startParam.m_levelID);
            return false;
        }
        m_monsterMgr.Init(m_startParam.m_levelID);
        // These handlers are virtual and pass the event on to the monster manager. A mode that
        // overrides one must call the base, or the manager misses that actor.
        m_context.actorMgr.OnActorCreate += OnActorCreate;
        m_context.actorMgr.OnActorDieAction += OnActorDie;
        m_context.actorMgr.OnActorKillAction += OnActorKill;
        return true;
    }

    protected override void OnDestroy()
    {
        m_monsterMgr.DestroyAll();
        m_stageLogicCtrl.Destroy();
    }

    protected override void OnGameplayStart()
    {
        var chapter = GetCurChapterConfig()!;
        PlayerEntity? main = null;
        foreach (var player in Players)
            if (CreatePlayerActors(player, chapter, ref main))
                OnPlayerReady(player);
        // No gun at all means no main player and so no wall, yet the stage still starts. A gun
        // counts even when its owner's robot or pet failed afterwards and OnPlayerReady was left
        // out.
        if (main != null)
            CreateWall(main, chapter);
        SendVisualEvent(EntityVisualEvent.LEVEL_GAMEPLAY_START, syncSend: true);
        OnActorsReady();
        m_stageLogicCtrl.ChangeStage(BattleGamePlayStage.InitStage, true);
    }

    protected override void OnUpdate()
    {
        if (m_context.IsBattleFinish)
            return;
        if (IsAnyPlayerAlive())
            UpdateFight();
        else
            OnNoPlayerAlive();
    }

    protected override void OnBeforeBattleWin()
    {
        if (m_hasGivenWaveRewards)
            return;
        m_hasGivenWaveRewards = true;
        foreach (var player in Players)
        {
            // GetBonus reads the attributes through the gun, so a player without one has to be
            // passed over.
            if (player.PlayerEntity == null)
                continue;
            AddWaveHp(player);
            // The boxes are created before CollectBeforeWin runs, so that it can find them.
            player.m_dropItemMgr.CreateDropItemInWorldScene(m_curLevelBaseCfg!.WaveDropBoxLibId);
            player.m_dropItemMgr.CollectBeforeWin();
            AddWaveGold(player);
        }
    }

    protected virtual void OnActorCreate(ActorEntity actor) => m_monsterMgr.OnActorCreate(actor);

    protected virtual void OnActorDie(ActorEntity actor) => m_monsterMgr.OnActorDie(actor);

    protected virtual void OnActorKill(ActorEntity killer, ActorEntity victim) => m_monsterMgr.OnActorKill(killer, victim);

    /// <summary>Where a player stands: its place along the wall, and -1 when its companions stand the other way round.</summary>
    protected virtual (FP X, FP Mirror) GetPlayerPlace(BattlePlayer player, ChapterConfig chapter) => (FP.Zero, FP.One);

    /// <summary>The player's gun stands; the player's bag is still to come.</summary>
    protected virtual void OnPlayerEntityReady(BattlePlayer player) { }

    /// <summary>The player has all its actors.</summary>
    protected virtual void OnPlayerReady(BattlePlayer player) => player.LearnBagWeaponAllUnlockBuild();

    /// <summary>Everyone stands, and the host knows.</summary>
    protected virtual void OnActorsReady() { }

    /// <summary>By default the battle waits: somebody may get up again.</summary>
    protected virtual void OnNoPlayerAlive() { }

    protected virtual bool IsFightWon() => m_monsterMgr.CheckAllWaveEnd();

    /// <summary>The fight is won, and everything that it left has been opened.</summary>
    protected virtual void OnWon() => BattleFinish(true);

    protected virtual void AddWaveGold(BattlePlayer player)
    {
        var gold = GetBonus(player, ActorAttrDataType.WaveAddGold);
        var ratio = GetBonus(player, ActorAttrDataType.WaveAddGoldRatio);
        // The ratio raises only the flat bonus: 50 gold with a ratio of 0.25 makes 62.5, passed on
        // as 62, and a flat bonus of zero stays zero whatever the ratio.
        player.AddGold((gold * (FP.One + ratio)).AsInt, true);
    }

    protected bool IsAnyPlayerAlive()
    {
        // With an empty player list the loop finds nobody, and OnUpdate goes to OnNoPlayerAlive.
        foreach (var player in Players)
            if (!player.IsDied())
                return true;
        return false;
    }

    /// <summary>A fight that is decided in here still plays this frame to its end.</summary>
    protected virtual void UpdateFight()
    {
        if (!IsFightWon())
        {
            m_stageLogicCtrl.Update();
            m_monsterMgr.OnUpdate();
            return;
        }
        // From here on neither the stage nor the monsters are stepped; the waits run on the
        // battle's timers. The rewards come before the check because healing and boxes can start
        // the very wait it asks about.
        OnBeforeBattleWin();
        if (!m_stageLogicCtrl.IsWaitFightStage())
            OnWon();
    }

    private static FP GetBonus(BattlePlayer player, ActorAttrDataType type) =>
        player.PlayerEntity!.SkillAttr!.GetImpactSkillAttr(type, 0, 0);

    private void AddWaveHp(BattlePlayer player)
    {
        var ratio = GetBonus(player, ActorAttrDataType.WaveAddHpRatio);
        // Without a bonus there is no healing, and so no wait for it to delay the win.
        if (ratio <= FP.Zero)
            return;
        m_stageLogicCtrl.FightEndAddHp();
        // The ratio is taken of the maximum, not of what is left: 400 of 1000 HP with a ratio of
        // 0.25 gives 650. In a team everyone is set to this same sum.
        var hp = player.m_hp + ((FP)player.m_maxHp * ratio).AsInt;
        // A team has one wall.
        foreach (var owner in Players)
            if (owner == player || LogicType == BattleLevelLogicType.TeamworkType)
                owner.OnSetHp(hp);
    }

    /// <summary>The gun, then the robot and the pets. The strongest player so far is the main one; false when an actor could not be made.</summary>
    private bool CreatePlayerActors(BattlePlayer player, ChapterConfig chapter, ref PlayerEntity? main)
    {
        var param = player.m_createParam.GenGamePlayerCreateParam();
        var (x, mirror) = GetPlayerPlace(player, chapter);
        var gun = CreateActor<PlayerEntity>(ActorEntityCreateData.CreatePlayerCreateData(param, player), x, chapter.PlayerPosY);
        if (gun == null)
            return false;
        // Set before the hook and OnGamePlayerStart, so that both can reach the gun through the
        // player.
        player.PlayerEntity = gun;
        // Only a higher MaxHp replaces the main gun, so a tie keeps the earlier one: of 800, 1000
        // and 1000 the second is chosen. For the first player it is that player's own gun, so the
        // pets below always have one to follow.
        if (main == null || gun.ActorData.MaxHp > main.ActorData.MaxHp)
            main = gun;
        OnPlayerEntityReady(player);
        player.OnGamePlayerStart();

        player.RobotAssistEntity = CreateActor<RobotAssistEntity>(
            ActorEntityCreateData.CreateRobotAssistCreateData(param, ActorEntitySide.SideAtk, player),
            x + chapter.RobotPosX * mirror,
            chapter.RobotPosY
        );
        if (player.RobotAssistEntity == null)
            return false;
        // The mirror moves the pair, not the order within it. With x 2, PetPosX 1 and mirror -1
        // the middle is 1, so the left pet stands at 0.5 and the right one at 1.5. If the left pet
        // fails, the right one isn't tried.
        var petX = x + chapter.PetPosX * mirror;
        return CreatePet(player, param, param.leftPetID, petX - FP.Half, chapter.PetPosY, main, out player.LeftPetEntity)
            && CreatePet(player, param, param.rightPetID, petX + FP.Half, chapter.PetPosY, main, out player.RightPetEntity);
    }

    /// <summary>A player need not have the pet.</summary>
    private bool CreatePet(BattlePlayer player, GamePlayerCreateParam param, uint petId, FP x, FP z, PlayerEntity main, out PetEntity? pet)
    {
        pet = null;
        // Id 0 counts as success with a null pet, so the player still gets OnPlayerReady.
        if (petId == 0)
            return true;
        var data = ActorEntityCreateData.CreatePetCreateData(param, ActorEntitySide.SideAtk, player);
        data.SetPetID(petId);
        pet = CreateActor<PetEntity>(data, x, z);
        if (pet == null)
            return false;
        pet.SetMainPlayer(main);
        return true;
    }

    private void CreateWall(PlayerEntity main, ChapterConfig chapter)
    {
        var data = ActorEntityCreateData.CreateWallCreateData(
            main.CreateData.m_playerCreateParam!,
            ActorEntitySide.SideAtk,
            main.OwnPlayer
        );
        data.SetBornPos(new TSVector(0, 0, chapter.WallPosY), TSVector.forward);
        // The wall doesn't go through CreateActor, so no appear event is sent for it here.
        if (m_context.actorMgr.CreateActorEntity(data) is WallEntity wall)
            wall.SetMainPlayer(main);
    }

    private T? CreateActor<T>(ActorEntityCreateData data, FP x, FP z)
        where T : ActorEntity
    {
        // The ground is the plane of x and z. The chapter's Y values arrive here as z, and the
        // height stays 0.
        data.SetBornPos(new TSVector(x, 0, z), TSVector.forward);
        if (m_context.actorMgr.CreateActorEntity(data) is not T actor)
            return null;
        ActorEntityEventHelper.SendStateEvent(actor, ActorStateEvent.Actor_EnterAppear);
        return actor;
    }
}
