namespace Holm.Server;

/// <summary>Something that a player did, so many times.</summary>
internal readonly record struct Deed(BehaviorType Type, long Count, int Detail, int Second)
{
    /// <summary>How much of it counts for a mission. A rule's 0 stands for any; merges and owned weapons count from the rule's number up.</summary>
    public long CountFor(ResBehaviorRule rule) => CountFor((BehaviorType)rule.Type, rule.Param[0], rule.Param[1]);

    public long CountFor(BehaviorType type, int detail = 0, int second = 0)
    {
        var isLowest = type is BehaviorType.BEHAVIOR_MERGE or BehaviorType.BEHAVIOR_OWN_WEAPON;
        var fits = (isLowest ? Detail >= detail : detail == 0 || Detail == detail) && (second == 0 || Second == second);
        return type == Type && fits ? Count : 0;
    }
}

/// <summary>All that a player has done, ever and today. Who counts from another moment listens with <see cref="Feature.OnDeed"/>.</summary>
internal readonly struct Deeds(Player player)
{
    public long Ever(ResBehaviorRule rule) => player.State<State>().Ever.Sum(deed => deed.CountFor(rule));

    public long Ever(BehaviorType type, int detail = 0) => player.State<State>().Ever.Sum(deed => deed.CountFor(type, detail));

    public long Today(ResBehaviorRule rule) => player.State<State>().Today.Sum(deed => deed.CountFor(rule));

    public long Exactly(BehaviorType type, int detail) =>
        player.State<State>().Ever.Where(deed => deed.Type == type && deed.Detail == detail).Sum(deed => deed.Count);

    /// <summary>Made-up players have no missions, so theirs go unheard.</summary>
    public void Report(Deed deed)
    {
        if (deed.Count <= 0 || player.IsMadeUp)
            return;

        var (self, state) = (player, player.State<State>());
        Add(state.Ever, deed);
        Add(state.Today, deed);
        player.World.Tell(feature => feature.OnDeed(self, deed));
    }

    public void BeginDay() => player.State<State>().Today.Clear();

    private static void Add(List<Deed> tally, Deed deed)
    {
        var index = tally.FindIndex(known => known with { Count = 0 } == deed with { Count = 0 });
        if (index < 0)
            tally.Add(deed);
        else
            tally[index] = deed with { Count = tally[index].Count + deed.Count };
    }

    [Saved("Deeds.State")]
    private sealed class State
    {
        public List<Deed> Ever = [],
            Today = [];
    }
}
