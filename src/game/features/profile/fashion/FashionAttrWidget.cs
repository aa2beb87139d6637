/*
 * Describes the selected fashion and offers the actions its state allows. SetInfo stores the
 * fashion and draws it, and later changes of fashions or bag redraw the same object through
 * RefreshUI. The buttons send requests or open other windows and change nothing here themselves;
 * the panel follows when the data events come in.
 */
namespace Holm.Game;

/// <summary>What a fashion brings and will bring, with the buttons to activate, wear, take off and star it up.</summary>
[Template("FashionAttrWidget")]
public sealed partial class FashionAttrWidget : UIWindowWidget
{
    private FashionInfo? m_fashionInfo;
    private FashionSkillStep m_skills = null!;
    private List<FashionAttrWidgetItem>? m_attrItems;

    public void SetInfo(FashionInfo info)
    {
        m_fashionInfo = info;
        RefreshUI();
    }

    public void RefreshUI()
    {
        // Events can arrive before SetInfo has given a fashion, and then there is nothing to draw.
        // A fashion without a config row is passed over too.
        if (m_fashionInfo is not { FashionCfgData.FashionConfig: { } row } info)
            return;
        m_textHead.text = G.R(info.IsActive ? Texts.Fashion.Brings : Texts.Fashion.WillBring);
        FashionAttrWidgetItem.ShowAll(this, ref m_attrItems, m_tfAttrs, info);
        // The number of rows is not enough: a row whose attribute comes to nothing hides itself,
        // so the visible ones are looked for.
        var hasAttrs = m_attrItems!.Exists(static item => item.sceneObject.activeSelf);
        m_tfAttrs.sceneObject.SetActive(hasAttrs);

        // Guns show their bullet where other kinds show their skills.
        var isGun = info.FashionType == FashionType.GunFashionType;
        m_tfSkills.sceneObject.SetActive(info.IsHaveSkill && !isGun);
        m_skills.Refresh(info, TextDefine.ID_LABEL_BAG_WEAPON_UP_LV_CFG_LV_TEXT);
        m_btnBullet.sceneObject.SetActive(isGun);
        UICommonCfg.SetSprite(m_imgBullet, row.BulletIcon);
        // A missing effect text and an empty one both fall back to the text for plain bullets.
        m_textBullet.text = info.FashionCfgData.FashionUpStarConfig?.EffectDesc is { Length: > 0 } effect
            ? effect
            : G.R(Texts.Fashion.PlainBullets);
        // The plain notice appears if there are no visible attributes, no skill and no bullet.
        m_goPlain.SetActive(!hasAttrs && !info.IsHaveSkill && !isGun);
        RefreshButtons(info, row);
    }

    protected override void RegisterEvent()
    {
        var refresh = Once(RefreshUI);
        AddUIEvent(IFashionUI_Event.UpdateFashionData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
    }

    /// <summary>
    /// Created here because RefreshUI uses it without a check.
    /// </summary>
    protected override void OnCreate() => m_skills = CreateWidgetByType<FashionSkillStep>(m_tfSkills)!;

    private void RefreshButtons(FashionInfo info, FashionConfig row)
    {
        // What everybody starts with has no stars to gain, and nothing beneath it.
        var isPlain = row.ActiveItemID == 0;
        // An owned fashion offers wear or take off, and a star-up until its last star. One not
        // owned shows either the activate button with its cost or a hint, never both, as each
        // depends on canActive.
        m_btnWear.sceneObject.SetActive(info is { IsActive: true, IsWearing: false });
        m_btnUnWear.sceneObject.SetActive(info is { IsActive: true, IsWearing: true } && !isPlain);
        m_btnUpStar.sceneObject.SetActive(info.IsActive && !info.IsMaxStar());
        ShowDot(m_goUpStarRed, info.IsCanUpStar);

        var canActive = info.CanActive();
        m_btnActive.sceneObject.SetActive(canActive);
        m_goRed.SetActive(canActive);
        if (canActive)
            m_btnActive.SetItemCost(row.ActiveItemID, row.ActiveItemCnt);
        m_goHint.SetActive(!info.IsActive && !canActive);
        m_textHint.text = row.UnLockDecs != "" ? row.UnLockDecs : G.R(Texts.Wall.LookLocked);
    }

    /// <summary>
    /// This and the handlers below take the ID from m_fashionInfo, so SetInfo must have run before
    /// a click.
    /// </summary>
    private void OnClickActiveBtn() => FashionNetMgr.Instance.ActiveFashionReq(m_fashionInfo!.FashionID);

    private void OnClickWearBtn() => FashionNetMgr.Instance.WearFashionReq(m_fashionInfo!.FashionID);

    private void OnClickUnWearBtn() => FashionNetMgr.Instance.UnWearFashionReq(m_fashionInfo!.FashionID);

    private void OnClickUpStarBtn() => GameEvent.Get<IFashionUI>().ShowFashionUpStarUI(m_fashionInfo!.FashionID);

    private void OnClickBulletBtn() => GameEvent.Get<IGunUI>().ShowGunBulletDetailUI(m_fashionInfo!.FashionID);
}
