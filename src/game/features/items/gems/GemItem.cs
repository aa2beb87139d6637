namespace Holm.Game;

/// <summary>A gem with the slot that it fits, and a star if it is inlaid on another page. A tap explains it.</summary>
[Template("GemItem")]
public sealed partial class GemItem : UIEventItem<GemItem>
{
    private EquipItem m_equipItem = null!;
    private int m_count;

    /// <summary>Shows the picture of the slot that a gem fits; nothing for what is no gem.</summary>
    public static void ShowSlotOf(Image mark, GemBaseConfig? gem)
    {
        mark.sceneObject.SetActive(gem != null);
        if (gem != null)
            UICommonCfg.SetSprite(mark, ItemConfigMgr.Instance.GetEquipTypeConfig(gem.BindPart)?.TypeIcon);
    }

    public void RefreshData(ItemInfo? info)
    {
        m_count = (int)(info?.ItemNum ?? 0);
        m_equipItem.RefreshData(info);
        m_equipItem.ShowType(EquipItemShowType.ShowGemNum);
        m_goStart.SetActive(info?.EquipOtherPage == true);
        ShowSlotOf(m_imgGemType, info?.GetGemBaseConfig);
    }

    /// <summary>As many of the player's gems as a merge takes.</summary>
    public void RefreshData(CSGemComposeCostEntry data)
    {
        RefreshData(EquipData.Own?.GetGemInfo((uint)data.CostItem));
        m_count = data.CostNum;
        m_equipItem.SetTextNumState(true);
        m_equipItem.SetTextNumString($"{m_count}");
    }

    public void RefreshData(GemBaseConfig? cfg)
    {
        if (cfg == null)
            return;
        var gem = new ItemInfo();
        gem.UpdateData((uint)cfg.ItemID, 0, 1);
        RefreshData(gem);
        m_equipItem.SetTextNumState(false);
    }

    protected override void BindMemberProperty()
    {
        m_equipItem = CreateWidget<EquipItem>(m_itemIcon)!;
        IsClickSound = false;
        BindClickEvent(_ => Explain());
    }

    private void Explain()
    {
        if (m_equipItem.m_curInfo is { } gem)
            BootyHelper.CommonClickFunc(BootyHelper.GetBaseShowData(gem.ItemID, m_count));
    }
}
