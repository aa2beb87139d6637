using System.Buffers.Binary;
using System.Net;

namespace Holm.Server;

/// <summary>
/// Everybody who is connected. Who hasn't signed in is a stranger, and strangers give way: when there are too many, of one address or in all,
/// the one who has stood there longest has to go. So whoever comes is let in, and nobody can shut the door by standing in it. The crowd at one
/// door gives way before those few at the other, who may be signing in. Those who play keep their places, unless they are so many from one
/// address that they may be one person's accounts.
/// </summary>
internal sealed class Visitors(ServerLimits limits)
{
    // Each connection is an open file to the system. The server needs some others besides.
    private const int OtherFiles = 200;
    private const string SystemLimits = "/proc/self/limits",
        OpenFiles = "Max open files ";

    private readonly int m_most = Math.Min(limits.Connections, Math.Max(CountAllowedFiles() - OtherFiles, 1));

    // In the order in which they came.
    private readonly List<Visitor> m_here = [];

    /// <param name="showOut">Ends the connection.</param>
    public Visitor Welcome(Door door, EndPoint? from, Action showOut)
    {
        var visitor = new Visitor(this, door, NumberOf(from), showOut);
        Visitor? surplus;
        lock (m_here)
        {
            m_here.Add(visitor);
            surplus = FindSurplus(visitor.Address);
            if (surplus != null)
                m_here.Remove(surplus);
        }
        surplus?.ShowOut();
        return visitor;
    }

    public void Forget(Visitor visitor)
    {
        lock (m_here)
            m_here.Remove(visitor);
    }

    private Visitor? FindSurplus(ulong newest)
    {
        var strangers = m_here.Where(visitor => !visitor.IsPlayer);
        var neighbours = strangers.Where(stranger => stranger.Address == newest);
        if (neighbours.Count() > limits.StrangersOfOneAddress)
            return neighbours.First();
        if (m_here.Count <= m_most)
            return null;
        var crowd = strangers.GroupBy(stranger => stranger.Door).MaxBy(crowd => crowd.Count())!;
        var house = m_here.Where(visitor => visitor.IsPlayer).GroupBy(player => player.Address).MaxBy(players => players.Count());
        // Whoever comes from there himself, and what its games have left open, goes before those who play.
        return house?.Count() > Math.Max(strangers.Count(), limits.PlayersOfOneAddress)
            ? strangers.FirstOrDefault(stranger => stranger.Address == house.Key) ?? house.First()
            : crowd.First();
    }

    /// <summary>An IPv4 address, or the network part of a longer one: whoever has one of those has all beside it too.</summary>
    private static ulong NumberOf(EndPoint? from)
    {
        var bytes = (from as IPEndPoint)?.Address.MapToIPv6().GetAddressBytes() ?? new byte[16];
        var network = BinaryPrimitives.ReadUInt64BigEndian(bytes);
        return network != 0 ? network : BinaryPrimitives.ReadUInt64BigEndian(bytes.AsSpan(8));
    }

    private static int CountAllowedFiles()
    {
        var line = File.Exists(SystemLimits) ? File.ReadLines(SystemLimits).FirstOrDefault(line => line.StartsWith(OpenFiles)) : null;
        return int.TryParse(line?[OpenFiles.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)[0], out var count)
            ? count
            : int.MaxValue;
    }
}

internal enum Door
{
    Web,
    Game,
}

/// <summary>Somebody who is connected, until he is disposed of.</summary>
internal sealed class Visitor(Visitors all, Door door, ulong address, Action showOut) : IDisposable
{
    public Door Door => door;
    public ulong Address => address;

    /// <summary>He has signed in, and keeps his place.</summary>
    public bool IsPlayer { get; set; }

    /// <summary>He had to give way. What he has asked for needs no answer any more.</summary>
    public bool IsOut { get; private set; }

    public void ShowOut()
    {
        IsOut = true;
        showOut();
    }

    public void Dispose() => all.Forget(this);
}
