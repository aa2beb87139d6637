/*
 * Shows a pet through the goods that stand for it, with its model, attributes and star skills.
 * Both Init overloads fill the goods' side and then look up the player's own pet by the id in the
 * goods' first function parameter. RefreshAttr can afterwards put another pet's data in its place,
 * reusing the goods kept from that fill. The use button needs the stack that only the bag overload
 * stores.
 */
namespace Holm.Game;

/// <summary>Explains a pet or its name tag: the pet at its star, and the skills that its stars open.</summary>
[Template("PetItemTipsUI")]
public sealed partial class PetItemTipsUI : TipsWindow
{
    private UIActorWidget m_actorModel = null!;
    private EquipItem m_icon = null!;
    private DeveloperGifts m_gifts = null!;
    private List<AddAttrDetailItem>? m_attrList;
    private List<PetLockSkillItem>? m_petLockSkillList;
    private BootyBaseShowData m_shown = new();
    private ItemInfo? m_itemInfo;

    private static PetConfigMgr Tables => PetConfigMgr.Instance;

    public void Init(uint itemId, GoodsConfig goodsCfg, int num) => RefreshUI(BootyHelper.GetBaseShowData(itemId, num), goodsCfg, false);

    public void Init(ItemInfo info, bool isFromBag)
    {
        m_itemInfo = info;
        if (info.ConfigData?.GoodsConfig is { } goods)
            RefreshUI(BootyHelper.GetBaseShowData(info.ItemID, (int)info.ItemNum), goods, isFromBag);
    }

    /// <summary>Shows this pet in place of the player's own.</summary>
    public void RefreshAttr(PetData petData)
    {
        ShowPet(petData.PetId, petData);
        // Keeps the goods of the last fill and swaps only their quality for the pet's.
        ShowItem(m_shown with { Quality = (ColorQuality)petData.PetQuality });
    }

    protected override void BindMemberProperty()
    {
        m_actorModel = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_icon = CreateWidget<EquipItem>(m_itemIcon)!;
        m_gifts = CreateWidget<DeveloperGifts>(m_itemGifts)!;
    }

    private void RefreshUI(BootyBaseShowData shown, GoodsConfig goods, bool isFromBag)
    {
        m_textTitle.text = G.R(Texts.Fashion.PieceName, shown.ItemName);
        m_textCount.text = G.R(Texts.Fashion.YouHave, shown.Num);
        m_textCount.SetActive(isFromBag);
        m_btnUse.sceneObject.SetActive(isFromBag);
        m_gifts.OfferItem(shown.ItemId);
        ShowItem(shown);
        var petId = (uint)goods.Func.ArrFuncParam[0];
        ShowPet(petId, PetDataMgr.Instance.GetPetData(petId));
    }

    private void ShowItem(BootyBaseShowData shown)
    {
        m_shown = shown;
        m_icon.RefreshData(shown);
        m_textQulity.text = G.R(TextDefine.ID_LABEL_TIP_UI_QUALITY_TEXT, UICommonCfg.GetQualityName(shown.Quality));
    }

    // One that isn't owned is shown at its first star, with all skills locked.
    private void ShowPet(uint petId, PetData? owned)
    {
        // 0 means not owned. The tables are then read at the pet's initial star, while the locks
        // below still compare with 0.
        var ownedStar = owned?.PetStar ?? 0;
        if (
            Tables.GetPetBaseCfg(petId) is not { } pet
            || Tables.GetPetUpStarCfg(petId, ownedStar > 0 ? ownedStar : (uint)pet.InitStar) is not { } star
        )
            return;
        // The quality of an owned pet wins over that of its star row, unless it is 0.
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)(owned?.PetQuality > 0 ? (int)owned.PetQuality : star.Quality));
        m_actorModel.UpdateModel(UIActorModelType.Pet, (uint)pet.ModelID);
        // Read at the initial star, whatever star the pet has now.
        m_textSkillDesc.text = PetWords.SkillsOf(Tables.GetPetUpStarCfg(petId, (uint)pet.InitStar));
        m_textSkillDesc.SetActive(m_textSkillDesc.text != "");

        // Stops at the first value that isn't positive, so 50, 20, 0, 5 gives two rows and the 5
        // is not shown.
        var attrs = star.ImpactData.TakeWhile(static attr => attr.Value > 0).ToList();
        m_tfAttrNode.sceneObject.SetActive(attrs.Count > 0);
        AdjustIconNum(ref m_attrList, attrs.Count, m_tfAttrNode);
        for (var i = 0; i < attrs.Count; i++)
            m_attrList[i].UpdateItem(attrs[i], isShowLine: i < attrs.Count - 1);

        // Only stars whose row is marked with IsShowNode get a line. With steps 2 and 4 and a pet
        // at star 3, the first is open and the second locked.
        var stars = Tables.GetLockSkillStarList(petId).FindAll(step => Tables.GetPetUpStarCfg(petId, step)?.IsShowNode > 0);
        this.Fill(ref m_petLockSkillList, stars, m_tfSkillLayout, (row, step) => row.InitUi(petId, step, ownedStar >= step));
    }

    private void OnClickUseBtn()
    {
        if (m_itemInfo is not { ConfigData.GoodsConfig: { } goods } stack)
            return;
        Close();
        // The tips are already closed here, so a locked pet feature ends the click without using
        // anything.
        if (!FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_PET, true))
            return;
        UIJumpMgr.Instance.JumpUI(JumpKey.Pets);
        // Goods of any other function only lead to the pets and aren't used up.
        if (goods.Func.FuncValue == (byte)GoodsFuncType.GOODS_FUNCTYPE_PET)
            UseGoodsUI.UseOrAsk(stack);
    }

    private void OnClickCloseBtn() => Close();
}
