namespace Holm.Server;

/// <summary>Chapters: stages one after the other, each of which is played by the client and played again here.</summary>
internal sealed partial class Battles : Feature
{
    // Seconds in which two starts may have crossed.
    private const uint CrossingTime = 2;

    public override void Route(Routes routes)
    {
        routes.On<CSStartChapterReq, CSStartChapterRes>(StartChapter);
        routes.OnCaller<CSLevelFinStageReq, CSLevelFinStageRes>(FinishStage);
        routes.On<CSLevelOpenNextStageReq, CSLevelOpenNextStageRes>(OpenNextStage);
        routes.On<CSLevelReliveReq, CSLevelReliveRes>(Relive);
        routes.On<CSContinueChapterReq, CSContinueChapterRes>((player, _, _) => Continue(player, Require(player)));
        routes.On<CSRefuseContinueChapterReq, CSRefuseContinueChapterRes>(GiveUp);
        routes.On<CSQueryUnFinishLevelReq, CSQueryUnFinishLevelRes>(TellOfUnfinished);
        routes.On<CSForceEnterStageReq, CSForceEnterStageRes>(EnterAgain);

        routes.On<CSLevelVerifyBattleReq>(NoteStanding);

        // The simulation counts along and allows no more than the limits.
        routes.On<CSBattleFreqLimitReq, CSBattleFreqLimitRes>((_, request, reply) => reply.Key = request.Key);
    }

    /// <summary>The chapter that the player is in; null when he is in none.</summary>
    public Campaign? Find(Player player) => Store.Find<Campaign>(player.State<State>().Campaign);

    public override void OnEnter(Player player)
    {
        Store.Delete<LastReport>(player.Id);
        if (Find(player) is not { } campaign)
            return;

        var chapter = ChapterOf(campaign);
        var isOpen = chapter.IsContinue == 1 && KindOf(chapter).CanGoOn(campaign) && CanBeginAnew(campaign);
        if (!isOpen || campaign.IsTeam && !BeginsAnew(campaign) && IsRoomOver(campaign))
        {
            Drop(player);
            Mailbox.Send(player, FuncIdDef.OfflineFinChapterMailID);
        }
        else if (player.Role.IsGuideDone)
        {
            campaign.Of(player).IsAway = campaign.IsTeam;
            player.Push(new CSNotifyUnFinishLevelData { Chapter = InfoOf(chapter), Stage = Math.Max(campaign.Stage, campaign.NextStage) });
        }
    }

    /// <summary>Starts a chapter for a captain and his mate, if he has one. The first stage is pushed after the reply.</summary>
    public Campaign Start(ChapterConfig chapter, params Player[] team)
    {
        var kind = KindOf(chapter);
        var campaign = new Campaign
        {
            Chapter = chapter.ChapterID,
            Gid = Store.NextId<Campaign>(),
            Day = Clock.Today,
        };
        foreach (var player in team)
        {
            // A made-up player only lends his strength: he pays nothing, gains nothing, and can be in many battles at once.
            if (player.IsMadeUp)
            {
                campaign.Fighters.Add(Freeze(player, chapter));
                continue;
            }
            // His captain's start is on its way to him, and was first.
            Refuse.If(Find(player) is { IsTeam: true } begun && Clock.Now < begun.StageTime + CrossingTime, Texts.Battle.OneMoment);
            Drop(player);
            kind.Admit(player, chapter);
            campaign.Fighters.Add(Freeze(player, chapter));
            player.State<State>().Campaign = campaign.Gid;
            Store.Delete<LastReport>(player.Id);
            player.Did(BehaviorType.BEHAVIOR_CHAPTER_START, 1, chapter.ChapterType, chapter.ChapterID);
        }
        Store.Put(campaign.Gid, campaign);
        kind.Prepare(team[0], chapter, campaign);

        World.Outbox.PlaceReply();
        foreach (var player in team)
            player.Flush();
        campaign.NextStage = campaign.Stage;
        Open(campaign);
        return campaign;
    }

    /// <summary>Without a battle on the screen there is only its yield to show.</summary>
    private void GiveUp(Player player, CSRefuseContinueChapterReq request, CSRefuseContinueChapterRes reply)
    {
        var rewards = Find(player)?.Of(player).Rewards ?? [];
        var before = rewards.Count;
        Drop(player);
        if (rewards.Count > before)
            player.Push(new CSNotifyFinChapter { JumpBattle = 1, BootyAwardList = rewards.Skip(before).ToAwards() });
    }

    /// <summary>Ends the player's chapter as lost, if he is in one, without showing him the result.</summary>
    public void Drop(Player player)
    {
        if (Find(player) is not { } campaign)
            return;
        CountStanding(player, campaign);
        EndChapter(player, campaign, isWon: false, isFirstPass: false, isShown: false);
        if (campaign.IsTeam)
            Use<Teams>().Leave(player);
    }

    /// <summary>A relive that was paid for otherwise, as by an advert.</summary>
    public void GrantRelive(Player player) => Require(player).Of(player).PaidRelives++;

    /// <summary>All that the stage is played from.</summary>
    public CSLevelNotifyEnterStage StageOf(Campaign campaign)
    {
        var (chapter, level) = (ChapterOf(campaign), LevelOf(campaign));
        var stage = new CSLevelNotifyEnterStage
        {
            Chapter = InfoOf(chapter),
            Stage = campaign.Stage,
            MapID = (int)level.MapID,
            LevelID = (int)level.LevelID,
            RandSeed = campaign.Seed,
            LastOnlyBattleTime = campaign.FightTime,
            GamePlayData = campaign.Mode,
            IsHaveRelayRoomInfo = (campaign.RelayRoom != null).ToFlag(),
            RelayRoomInfo = campaign.RelayRoom ?? new CSRoomInfo(),
            BattleStatus = (int)BattleStatus.BATTLE_STATUS_START_STAGE,
            StartTime = Clock.Now,
            BattleGID = campaign.Gid,
            MultiPlayerBattle = campaign.IsTeam.ToFlag(),
            CaptainRoleID = campaign.Fighters[0].RoleId,
        };
        stage.PlayerCnt = stage.PlayerData.Fill(
            campaign.Fighters.Select(fighter => new CSLevelPlayerData
            {
                PlayerShowData = fighter.Looks,
                PlayerBattleData = new CSBattlePlayerData
                {
                    RoleID = fighter.RoleId,
                    PlayerBaseData = fighter.Base,
                    PlayerRunData = fighter.Run,
                },
            })
        );
        stage.LevelConfig.FreqLimitCfgCnt = (uint)stage.LevelConfig.FreqLimitCfgList.Fill(LimitsOf(chapter));
        return stage;
    }

    private void StartChapter(Player player, CSStartChapterReq request, CSStartChapterRes reply)
    {
        var chapter = Tables.Find<ChapterConfig>(request.Chapter.ChapterID);
        Refuse.Unless(chapter != null && chapter.Difficult == request.Chapter.Difficult, Why.NotOpen);
        reply.Chapter = InfoOf(chapter);

        // The first battle goes on where it was left; nobody has asked whether it shall.
        if (!player.Role.IsGuideDone && Find(player) is { } begun && begun.Chapter == chapter.ChapterID)
            Continue(player, begun);
        else
            Start(chapter, Use<Teams>().Muster(player, chapter));
        reply.Stage = Require(player).Stage;
    }

    private Fighter Freeze(Player player, ChapterConfig chapter)
    {
        var own = new CSBattlePlayerBaseData
        {
            PlayerLevel = player.Level,
            BodyType = player.Role.BodyType,
            MaxNormalChapterID = player.Progress.Furthest.ChapterID,
            IsOpenBattleTask = player.IsOpen(FuncType.FUNC_TYPE_BATTLE_TASK).ToFlag(),
            FashionID = (uint)Tables.Param(FuncIdDef.DefaultClothFashionID),
            BagFashionID = (uint)Tables.Param(FuncIdDef.DefaultBagFashionID),
            WallFashionID = (uint)Tables.Param(FuncIdDef.DefaultWallFashionID),
            GunData = { GunFashionID = (uint)Tables.Param(FuncIdDef.DefaultGunFashionID) },
        };
        Strength.Of(player).Fill(own.AttrData);
        World.Tell(feature => feature.FillFighter(player, chapter, own));
        return new Fighter
        {
            RoleId = player.Id,
            Looks = player.MiniLooks(),
            Base = own,
            Run = { HP = own.AttrData.MaxHp, Level = 1 },
        };
    }

    // Whoever asks stands outside. His mate doesn't wait for him until he goes on.
    private void TellOfUnfinished(Player player, CSQueryUnFinishLevelReq request, CSQueryUnFinishLevelRes reply)
    {
        if (Find(player) is not { } campaign)
            return;
        reply.HaveUnFinishLevel = 1;
        if (!campaign.IsTeam)
            return;
        campaign.Of(player).IsAway = true;
        LeaveRelayRoom(player, campaign);
        Use<Teams>().Leave(player);
    }

    // Asked twice, the stage is open already. The reply comes behind it: whoever has that has both, and whoever has neither asks again.
    private void OpenNextStage(Player player, CSLevelOpenNextStageReq request, CSLevelOpenNextStageRes reply)
    {
        var campaign = Find(player);
        // He stands on the field, though he was asked outside whether he comes back: the question and the stage have crossed.
        if (campaign?.Of(player).IsAway == true)
            Continue(player, campaign);
        else if (campaign is { NextStage: > 0 })
            AskForNextStage(player, campaign);
        else if (campaign is { IsTeam: false } && campaign.Of(player).HasMissedStart)
        {
            campaign.Of(player).HasMissedStart = false;
            player.Push(StageOf(campaign));
        }
    }

    private void EnterAgain(Player player, CSForceEnterStageReq request, CSForceEnterStageRes reply)
    {
        if (Find(player) is { } campaign && campaign.Gid == request.BattleGID)
            Continue(player, campaign);
    }

    private void Continue(Player player, Campaign campaign)
    {
        player.Reply();
        if (campaign.Of(player).IsAway)
        {
            campaign.Of(player).IsAway = false;
            Use<Teams>().Reunite(player);
        }
        if (campaign.NextStage > 0 || BeginsAnew(campaign))
        {
            AskForNextStage(player, campaign);
            return;
        }
        if (EndIfDeserted(player, campaign))
            return;
        Refuse.Unless(CanBeginAnew(campaign), Texts.Battle.BegunAnew);
        campaign.HasBegunAnew = true;
        Store.Delete<Standing>(player.Id);
        player.Push(StageOf(campaign));
    }

    private void Open(Campaign campaign)
    {
        campaign.Stage = campaign.NextStage;
        campaign.NextStage = 0;
        campaign.StageTime = Clock.Now;
        campaign.HasBegunAnew = false;
        campaign.Seed = Draws.Between(1, int.MaxValue);
        campaign.Fighters[0].HasMissedStart = false;
        if (campaign.IsTeam)
            OpenRelayRoom(campaign);
        var stage = StageOf(campaign);
        Rehearsal.Begin(World.Options, stage, LevelOf(campaign).LogicType);
        foreach (var player in PlayersIn(campaign).Where(player => !campaign.Of(player).IsAway))
            player.Push(stage);
    }

    /// <summary>Standing up costs an item, or else money. The client prices the first two at the ladder's first step.</summary>
    private void Relive(Player player, CSLevelReliveReq request, CSLevelReliveRes reply)
    {
        var fighter = Require(player).Of(player);

        // One that is paid for and wasn't used, since the game was closed meanwhile, is still good.
        if (fighter.PaidRelives > fighter.Run.TotalReliveNum)
            return;

        var item = Gift.Goods(Tables.Param(FuncIdDef.ReliveItemID), Tables.Param(FuncIdDef.ReliveItemCnt));
        var step = Math.Max(1, fighter.Run.TotalReliveNum);
        player.Wallet.Take(
            item.Count > 0 && player.Wallet.Has(item) ? item : Tables.LadderPrice(Tables.Param(FuncIdDef.ReliveLadderPrice), step)
        );
        fighter.PaidRelives++;
    }

    private IEnumerable<CSFreqLimitCfg> LimitsOf(ChapterConfig chapter) =>
        Tables
            .All<BattleParamConfig>()
            .Where(row => row.ChapterType == 0 || row.ChapterType == chapter.ChapterType)
            .Select(row => new CSFreqLimitCfg
            {
                Key = row.FuncID,
                MaxValue = row.TotalCnt,
                AdLimitValue = row.BattleAdCnt,
                IsBattleTeamOpen = row.IsBattleTeamOpen,
            });

    /// <summary>Those of its fighters who haven't left it.</summary>
    public List<Player> PlayersIn(Campaign campaign) =>
        [
            .. campaign
                .Fighters.Select(fighter => Players.Get(fighter.RoleId))
                .Where(player => player.State<State>().Campaign == campaign.Gid),
        ];

    private Campaign Require(Player player) => Find(player) ?? throw new Refusal(Why.Over);

    private ChapterKind KindOf(ChapterConfig chapter) =>
        World.Features.OfType<ChapterKind>().FirstOrDefault(kind => kind.Plays((ChapterType)chapter.ChapterType))
        ?? throw new Refusal(Why.NotOpen);

    private ChapterConfig ChapterOf(Campaign campaign) => Tables.Row<ChapterConfig>(campaign.Chapter);

    private LevelBaseConfig LevelOf(Campaign campaign) =>
        Tables.All<LevelBaseConfig>().First(row => row.ChapterID == campaign.Chapter && row.Stage == campaign.Stage);

    private static ChapterInfo InfoOf(ChapterConfig chapter) => new() { ChapterID = chapter.ChapterID, Difficult = chapter.Difficult };

    [Saved("Battles.State")]
    private sealed class State
    {
        public ulong Campaign;
    }
}
