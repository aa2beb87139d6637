/*
 * Shows the tips of ordinary goods and of boxes, which share all their behaviour through one
 * abstract window. Init stores the goods and their config before anything else, since the button
 * choice and the box checks read them from the fields. A box lists its contents from the local
 * tables, or asks for them and fills the list when the reply comes in. The use and merge buttons
 * appear only for goods from the bag, and each closes the tips before it opens another window.
 */
namespace Holm.Game;

/// <summary>Explains goods. From the bag it offers to use or to merge them.</summary>
public sealed class ItemTipsUI : GoodsTipsWindow;

/// <summary>Explains a box. A window of its own, so that it stays open below the tips of what is in it.</summary>
public sealed class CommonBoxTipsUI : GoodsTipsWindow;

[Template("ItemTipsUI")]
public abstract partial class GoodsTipsWindow : TipsWindow
{
    /// <summary>
    /// ShowContents derives the height of the list from these, so they have to agree with the
    /// layout of the cells.
    /// </summary>
    private const int BoxColumns = 5,
        BoxRowHeight = 104,
        MostBoxRows = 3;

    private EquipItem m_iconItem = null!;
    private DeveloperGifts m_gifts = null!;
    private List<EquipItem>? m_showList;
    private BootyBaseShowData m_showData = new();
    private ItemInfo? m_goodsInfo;
    private GoodsConfig? m_goodsCfg;

    /// <summary>
    /// Goods without a config count as function 0, and BootyId is then 0 too.
    /// </summary>
    private GoodsFuncType Func => (GoodsFuncType)(m_goodsCfg?.Func.FuncValue ?? 0);
    private bool IsBox => Func is GoodsFuncType.GOODS_FUNCTYPE_MULTI_CUSTOM_BOX or GoodsFuncType.GOODS_FUNCTYPE_SHOW_BOX;
    private int BootyId => m_goodsCfg?.Func.ArrFuncParam[0] ?? 0;

    public override ModalType GetModalType() => ModalType.UndertintHaveClose;

    public void Init(ItemInfo? goodsInfo, BootyBaseShowData data, bool isFromBag)
    {
        // A null stack keeps the one held before. It is set ahead of the shared Init, which
        // doesn't touch it.
        m_goodsInfo = goodsInfo ?? m_goodsInfo;
        Init(data, isFromBag);
    }

    public void Init(BootyBaseShowData data, bool isFromBag)
    {
        m_showData = data;
        m_goodsCfg = ItemConfigMgr.Instance.GetGoodsConfig((int)data.ItemId);
        m_textTitle.text = data.ItemName;
        m_textDesc.text = data.Des;
        m_iconItem.RefreshData(data);
        UICommonCfg.SetStage(m_imgStage, data.Quality);
        m_textQuaDesc.text = G.R(TextDefine.ID_LABEL_TIP_UI_QUALITY_TEXT, UICommonCfg.GetQualityName(data.Quality));
        m_textNum.text = G.R(TextDefine.ID_LABEL_TIP_UI_NUM_TEXT, data.Num);
        m_textNum.SetActive(data.Num > 0);
        m_textTypeDesc.text = G.R(TextDefine.ID_LABEL_TIP_UI_NEED_TEXT, m_goodsCfg?.UseLevel);
        // For unknown goods the level is null, the comparison is false, and the line is hidden
        // like that of goods without a level.
        m_textTypeDesc.SetActive(m_goodsCfg?.UseLevel > 0);
        m_gifts.OfferReward(data);

        // Null stands for "not from the bag" and turns both buttons off.
        SetBtnGroupOn(isFromBag ? m_goodsCfg : null);
        m_goBoxNode.SetActive(IsBox);
        if (IsBox)
            FindContents();
    }

    public void SetPosY(float y) => m_rectBg.anchoredPosition = m_rectBg.anchoredPosition with { y = y };

    /// <summary>
    /// Reached both by the UI event and as the callback of FindContents. The reply is read against
    /// the BootyId of the goods shown now, and it is ignored if that yields no entries.
    /// </summary>
    public void GetBootyCfgInfo(CSGetBootyCfgRes resData)
    {
        if (IsBox && ItemHelper.EntriesOf(resData, BootyId) is { } entries)
            ShowContents(entries.ConvertAll(BootyHelper.GetBaseShowData));
    }

    protected override void BindMemberProperty()
    {
        m_iconItem = CreateWidget<EquipItem>(m_itemIcon)!;
        m_gifts = CreateWidget<DeveloperGifts>(m_itemGifts)!;
    }

    protected override void RegisterEvent() => AddUIEvent<CSGetBootyCfgRes>(ICommUI_Event.GetBootyCfgInfo, GetBootyCfgInfo);

    /// <summary>
    /// At most one button shows. A jump target, a choice box or a currency forces use; otherwise
    /// merging wins over plain use. A consumable with CanCompose 1 and no jump target thus shows
    /// merge only, and with a jump target it shows use only.
    /// </summary>
    private void SetBtnGroupOn(GoodsConfig? cfg)
    {
        var mustUse =
            cfg != null
            && (cfg.JumpWayID != 0 || Func is GoodsFuncType.GOODS_FUNCTYPE_MULTI_CUSTOM_BOX or GoodsFuncType.GOODS_FUNCTYPE_CURRENCY);
        var canMerge = !mustUse && cfg?.CanCompose > 0;
        var canUse = mustUse || !canMerge && cfg?.ItemType == (byte)GoodsTypeDefine.GOODS_TYPE_CONSUMABLE;
        m_btnUse.sceneObject.SetActive(canUse);
        m_btnMerge.sceneObject.SetActive(canMerge);
    }

    private void FindContents()
    {
        var rows = BootyConfigMgr.Instance.GetBootyConfigByBootyID(BootyId);
        // Runs even when no rows are known, so that the contents of an earlier box don't stay
        // while the reply is awaited.
        ShowContents(rows?.ConvertAll(BootyHelper.GetBaseShowData) ?? []);
        if (rows == null)
            ItemHelper.AskBootyEntries(BootyId, GetBootyCfgInfo);
    }

    private void ShowContents(List<BootyBaseShowData> contents)
    {
        AdjustIconNum(ref m_showList, contents.Count, m_tfContents);
        foreach (var (cell, content) in m_showList.Zip(contents))
        {
            cell.RefreshData(content);
            cell.ShowType(EquipItemShowType.ShowNum);
            cell.IsClickSound = false;
            // The loop variables are new in each round, so every cell opens the tips of its own
            // content.
            cell.BindClickEvent(_ => BootyHelper.CommonClickFunc(content));
        }
        // Half a row tells that there is more to scroll to.
        var rows = Math.Clamp(MathF.Ceiling(contents.Count / (float)BoxColumns), 1, MostBoxRows + 0.5f);
        m_rectContents.SetSizeWithCurrentAnchors(1, rows * BoxRowHeight + 16);
    }

    private void OnClickUseBtn()
    {
        if (m_goodsCfg == null || m_goodsInfo is not { } stack)
            return;
        // Read into a local, because the callback below runs later, when the other window has
        // loaded.
        var bootyId = BootyId;
        Close();
        // The jump target comes first, so a choice box that has one jumps instead of opening the
        // choice window.
        if (m_goodsCfg.JumpWayID != 0)
            UIJumpMgr.Instance.JumpUI(m_goodsCfg.JumpWayID);
        else if (Func == GoodsFuncType.GOODS_FUNCTYPE_MULTI_CUSTOM_BOX)
            UISys.Mgr.ShowWindowAsync<ChooseMultiBoxUI>(window => window.Init(stack, bootyId));
        else
            UseGoodsUI.UseOrAsk(stack);
    }

    private void OnClickMergeBtn()
    {
        if (ItemConfigMgr.Instance.GetItemComposCfg(m_showData.ItemId) is not { } recipe)
            return;
        var owned = m_showData.Num;
        // With 7 owned and 10 needed, a message says so and the tips stay open.
        if (owned < recipe.SrcItemCount)
        {
            UIManager.ShowTipMsg(
                Texts.Items.NotEnoughToMerge,
                recipe.SrcItemCount,
                BootyHelper.GetBaseShowData(recipe.DstItemID, 1).ItemName
            );
            return;
        }
        Close();
        UISys.Mgr.ShowWindowAsync<MergeGoodsUI>(window => window.Init(recipe, owned));
    }

    private void OnClickCloseBtn() => Close();
}
