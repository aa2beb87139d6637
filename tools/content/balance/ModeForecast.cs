/*
 * Plays a mode's chapter nine times over with a player from the curve, at the mode's opening and
 * at chapter 10. The constructor only works out the opening step; the games run when AtOpening or
 * Late is first read, and their results are kept. Play chooses the slots and weapons and gives
 * ChapterGame a callback, SetRules, that completes the start parameters. Won and Damage reduce the
 * games to averages, and Welcome holds such an average against a goal.
 */
using Holm.Battle;
using ResDef;
using ChapterConfig = ResDef.ChapterConfig;
using ChapterType = ResDef.ChapterType;

namespace Holm.Content.Balance;

/// <summary>How far a player from the curve gets in a mode's chapter: on the day that the mode opens, and at the curve's last chapter.</summary>
public sealed class ModeForecast
{
    private const int Games = 9,
        LastChapter = 10,
        BossPlan = 4,
        StarPlan = 5,
        DuelMergeLevel = 3;

    // Rows of TrialFuncConfig.
    private const int RankedChapter = 7,
        HealthForAChapter = 8,
        AttackForAChapter = 9;

    /// <summary>
    /// The keys also decide what counts as a mode, through IsMode; a chapter of another type makes
    /// the constructor throw.
    /// </summary>
    private static readonly Dictionary<ChapterType, FuncType> s_functions = new()
    {
        [ChapterType.CHAPTER_TYPE_TRIAL] = FuncType.FUNC_TYPE_TRIAL,
        [ChapterType.CHAPTER_TYPE_TOWER] = FuncType.FUNC_TYPE_TOWER,
        [ChapterType.CHAPTER_TYPE_WORLD_BOSS] = FuncType.FUNC_TYPE_WORLD_BOSS,
        [ChapterType.CHAPTER_TYPE_STAR_CHALLENGE] = FuncType.FUNC_TYPE_STAR_CHALLENGE,
        [ChapterType.CHAPTER_TYPE_GOLD_MATCH] = FuncType.FUNC_TYPE_GOLD_MATCH,
        [ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT] = FuncType.FUNC_TYPE_VIRTUAL_FIGHT,
    };

    // Where a duel's bag has its weapons; four of three cells at merge level 3 cost about all of the coins.
    private static readonly int[] s_duelCells = [0, 3, 18, 21];

    // The slots and units of the last mirror.
    private static readonly (byte Slot, ushort Unit)[] s_firstGuards = [(1, 101), (2, 102), (3, 103), (5, 201), (7, 301)];

    private readonly GameTables m_tables;
    private readonly ChapterConfig m_chapter;
    private readonly BotHabits m_habits;
    private readonly Lazy<List<List<PlayedStage>>> m_atOpening,
        m_late;

    public ModeForecast(GameTables tables, Curve curve, ChapterConfig chapter, BotHabits? habits = null)
    {
        (m_tables, m_chapter, m_habits) = (tables, chapter, habits ?? BotHabits.Learns);
        OpenLevel = tables.Functions.First(row => row.FuncID == (int)s_functions[Type]).OpenLevel;
        // Tries the steps 1.0 to 10.9 in tenths and takes the first at which the player has the
        // level. If the curve has level 6 at chapter 2 and 10 at chapter 3, a mode that opens at
        // level 8 gives 2.5. A level that isn't reached by 10.9 throws.
        var opening = Enumerable
            .Range(10, 10 * LastChapter)
            .Select(tenths => tenths / 10.0)
            .First(step => curve.At(step).Level >= OpenLevel);
        (m_atOpening, m_late) = (new(() => Play(curve.At(opening), opening)), new(() => Play(curve.At(LastChapter), LastChapter)));
    }

    public double OpenLevel { get; }
    public int Stages => m_chapter.StageCount;
    public List<List<PlayedStage>> AtOpening => m_atOpening.Value;
    public List<List<PlayedStage>> Late => m_late.Value;

    /// <summary>
    /// The share of what a newcomer should get that he does get: four waves of a trial, the tower's floors up to a sweep, half a minute against
    /// the boss, and a victory in the first battles of the other modes. NaN for what is meant for later.
    /// </summary>
    public double Welcome =>
        Type switch
        {
            ChapterType.CHAPTER_TYPE_TRIAL => Won(AtOpening) / 4,
            ChapterType.CHAPTER_TYPE_TOWER => Won(AtOpening) / 5,
            ChapterType.CHAPTER_TYPE_WORLD_BOSS => AtOpening.Average(game => game[0].Seconds) / 30,
            ChapterType.CHAPTER_TYPE_STAR_CHALLENGE when m_chapter.ChapterNum > 2 => double.NaN,
            ChapterType.CHAPTER_TYPE_GOLD_MATCH when m_chapter.ChapterNum % 4 != 1 => double.NaN,
            _ => Won(AtOpening) / Stages,
        };

    private ChapterType Type => (ChapterType)m_chapter.ChapterType;

    public static bool IsMode(ChapterConfig chapter) => s_functions.ContainsKey((ChapterType)chapter.ChapterType);

    /// <summary>
    /// The mean number of stages per game that ended with some of the wall left.
    /// </summary>
    public static double Won(List<List<PlayedStage>> games) => games.Average(game => game.Count(stage => stage.WallLeft > 0));

    public static double Damage(List<List<PlayedStage>> games) => games.Average(game => game.Sum(stage => stage.Damage.Values.Sum()));

    private List<List<PlayedStage>> Play(ExpectedPlayer player, double step)
    {
        // The boss and the star challenge have a fixed number of slots; elsewhere the player's
        // level decides, as in FightTrial.
        var slots = Type switch
        {
            ChapterType.CHAPTER_TYPE_WORLD_BOSS => BossPlan,
            ChapterType.CHAPTER_TYPE_STAR_CHALLENGE => StarPlan,
            _ => m_tables.Slots.Count(slot => slot.UnlockType == 0 || slot.UnlockParam <= player.Level),
        };
        var takesLarge = Type is not (ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT or ChapterType.CHAPTER_TYPE_STAR_CHALLENGE);
        // The last three digits of the parameter are compared with the whole chapter: 1003 counts
        // as 3, so the weapon is still unknown at step 3.9 and known from 4.0 on.
        var known = m_tables.Weapons.Where(weapon =>
            weapon.UnlockType == 0 || weapon.UnlockType == 1 && weapon.UnlockParam % 1000 < (int)step
        );
        // The sort is stable, so weapons of equal quality stay in table order. Fewer than the
        // slots allow may come out.
        var weapons = known
            .Where(weapon => takesLarge || weapon.GridCnt < 4)
            .OrderByDescending(weapon => weapon.Quality)
            .Take(slots)
            .Select(weapon => (uint)weapon.WeaponID)
            .ToList();
        var levels = m_tables.Levels[m_chapter.ChapterID].OrderBy(level => level.Stage).ToList();
        // The seeds are 1 to 9 for every chapter and step, so results are compared on the same
        // seeds.
        return
        [
            .. Enumerable
                .Range(1, Games)
                .Select(seed =>
                    new ChapterGame(m_tables.Target, player, weapons, seed)
                    {
                        Rules = start => SetRules(start, seed, weapons, (int)step - 1),
                        Habits = m_habits,
                    }.Play(levels)
                ),
        ];
    }

    // What the server adds to a mode's start.
    private void SetRules(StartLevelParam start, int seed, List<uint> weapons, int chaptersWon)
    {
        start.m_startStage = 1;
        start.TrialData.UnlockGridIdx = seed;
        // The ratios are set just for chapters that the random trial table names; for others they
        // stay as they came.
        if (m_tables.All<TrialRandChapterConfig>().Exists(row => row.RankChapterID == m_chapter.ChapterID))
            (start.TrialData.HPRatio, start.TrialData.AtkRatio) = (More(HealthForAChapter), More(AttackForAChapter));
        // What follows concerns the duel alone: its guards and a bag that is already laid out.
        if (Type != ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT)
            return;
        start.VirtualFightData = new VirtualFightData();
        start.VirtualFightData.virtualFightSlotDatas.AddRange(
            s_firstGuards.Select(guard => new VirtualFightSlotData { SlotID = guard.Slot, MonsterID = guard.Unit })
        );
        // Replaces the first player's bag. Zip stops at the shorter list, so at most four weapons
        // are placed, the one of highest quality in cell 0.
        start.m_battlePlayerCreateParam[0].GridItemDatas =
        [
            .. weapons.Zip(
                s_duelCells,
                (id, cell) =>
                    new BattleGridItemData
                    {
                        ItemId = (int)id,
                        MergeLevel = DuelMergeLevel,
                        Pos = cell,
                    }
            ),
        ];

        // Growth compounds for each chapter won beyond the ranked one, and the 1 is taken off
        // since the ratio is an addition. With 10 percent and three chapters beyond, it is 1.1^3 -
        // 1 = 0.331; up to the ranked chapter it is 0.
        FP More(int percent) => (FP)(decimal)(Math.Pow(1 + Param(percent) / 100.0, Math.Max(0, chaptersWon - Param(RankedChapter))) - 1);
        int Param(int id) => m_tables.All<TrialFuncConfig>().First(row => row.FuncID == id).FuncParam;
    }
}
