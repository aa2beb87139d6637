/*
 * Lists the player's gear, keeps a selection from it and asks the server to break that up for
 * currency. The filters replace the whole selection through FreshSelect, while a click toggles one
 * piece; both end in RefreshGetReward, which redraws the grid and the expected yield. When the
 * server reports success, RefreshUI loads the list anew and the filters select again. The
 * selection holds the very objects of the list, so the two have to be renewed together.
 */
namespace Holm.Game;

/// <summary>Turns spare gear into ore. Pieces are picked one by one, or by two filters that are remembered.</summary>
[Template("EquipDisassembleUI")]
public sealed partial class EquipDisassembleUI : UIWindow
{
    /// <summary>
    /// Limits one selection, whether the filters or the clicks make it.
    /// </summary>
    private const int MostPieces = 64;

    private readonly ActorSaveData m_saveData = ClientSaveData.Instance.GetSaveData<ActorSaveData>();
    private readonly List<ItemInfo> m_selectEquipList = [];

    // Precious pieces that were picked by hand, after a question.
    private readonly HashSet<ItemInfo> m_agreedList = [];
    private List<ItemInfo> m_allEquipInfoList = [];
    /// <summary>
    /// The filters pass these pieces over; a click can still add one after a question.
    /// </summary>
    private HashSet<ItemInfo> m_toWearList = [];
    private List<RewardItem>? m_decomposeRewardList;
    private UIRecycleListWidget<DecomposeEquipItem> m_grid = null!;

    public override bool IsFullScreen => true;

    /// <summary>
    /// Today's limit less what was already gained. The cast comes before the subtraction, so the
    /// result may fall below zero: a limit of 100 with 120 gained gives -20.
    /// </summary>
    private static long Allowance => EquipData.Own is { } gear ? (long)gear.GetDailyDecomposeQiHun() - gear.GetDailyQiHunNum() : 0;

    protected override void BindMemberProperty()
    {
        var currencies = CreateWidgetByType<CurrencyDisplayBlock>(m_rectCurrency)!;
        currencies.SetShowType(CurrencyType.CURRENCY_GOLD, CurrencyType.CURRENCY_DIAMOND, CurrencyType.CURRENCY_ORE);
        currencies.BlockClickCB(CurrencyType.CURRENCY_GOLD, true);
        m_grid = CreateWidget<UIRecycleListWidget<DecomposeEquipItem>>(m_scrollEquip.sceneObject)!;
        m_grid.Init(0, m_itemPiece, FillCell);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IEquipUI_Event.OnEquipDecomposeSuccess, RefreshUI);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshWhenGone);
        // Only the allowance and the yield are redrawn, so the picks made by hand survive;
        // RefreshUI would reset them to what the filters choose.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerEquipChange, RefreshAllowance);
    }

    protected override void OnCreate()
    {
        // The cast to int? makes Max return null for an empty list instead of throwing. The grade
        // filter then offers nothing but "none".
        var highestGrade = EquipData.Own?.GetItemListByType(ItemType.ITEM_EQUIP).Max(static piece => (int?)piece.EquipPinJie) ?? 0;
        InitFilter(m_dropGrade, highestGrade, m_saveData.RoleEquipDisassembleGrade, static grade => G.R(Texts.Items.UpToGrade, grade));
        InitFilter(
            m_dropQuality,
            (int)ColorQuality.COLOR_CAI,
            m_saveData.RoleEquipDisassembleQua,
            static quality => NameOf((ColorQuality)quality)
        );
        // Has to wait for both filters: FreshSelect stores both values, and after the first filter
        // alone it would overwrite the remembered quality before that was read.
        RefreshUI();

        static string NameOf(ColorQuality quality) =>
            G.R(Texts.Items.UpToQuality, UICommonCfg.GetQualityColorDesc(UICommonCfg.GetQualityName(quality), quality));
    }

    private static bool IsPrecious(ItemInfo piece) => piece.EquipQuality >= (int)ColorQuality.COLOR_RED;

    private static void Confirm(TextDefine question, string skipTag, bool isClosable, Action confirmed)
    {
        var dialog = Questions.Of(G.R(question), confirmed);
        dialog.m_showOnceTag = skipTag;
        dialog.m_defaultIsOn = false;
        dialog.m_showCloseButton = isClosable;
        dialog.m_checkIsSkipOnClose = isClosable;
        dialog.ForToday().Show();
    }

    // The first option is "none".
    private void InitFilter(Dropdown filter, int highest, int saved, Func<int, string> nameOf)
    {
        // With "none" in front, an option's index is the grade or quality itself: a highest of 3
        // gives none, 1, 2, 3, and index 2 means up to 2.
        filter.AddOptions(Enumerable.Range(1, highest).Select(nameOf).Prepend(G.R(TextDefine.ID_LABEL_COMM_NONE)));
        // A remembered value above the present highest falls back to "none": 7 becomes 0 when the
        // highest is 5.
        filter.SetValueWithoutNotify(saved > 0 && saved <= highest ? saved : 0);
        filter.onValueChanged.AddListener(_ => FreshSelect());
    }

    private void RefreshUI()
    {
        m_allEquipInfoList = EquipData.Own?.GetItemListByType(ItemType.ITEM_EQUIP) ?? [];
        m_toWearList = EquipData.Own?.GetPiecesToWear() ?? [];
        // Sorting comes before FreshSelect, which takes the first 64 matches in this order.
        ItemInfo.SortByEquipItem(m_allEquipInfoList);
        m_goEmpty.SetActive(m_allEquipInfoList.Count == 0);
        FreshSelect();
        RefreshAllowance();
    }

    // They may have been taken apart, and the reply was lost.
    private void RefreshWhenGone()
    {
        // A bag change that removes none of the listed pieces leaves the list and the picks alone.
        if (m_allEquipInfoList.Exists(static piece => EquipData.Own?.GetItemDataByGID(piece.ItemGID) == null))
            RefreshUI();
    }

    private void RefreshAllowance()
    {
        m_textDaily.text = G.R(Texts.Items.OreToday, EquipData.Own?.GetDailyQiHunNum(), EquipData.Own?.GetDailyDecomposeQiHun());
        RefreshGetReward();
    }

    private void FreshSelect()
    {
        var (grade, quality) = (m_dropGrade.value, m_dropQuality.value);
        (m_saveData.RoleEquipDisassembleGrade, m_saveData.RoleEquipDisassembleQua) = (grade, quality);
        m_saveData.SaveSoon();

        m_selectEquipList.Clear();
        // Whatever the filters choose counts as not agreed to, so precious pieces among it bring
        // up a question when the button is pressed.
        m_agreedList.Clear();
        // Two filters at "none" select nothing, not everything. With one set, the other lets
        // through any value: grade 3 and quality "none" take pieces up to grade 3 of each quality
        // up to COLOR_CAI.
        if (grade != 0 || quality != 0)
            m_selectEquipList.AddRange(m_allEquipInfoList.Where(Passes).Take(MostPieces));
        RefreshGetReward();

        bool Passes(ItemInfo piece) =>
            (grade == 0 || piece.EquipPinJie <= grade)
            && piece.EquipQuality <= (quality == 0 ? (int)ColorQuality.COLOR_CAI : quality)
            && !m_toWearList.Contains(piece);
    }

    private void FillCell(DecomposeEquipItem cell, int index)
    {
        var piece = m_allEquipInfoList[index];
        cell.Init(piece, m_selectEquipList.Contains(piece));
        // Bound at each fill because cells are reused for other rows. The action holds the piece,
        // not the index.
        cell.BindClickAction(() => OnClickEquipItem(piece));
    }

    private void OnClickEquipItem(ItemInfo piece)
    {
        // A piece without a reforge row ignores the click.
        if (piece.GetEquipReforgeConfig == null)
            return;
        AudioSys.Instance.ClickButtonSound();
        // Remove tells whether the piece was picked, so a second click takes it out with no
        // question, even at the limit. A piece that is both precious and worth wearing gets only
        // the first of the two questions.
        if (m_selectEquipList.Remove(piece))
            RefreshGetReward();
        else if (m_selectEquipList.Count == MostPieces)
            UIManager.ShowTipMsg(Texts.Items.TooManyChoices, MostPieces);
        else if (IsPrecious(piece))
            Confirm(Texts.Items.AskTakeApartPrecious, "EquipDisassembleUI_OnClickEquipItem", true, Add);
        else if (m_toWearList.Contains(piece))
            Confirm(Texts.Items.AskTakeApartBetter, "EquipDisassembleUI_Better", true, Add);
        else
            Add();

        void Add()
        {
            m_selectEquipList.Add(piece);
            // Plain pieces are noted here too, but the set is only asked about precious ones.
            m_agreedList.Add(piece);
            RefreshGetReward();
        }
    }

    private void RefreshGetReward()
    {
        // Called even when the count is the same, because nothing else here makes the cells redraw
        // their selection marks.
        m_grid.SetItemCount(m_allEquipInfoList.Count);
        var yield = new DecomposeYield(m_selectEquipList, Allowance);
        // Brings the reward cells to the number of currencies first, so that Zip below leaves none
        // of them out.
        AdjustIconNum(ref m_decomposeRewardList, yield.Plain.Count, m_tfRewardRoot, m_itemReward);
        foreach (var (cell, (currency, amount)) in m_decomposeRewardList.Zip(yield.Plain))
        {
            cell.InitItem(BootyHelper.GetCurrencyBaseShowData(currency, amount));
            cell.SetNumStr($"{amount}");
            UICommonCfg.SetSprite(m_imgReturnIcon, UICommonCfg.GetCurrencyIconName(currency));
        }
        m_textPick.SetActive(m_selectEquipList.Count == 0);
        m_btnDisassemble.IsPromising = m_selectEquipList.Count > 0;
        m_goUpQa.SetActive(yield.Returned > 0);
        m_textReturn.text = $"{yield.Returned}";
    }

    private void OnClickDisassembleBtn()
    {
        // Taken before any question, so Send names the pieces that were picked at the click, even
        // if the selection changes while a dialog is open.
        uint[] gids = [.. m_selectEquipList.Select(static piece => piece.ItemGID)];
        if (gids.Length == 0)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_CHOOSE_BOX_CHOOSE_USE_BOX);
        else if (m_selectEquipList.Exists(piece => IsPrecious(piece) && !m_agreedList.Contains(piece)))
            Confirm(Texts.Items.AskTakeApartPreciousOnes, "EquipDecomposePrecious", false, CheckLimit);
        else
            CheckLimit();

        // Runs at once or after the precious question, so the player may have to confirm twice.
        // The allowance is read again at that moment.
        void CheckLimit()
        {
            if (new DecomposeYield(m_selectEquipList, Allowance).IsOverLimit)
                Confirm(Texts.Items.OverOreLimit, "EquipDecompose", false, Send);
            else
                Send();
        }

        void Send() => EquipNetMgr.Instance.EquipDecomposeReq(gids.Length, gids);
    }

    private void OnClickTipsBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Items.DecomposeRules));

    private void OnClickCloseBtn() => Close();
}

/// <summary>A piece that can be picked.</summary>
[Template("EquipDisassembleUI/m_itemPiece")]
public sealed partial class DecomposeEquipItem : UILoopItemWidget
{
    private SlotEquipItem m_slot = null!;

    public void Init(ItemInfo info, bool isSelected)
    {
        m_slot.RefreshData(info);
        // Set both ways, since a reused cell may still bear the mark of another piece.
        m_goSelect.SetActive(isSelected);
    }

    public void BindClickAction(Action action) => m_slot.SetClickAction(action);

    protected override void BindMemberProperty() => m_slot = CreateWidget<SlotEquipItem>(m_itemEquip)!;
}
