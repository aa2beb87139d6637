namespace Holm.Game;

/// <summary>
/// Stands over the rows of a list. When they have moved, they take no press for a moment: a quick second click was meant for the row that lay there
/// before. A row that shows other numbers in its old place, as with each new level, takes every press.
/// </summary>
public sealed class RowWatch : Behaviour
{
    /// <summary>Seconds that somebody needs to see that something else has come under his pointer.</summary>
    public const float Moment = 0.3f;

    private const int Nowhere = -1;

    // Pixels by which a list must jump to bring another row under the pointer.
    private const float Jump = 40;

    private static readonly List<Graphic> s_graphics = [];
    private static readonly Dictionary<int, int> s_now = [];

    // What is written in a row, and the row's place. Looks that several share tell nothing.
    [NotCloned]
    private readonly Dictionary<int, int> m_before = [];
    private Vector2 m_position;

    /// <summary>To be called before rows are filled anew, once or more often in a frame.</summary>
    public static void Expect(Transform rows)
    {
        if (rows.childCount < 2 || !rows.sceneObject.activeInHierarchy)
            return;
        var watch = DEngineUtil.AddBehaviour<RowWatch>(rows);
        if (watch.m_before.Count > 0)
            return;
        Note(rows, watch.m_before);
        (watch.m_position, watch.enabled) = (Position(rows), true);
    }

    // By now the frame has changed all that it changes.
    protected override void LateUpdate()
    {
        enabled = false;
        if (HasMoved())
            DEngineUtil.AddBehaviour<PressShield>(sceneObject).Raise(Moment);
        m_before.Clear();
    }

    private bool HasMoved()
    {
        if (Vector2.Distance(m_position, Position(transform)) > Jump && transform.GetComponentInParent<ScrollRect>() is { isMoving: false })
            return true;
        Note(transform, s_now);
        foreach (var (look, place) in s_now)
            if (place != Nowhere && m_before.GetValueOrDefault(look, Nowhere) is var before && before != Nowhere && before != place)
                return true;
        return false;
    }

    private static Vector2 Position(Transform rows) => rows is RectTransform rect ? rect.anchoredPosition : default;

    private static void Note(Transform rows, Dictionary<int, int> places)
    {
        places.Clear();
        var place = 0;
        foreach (var row in rows)
        {
            if (!row.sceneObject.activeSelf)
                continue;
            place++;
            var look = LookOf(row.sceneObject);
            places[look] =
                places.ContainsKey(look) ? Nowhere
                : row.GetComponent<LoopListItem>() is { } item ? item.index
                : place;
        }
    }

    private static int LookOf(SceneObject row)
    {
        var look = new HashCode();
        row.GetComponentsInChildren(s_graphics);
        foreach (var graphic in s_graphics)
            if (graphic is Text { text: var words })
                look.Add(words);
        return look.ToHashCode();
    }
}
