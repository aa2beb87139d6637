/*
 * Lets the player divide a stack of choice boxes among their contents. Init asks for the entries,
 * and GetBootyCfgInfo, reached by callback or by event, makes one ChooseMultiBoxItem for each. The
 * cells share one budget: each one's limit is read from the dialog's Unchosen at every change, and
 * each change calls RefreshChoose. OK sends the cells with a count above 0 in one request.
 */
namespace Holm.Game;

/// <summary>Opens boxes of choice: the player spreads as many as he has over what they offer.</summary>
[Template("ChooseMultiBoxUI")]
public sealed partial class ChooseMultiBoxUI : UIWindow
{
    /// <summary>The request has room for so many pairs of an item and its count.</summary>
    private const int MostChoices = 15;

    private List<ChooseMultiBoxItem> m_boxItems = [];
    private ItemInfo m_goodsInfo = new();
    private int m_bootyId;

    public int Chosen => m_boxItems.Sum(static cell => cell.Count);
    public int Unchosen => (int)m_goodsInfo.ItemNum - Chosen;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(ItemInfo itemData, int bootyId)
    {
        (m_goodsInfo, m_bootyId) = (itemData, bootyId);
        m_textTitle.text = itemData.ItemName;
        // Stays hidden until the entries are there, as before that there is nothing to choose.
        m_goBtnNode.SetActive(false);
        ItemHelper.AskBootyEntries(bootyId, GetBootyCfgInfo);
    }

    public void GetBootyCfgInfo(CSGetBootyCfgRes resData)
    {
        // The event also brings replies for other boxes; EntriesOf gives null where m_bootyId
        // isn't answered.
        if (ItemHelper.EntriesOf(resData, m_bootyId) is not { } entries)
            return;
        m_goBtnNode.SetActive(true);
        AdjustIconNum(ref m_boxItems!, entries.Count, m_rectContent, m_itemChoice);
        foreach (var (cell, entry) in m_boxItems.Zip(entries))
            cell.Init(entry, this);
    }

    public void RefreshChoose() => m_textTip.text = G.R(Texts.Items.Chosen, Chosen, m_goodsInfo.ItemNum);

    protected override void RegisterEvent() => AddUIEvent<CSGetBootyCfgRes>(ICommUI_Event.GetBootyCfgInfo, GetBootyCfgInfo);

    private void OnClickOKBtn()
    {
        var choices = m_boxItems.FindAll(static cell => cell.Count > 0);
        // Either refusal leaves the window open with the counts as they are.
        if (choices.Count is 0 or > MostChoices)
        {
            UIManager.ShowTipMsg(
                choices.Count == 0 ? G.R(TextDefine.ID_LABEL_CHOOSE_BOX_CHOOSE_USE_BOX) : G.R(Texts.Items.TooManyChoices, MostChoices)
            );
            return;
        }
        // Ids and counts alternate in one flat array: 2 of item 101 and 1 of item 205 give [101,
        // 2, 205, 1], with 3 boxes used.
        ItemHelper.Use(m_goodsInfo, (uint)Chosen, [.. choices.SelectMany(static cell => (int[])[(int)cell.Shown.ItemId, cell.Count])]);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>One thing that a box offers, and how often it is chosen.</summary>
[Template("ChooseMultiBoxUI/m_itemChoice")]
public sealed partial class ChooseMultiBoxItem : UIWindowWidget
{
    private EquipItem m_equipItem = null!;
    private CountPicker m_count = null!;

    public BootyBaseShowData Shown { get; private set; } = new();
    public int Count => m_count.Value;

    public void Init(CSBootyConfigEntry cfg, ChooseMultiBoxUI dialog)
    {
        Shown = BootyHelper.GetBaseShowData(cfg);
        m_equipItem.RefreshData(Shown);
        m_textName.text = Shown.ItemName;
        m_textNum.text = ItemHelper.GoldFor(Shown.ItemId, Shown.Num) is > 0 and var gold
            ? G.R(Texts.Weapons.ChipsForGold, Amounts.Short(gold))
            : $"X{Shown.Num}  {ItemHelper.WaitsFor(Shown.ItemId)}".TrimEnd();
        // A step below 0 brings a tip only while no cell has a count, not when this one alone is
        // at 0.
        m_count.WarnsAtLeast = () => dialog.Chosen == 0;
        // What a weapon or a pet doesn't need would turn into a little gold.
        var useful = ItemHelper.Missing(Shown.ItemId) is > 0 and var missing ? (missing + Shown.Num - 1) / Shown.Num : int.MaxValue;
        // The cell's own count is added back, as Unchosen has already lost it: with 10 boxes, 3
        // here and 5 elsewhere, 2 are left and the limit is 5. The cap rounds up: 25 missing in
        // lots of 10 allow 3. Where nothing is missing there is no cap.
        m_count.Init(0, () => (int)Math.Min(useful, Count + dialog.Unchosen), 0, dialog.RefreshChoose);
    }

    protected override void BindMemberProperty()
    {
        m_equipItem = CreateWidget<EquipItem>(m_itemIcon)!;
        m_equipItem.IsClickSound = false;
        m_equipItem.BindClickEvent(_ => BootyHelper.CommonClickFunc(Shown));
        m_count = CreateWidget<CountPicker>(m_itemCount)!;
        // Text that isn't a number falls back on int.MaxValue, which SetValue cuts down to the
        // cell's present limit.
        m_count.OnEndEdit.AddListener(_ => m_count.CheckTyped(int.MaxValue));
    }
}
