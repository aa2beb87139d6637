/*
 * Shows what a wall skin's token unlocks: pictures, quality, text, and the attributes and skill of
 * the first star. The Init overloads settle the body type and the item, then pass to RefreshUI,
 * which goes from the item to its goods row and from there to the fashion row. RefreshUI also
 * leaves m_itemID and m_fashionID behind for the buttons, so it has to run before a click is
 * handled.
 */
namespace Holm.Game;

/// <summary>Explains the token of a wall skin. From the bag it leads to the skin, or unpicks what the skin needs no more.</summary>
[Template("CityWallFashionTipsUI")]
public sealed partial class CityWallFashionTipsUI : UIWindow
{
    private ItemInfo? m_itemInfo;
    private uint m_itemID,
        m_fashionID;
    private RoleBodyType m_bodyType = RoleBodyType.ROLE_BODY_MALE;
    private SkillItem? m_skillItem;
    private List<FashionAttrWidgetItem>? m_attrItems;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    /// <summary>
    /// Without player data the body type stays what m_bodyType holds, male at the start. A tapped
    /// item brings its own count and origin; a bare item ID is shown as not from the bag.
    /// </summary>
    public void Init(TipsRequest tapped)
    {
        var body = PlayerData.Current?.BodyType ?? m_bodyType;
        if (tapped.Item != null)
            Init(tapped.Item, body, tapped.IsFromBag);
        else
            Init((int)tapped.Shown.ItemId, body);
    }

    public void Init(ItemInfo iteminfo, RoleBodyType bodyType, bool isFromBag)
    {
        (m_itemInfo, m_bodyType) = (iteminfo, bodyType);
        RefreshUI(BootyHelper.GetBaseShowData(iteminfo.ItemID, (int)iteminfo.ItemNum), isFromBag);
    }

    /// <summary>
    /// The origin passed on is false, which hides the count and the use button, so this path needs
    /// no ItemInfo.
    /// </summary>
    public void Init(int itemID, RoleBodyType bodyType)
    {
        m_bodyType = bodyType;
        RefreshUI(BootyHelper.GetBaseShowData((uint)itemID, (int)ActorHelper.GetItemCountByItemId((uint)itemID)), false);
    }

    public void RefreshUI(BootyBaseShowData showData, bool isFromBag)
    {
        m_itemID = showData.ItemId;
        var goods = ItemConfigMgr.Instance.GetGoodsConfig((int)m_itemID);
        // m_fashionID is set inside the condition, as soon as a goods row is found. If either row
        // is missing the method returns and the window keeps what it showed.
        if (goods == null || FashionConfigMgr.Instance.GetFashionConfig(m_fashionID = goods.ActiveFashionID) is not { } row)
            return;
        var icon = m_bodyType == RoleBodyType.ROLE_BODY_MALE ? row.IconMale : row.IconFemale;
        var quality = (ColorQuality)row.Quality;
        m_textTitle.text = row.Name;
        UICommonCfg.SetStage(m_imgStage, quality);
        UICommonCfg.SetSprite(m_imgWall, FashionConfigData.WallPicture(icon, true));
        UICommonCfg.SetSprite(m_imgIcon, FashionConfigData.WallPicture(icon, false));
        UICommonCfg.SetSprite(m_imgQuality, UICommonCfg.GetItemQualityImgName(quality));
        m_textItemName.text = G.R(Texts.Fashion.WallSkinName, showData.ItemName);
        // The colour text is cut at its first slash; one without a slash is used whole.
        m_textQuality.text = G.R(
            Texts.Fashion.ColouredQuality,
            UICommonCfg.GetQualityName(quality),
            UICommonCfg.GetQualityColorText(quality).Split('/')[0]
        );
        m_textCount.text = G.R(Texts.Fashion.YouHave, showData.Num);
        m_textCount.sceneObject.SetActive(isFromBag);
        m_textDesc.text = goods.FuncDescText;
        m_btnUse.sceneObject.SetActive(isFromBag);
        ShowFirstStar(FashionConfigMgr.Instance.GetFashionUpStarConfig(m_fashionID, 1));
    }

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundDaoJu);
        m_goGm.SetActive(ClientGm.IsOn);
    }

    /// <summary>
    /// A null star gives an empty attribute list and hides the skill. Attributes go in as current
    /// values with no next one, so a cell draws a single value without an arrow.
    /// </summary>
    private void ShowFirstStar(FashionUpStarConfig? star)
    {
        var attrs = star?.ImpactData ?? [];
        this.Fill(ref m_attrItems, attrs, m_tfAttrs, (cell, row) => cell.Init(row, null));
        m_goSkill.SetActive(star?.BuildID.Any(static build => build != 0) == true);
        (m_skillItem ??= CreateWidgetByType<SkillItem>(m_tfSkill)!).InitItem(star, false);
        m_textSkill.text = star?.EffectDesc ?? "";
    }

    private void AddItems(int count, TextDefine tip)
    {
        ClientGm.ExcuteGM($"additem {m_itemID} {count}");
        UIManager.ShowTipMsg(tip);
    }

    /// <summary>
    /// A skin at its last star has no use for another token, so the item goes to the decompose
    /// window. In other cases, such as a skin not owned, the wall window opens at this skin,
    /// provided the wall function is open.
    /// </summary>
    private void OnClickUseBtn()
    {
        Close();
        if (m_itemInfo != null && ActorHelper.GetPlayerFashionData()?.GetFashionInfoByID(m_fashionID)?.IsMaxStar() == true)
            GameEvent.Get<IFashionUI>().ShowFashionDecomposeUI(m_itemInfo);
        else if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_CITY_WALL, true))
            GameEvent.Get<IFashionUI>().ShowCityWallFashionUI(CityWallTabType.Skin, m_fashionID);
    }

    private void OnClickGmAddOneBtn() => AddItems(1, Texts.Wall.GmOne);

    private void OnClickGmAddBtn() => AddItems(100, Texts.Wall.GmHundred);

    private void OnClickCloseBtn() => Close();
}
