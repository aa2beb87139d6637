namespace Holm.Game;

/// <summary>Lays the offered items out in a row, in the order in which the player left them. All changes of a frame are laid out once.</summary>
public sealed class BattleMergeBagUISortItemPos
{
    private const float Gap = 40;

    private readonly List<BattleMergeBagUIItem> m_sortingItems = [];
    private readonly List<BattleMergeBagUIItem> m_newItems = [];
    private GameTimer? m_timer;
    private float m_maxWidth;

    public static int SortCompare(BattleMergeBagUIItem a, BattleMergeBagUIItem b) =>
        a.transform.position.x.CompareTo(b.transform.position.x) is var order and not 0 ? order : a.Data.uid.CompareTo(b.Data.uid);

    public void SetMaxWidth(float maxWidth)
    {
        m_maxWidth = maxWidth;
        if (m_sortingItems.Count > 0)
            SetUpTimer();
    }

    public void AddItem(BattleMergeBagUIItem item)
    {
        m_sortingItems.Add(item);
        m_newItems.Add(item);
        SetUpTimer();
    }

    public void RemoveItem(BattleMergeBagUIItem item)
    {
        m_sortingItems.Remove(item);
        m_newItems.Remove(item);
        SetUpTimer();
    }

    public void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_timer);

    internal void RefreshPosAndRotate()
    {
        m_timer = null;
        RefreshPos();
        foreach (var item in m_newItems)
            item.Tilt();
        m_newItems.Clear();
    }

    private void SetUpTimer()
    {
        if (GameTimer.IsNull(m_timer))
            m_timer = GameTimerMgr.Instance.CreateOnceFrameTimer("BagItemPosTimer", RefreshPosAndRotate);
    }

    private void RefreshPos()
    {
        m_sortingItems.Sort(SortCompare);
        var total = 0f;
        foreach (var item in m_sortingItems)
            total += Width(item);
        var (left, even) = (-total / 2, m_maxWidth / Math.Max(m_sortingItems.Count, 1));
        for (var i = 0; i < m_sortingItems.Count; i++)
        {
            var width = Width(m_sortingItems[i]);
            var x = total <= m_maxWidth ? left + width / 2 : even * (i + 0.5f) - m_maxWidth / 2;
            m_sortingItems[i].TweenToLocPos(new Vector2(x, 0));
            left += width;
        }
    }

    private static float Width(BattleMergeBagUIItem item) =>
        (BattleMergeBagUICtrl.Instance.CellSize.x + Gap) * BagItemLooks.GetShape(item.Data).W;
}
