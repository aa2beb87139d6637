namespace Holm.Server;

// Made-up players attack whoever holds a place, also while he is away: each attack has its time, and what is due is fought when somebody looks.
internal sealed partial class MirrorDuel
{
    // Hours without an attack.
    private const int ShortestPeace = 8,
        LongestPeace = 20;

    // Attackers stand no further behind the player than this share of his place.
    private const double Reach = 0.15;

    // A newcomer is one of so many who are the nearest in power.
    private const int Peers = 4;

    // What a player without guards is worth, and one with the best of all, for each point of his power.
    private const double Unguarded = 0.8,
        BestGuarded = 1.5;

    // However strong a side is, the other one has a chance.
    private const double LeastChance = 0.2;

    public override void OnTick(Player player)
    {
        if (!IsUnlocked(player))
            return;
        if (IsAttackDue(player, Clock.Now))
            Defend(player, Ladder, Clock.Now);
        // Places change hands while he looks at them.
        if (player.State<Offer>().Rivals is { } offered && !offered.SequenceEqual(player.State<Duelist>().Rivals.Select(Ladder.At)))
            player.Later(TellRivals);
    }

    /// <summary>Who is away has to hold his place to the end of the season, before it is paid.</summary>
    public override void OnNewDay(Turn turn)
    {
        var ladder = Store.Get<Ladder>();
        if (RunOn(turn.From) is { } season && season.Id == ladder.Season)
            foreach (var holder in ladder.Holders.Values.Where(IsReal).Select(Players.Get).ToList())
            {
                ExpectAttack(holder.State<Duelist>(), Clock.StartOf(turn.From));
                Defend(holder, ladder, Math.Min(Clock.Now, season.End));
                CountIncome(holder, ladder, Math.Min(Clock.Now, season.End));
            }
        base.OnNewDay(turn);
    }

    private static bool IsReal(ulong id) => !Ladder.IsMirror(id) && !Population.Has(id);

    private static bool IsAttackDue(Player player, uint now) => player.State<Duelist>().NextAttack is > 0 and var time && time <= now;

    /// <summary>Unless one is expected already.</summary>
    private void ExpectAttack(Duelist duelist, uint since)
    {
        if (duelist.NextAttack == 0)
            duelist.NextAttack = since + (uint)Draws.Between(ShortestPeace * Clock.Hour, LongestPeace * Clock.Hour);
    }

    private void Defend(Player player, Ladder ladder, uint until)
    {
        var duelist = player.State<Duelist>();
        while (IsAttackDue(player, until))
        {
            var time = duelist.NextAttack;
            duelist.NextAttack = 0;
            if (ladder.RankOf(player.Id) is not (> 0 and var rank))
                return;
            ExpectAttack(duelist, time);
            if (AttackerOf(player, ladder, rank) is > 0 and var attacker)
                Suffer(player, ladder, attacker, time);
        }
    }

    /// <summary>Who stands close behind the player. A mirror there gives way to somebody who has no place yet; 0 when there is nobody.</summary>
    private ulong AttackerOf(Player player, Ladder ladder, int rank)
    {
        var from = rank + Draws.Between(1, Math.Clamp((int)(rank * Reach), 1, Math.Max(1, Places - rank)));
        while (IsReal(ladder.At(from)))
            from++;
        if (from > Places || !Ladder.IsMirror(ladder.At(from)))
            return from > Places ? 0 : ladder.At(from);

        var peers = MadeUpPlayers()
            .Where(standing => ladder.RankOf(standing.Id) == 0)
            .OrderBy(standing => Math.Abs((long)PowerOf(standing.Id) - player.FightVal))
            .Take(Peers)
            .ToArray();
        if (peers.Length == 0)
            return 0;
        var newcomer = Draws.OneOf(peers).Id;
        ladder.Swap(newcomer, ladder.At(from));
        return newcomer;
    }

    private void Suffer(Player player, Ladder ladder, ulong attacker, uint time)
    {
        var (attack, defence) = ((double)PowerOf(attacker), player.FightVal * WorthOfGuards(player.State<Duelist>()));
        var isLost = Draws.Fraction() < Math.Clamp(attack * attack / (attack * attack + defence * defence), LeastChance, 1 - LeastChance);
        if (isLost)
        {
            CountIncome(player, ladder, time);
            ladder.Swap(attacker, player.Id);
        }
        Note(player, new Duel(time, isLost, attacker, ladder.RankOf(attacker), player.Id, ladder.RankOf(player.Id)));
    }

    /// <summary>Each slot counts by how far its guard is up the list of its type.</summary>
    private double WorthOfGuards(Duelist duelist)
    {
        var slots = Tables.All<VirtualFightSlotConfig>();
        var share = slots.Average(slot =>
        {
            var units = Tables.All<VirtualFightDefUnitConfig>().FindAll(unit => unit.UnitType == slot.SlotType);
            return (units.FindIndex(unit => unit.UnitID == duelist.Guards.GetValueOrDefault((int)slot.SlotID)) + 1.0) / units.Count;
        });
        return Unguarded + (BestGuarded - Unguarded) * share;
    }
}
