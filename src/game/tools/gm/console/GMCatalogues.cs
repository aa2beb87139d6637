/*
 * Shows the goods, equipment and gem tables as searchable lists whose entries can be given to the
 * player. The plain base class holds the window's controls, and the generic one keeps the rows
 * that match the search. Search replaces those rows and then sets the list's count, whereupon the
 * list widget calls back with an entry and an index to be filled. A click on an entry's button
 * sends an additem command through ClientGm.
 */
namespace Holm.Game;

/// <summary>All rows of a table of items, to search and to be given. The three windows have the same members.</summary>
[Template("GMGoodsUI")]
public abstract partial class GMCatalogueUI : UIWindow
{
    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public override ModalType GetModalType() => ModalType.NormalType;

    protected abstract void Search(string key);

    /// <summary>
    /// The list starts with no entries; their number comes from the first Search, once the caller
    /// has stored the widget.
    /// </summary>
    protected UIRecycleListWidget<TItem> CreateList<TItem>(Action<TItem, int> fill)
        where TItem : GMCatalogueItem, new()
    {
        var list = CreateWidget<UIRecycleListWidget<TItem>>(m_scrollList.sceneObject)!;
        list.Init(0, m_itemGood, fill);
        return list;
    }

    /// <summary>
    /// Submitting the field searches just as the button does.
    /// </summary>
    protected override void BindMemberProperty() => m_inputField.onSubmit.AddListener(Search);

    private void OnClickSearchBtn() => Search(m_inputField.text);

    private void OnClickCloseBtn() => Close();
}

/// <summary>
/// A subclass supplies the table, the id and name to search by, and the filling of an entry;
/// searching and scrolling are done here.
/// </summary>
public abstract class GMCatalogueUI<TRow, TItem> : GMCatalogueUI
    where TItem : GMCatalogueItem, new()
{
    private UIRecycleListWidget<TItem> m_list = null!;
    /// <summary>
    /// The rows now on show. List indices point into it, so it must be replaced before the count is
    /// set.
    /// </summary>
    private List<TRow> m_dataCache = [];

    protected abstract List<TRow> AllRows { get; }

    protected abstract (long Id, string Name) Describe(TRow row);

    protected abstract void Show(TItem item, TRow row);

    protected override void OnCreate()
    {
        // The lambda reads the field at each call, so it follows Search when that puts a new list
        // there.
        m_list = CreateList<TItem>((item, index) => Show(item, m_dataCache[index]));
        Search("");
    }

    /// <summary>A number is the start of an id, anything else part of a name.</summary>
    protected override void Search(string key)
    {
        // The key 12 finds ids 12 and 120 but not 312. Digits too large for an int are sought in
        // names, and a blank box matches every name. Name search is case-sensitive.
        var isNumber = int.TryParse(key, out _);
        m_dataCache = AllRows.FindAll(row => isNumber ? $"{Describe(row).Id}".StartsWith(key) : Describe(row).Name.Contains(key));
        m_list.SetItemCount(m_dataCache.Count, resetPosition: true);
    }
}

[Template("GMGoodsUI/m_itemGood")]
public abstract partial class GMCatalogueItem : UILoopItemWidget
{
    /// <summary>
    /// The id of the row shown last, which the button gives. Entries are reused for other rows, so
    /// each fill must go through Show.
    /// </summary>
    private long m_id;

    protected Transform IconNode => m_tfIcon;

    protected void Show(long id, string name, string description)
    {
        m_id = id;
        m_textId.text = $"ID:{id}";
        m_textName.text = name;
        m_textDesc.text = description;
    }

    private void OnClickGetBtn()
    {
        // A blank amount means 1: for id 1001 the command is "additem 1001 1". Text that is no
        // whole number does nothing.
        if (int.TryParse(m_inputField.text == "" ? "1" : m_inputField.text, out var count))
            ClientGm.ExcuteGM($"additem {m_id} {count}");
    }
}

public sealed class GMGoodsUI : GMCatalogueUI<GoodsConfig, GMGoodsUIItem>
{
    protected override List<GoodsConfig> AllRows => ItemConfigMgr.Instance.GetGoodsAllConfigs();

    protected override (long Id, string Name) Describe(GoodsConfig row) => (row.ItemID, row.NameText);

    protected override void Show(GMGoodsUIItem item, GoodsConfig row) => item.UpdateUI(row);
}

public sealed class GMGoodsUIItem : GMCatalogueItem
{
    private RewardItem? m_rewardItem;

    public void UpdateUI(GoodsConfig cfg)
    {
        // The icon is made at the first fill and kept, since the same entry is filled again for
        // other rows.
        m_rewardItem ??= CreateWidgetByType<RewardItem>(IconNode)!;
        m_rewardItem.InitItem(cfg.ItemID, 1, BootyItemType.BOOTY_ITEM_TYPE_GOODS);
        m_rewardItem.ActiveNum(false);
        Show(cfg.ItemID, cfg.NameText, "");
    }
}

public sealed class GMEquipUI : GMCatalogueUI<EquipConfig, GMEquipUIItem>
{
    protected override List<EquipConfig> AllRows => ItemConfigMgr.Instance.GetDicEquiCfg().RawList;

    protected override (long Id, string Name) Describe(EquipConfig row) => (row.ItemID, row.NameText);

    protected override void Show(GMEquipUIItem item, EquipConfig row) => item.UpdateUI(row);
}

public sealed class GMEquipUIItem : GMCatalogueItem
{
    private EquipItem? m_equipItem;

    public void UpdateUI(EquipConfig cfg)
    {
        // Made once per entry and then refreshed, as with the goods icon.
        m_equipItem ??= CreateWidgetByType<EquipItem>(IconNode)!;
        m_equipItem.RefreshData(BootyHelper.GetBaseShowData(cfg.ItemID, 1, BootyItemType.BOOTY_ITEM_TYPE_EQUIP));
        Show(cfg.ItemID, cfg.NameText, cfg.DescriptionText);
    }
}

public sealed class GMGemUI : GMCatalogueUI<GemBaseConfig, GMGemUIItem>
{
    protected override List<GemBaseConfig> AllRows => ItemConfigMgr.Instance.GetDicGemCfg().RawList;

    protected override (long Id, string Name) Describe(GemBaseConfig row) => (row.ItemID, row.Name);

    protected override void Show(GMGemUIItem item, GemBaseConfig row) => item.UpdateUI(row);
}

public sealed class GMGemUIItem : GMCatalogueItem
{
    private GemItem? m_gemItem;

    public void UpdateUI(GemBaseConfig cfg)
    {
        m_gemItem ??= CreateWidgetByType<GemItem>(IconNode)!;
        m_gemItem.RefreshData(cfg);
        // The description is not read from the row but looked up by the gem's id.
        Show(cfg.ItemID, cfg.Name, ItemConfigMgr.Instance.GetGemBaseConfigDesc((uint)cfg.ItemID));
    }
}
