/*
 * Keeps the progress of passes whose steps each carry a free, a star and a super reward. Reached
 * tells how far the player is, from score, level or chapter; Take compares that with the steps and
 * marks what it hands out, for claims as well as for the leftovers of an ended run. Offer only
 * unlocks a paid line, whose rewards are then claimed like the others. State holds the lasting
 * progress, while Told remembers what the client was last sent, so that TellNews speaks up just
 * when something is new.
 */
using static Holm.Proto.ActivityType;

namespace Holm.Server;

/// <summary>The five passes. Three rise with a score and begin anew with each run of the calendar; two follow the player's level and chapters for good.</summary>
internal sealed class Passes : Feature, ISeller
{
    /// <summary>
    /// The Stage of a pass that rises with a score. Such a pass is looked up by its type and this
    /// stage; rows with another stage belong to the passes that follow level or chapter.
    /// </summary>
    private const int Scored = 0;

    /// <summary>
    /// Also the list of passes that exist for this class: IsOpen is false for a type without an
    /// entry, and TellNews goes through these keys.
    /// </summary>
    private static readonly Dictionary<ActivityType, FuncType> s_functions = new()
    {
        [ACTIVITY_TYPE_TILI_ZHAN_LING] = FuncType.FUNC_TYPE_PASS_PHYSICAL,
        [ACTIVITY_TYPE_WEAPON_RESEARCH_ZHAN_LING] = FuncType.FUNC_TYPE_WEAPON_RESEARCH_ZHAN_LING,
        [ACTIVITY_TYPE_GEM_ZHAN_LING] = FuncType.FUNC_TYPE_GEM_ZHAN_LING,
        [ACTIVITY_TYPE_LEVEL_ZHAN_LING] = FuncType.FUNC_TYPEE_LEVEL_ZHAN_LING,
        [ACTIVITY_TYPE_CHAPTER_ZHAN_LING] = FuncType.FUNC_TYPE_CHAPTER_ZHAN_LING,
    };

    public override void Route(Routes routes)
    {
        routes.On<CSZhanLingRecvAwardReq, CSZhanLingRecvAwardRes>(ClaimLevel);
        routes.On<CSTargetZhanLingRecvAwardReq, CSTargetZhanLingRecvAwardRes>(ClaimStage);
    }

    public override void OnEnter(Player player)
    {
        // Forgets what an earlier session was told, so that TellNews sends the configuration of
        // every open pass again.
        Store.Delete<Told>(player.Id);
        TellNews(player);
    }

    public override void OnProgress(Player player) => player.Later(TellNews);

    /// <summary>
    /// Gathers what was reached but not claimed in a run. It has to come before OnRunEnd, which
    /// drops the progress that Take reads. The player's access is checked but not the calendar, and
    /// stage passes find no Scored row and give nothing.
    /// </summary>
    public override IEnumerable<Gift> TakeRest(Player player, Run run) =>
        Tables.Find<PassConfig>((int)run.Type, Scored) is { } pass && player.IsOpen(s_functions[run.Type])
            ? Take(player, pass, static _ => true)
            : [];

    public override void OnRunEnd(Player player, Run run)
    {
        if (Tables.Find<PassConfig>((int)run.Type, Scored) is not { } pass)
            return;
        // With its progress gone, the pass starts the next run at score 0 with no paid line and
        // nothing taken.
        player.State<State>().Passes.RemoveAll(progress => progress.Type == pass.ActivityType);
        // Makes TellNews treat the next run as new and send its configuration again.
        player.State<Told>().Reached.Remove(run.Type);
    }

    public override void OnDeed(Player player, Deed deed)
    {
        // One deed can raise several passes, each by the count for its own ScoreRule.
        foreach (var pass in Tables.All<PassConfig>().Where(row => row.Stage == Scored && deed.CountFor(row.ScoreRule) > 0))
        {
            if (!IsOpen(player, (ActivityType)pass.ActivityType))
                continue;
            ProgressOf(player, pass).Score += deed.CountFor(pass.ScoreRule);
            TellState(player, (ActivityType)pass.ActivityType);
        }
    }

    public Sale? Offer(Player player, int goodsId)
    {
        if (Tables.All<PassConfig>().Find(row => row.StarGoodsID == goodsId || row.SuperGoodsID == goodsId) is not { } pass)
            return null;
        Refuse.Unless(IsOpen(player, (ActivityType)pass.ActivityType), Why.NotOpen);
        // A pass has two goods, and the one bought decides which line is unlocked.
        var line = goodsId == pass.StarGoodsID ? ZhanLingType.ZHANLING_TYPE_STAR : ZhanLingType.ZHANLING_TYPE_SUPER;
        Refuse.If(ProgressOf(player, pass).BuyTimes.ContainsKey(line), Why.Owned);
        // Delivery gives no gifts itself. Steps reached before the purchase aren't lost: the new
        // key in BuyTimes makes Take offer that line for them too.
        return new(() =>
        {
            ProgressOf(player, pass).BuyTimes[line] = Clock.Now;
            TellState(player, (ActivityType)pass.ActivityType);
            return [];
        });
    }

    private bool IsOpen(Player player, ActivityType type) =>
        s_functions.TryGetValue(type, out var function) && player.IsOpen(function) && Calendar.IsOpen(player, type);

    private IEnumerable<PassStepConfig> StepsOf(PassConfig pass) =>
        Tables.Group<PassStepConfig>(pass.ActivityType).Where(step => step.Stage == pass.Stage);

    /// <summary>
    /// Finds the entry for this type and stage, or adds an empty one to the saved list, so callers
    /// never get null and can change the result directly.
    /// </summary>
    private static PassProgress ProgressOf(Player player, PassConfig pass)
    {
        var all = player.State<State>().Passes;
        if (all.Find(progress => progress.Type == pass.ActivityType && progress.Stage == pass.Stage) is not { } own)
            all.Add(own = new() { Type = pass.ActivityType, Stage = pass.Stage });
        return own;
    }

    /// <summary>
    /// A scored pass starts at level 1 and stops at its number of steps: with ScorePerLevel 100 and
    /// 10 steps, score 250 gives 3 and score 5000 gives 10. The result is compared with
    /// step.Target, so the targets of a scored pass have to be levels counted from 1. The chapter
    /// pass gives 0 before the first win.
    /// </summary>
    private int Reached(Player player, PassConfig pass) =>
        (ActivityType)pass.ActivityType switch
        {
            ACTIVITY_TYPE_LEVEL_ZHAN_LING => player.Level,
            ACTIVITY_TYPE_CHAPTER_ZHAN_LING => player.Progress.LastWon?.ChapterID ?? 0,
            _ => (int)Math.Min(1 + ProgressOf(player, pass).Score / pass.ScorePerLevel, StepsOf(pass).Count()),
        };

    /// <summary>
    /// Takes all that is due if GetAllAward is set, otherwise the one reward whose level and line
    /// both match.
    /// </summary>
    private void ClaimLevel(Player player, CSZhanLingRecvAwardReq request, CSZhanLingRecvAwardRes reply) =>
        reply.BootyList = Claim(
            player,
            Tables.Row<PassConfig>(request.ActivityType, Scored),
            reward => request.GetAllAward != 0 || reward.Target == request.Level && (int)reward.Line == request.AwardType
        );

    /// <summary>
    /// Takes everything due in the requested stage; other stages stay as they are.
    /// </summary>
    private void ClaimStage(Player player, CSTargetZhanLingRecvAwardReq request, CSTargetZhanLingRecvAwardRes reply) =>
        reply.BootyList = Claim(player, Tables.Row<PassConfig>(request.ActivityType, request.Stage), static _ => true);

    /// <summary>
    /// Take has marked the rewards before TellState runs, so the state sent already shows them as
    /// taken. With nothing due the request is refused.
    /// </summary>
    private CSBootyAwardList Claim(Player player, PassConfig pass, Func<Reward, bool> isWanted)
    {
        Refuse.Unless(IsOpen(player, (ActivityType)pass.ActivityType), Why.NotOpen);
        var gifts = Take(player, pass, isWanted);
        Refuse.If(gifts.Count == 0, Why.NothingToClaim);
        TellState(player, (ActivityType)pass.ActivityType);
        return player.Wallet.Give(gifts).ToAwards();
    }

    /// <summary>Marks as taken what is reached, on a line that the player has, and wanted.</summary>
    private List<Gift> Take(Player player, PassConfig pass, Func<Reward, bool> isWanted)
    {
        var (progress, reached) = (ProgressOf(player, pass), Reached(player, pass));
        List<Gift> gifts = [];
        // The normal line is free and never in BuyTimes, so it is put in front. Taken.Add comes
        // last in the condition: it marks a reward only if it is wanted, and is false for one
        // already taken. The index counts lines from the normal one, so the star and super values
        // have to follow it directly to match Lines[1] and Lines[2].
        foreach (var step in StepsOf(pass).Where(step => step.Target <= reached))
        foreach (var line in progress.BuyTimes.Keys.Prepend(ZhanLingType.ZHANLING_TYPE_NORMAL))
            if (new Reward(step.Target, line) is var reward && isWanted(reward) && progress.Taken.Add(reward))
                gifts.AddRange(Tables.GiftsOf(step.Lines[line - ZhanLingType.ZHANLING_TYPE_NORMAL]));
        return gifts;
    }

    // A pass that isn't open yet stays untold, or its rewards would light the red dot.
    private void TellNews(Player player)
    {
        foreach (var type in s_functions.Keys.Where(type => player.IsOnline && IsOpen(player, type)))
        {
            // The first row is enough to compare: a scored pass is read from that row alone, and
            // the stages of the others share one level or chapter.
            var (told, first) = (player.State<Told>().Reached, Tables.Group<PassConfig>((int)type).First());
            if (!told.ContainsKey(type))
                player.Push(first.Stage == Scored ? Describe(first) : Describe(type));
            else if (told[type] == Reached(player, first))
                continue;
            // Stored for a pass told just now as well as for one that moved on, so the next call
            // stays silent until Reached changes.
            told[type] = Reached(player, first);
            TellState(player, type);
        }
    }

    private CSNotifyZhanLingCfg Describe(PassConfig pass)
    {
        var config = new CSNotifyZhanLingCfg { ActivityType = pass.ActivityType, BaseCfgCnt = 1 };
        config.BaseCfgList[0] = new()
        {
            StarGoodsID = (uint)pass.StarGoodsID,
            SuperGoodsID = (uint)pass.SuperGoodsID,
            Sort = (uint)pass.Sort,
            Name = pass.Name,
            Desc = pass.Desc,
            ScoreRate = 1,
            JumpRoad = pass.JumpRoad,
            JumpText = pass.JumpText,
        };
        // ScorePerLevel is the same for each step, which is why Reached can divide by it.
        config.LevelCfgCnt = (uint)
            config.LevelCfgList.Fill(
                StepsOf(pass)
                    .Select(step => new CSZhanLingLevelCfgEntry
                    {
                        Level = (uint)step.Target,
                        UpNeedScore = (uint)pass.ScorePerLevel,
                        NormalBootyList = Tables.AwardsOf(step.Lines[0]),
                        StarBootyList = Tables.AwardsOf(step.Lines[1]),
                        SuperBootyList = Tables.AwardsOf(step.Lines[2]),
                    })
            );
        return config;
    }

    private CSNotifyTargetZhanLingCfg Describe(ActivityType type)
    {
        var config = new CSNotifyTargetZhanLingCfg { ActivityType = (int)type };
        config.BaseCfgCnt = (uint)
            config.BaseCfgList.Fill(
                Tables
                    .Group<PassConfig>((int)type)
                    .Select(stage => new CSTargetZhanLingBaseCfgEntry
                    {
                        Stage = (uint)stage.Stage,
                        StarGoodsID = (uint)stage.StarGoodsID,
                        SuperGoodsID = (uint)stage.SuperGoodsID,
                        Sort = (uint)stage.Sort,
                        Name = stage.Name,
                        Desc = stage.Desc,
                        JumpRoad = stage.JumpRoad,
                        JumpText = stage.JumpText,
                    })
            );
        // Steps of all stages go out in one list, each with its Stage, so they aren't filtered
        // through StepsOf.
        config.LevelCfgCnt = (uint)
            config.LevelCfgList.Fill(
                Tables
                    .Group<PassStepConfig>((int)type)
                    .Select(step => new CSTargetZhanLingLevelCfgEntry
                    {
                        Stage = (uint)step.Stage,
                        TargetParam = (uint)step.Target,
                        NormalBootyList = Tables.AwardsOf(step.Lines[0]),
                        StarBootyList = Tables.AwardsOf(step.Lines[1]),
                        SuperBootyList = Tables.AwardsOf(step.Lines[2]),
                    })
            );
        return config;
    }

    /// <summary>
    /// Scored passes and stage passes have different messages; the first row's Stage decides which.
    /// For the latter all stages are sent, even if just one has changed.
    /// </summary>
    private void TellState(Player player, ActivityType type)
    {
        var stages = Tables.Group<PassConfig>((int)type).ToList();
        if (stages[0].Stage == Scored)
        {
            player.Push(StateOfScored(player, stages[0]));
            return;
        }
        var data = new CSNotifyTargetZhanLingData { ActivityType = (int)type, CurrTarget = (uint)Reached(player, stages[0]) };
        data.StageCnt = (uint)data.StageList.Fill(stages.Select(stage => StateOfStage(ProgressOf(player, stage))));
        player.Push(data);
    }

    private CSNotifyZhanLingData StateOfScored(Player player, PassConfig pass)
    {
        // Needs a current run for the round and its end, so callers check IsOpen first.
        var (progress, run) = (ProgressOf(player, pass), Calendar.Require(player, (ActivityType)pass.ActivityType));
        // Number counts from 0 and the client's round from 1. Score is what is left over towards
        // the next level: 250 with 100 a level is sent as level 3 and score 50.
        var data = new CSNotifyZhanLingData
        {
            ActivityType = pass.ActivityType,
            CurrRound = (uint)run.Number + 1,
            CurrRoundEndTime = run.End,
            BuyStar = progress.BuyTimes.ContainsKey(ZhanLingType.ZHANLING_TYPE_STAR).ToFlag(),
            BuySuper = progress.BuyTimes.ContainsKey(ZhanLingType.ZHANLING_TYPE_SUPER).ToFlag(),
            Level = (uint)Reached(player, pass),
            Score = (uint)(progress.Score % pass.ScorePerLevel),
        };
        data.AwardCnt = (uint)
            data.AwardList.Fill(
                progress.Taken.Select(taken => new CSZhanLingAwardEntry { Level = (uint)taken.Target, AwardType = (byte)taken.Line })
            );
        return data;
    }

    private static CSTargetZhanLingStageEntry StateOfStage(PassProgress progress)
    {
        // A line that wasn't bought is sent with time 0.
        var stage = new CSTargetZhanLingStageEntry
        {
            Stage = (uint)progress.Stage,
            StarBuyTime = progress.BuyTimes.GetValueOrDefault(ZhanLingType.ZHANLING_TYPE_STAR),
            SuperBuyTime = progress.BuyTimes.GetValueOrDefault(ZhanLingType.ZHANLING_TYPE_SUPER),
        };
        stage.AwardCnt = (uint)
            stage.AwardList.Fill(
                progress.Taken.Select(taken => new CSTargetZhanLingAwardEntry { Target = (uint)taken.Target, AwardType = (byte)taken.Line })
            );
        return stage;
    }

    /// <summary>
    /// Has to stay a record: Taken finds a reward by its values, and Take builds a new object for
    /// each check.
    /// </summary>
    private sealed record Reward(int Target, ZhanLingType Line);

    /// <summary>
    /// Type and Stage together are the key by which ProgressOf finds an entry.
    /// </summary>
    private sealed class PassProgress
    {
        public int Type;
        public int Stage;
        public long Score;
        /// <summary>
        /// Holds just the paid lines; a key means that the line is owned.
        /// </summary>
        public Dictionary<ZhanLingType, uint> BuyTimes = [];
        public HashSet<Reward> Taken = [];
    }

    [Saved("Passes.State")]
    private sealed class State
    {
        public List<PassProgress> Passes = [];
    }

    /// <summary>The passes that the client knows of, and how far it believes them to be.</summary>
    [Unsaved]
    private sealed class Told
    {
        /// <summary>
        /// Keyed by pass, with the value that Reached had when it was last sent. A missing key
        /// means that the configuration is still to be sent.
        /// </summary>
        public Dictionary<ActivityType, int> Reached = [];
    }
}
