namespace Holm.Server;

/// <summary>The places of a season of mirror duels. At first each is held by the mirror whose id is its number; only what has changed is kept.</summary>
[Saved("Ladder")]
internal sealed class Ladder
{
    private const ulong FirstPlayerId = 10_000;

    public int Season;

    /// <summary>That of its strongest players on average when it began; the mirrors follow it.</summary>
    public uint Power;
    public Dictionary<int, ulong> Holders = [];

    public static bool IsMirror(ulong id) => id < FirstPlayerId;

    public ulong At(int rank) => Holders.GetValueOrDefault(rank, (ulong)rank);

    /// <summary>0 for one without a place.</summary>
    public int RankOf(ulong id) =>
        Holders.FirstOrDefault(place => place.Value == id).Key is > 0 and var rank ? rank
        : IsMirror(id) && !Holders.ContainsKey((int)id) ? (int)id
        : 0;

    /// <summary>The winner takes a better place, and the loser gets his, if he had one.</summary>
    public void Swap(ulong winner, ulong loser)
    {
        var (from, to) = (RankOf(winner), RankOf(loser));
        if (to == 0 || from != 0 && from < to)
            return;
        Holders[to] = winner;
        if (from != 0)
            Holders[from] = loser;
    }
}
