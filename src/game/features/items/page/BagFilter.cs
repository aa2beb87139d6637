/*
 * Holds one chosen number out of a list of options and calls Changed when the player picks
 * another. SetOptions supplies the list and may be called again; Fill draws it, and Choose stores
 * the pick. Whether the list is open is kept in no field but read from the active state of
 * m_goTitleNode.
 */
namespace Holm.Game;

/// <summary>Narrows the bag down to one slot or one weapon. Its list opens upwards, and ends with "all".</summary>
[Template("BagFilter")]
public sealed partial class BagFilter : UIWindowWidget
{
    private const string AllIcon = "elements/all";

    private List<BagFilterItem>? m_entries;
    private List<(int value, string label, string icon)> m_options = [];

    /// <summary>0 for all.</summary>
    public int Value { get; private set; }
    public Action? Changed { get; set; }

    public void SetOptions(IEnumerable<(int value, string label, string icon)> options)
    {
        // "All" is appended here and not by callers, so value 0 is there even when the options are
        // empty, and the Find in Fill has an entry to hit.
        m_options = [.. options, (0, G.R(TextDefine.ID_LABEL_EQUIP_ALL), AllIcon)];
        // A choice that is no longer offered falls back to 0 without calling Changed, so the
        // caller has to refresh what depends on Value.
        if (!m_options.Exists(option => option.value == Value))
            Value = 0;
        Fill();
    }

    protected override void OnHidden() => SetOpen(false);

    private void Fill()
    {
        AdjustIconNum(ref m_entries, m_options.Count, m_tfTitleNode, m_itemTitle);
        foreach (var (entry, option) in m_entries.Zip(m_options))
        {
            entry.Init(option.label, option.icon, option.value == Value);
            entry.BindClickEvent(_ => Choose(option.value));
        }
        m_textDDTip.text = m_options.Find(option => option.value == Value).label;
    }

    private void Choose(int value)
    {
        SetOpen(false);
        if (value == Value)
            return;
        // Value is set before Fill and Changed, as both the drawing and the listener read it.
        Value = value;
        Fill();
        Changed?.Invoke();
    }

    private void SetOpen(bool isOpen)
    {
        m_goTitleNode.SetActive(isOpen);
        m_tfDDArrow.localScale = new Vector3(1, isOpen ? -1 : 1, 1);
    }

    private void OnClickDropDownBtn() => SetOpen(!m_goTitleNode.activeSelf);

    private void OnClickCloseDDBtn() => SetOpen(false);
}

[Template("BagFilter/m_itemTitle")]
public sealed partial class BagFilterItem : UIEventItem<BagFilterItem>
{
    public void Init(string label, string icon, bool isChosen)
    {
        m_textTitle.text = label;
        m_textTitle.color = UICommonCfg.ParseColor(
            G.R(isChosen ? TextDefine.ID_LABEL_EQUIP_DROPDOWN_SELECT_COLOR : TextDefine.ID_LABEL_EQUIP_DROPDOWN_NORMAL_COLOR)
        );
        UICommonCfg.SetSprite(m_imgTitle, icon);
    }
}
