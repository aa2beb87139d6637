using System.Reflection;

namespace Holm.Server;

// The end of a stage, and of its chapter. Every number comes from the server's own replay.
internal sealed partial class Battles
{
    // What a stage ends with is what the next one begins with, under the same names.
    private static readonly (FieldInfo From, FieldInfo To)[] s_carried =
    [
        .. from to in typeof(CSLevelActorRunData).GetFields()
        let source = typeof(CSBattlePlayerRunData).GetField(to.Name)
        where source?.FieldType == to.FieldType
        select (source, to),
    ];

    private BattleReplay Replay => field ??= new BattleReplay(World);

    /// <summary>A client that waits for the end of a stage hears where things stand. In the midst of one that would begin it anew.</summary>
    public override void OnResume(Player player)
    {
        var campaign = Find(player);
        if (campaign == null)
            TellResult(player);
        else if (campaign.IsTeam)
            Rejoin(player, campaign);
        else if (campaign.NextStage > 0)
        {
            var level = LevelOf(campaign);
            var status = new CSNotifyLevelRoomStatus
            {
                Chapter = InfoOf(ChapterOf(campaign)),
                Stage = campaign.Stage,
                MapID = (int)level.MapID,
                LevelID = (int)level.LevelID,
                BattleStatus = (int)BattleStatus.BATTLE_STATUS_FIN_STAGE,
            };
            player.Push(status);
        }
        else
            campaign.Of(player).HasMissedStart = true;
    }

    private void FinishStage(Caller caller, CSLevelFinStageReq request, CSLevelFinStageRes reply)
    {
        var player = Routes.PlayerOf(World, caller);
        var last = player.State<LastReport>();

        // The client sends it again until it has heard the answer, and of two players the first one reports for both.
        var isKnown = last.Level != 0 && last.Level == request.ClientData.StartParam.LevelID && (last.Echo ?? caller.Echo) == caller.Echo;

        // Who leaves a battle may not have heard that it is won.
        var isOver = last.Result != null && Find(player) == null;
        if (IsOfLostRoom(player, request) || IsOvertaken(player, request))
            return;
        if (!isKnown && !isOver && !TryJudge(player, request))
        {
            // This way it is noted who has to wait.
            new Refusal(Why.BattleRefused).Fill(reply.Result);
            return;
        }
        if (isOver || isKnown && last.Echo != null)
        {
            player.Reply();
            TellResult(player);
        }

        last.Echo = caller.Echo;
        reply.MapID = last.Map;
        reply.LevelID = last.Level;
        reply.IsFinChapter = (last.Result != null).ToFlag();
    }

    /// <summary>How the player's last chapter has ended, if he may not have heard it. The client shows that once.</summary>
    private static void TellResult(Player player)
    {
        if (player.State<LastReport>().Result is { } result)
            player.Push(result);
    }

    /// <summary>False for a victory that isn't one. To play it again costs more than to send it, so each one is followed by a longer pause.</summary>
    private bool TryJudge(Player reporter, CSLevelFinStageReq request)
    {
        var campaign = Find(reporter);
        Refuse.Unless(campaign is { NextStage: 0 }, Why.BattleRefused);
        var (chapter, level, players) = (ChapterOf(campaign), LevelOf(campaign), PlayersIn(campaign));

        Refuse.If(campaign.IsTeam && request.ClientData.StartParam.LevelID != level.LevelID, Why.BattleRefused);

        var (isWon, doubts) = (request.ClientData.PlayerRunCheckData.IsWin == 1, Store.Get<Doubts>(reporter.Id).Tries);
        if (isWon && doubts.MustWait(Clock.Now, free: 1))
            return false;

        // A defeat without a sound record is believed, and scores nothing more.
        var played = campaign.IsTeam
            ? Replay.Play(StageOf(campaign), level.LogicType, World.Listeners.Relay.FramesOf(campaign.RelayRoom!.RoomID))
            : ReplayAlone(campaign, BytesOf(request.ClientData.InputData), request.ClientData.PlayerRunCheckData);
        if (played != null && !HasPaidRelives(campaign, played))
            played = null;
        if (isWon && played is not { IsWon: true })
        {
            doubts.NoteWrong(Clock.Now);
            return false;
        }
        if (isWon)
            Store.Delete<Doubts>(reporter.Id);

        // Of two, neither can lose for both what the relay has seen them win.
        isWon |= campaign.IsTeam && played is { IsWon: true };

        // One of two who stops in the midst of it ends only his own chapter.
        if (campaign.IsTeam && played is not { IsOver: true })
        {
            NoteReport(reporter, level);
            reporter.Reply();
            EndChapter(reporter, campaign, isWon: false, isFirstPass: false, isShown: true);
            Use<Teams>().Leave(reporter);
            return true;
        }

        var isRelived =
            request.IsFin == 1
            && campaign.Fighters is [var only]
            && played?.Of(only.RoleId) is { HP: > 0 } end
            && RelivesOf(end) > only.Run.TotalReliveNum;
        foreach (var player in players)
            NoteReport(player, level);
        if (played != null)
            Carry(campaign, chapter, players, played);

        reporter.Reply();
        if (isWon)
            WinStage(campaign, chapter, level, players);
        else if (isRelived)
            campaign.NextStage = campaign.Stage;
        else
            players.ForEach(player => EndChapter(player, campaign, isWon: false, isFirstPass: false, isShown: true));
        return true;
    }

    private Replayed? ReplayAlone(Campaign campaign, byte[] record, CSBattleRunCheckData? claim) =>
        Replay.Play(StageOf(campaign), LevelOf(campaign).LogicType, record, Clock.Now - campaign.StageTime, claim);

    private static byte[] BytesOf(CSBattlePackData record) => record.Data[..record.DataSize];

    private static bool HasPaidRelives(Campaign campaign, Replayed played) =>
        campaign.Fighters.TrueForAll(fighter => RelivesOf(played.Of(fighter.RoleId)) <= fighter.PaidRelives);

    private void NoteReport(Player player, LevelBaseConfig level)
    {
        var last = player.State<LastReport>();
        last.Echo = null;
        last.Result = null;
        (last.Map, last.Level) = (level.MapID, level.LevelID);
        Store.Delete<Standing>(player.Id);
    }

    // The total counts the automatic ones that are left, too.
    private static int RelivesOf(CSBattlePlayerRunData end) => end.TotalReliveNum - end.AutoReliveNum;

    private void Carry(Campaign campaign, ChapterConfig chapter, List<Player> players, Replayed played)
    {
        foreach (var player in players)
        {
            ReportDeeds(player, campaign.Of(player), played);
            World.Tell(feature => feature.OnStagePlayed(player, chapter, played.Of(player.Id)));
        }

        campaign.FightTime = played.End.OnlyBattleTime;
        foreach (var fighter in campaign.Fighters)
        {
            var end = played.Of(fighter.RoleId);
            fighter.Run = new CSLevelActorRunData();
            foreach (var (from, to) in s_carried)
                to.SetValue(fighter.Run, from.GetValue(end));
            fighter.Run.TotalReliveNum = RelivesOf(end);
        }
    }

    private static void ReportDeeds(Player player, Fighter fighter, Replayed played)
    {
        var (before, now) = (fighter.Run.KillMonsterNumData, played.Of(player.Id).KillMonsterNumData);
        int[] killedByType = [now.NormalNum - before.NormalNum, now.EliteNum - before.EliteNum, now.BossNum - before.BossNum];
        for (var i = 0; i < killedByType.Length; i++)
            player.Did(BehaviorType.BEHAVIOR_KILL, killedByType[i], i + 1);

        foreach (var (level, count) in played.Merges[player.Id].CountBy(static level => level))
            player.Did(BehaviorType.BEHAVIOR_MERGE, count, level);
    }

    private void WinStage(Campaign campaign, ChapterConfig chapter, LevelBaseConfig level, List<Player> players)
    {
        campaign.NextStage = campaign.Stage + 1;
        foreach (var player in players)
        {
            var wasWon = player.Progress.HasWon(chapter.ChapterID);
            campaign.Of(player).IsNewRecord |= campaign.Stage > player.Progress.BestStage(chapter.ChapterID);
            KindOf(chapter).OnStageWon(player, campaign, level);
            player.Progress.Reach(chapter, campaign.Stage);
            if (campaign.Stage >= chapter.StageCount)
                EndChapter(player, campaign, isWon: true, isFirstPass: !wasWon, isShown: true);
        }
    }

    private void EndChapter(Player player, Campaign campaign, bool isWon, bool isFirstPass, bool isShown)
    {
        var (chapter, fighter) = (ChapterOf(campaign), campaign.Of(player));
        var result = new CSNotifyFinChapter
        {
            Chapter = InfoOf(chapter),
            Stage = campaign.Stage,
            MaxStage = player.Progress.BestStage(chapter.ChapterID),
            StartStage = campaign.Mode.StartStage,
            IsFinChapter = isWon.ToFlag(),
            IsFirstPass = isFirstPass.ToFlag(),
            IsNewRecord = fighter.IsNewRecord.ToFlag(),
        };
        result.PlayerCount = result.PlayerStatDataList.Fill(campaign.Fighters.Select(ShareOf));

        KindOf(chapter).Settle(player, campaign, result);
        result.BootyAwardList = fighter.Rewards.ToAwards();
        if (isWon && (!KindOf(chapter).IsFree || fighter.Rewards.Count > 0))
            player.Did(BehaviorType.BEHAVIOR_CHAPTER_WIN, 1, chapter.ChapterType, chapter.ChapterID);
        World.Tell(feature => feature.OnChapterEnd(player, chapter, fighter.Run, result));

        player.State<State>().Campaign = 0;
        Store.Delete<Standing>(player.Id);
        player.Dirty(RolePart.Base);
        if (campaign.IsTeam)
            LeaveRelayRoom(player, campaign);
        if (PlayersIn(campaign).Count == 0)
        {
            Store.Delete<Campaign>(campaign.Gid);
            Store.Delete<OpenRoom>(campaign.Gid);
        }
        if (!isShown)
            return;
        if (campaign.IsTeam && !IsThere(player, campaign) || !player.IsOnline)
            Mailbox.Send(player, FuncIdDef.OfflineFinChapterMailID);
        player.State<LastReport>().Result = result;
        player.Push(result);
    }

    private static CSFinChapterData ShareOf(Fighter fighter) =>
        new()
        {
            PlayerShowData = fighter.Looks,
            StatData =
            {
                TotalDamage = fighter.Damage,
                WeaponDamageDataCnt = fighter.Run.WeaponDamageDataCnt,
                WeaponDamageDataList = fighter.Run.WeaponDamageDataList,
            },
        };

    /// <summary>A player's victories that couldn't be confirmed.</summary>
    [Unsaved]
    private sealed class Doubts
    {
        public Tries Tries = new();
    }

    /// <summary>The last stage that was judged for a player, until he starts the next chapter or the game anew.</summary>
    [Saved("Battles.LastReport")]
    private sealed class LastReport
    {
        /// <summary>The number of his request; null while only his mate has reported.</summary>
        public uint? Echo;
        public uint Map,
            Level;

        /// <summary>Null when the chapter goes on.</summary>
        public CSNotifyFinChapter? Result;
    }
}
