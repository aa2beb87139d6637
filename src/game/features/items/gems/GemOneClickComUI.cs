namespace Holm.Game;

/// <summary>Merges all gems that can be merged, after showing which will be used up.</summary>
[Template("GemOneClickComUI")]
public sealed partial class GemOneClickComUI : UIWindow
{
    private List<GemItem>? m_itemList;
    private CSGemComposeGroup[] m_handleGemComposeGroups = [];

    /// <summary>Opens it, or says that there is nothing to merge.</summary>
    public static void Open()
    {
        if (ItemConfigMgr.Instance.GetCanComposeQuality() is { Count: > 0 } plan)
            UISys.Mgr.ShowWindowAsync<GemOneClickComUI>(window => window.Init(plan));
        else
            UIManager.ShowTipMsg(Texts.Items.NoGemsToMerge);
    }

    /// <summary>A group that was cut off at its tenth stack may end within a batch: takes one gem from stack after stack until it doesn't.</summary>
    public static CSGemComposeGroup HandleOverflow(CSGemComposeGroup group, int needNum)
    {
        var costs = group.CostList.Take(group.CostCnt).Select(ProtoUtil.Clone).ToList();
        var sum = costs.Sum(static cost => cost.CostNum);
        for (var i = 0; group.CostCnt == group.CostList.Length && needNum > 0 && sum % needNum != 0 && i < costs.Count; i++)
        {
            sum--;
            if (--costs[i].CostNum == 0)
                costs.RemoveAt(i);
        }
        return new CSGemComposeGroup
        {
            ComposeQuality = group.ComposeQuality,
            ComposePart = group.ComposePart,
            CostCnt = costs.Count,
            CostList = [.. costs],
        };
    }

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(List<CSGemComposeGroup> groups)
    {
        var costs = groups.SelectMany(static group => group.CostList.Take(group.CostCnt)).ToList();
        this.Fill(ref m_itemList, costs, m_tfContent, (cell, cost) => cell.RefreshData(cost));
        m_handleGemComposeGroups =
        [
            .. groups.Select(static group =>
                HandleOverflow(group, ItemConfigMgr.Instance.GetGemComposeConfig(group.ComposeQuality)?.NeedNum ?? 0)
            ),
        ];
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, () => Init(ItemConfigMgr.Instance.GetCanComposeQuality()));
        AddUIEvent<CSGemComposeRes>(IEquipUI_Event.GemCompose, _ => Close());
    }

    private void OnClickSureBtn() => EquipNetMgr.Instance.GemComposeReq(m_handleGemComposeGroups.Length, m_handleGemComposeGroups);

    private void OnClickCannelBtn() => Close();

    private void OnClickCloseBtn() => Close();
}
