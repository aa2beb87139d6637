namespace Holm.Game;

/// <summary>What can wait in a row beside a bag.</summary>
public interface IRowPiece
{
    RectTransform transform { get; }
    uint Uid { get; }

    /// <summary>How many cells wide and high it is.</summary>
    (int Columns, int Rows) Size { get; }

    void Tilt();
}

/// <summary>Lays the waiting pieces out in a row, in the order in which the player left them. All changes of a frame are laid out once.</summary>
public sealed class BattleMergeBagUISortItemPos
{
    public const float Gap = 40,
        SlideTime = 0.3f;

    private const float Rows = 2.25f,
        SmallestScale = 0.6f;

    private readonly List<IRowPiece> m_sortingItems = [];
    private readonly List<IRowPiece> m_newItems = [];
    private GameTimer? m_timer;
    private float m_maxWidth,
        m_cellWidth,
        m_gap;

    /// <summary>While one of them is held, the others don't slide away from where the player is aiming.</summary>
    public bool IsStill
    {
        get;
        set
        {
            field = value;
            SetUpTimer();
        }
    }

    /// <summary>A piece of so many cells' height is smaller beside the bag, so that it stays in its row.</summary>
    public static Vector3 GetScale(int height) => Vector3.one * Math.Min(1, Rows / height);

    public static int SortCompare(IRowPiece a, IRowPiece b) =>
        a.transform.position.x.CompareTo(b.transform.position.x) is var order and not 0 ? order : a.Uid.CompareTo(b.Uid);

    /// <summary>What it did before stops.</summary>
    public static void Slide(IRowPiece item, float x, float scale = 1)
    {
        Tween.Cancel(item.transform.sceneObject);
        Tween.Scale(item.transform.sceneObject, GetScale(item.Size.Rows) * scale, SlideTime).SetEase(Ease.OutQuad);
        Tween.MoveLocal(item.transform.sceneObject, new Vector3(x, 0, 0), SlideTime).SetEase(Ease.OutQuad);
    }

    public void SetSize(float maxWidth, float cellWidth, float gap)
    {
        (m_maxWidth, m_cellWidth, m_gap) = (maxWidth, cellWidth, gap);
        if (m_sortingItems.Count > 0)
            SetUpTimer();
    }

    public void AddItem(IRowPiece item)
    {
        m_sortingItems.Add(item);
        m_newItems.Add(item);
        SetUpTimer();
    }

    public void RemoveItem(IRowPiece item)
    {
        m_newItems.Remove(item);
        if (m_sortingItems.Remove(item))
            SetUpTimer();
    }

    public void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_timer);

    private void SetUpTimer()
    {
        if (!IsStill && GameTimer.IsNull(m_timer))
            m_timer = GameTimerMgr.Instance.CreateOnceFrameTimer("BagItemPosTimer", RefreshPosAndRotate);
    }

    private void RefreshPosAndRotate()
    {
        m_timer = null;
        RefreshPos();
        m_newItems.ForEach(static item => item.Tilt());
        m_newItems.Clear();
    }

    /// <summary>Too many for the row come closer together, each with room for its width, and get smaller before they cover each other.</summary>
    private void RefreshPos()
    {
        m_sortingItems.Sort(SortCompare);
        var columns = m_sortingItems.Sum(static item => item.Size.Columns);
        var columnWidth = Math.Min(m_cellWidth + m_gap, m_maxWidth / columns);
        var scale = Math.Clamp(columnWidth / m_cellWidth, SmallestScale, 1);
        var left = -columnWidth * columns / 2;
        foreach (var item in m_sortingItems)
        {
            var width = columnWidth * item.Size.Columns;
            Slide(item, left + width / 2, scale);
            left += width;
        }
    }
}
