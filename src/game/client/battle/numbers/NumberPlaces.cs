namespace Holm.Game;

using Holm.Battle;

/// <summary>Finds room for a number, so that no two lie on each other, none under the bars at the top, and none on the count of a boss's bars.</summary>
public sealed class NumberPlaces
{
    // From the middle of the road to where the narrowest window ends, and how much larger a number is while it pops up.
    private const float Side = 3.75f,
        PopUp = 1.5f;

    // Below the bars at the top stand the health bars of those who come out from under them.
    private const float RoomForHealth = 0.26f;

    // While they pop up they are larger, and side by side two must not read as one.
    private const float Gap = 1.5f;

    // In widths and heights of the number, the nearest first.
    private static readonly Vector2[] s_ways =
    [
        Vector2.zero,
        new(0, 1),
        new(-1, 0),
        new(1, 0),
        new(-1, 1),
        new(1, 1),
        new(0, 2),
        new(-1, -1),
        new(1, -1),
        new(-1, 2),
        new(1, 2),
        new(0, 3),
    ];

    /// <summary>Null when there is none near the wish. A critical hit then takes the place of those that are in its way.</summary>
    public Vector2? Find(List<DamageTips> shown, DamageTips number, Vector2 wish, bool isCritical)
    {
        var (half, top) = (number.Half, FieldView.Top - RoomForHealth);
        var side = Math.Max(Side - half.x * PopUp, 0);
        wish = new Vector2(Math.Clamp(wish.x, -side, side), Math.Min(wish.y, top - half.y));
        var bars = UISys.Mgr.GetWindow<HpBarRoot>();
        Vector2? taken = null;
        foreach (var way in s_ways)
        {
            var place = wish + new Vector2(way.x * half.x * 2 * Gap, way.y * half.y * 2);
            if (
                Math.Abs(place.x) > side
                || place.y + half.y > top
                || bars?.IsCounted(new Rect(place.x - half.x, place.y - half.y, half.x * 2, half.y * 2)) == true
            )
                continue;
            if (!shown.Exists(other => Covers(other, place, half)))
                return place;
            taken ??= place;
        }
        if (!isCritical || taken is not { } best)
            return null;
        foreach (var other in shown)
            if (Covers(other, best, half))
                other.Vanish();
        return best;
    }

    private static bool Covers(DamageTips other, Vector2 place, Vector2 half)
    {
        const float Rim = 1.1f;

        var (way, room) = (other.Place - place, other.Half + half);
        return Math.Abs(way.x) < room.x * Gap && Math.Abs(way.y) < room.y * Rim;
    }
}

/// <summary>Makes small hits small and big ones big, measured by what has been usual lately, and leaves the smallest out of a crowd.</summary>
public sealed class NumberSizes
{
    private const float Smallest = 0.7f,
        Largest = 1.3f;

    private const double Memory = 0.95;

    // Up to so many numbers all are welcome; with so many more, only hits of the usual size.
    private const int Few = 6,
        Crowd = 12;

    private double m_usual;

    /// <summary>Whether a hit is worth a number beside so many others.</summary>
    public bool IsTold(DamageInfo hit, int shown) =>
        hit.isCrit || (long)hit.damage < 1 || (long)hit.damage >= m_usual * Math.Clamp((shown - Few) / (double)Crowd, 0, 1);

    public float Of(DamageInfo hit)
    {
        var amount = Math.Abs((double)(long)hit.damage);
        if (amount < 1)
            return 1;
        m_usual = m_usual < 1 ? amount : m_usual * Memory + amount * (1 - Memory);
        return Math.Clamp((float)Math.Sqrt(amount / m_usual) * 0.5f + 0.5f, Smallest, Largest);
    }
}
