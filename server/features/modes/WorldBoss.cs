/*
 * Runs a daily boss mode: Admit lets a player in, Prepare hands his fight the extra builds, and
 * Settle books the damage and pays. Sweep repeats the best result without a fight, through the
 * same Count and Pay. They share the saved BossDay, which OnNewDay deletes and which feeds both
 * Tell and the scores. Chapter and Library aren't stored but drawn again at each use, so the mode
 * relies on the day's draws giving the same answer every time.
 */
namespace Holm.Server;

/// <summary>The world boss: a few chosen weapons against one boss. All damage of its day adds up, however the fights end.</summary>
internal sealed class WorldBoss()
    : Mode(
        ChapterType.CHAPTER_TYPE_WORLD_BOSS,
        FuncType.FUNC_TYPE_WORLD_BOSS,
        CSRankIDCommonList.RANKID_WORLD_BOSS,
        ActivityType.ACTIVITY_TYPE_WORLD_BOSS
    )
{
    // What a made-up player deals in a day, for each point of attack, and how that grows with a level of his weapons.
    private const double DamageForAttack = 25_000,
        WeaponGrowth = 1.1;

    private int Chapter => DrawsOfToday().Pick(Tables.All<WorldBossChapterConfig>(), row => row.Weight).ChapterID;
    /// <summary>
    /// Several rows can share one LibID, so without Distinct a library with more weapons would be
    /// drawn more often.
    /// </summary>
    private int Library => DrawsOfToday(-1).OneOf([.. Tables.All<WorldBossWeaponLibConfig>().Select(row => row.LibID).Distinct()]);

    public override void Route(Routes routes)
    {
        base.Route(routes);
        Use<ItemUse>().On(GoodsFuncType.GOODS_FUNCTYPE_WORLD_BOSS_CNT, AddAttempts);
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        Store.Delete<BossDay>(player.Id);
        base.OnNewDay(player, turn);
    }

    /// <summary>
    /// A made-up player with attack 1,000 and weapon level 2 scores 1,000 * 25,000 * 1.21 =
    /// 30,250,000 before FormOf scales it.
    /// </summary>
    protected override IEnumerable<Score> ScoresOn(int day) =>
        RunOn(day) == null
            ? []
            : Scores(
                day,
                player => (long)player.State<BossDay>().Total,
                standing => standing.Attack * DamageForAttack * Math.Pow(WeaponGrowth, standing.WeaponLevel) * FormOf(standing, day)
            );

    public override void Tell(Player player)
    {
        var (day, attempts) = (player.State<BossDay>(), AttemptsOf(player));
        player.Push(
            new CSNotifyWorldBossData
            {
                ChallengeCnt = attempts.Used,
                ItemAddChallengeCnt = attempts.FromItems,
                AdChallengeCnt = attempts.FromAdverts,
                BuyChallengeCnt = attempts.Bought,
                DailyTotalDamage = day.Total,
                DailyMaxDamage = day.Best,
                ChapterID = Chapter,
                LibID = Library,
            }
        );
    }

    public override void Admit(Player player, ChapterConfig chapter)
    {
        UseAttempt(player);
        Refuse.Unless(chapter.ChapterID == Chapter, Why.Over);
        Refuse.Unless(PlanOf(player).Count == Param(WorldBossFuncID.WORLD_BOSS_FUNC_FIGHT_BAG_WEAPON_CNT), Texts.Modes.FillPlanFirst);
    }

    public override void Prepare(Player captain, ChapterConfig chapter, Campaign campaign)
    {
        var own = campaign.Of(captain).Base;
        // A weapon adds its build if it is both in today's library and in the captain's plan.
        // BuildCnt is the next free place and has to grow with each one.
        foreach (var feared in Tables.Group<WorldBossWeaponLibConfig>(Library).Where(row => PlanOf(captain).Contains(row.WeaponID)))
            own.BuildList[own.BuildCnt++] = (uint)feared.BuildID;
    }

    protected override bool HasLateScores => true;

    public override void Settle(Player player, Campaign campaign, CSNotifyFinChapter result)
    {
        var fighter = campaign.Of(player);
        // Who gives up is paid for the part of the time that he has lasted. A boss's clock runs backwards.
        var isGivenUp = result.IsFinChapter == 0 && fighter.Run.HP > 0;
        // FightTime is what is left of the time: with a limit of 180 and 45 left, 45 * 100 / 180
        // gives 25, so Pay hands out 75 percent. Who dies or finishes has missed nothing.
        var missed = isGivenUp ? (int)campaign.FightTime * 100 / Param(WorldBossFuncID.WORLD_BOSS_FUNC_PARAM_MAX_FIGHT_TIME) : 0;
        // A fight that ScoreLate takes isn't counted into the present BossDay, but it is still
        // paid below.
        if (!ScoreLate(player, total => total + fighter.Damage))
            Count(player, (ulong)fighter.Damage, missed);
        if (fighter.Damage > 0)
            fighter.Rewards.AddRange(Pay(player, missed));
        Tell(player);
    }

    public override List<Gift> Sweep(Player player)
    {
        Refuse.If(player.State<BossDay>().Best == 0, Texts.Modes.FightBossFirst);
        UseAttempt(player);
        var day = player.State<BossDay>();
        // Adds Best to Total once more; Best and Missed stay as they are.
        Count(player, day.Best, day.Missed);
        return Pay(player, day.Missed);
    }

    private List<Gift> Pay(Player player, int missed) =>
        player.Wallet.Give(player.Wallet.Roll(Rules!.BootyID).Select(gift => gift with { Count = gift.Count * (100 - missed) / 100 }));

    private int Param(WorldBossFuncID id) => (int)Tables.Row<WorldBossParamConfig>((int)id).FuncParam;

    private static List<int> PlanOf(Player player) =>
        player.State<Armoury>().Plans.GetValueOrDefault(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_WORLD_BOSS) ?? [];

    private static void Count(Player player, ulong damage, int missed)
    {
        var day = player.State<BossDay>();
        // Has to run before Best changes, as Best == 0 marks that no damage is booked yet. Then
        // this fight's value stands; later the smaller one wins, so 40 followed by 25 leaves 25.
        day.Missed = day.Best == 0 ? missed : Math.Min(day.Missed, missed);
        day.Total += damage;
        day.Best = Math.Max(day.Best, damage);
    }

    [Saved("WorldBoss.BossDay")]
    private sealed class BossDay
    {
        public ulong Total,
            Best;

        /// <summary>In percent, what the longest fight has left of the time; a sweep is paid like it.</summary>
        public int Missed;
    }
}
