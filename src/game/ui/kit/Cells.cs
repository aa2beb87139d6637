using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>Short lists, whose cells all exist at once.</summary>
public static class Cells
{
    /// <summary>One cell for each row, made after the template of its class or after an object.</summary>
    public static void Fill<TCell, TRow>(
        this UIWindowBase owner,
        [NotNull] ref List<TCell>? cells,
        IReadOnlyList<TRow> rows,
        Transform parent,
        Action<TCell, TRow> fill,
        SceneObject? template = null
    )
        where TCell : UIWindowWidget, new()
    {
        owner.AdjustIconNum(ref cells, rows.Count, parent, template);
        for (var i = 0; i < cells.Count; i++)
            fill(cells[i], rows[i]);
    }

    /// <summary>The order of every list of goals: what can be claimed, what is under way, what is done; each of them by a key, or as they come.</summary>
    public static List<T> ClaimableFirst<T>(this IEnumerable<T> goals, Func<T, ClaimState> state, Func<T, long>? key = null) =>
        [.. goals.OrderBy(state).ThenBy(key ?? (static _ => 0))];
}

/// <summary>
/// The order of every shelf of packs: by tier, and behind the rest what is sold out as it opens. What sells out later stays where it is: the next press
/// would buy another pack.
/// </summary>
public sealed class ShelfOrder
{
    private HashSet<long>? m_soldOut;

    public List<T> Sort<T>(IEnumerable<T> packs, Func<T, bool> isSoldOut, Func<T, long> tier)
    {
        var all = packs.OrderBy(tier).ToList();
        var soldOut = all.Where(isSoldOut).Select(tier).ToHashSet();
        m_soldOut ??= soldOut;
        m_soldOut.IntersectWith(soldOut);
        return [.. all.OrderBy(pack => m_soldOut.Contains(tier(pack)))];
    }
}
