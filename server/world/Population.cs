namespace Holm.Server;

/// <summary>Where a made-up player stands today.</summary>
/// <param name="Share">From 0 for a new player to 1 for one who has everything.</param>
internal sealed record Standing(
    ulong Id,
    double Share,
    int ChaptersWon,
    int Level,
    int WeaponLevel,
    int WeaponStar,
    float Attack,
    float Health
)
{
    /// <summary>His own draws on a topic, the same on every day: his favourite head stays his favourite.</summary>
    public Draws Taste(string topic) => Draws.Lasting((long)Id, topic.Aggregate(0L, (sum, letter) => unchecked(sum * 31 + letter)));
}

/// <summary>
/// The made-up players. They are roles like any other, which come into being when somebody first looks at them,
/// and grow along the curve, each at his own pace. Features give them their things and their behaviour.
/// </summary>
internal static class Population
{
    public const int Count = 150,
        HomeWorld = 1;

    private const ulong FirstId = 10_001;

    // Some were here before the server's first day, so that there is somebody to meet at every level.
    private const double MostDaysAhead = 45,
        SlowestPace = 0.3,
        FastestPace = 1.25;

    public static IEnumerable<ulong> Ids => Enumerable.Range(0, Count).Select(index => FirstId + (ulong)index);

    public static bool Has(ulong id) => id is >= FirstId and < FirstId + Count;

    public static string NameOf(World world, ulong id) => world.MadeUpNames[id - FirstId];

    public static ulong? IdOf(World world, string name) =>
        Array.FindIndex(world.MadeUpNames, own => Multilingual.InAny(own, one => one.Equals(name, StringComparison.OrdinalIgnoreCase)))
            is >= 0
                and var index
            ? FirstId + (ulong)index
            : null;

    /// <summary>About two in five are, each for an hour at a time.</summary>
    public static bool IsAwake(ulong id, uint time) => (id * 7 + (time + id * 97) / Clock.Hour * 3) % 5 < 2;

    /// <summary>Until when he was awake last.</summary>
    public static uint LastAwake(ulong id, uint time)
    {
        while (!IsAwake(id, time))
            time -= (uint)((time + id * 97) % Clock.Hour) + 1;
        return time;
    }

    /// <summary>For choosing among them without bringing each one up.</summary>
    public static Standing StandingOf(World world, ulong id)
    {
        var draws = Draws.Lasting((long)id);
        var ahead = Math.Pow(draws.Fraction(), 3) * MostDaysAhead;
        var pace = SlowestPace + draws.Fraction() * (FastestPace - SlowestPace);
        var curve = world.Tables.All<CurveConfig>();
        var day = Math.Min(ahead + world.Clock.ServerDay * pace, curve[^1].Day * (0.4 + pace / FastestPace * 0.6));

        var next = Math.Max(1, curve.FindIndex(row => row.Day >= day));
        var (from, to) = (curve[next - 1], curve[next]);
        var way = (float)((day - from.Day) / (to.Day - from.Day));
        var luck = 0.9f + 0.2f * (float)draws.Fraction();
        return new Standing(
            id,
            day / curve[^1].Day,
            (int)float.Lerp(from.ChaptersWon, to.ChaptersWon, way),
            (int)float.Lerp(from.Level, to.Level, way),
            (int)float.Lerp(from.WeaponLevel, to.WeaponLevel, way),
            (int)float.Lerp(from.WeaponStar, to.WeaponStar, way),
            float.Lerp(from.Attack, to.Attack, way) * luck,
            float.Lerp(from.Health, to.Health, way) * luck
        );
    }

    public static void BringUp(Player player)
    {
        var (world, role) = (player.World, player.Role);
        if (Turn.After(role.Day, world.Clock.Today) == null)
            return;

        var standing = StandingOf(world, player.Id);
        var isNew = role.Day == 0;
        role.Day = world.Clock.Today;
        role.Name = NameOf(world, player.Id);
        role.Level = standing.Level;
        role.LastLoginTime = role.LastLogoutTime = world.Clock.Now - (uint)standing.Taste("rest").Between(Clock.Minute, 20 * Clock.Hour);
        if (isNew)
            Introduce(player, standing);

        var chapters = world.Tables.All<ChapterConfig>().Where(chapter => chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_NORMAL);
        foreach (var chapter in chapters.Where(chapter => chapter.ChapterNum <= standing.ChaptersWon + 1))
        {
            var isWon = chapter.ChapterNum <= standing.ChaptersWon;
            player.Progress.Reach(chapter, isWon ? chapter.StageCount : standing.Taste("stage").Between(1, chapter.StageCount - 1));
        }

        var hard = world.Tables.All<ChapterConfig>().Where(chapter => chapter.ChapterType == (int)ChapterType.CHAPTER_TYPE_DIFFICULTY);
        var hardWon = standing.ChaptersWon - standing.Taste("hard").Between(2, 5);
        foreach (var chapter in hard.Where(chapter => chapter.ChapterNum <= hardWon && player.Progress.IsOpen(chapter)))
            player.Progress.Reach(chapter, chapter.StageCount);
        world.Tell(feature => feature.MakeUp(player, standing));
        Strength.Forget(player);
    }

    private static void Introduce(Player player, Standing standing)
    {
        var (world, role) = (player.World, player.Role);
        role.Uin = (uint)player.Id;
        role.WorldId = HomeWorld;
        role.BodyType = (byte)standing.Taste("body").Between(1, 2);
        role.CreateTime = world.Clock.OpenTime;
        role.IsGuideDone = true;
        world.Tell(feature => feature.OnCreate(player));
        player.Wallet.GiveBooty(world.Tables.Param(FuncIdDef.PlayerInitBooty));
    }
}
