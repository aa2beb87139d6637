/*
 * Fills a tips window for goods that unlock a fashion; both Init overloads end in the same private
 * refresh. The goods' own texts are set first, then the player's record of the fashion supplies
 * the model, the first-star attributes and the skill. The overload that takes a stack keeps it,
 * and the use button does nothing without one. With a stack, the button opens decomposing for a
 * fashion at its highest star, and otherwise follows the goods' jump target.
 */
namespace Holm.Game;

/// <summary>Explains goods that unlock an outfit, a gun or a bag: how it looks on the player, and what its first star gives.</summary>
[Template("FashionItemTipsUI")]
public sealed partial class FashionItemTipsUI : TipsWindow
{
    private UIActorWidget m_actorModel = null!;
    private FashionItem m_fashionItem = null!;
    private SkillItem m_currSkillItem = null!;
    private DeveloperGifts m_gifts = null!;
    private List<AddAttrDetailItem>? m_attrItems;
    private ItemInfo? m_itemInfo;
    private bool m_isMaxStar;

    public void Init(ItemInfo itemInfo, bool isFromBag)
    {
        m_itemInfo = itemInfo;
        RefreshUI(BootyHelper.GetBaseShowData(itemInfo.ItemID, (int)itemInfo.ItemNum), isFromBag);
    }

    /// <summary>
    /// There is no stack here, so the number is 0, and passing false hides both the count and the
    /// use button.
    /// </summary>
    public void Init(int itemID) => RefreshUI(BootyHelper.GetBaseShowData((uint)itemID, 0), false);

    protected override void BindMemberProperty()
    {
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_fashionItem = CreateWidgetByType<FashionItem>(m_tfFashion)!;
        m_currSkillItem = CreateWidget<SkillItem>(m_itemSkill)!;
        m_gifts = CreateWidget<DeveloperGifts>(m_itemGifts)!;
    }

    private void RefreshUI(BootyBaseShowData shown, bool isFromBag)
    {
        if (ItemConfigMgr.Instance.GetGoodsConfig((int)shown.ItemId) is not { } goods)
            return;
        m_textTitle.text = shown.ItemName;
        m_textAttrDecs.text = goods.FuncDescText;
        UICommonCfg.SetStage(m_imgStage, shown.Quality);
        m_textQulity.text = G.R(TextDefine.ID_LABEL_TIP_UI_QUALITY_TEXT, UICommonCfg.GetQualityName(shown.Quality));
        m_textCount.text = G.R(Texts.Fashion.YouHave, shown.Num);
        m_textCount.SetActive(isFromBag);
        m_btnUse.sceneObject.SetActive(isFromBag);
        m_gifts.OfferItem(shown.ItemId);

        // The goods' texts above need no player. From here on the player's record of the fashion
        // is needed, and without it no model or star is filled in.
        if (PlayerData.Current is not { } player || player.FashionData.GetFashionInfoByID(goods.ActiveFashionID) is not { } costume)
            return;
        m_fashionItem.InitItem(costume, bindClickEvent: false);
        m_isMaxStar = costume.IsMaxStar();
        ShowModel(costume, player.BodyType);
        ShowFirstStar(costume);
    }

    /// <summary>
    /// Clothes go on the current player's model, while a gun needs the body type as well. Any other
    /// kind is shown by the model of its own config row, and without such a row the model isn't
    /// touched.
    /// </summary>
    private void ShowModel(FashionInfo costume, RoleBodyType bodyType)
    {
        if (costume.FashionType == FashionType.ClothFashionType)
            m_actorModel.UpdateCurPlayerModel(costume.FashionID, 0);
        else if (costume.FashionType == FashionType.GunFashionType)
            m_actorModel.UpdateWeaponModel(bodyType, costume.FashionID);
        else if (costume.FashionCfgData.FashionConfig is { } row)
            m_actorModel.UpdateModel(UIActorModelType.None, (uint)row.ModelID);
    }

    private void ShowFirstStar(FashionInfo costume)
    {
        var star = FashionConfigMgr.Instance.GetFashionUpStarConfig(costume.FashionID, 1);
        // Attributes of value 0 are dropped. A fashion with no row for star 1 gives an empty list,
        // which hides the node.
        var attrs = star?.ImpactData.Where(static attr => attr.Value != 0).ToList() ?? [];
        m_tfAttrsNode.sceneObject.SetActive(attrs.Count > 0);
        AdjustIconNum(ref m_attrItems, attrs.Count, m_tfAttrsNode);
        // Each row but the last asks for a line: of three attributes, rows 0 and 1 get one and row
        // 2 doesn't.
        for (var i = 0; i < attrs.Count; i++)
            m_attrItems[i].UpdateItem(attrs[i], isShowLine: i < attrs.Count - 1);

        m_goAttachAttrNode.SetActive(costume is { IsHaveSkill: true, FashionType: not FashionType.GunFashionType });
        m_currSkillItem.InitItem(star, bindClickEvent: false);
        m_textAttachDec.text = star?.EffectDesc ?? "";
    }

    private void OnClickUseBtn()
    {
        if (m_itemInfo is not { ConfigData.GoodsConfig: { } goods } stack)
            return;
        // Closes first, because the tips lie in the topmost window type and would cover what opens
        // next.
        Close();
        if (m_isMaxStar)
            GameEvent.Get<IFashionUI>().ShowFashionDecomposeUI(stack);
        else
            UIJumpMgr.Instance.JumpUI(goods.JumpWayID);
    }

    private void OnClickCloseBtn() => Close();
}
