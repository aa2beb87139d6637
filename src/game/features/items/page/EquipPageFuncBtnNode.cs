/*
 * Runs a scrolling row of entry buttons. OnCreate makes one EquipFuncBtnItem for each EquipBtnType
 * below Max, and ShowFuncBtns keeps those whose EquipDoor is open in m_openedFunc, again whenever
 * the open functions change. Scrolling and the arrows both end in RefreshArrows, which counts
 * places in m_openedFunc, not enum values. The arrows' dots are worked out from the dots on the
 * buttons themselves.
 */
namespace Holm.Game;

/// <summary>The doors on the gear tab, in their order.</summary>
public enum EquipBtnType
{
    /// <summary>
    /// The value doubles as the button's index in m_funcBtns, so the values must run from 0 without
    /// gaps, and Max must stay last as their count.
    /// </summary>
    Equip,
    Fashion,
    Gun,
    wish,
    Pet,
    Wall,
    ManHua,
    Max,
}

/// <summary>The row of doors to all that grows. Five are in view; an arrow has a red dot when one that lies behind it has.</summary>
[Template("EquipPage/m_itemFuncBtn")]
public sealed partial class EquipPageFuncBtnNode : UIWindowWidget
{
    private const int InView = 5;

    // So that a row that rests a hair beside a whole button still counts as resting on it.
    private const float Slack = 0.01f;

    private List<EquipFuncBtnItem> m_funcBtns = [];
    private List<EquipFuncBtnItem> m_openedFunc = [];
    /// <summary>
    /// Counts from 1 and is moved by the arrows alone; scrolling by hand leaves it as it is.
    /// </summary>
    private int m_curBtnsPageIdx = 1;

    public static bool GetRedStateByType(EquipBtnType type) =>
        PlayerData.Current is { } player && EquipDoor.Of(type) is { IsOpen: true } door && door.HasRed(player);

    protected override void RegisterEvent()
    {
        AddUIEvent<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => ShowFuncBtns());
        m_scrollViewBtns.onValueChanged.AddListener(_ => RefreshArrows());
    }

    protected override void OnCreate()
    {
        AdjustIconNum(ref m_funcBtns!, (int)EquipBtnType.Max, m_rectBtns, m_itemDoor);
        foreach (var (index, button) in m_funcBtns.Index())
            button.Init((EquipBtnType)index);
        // Has to follow the Init calls: until then each button's type is Max, and its door can't
        // be looked up.
        ShowFuncBtns();
    }

    private void ShowFuncBtns()
    {
        m_openedFunc = m_funcBtns.FindAll(static button => button.GetFuncBtnOpenState());
        foreach (var button in m_funcBtns)
            button.Show(m_openedFunc.Contains(button));
        m_btnLeft.sceneObject.SetActive(m_openedFunc.Count >= InView);
        m_btnRight.sceneObject.SetActive(m_openedFunc.Count >= InView);
        m_textNoDoors.SetActive(m_openedFunc.Count == 0);
        RefreshArrows();
    }

    private void RefreshArrows()
    {
        // Turns the scroll position into the number of buttons passed on the left. With 7 open and
        // position 0.5, passed is 1: the left dot looks at index 0, the right one at index 6. At
        // 0.25, passed is 0.5, and the two buttons that are half in view count for neither side.
        var outOfView = Math.Max(0, m_openedFunc.Count - InView);
        var passed = Math.Clamp(m_scrollViewBtns.horizontalNormalizedPosition, 0, 1) * outOfView;
        ShowDot(m_goLeftRed, () => HasRed(0, (int)(passed + Slack)));
        ShowDot(m_goRightRed, () => HasRed((int)MathF.Ceiling(passed - Slack) + InView, m_openedFunc.Count));
        UISpriteHelper.Instance.SetGray(m_imgLeftBtn, passed <= Slack);
        UISpriteHelper.Instance.SetGray(m_imgRightBtn, passed >= outOfView - Slack);
    }

    private bool HasRed(int from, int end)
    {
        for (var i = from; i < end; i++)
            if (m_openedFunc[i].IsShowRed)
                return true;
        return false;
    }

    private void OnClickLeftBtn() => TurnPage(-1);

    private void OnClickRightBtn() => TurnPage(1);

    private void TurnPage(int way)
    {
        // With no door open, a count of 0 would put Clamp's maximum below its minimum and divide
        // by zero.
        var count = Math.Max(1, m_openedFunc.Count);
        m_curBtnsPageIdx = Math.Clamp(m_curBtnsPageIdx + way, 1, (count + InView - 1) / InView);
        // With 7 doors there are 2 pages: right gives edge 2 and 10/7, cut to 1; left gives edge 0
        // and position 0.
        var edge = way < 0 ? m_curBtnsPageIdx - 1 : m_curBtnsPageIdx;
        m_scrollViewBtns.StopMovement();
        m_scrollViewBtns.horizontalNormalizedPosition = Math.Min(1, edge * InView / (float)count);
        RefreshArrows();
    }
}

/// <summary>One door.</summary>
[Template("EquipPage/m_itemFuncBtn/m_itemDoor")]
public sealed partial class EquipFuncBtnItem : UIEventItem<EquipFuncBtnItem>
{
    private const string NoIcon = "features/gear";

    private EquipBtnType m_nType = EquipBtnType.Max;

    public bool IsShowRed => m_goRedPoint.activeSelf;

    private FuncType Func => EquipDoor.Of(m_nType)?.Func ?? FuncType.FUNC_TYPE_NONE;

    public void Init(EquipBtnType nType)
    {
        m_nType = nType;
        m_go.name = $"{nType}";
        var row = FuncOpenCfgMgr.Instance.GetFuncOpenCfg((uint)Func);
        UICommonCfg.SetSprite(m_imgFunc, row?.FuncIcon ?? NoIcon);
        m_textFunc.text = row?.FuncNameID ?? "";
        BindClickEvent(_ => EquipDoor.Of(m_nType)?.Open());
        ShowDot(m_goRedPoint, () => EquipPageFuncBtnNode.GetRedStateByType(m_nType));
    }

    /// <summary>
    /// A type without a door counts as closed, since null == true is false.
    /// </summary>
    public bool GetFuncBtnOpenState() => EquipDoor.Of(m_nType)?.IsOpen == true;
}
