namespace Holm.Game;

/// <summary>The switch between the gem pages. It moves when the server has agreed.</summary>
[Template("EquipPage/m_itemGemTabNode")]
public sealed partial class GemSwitchTabNode : UIWindowWidget
{
    private TabRow<SwitchTabItem> m_gemSwitchTabList = null!;

    protected override void RegisterEvent()
    {
        AddUIEvent<uint>(IEquipUI_Event.ChangeUsingPage, page => Select((int)page));
        // The server may have agreed, and its reply was lost.
        AddUIEvent(IEquipUI_Event.NotifyEquipGemInlayData, SelectCurrent);
    }

    protected override void OnCreate()
    {
        m_gemSwitchTabList = new(this, m_transform, static index => OnTabSwitch(index + 1), m_itemGemTab) { Waits = true };
        m_gemSwitchTabList.Fill(Enumerable.Range(1, EquipData.GemPages).Select(static page => $"{page}"));
        SelectCurrent();
    }

    private static void OnTabSwitch(int page)
    {
        if (page != EquipData.Own?.CurSelectPage)
            EquipNetMgr.Instance.ChangeUsingPageReq((uint)page);
    }

    private void SelectCurrent() => Select(EquipData.Own?.CurSelectPage ?? 1);

    private void Select(int page)
    {
        EquipData.Own?.CurSelectPage = page;
        m_gemSwitchTabList.Mark(page - 1);
    }
}
