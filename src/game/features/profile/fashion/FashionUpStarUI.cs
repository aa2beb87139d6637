/*
 * Shows what a fashion gains from its next star and what that costs, and sends the request to
 * raise it. Init picks the fashion and draws it; after that, changes of fashion data or of the bag
 * call RefreshUI again. The request gets no direct answer here: a refresh that finds more stars
 * than were last shown plays the celebration. FashionUpStarUIItem draws one way of paying and is
 * reused between refreshes.
 */
namespace Holm.Game;

/// <summary>A fashion's next star. It stays open and follows; whether the player can pay is the server's to say.</summary>
[Template("FashionUpStarUI")]
public partial class FashionUpStarUI : UIWindow
{
    /// <summary>
    /// Looked up only in Init; later refreshes read the same object again.
    /// </summary>
    private FashionInfo? m_fashionInfo;
    private FashionItem m_fashionItem = null!;
    private FashionStarNode m_starsNow = null!,
        m_starsNext = null!;
    private FashionSkillStep m_skills = null!;
    private List<FashionAttrWidgetItem>? m_attrItems;
    private List<FashionUpStarUIItem>? m_costItems;
    /// <summary>
    /// The star count last drawn. Init sets it before drawing, so opening at 2 stars is quiet,
    /// while a refresh that finds 3 celebrates once and stores 3.
    /// </summary>
    private uint m_shownStar;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(uint fashionID)
    {
        m_fashionInfo = ActorHelper.GetPlayerFashionData()?.GetFashionInfoByID(fashionID);
        m_shownStar = m_fashionInfo?.FashionStar ?? 0;
        RefreshUI();
    }

    public void RefreshUI()
    {
        // Without the fashion or its current star row nothing is redrawn, and m_shownStar keeps
        // its value.
        if (m_fashionInfo is not { FashionCfgData: { FashionUpStarConfig: { } star } rows } info)
            return;
        var isMax = info.IsMaxStar();
        m_fashionItem.InitItem(info);
        m_textName.text = rows.FashionName;
        UICommonCfg.SetStage(m_imgStage, rows.FashionQuality);
        m_starsNow.RefreshStar(info.FashionID, info.FashionStar, true);
        // At the top this asks for a star beyond the last, but the node is hidden just below.
        m_starsNext.RefreshStar(info.FashionID, info.FashionStar + 1, true);
        m_goArrow.SetActive(!isMax);
        m_tfStarsNext.sceneObject.SetActive(!isMax);
        FashionAttrWidgetItem.ShowAll(this, ref m_attrItems, m_tfAttrs, info);

        var isGun = info.FashionType == FashionType.GunFashionType;
        m_textSkillHead.text = G.R(isGun ? Texts.Fashion.Bullets : Texts.Fashion.Skill);
        // The && binds first: guns never show this block, weapon fashions do even without a skill,
        // and other kinds need one.
        m_tfSkills.sceneObject.SetActive(info.IsHaveSkill && !isGun || info.FashionType == FashionType.WeaponFashionType);
        m_skills.Refresh(info, Texts.Fashion.Level);

        m_goCosts.SetActive(!isMax);
        m_goMaxStar.SetActive(isMax);
        // The price of the next star stands in the row of the current one.
        RefreshCostUI(star);
        if (info.FashionStar > m_shownStar)
            Celebrate();
        m_shownStar = info.FashionStar;
    }

    protected override void RegisterEvent()
    {
        var refresh = Once(RefreshUI);
        AddUIEvent(IFashionUI_Event.UpdateFashionData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
    }

    protected override void OnCreate()
    {
        m_fashionItem = CreateWidgetByType<FashionItem>(m_tfFashion)!;
        m_starsNow = CreateWidgetByType<FashionStarNode>(m_tfStarsNow)!;
        m_starsNext = CreateWidgetByType<FashionStarNode>(m_tfStarsNext)!;
        m_skills = CreateWidgetByType<FashionSkillStep>(m_tfSkills)!;
    }

    private void RefreshCostUI(FashionUpStarConfig star)
    {
        // An ItemID of 0 marks an unused slot in the config.
        var ways = Array.FindAll(star.Consume, static way => way.ItemID != 0);
        AdjustIconNum(ref m_costItems, ways.Length, m_tfCosts);
        for (var i = 0; i < ways.Length; i++)
        {
            var owned = ActorHelper.GetItemCountByItemId(ways[i].ItemID);
            // Having exactly enough counts: 5 of 5 is Enough, 4 of 5 is Lacking. This picks only
            // the wording and doesn't block the button.
            var words = owned >= ways[i].ItemCnt ? Texts.Weapons.Enough : Texts.Weapons.Lacking;
            m_costItems[i].UpdateCost(ways[i].ItemID, G.R(words, owned, ways[i].ItemCnt));
        }
        m_goOr.SetActive(ways.Length > 1);
        // Puts the first way ahead of its siblings; the check is needed because the list may be
        // empty.
        if (ways.Length > 0)
            m_costItems[0].transform.SetAsFirstSibling();
    }

    private void Celebrate()
    {
        // The stars jump to 1.35 and settle at 1, even while game time is paused.
        m_tfStarsNow.localScale = Vector3.one * 1.35f;
        Tween.Scale(m_tfStarsNow.sceneObject, Vector3.one, 0.26f).SetEase(Ease.OutBack).SetIgnoreTimeScale();
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundGongXiHuoDe);
    }

    private void OnClickUpStarBtn()
    {
        if (m_fashionInfo != null)
            FashionNetMgr.Instance.UpStarFashionReq(m_fashionInfo.FashionID);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>One way to pay for a star.</summary>
[Template("FashionUpStarUIItem")]
public sealed partial class FashionUpStarUIItem : UIWindowWidget
{
    private RewardItem? m_rewardItem;
    /// <summary>
    /// Starts at 0, an id that RefreshCostUI filters out, so the first call gets past the check and
    /// creates the icon.
    /// </summary>
    private uint m_itemId;

    public void UpdateCost(uint itemId, string text)
    {
        // Set before the early return, since the owned amount can change while the item stays the
        // same.
        m_textNum.text = text;
        if (itemId == m_itemId)
            return;
        m_itemId = itemId;
        m_rewardItem ??= CreateWidgetByType<RewardItem>(m_tfIcon)!;
        m_rewardItem.InitItem(itemId, 1, BootyItemType.BOOTY_ITEM_TYPE_GOODS);
        // The icon's own number is hidden because m_textNum already shows owned and needed
        // amounts.
        m_rewardItem.ActiveNum(false);
    }
}
