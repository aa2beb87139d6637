/*
 * Shows a gem's card with its name, fit, quality, count and linked skills, and handles locking,
 * rolling and inlaying it. An owned gem goes through the Init for plain show data first, which
 * draws the card with its buttons off, and then gets its buttons. GemTipsOutsideBag wraps the same
 * card without the button container, and a click on a skill row opens GemSkillLinkDesUI.
 */
namespace Holm.Game;

/// <summary>The card of a gem. For one from the bag it has the buttons that lock, re-roll and inlay it.</summary>
[Template("GemEquipInfoPage")]
public sealed partial class GemEquipInfoPage : UIWindowWidget
{
    private EquipItem m_equipItem = null!;
    private List<GemSkillItem>? m_listLinkSkill;
    /// <summary>
    /// Set only by the Init that takes an ItemInfo; the other one leaves it and hides the button
    /// container. The button handlers read it.
    /// </summary>
    private ItemInfo m_itemInfo = new();

    private static ItemConfigMgr Tables => ItemConfigMgr.Instance;

    public void Init(ItemInfo? info, bool isHideAllBtn)
    {
        if (info == null)
            return;
        // Has to come first: it switches the container and both lock buttons off, and the lines
        // below switch on what applies.
        Init(BootyHelper.GetBaseShowData(info.ItemID, (int)info.ItemNum));
        m_itemInfo = info;
        m_goBtnContainer.SetActive(!isHideAllBtn);
        // Of lock and unlock at most one shows, by the gem's present state.
        m_btnLock.sceneObject.SetActive(!isHideAllBtn && !info.GemIsLock);
        m_btnUnlock.sceneObject.SetActive(!isHideAllBtn && info.GemIsLock);
        m_btnFresh.sceneObject.SetActive(Tables.CheckCanRoll(info.ItemID));
    }

    public void Init(BootyBaseShowData showData)
    {
        // Null if the table has no such gem; the type is then blank and the skill list empty.
        var gem = Tables.GetGemBaseConfig((int)showData.ItemId);
        m_equipItem.RefreshData(showData);
        UICommonCfg.SetStage(m_imgBg, showData.Quality);
        m_textName.text = showData.ItemName;
        m_textGemType.text = gem == null ? "" : G.R(Texts.Items.GemFits, Tables.GetRoleEquipPosTypeName((EquipPosDefine)gem.BindPart));
        m_textGemQa.text = G.R(Texts.Items.GemQuality, UICommonCfg.GetQualityName(showData.Quality));
        SetItemNum(showData.Num);
        m_textDes.text = Tables.GetGemBaseConfigDesc(showData.ItemId);
        m_goBtnContainer.SetActive(false);
        m_btnLock.sceneObject.SetActive(false);
        m_btnUnlock.sceneObject.SetActive(false);

        // Ids of 0 are empty places: 101, 0, 205 gives two rows. With none left the whole node is
        // hidden.
        var skills = gem?.LinkSkill.Where(static id => id != 0).ToList() ?? [];
        m_rectExtraAttrsNode.sceneObject.SetActive(skills.Count > 0);
        this.Fill(ref m_listLinkSkill, skills, m_rectExtraAttrsNode, (item, skill) => item.Init(skill), m_itemGemSkill);
    }

    public void SetItemNum(int num) => m_textGemNum.text = G.R(Texts.Items.GemCount, num);

    protected override void BindMemberProperty() => m_equipItem = CreateWidget<EquipItem>(m_itemEquip)!;

    private void OnClickLockBtn() => EquipNetMgr.Instance.GemLockReq(true, m_itemInfo.ItemID, 0, 0, 0);

    private void OnClickUnlockBtn() => EquipNetMgr.Instance.GemLockReq(false, m_itemInfo.ItemID, 0, 0, 0);

    private void OnClickFreshBtn()
    {
        // Kept in a local because the window opens later, when the card may already show another
        // gem.
        var gem = m_itemInfo;
        // A single gem that is locked or used on another page can't be rolled; with two or more of
        // it the roll goes ahead. If both reasons hold, the lock is named.
        if (gem.ItemNum < 2 && (gem.GemIsLock || gem.EquipOtherPage))
        {
            UIManager.ShowTipMsg(gem.GemIsLock ? Texts.Items.GemLocked : Texts.Items.GemUsedElsewhere);
            return;
        }
        var page = EquipData.Own!.CurSelectPage;
        UISys.Mgr.ShowWindowAsync<BaoshiXiLianUI>(window => window.Init(gem.ItemID, page, gem.GemBindType, gem.CurPageGemEquipOrder));
        GameEvent.Get<IEquipUI>().ShowGemTips(null, false);
    }

    // A gem takes the hole of a worse one of its kind, else the first empty one; else the player has to choose.
    private void OnClickEquipBtn()
    {
        if (EquipData.Own is not { } gear || m_itemInfo.GetGemBaseConfig is not { } gem)
            return;
        var holes = gear.GetGemsInUse(gem.BindPart);
        // Empty holes are null, and ?. keeps them from matching. With holes A, empty, B a gem of
        // kind B finds index 2, and one of kind C takes the empty index 1. The request counts from
        // 1, so these go out as 3 and 2. With no match and no empty hole the index is -1, and the
        // player is asked to choose.
        var ofKind = Array.FindIndex(holes, other => other?.GemType == gem.GemType);
        var hole = ofKind >= 0 ? ofKind : Array.IndexOf(holes, null);
        // Comes before the hole is used, so a gem that can't be worn is refused even where one is
        // free.
        if (gear.CheckGemCantWear(m_itemInfo))
            UIManager.ShowTipMsg(Texts.Items.GemKindAlreadySet);
        else if (hole >= 0)
            EquipNetMgr.Instance.GemInlayReq(gem.ItemID, gear.CurSelectPage, gem.BindPart, hole + 1);
        else
            GameEvent.Get<IEquipUI>().GemChangeMask(true);
    }
}

/// <summary>A skill that a gem bears on.</summary>
[Template("GemEquipInfoPage/m_itemGemSkill")]
public sealed partial class GemSkillItem : UIEventItem<GemSkillItem>
{
    public void Init(uint skillId)
    {
        var skill = SkillConfigMgr.Instance.GetSkillBaseConfig(skillId);
        // Set both ways, since a row hidden for an unknown skill may be filled again with a known
        // one.
        Show(skill != null);
        if (skill == null)
            return;
        UICommonCfg.SetSprite(m_imgSkill, skill.SkillIcon);
        IsClickSound = false;
        BindClickEvent(_ => UISys.Mgr.ShowWindowAsync<GemSkillLinkDesUI>(window => window.Init(skill)));
    }
}

/// <summary>Explains such a skill.</summary>
[Template("GemSkillLinkDesUI")]
public sealed partial class GemSkillLinkDesUI : TipsWindow
{
    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    public void Init(SkillBaseConfg cfg)
    {
        m_textSkillName.text = cfg.SkillName;
        m_textDes.text = cfg.SkillDesc;
        UICommonCfg.SetSprite(m_imgGemIcon, cfg.SkillIcon);
    }
}

/// <summary>The card of a gem that isn't tapped in the bag.</summary>
[Template("GemTipsOutsideBag")]
public sealed partial class GemTipsOutsideBag : TipsWindow
{
    private GemEquipInfoPage m_gemEquipInfoPage = null!;

    /// <summary>
    /// Passing true hides the button container and the lock buttons, leaving a card to read.
    /// </summary>
    public void Init(ItemInfo info) => m_gemEquipInfoPage.Init(info, true);

    public void Init(BootyBaseShowData info) => m_gemEquipInfoPage.Init(info);

    public void SetItemNum(int num) => m_gemEquipInfoPage.SetItemNum(num);

    protected override void BindMemberProperty() => m_gemEquipInfoPage = CreateWidget<GemEquipInfoPage>(m_itemGemInfoPage)!;

    private void OnClickCloseBtn() => Close();
}
