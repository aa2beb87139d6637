namespace Holm.Game;

/// <summary>What a window shares with all its pages.</summary>
public sealed class ChildPageSharData
{
    private readonly object?[] m_arrParams = new object?[3];

    public object? Param1 => m_arrParams[0];
    public object? Param2 => m_arrParams[1];
    public object? Param3 => m_arrParams[2];

    /// <summary>There are three places; others are passed over.</summary>
    public void SetParam(int paramIdx, object? param)
    {
        if ((uint)paramIdx < m_arrParams.Length)
            m_arrParams[paramIdx] = param;
    }
}

/// <summary>One of the pages that a row of tabs leads to. It is made when it is first shown.</summary>
public class ChildPageBase : UIWindowWidget
{
    private const float SlideWay = 24,
        SlideTime = 0.16f;

    private ChildPageSharData m_shareObjData = null!;
    private Vector2 m_place;

    protected SwitchPageMgr m_curSwitchPageMgr { get; private set; } = null!;
    public object? ShareData1 => m_shareObjData.Param1;
    public object? ShareData2 => m_shareObjData.Param2;

    /// <summary>Called each time one of its tabs was chosen.</summary>
    public virtual void OnPageShowed(int oldShowType, int newShowType) { }

    public virtual void RefreshCurrentChildPage() { }

    internal void InitData(ChildPageSharData shareObjData, SwitchPageMgr curSwitchPageMgr) =>
        (m_shareObjData, m_curSwitchPageMgr) = (shareObjData, curSwitchPageMgr);

    /// <summary>Comes in from the side that its tab lies on: 1 from the right, -1 from the left.</summary>
    internal void SlideIn(int side)
    {
        if (!Tween.IsRunning(m_go))
            m_place = m_transform.anchoredPosition;
        Tween.Cancel(m_go);
        // A page that a layout places only fades in: its place isn't known yet, and not its own to change.
        if (m_transform.parent!.GetComponent<LayoutGroup>() == null)
        {
            m_transform.anchoredPosition = m_place + new Vector2(SlideWay * side, 0);
            Tween.MoveAnchored(m_go, m_place, SlideTime).SetEase(Ease.OutQuad).SetIgnoreTimeScale();
        }
        DEngineUtil.AddBehaviour<CanvasGroup>(m_go).alpha = 0;
        Tween.Alpha(m_go, 1, SlideTime).SetIgnoreTimeScale();
    }
}
