/*
 * Presents the weapon of the current featured pool with its picture, titles and first skills, and
 * offers a jump to the page where it is drawn. RefreshUI fills the window on creation and again
 * when ChangeUpBoxData is raised. OnDestroy clears IsShowPop and tells the listeners, whichever
 * button closed the window.
 */
namespace Holm.Game;

/// <summary>Announces the weapon of a new featured research.</summary>
[Template("WeapnDevelopUpTipsPop")]
public sealed partial class WeapnDevelopUpTipsPop : UIWindow
{
    private const int MostSkills = 5;

    private WeaponTitles m_titles = null!;
    private List<BagWeaponDetailSkillItem>? m_skillList;
    private int m_weaponId;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        m_titles = CreateWidget<WeaponTitles>(m_itemTitles)!;
        RefreshUI();
    }

    protected override void RegisterEvent() => AddUIEvent(IWeaponCenterUI_Event.ChangeUpBoxData, RefreshUI);

    protected override void OnDestroy()
    {
        WeaponCenterDataMgr.Instance.IsShowPop = false;
        GameEvent.Get<IWeaponCenterUI>().CloseWeaponUpShowTips();
    }

    private void RefreshUI()
    {
        var tables = BagWeaponConfigMgr.Instance;
        // Without a pool or a row for its weapon, the window and m_weaponId keep what they had.
        if (
            WeaponCenterDataMgr.Instance.GetCurUpPoolCfg() is not { } pool
            || tables.GetBagWeaponConfig((int)pool.UpWeaponID) is not { } weapon
        )
            return;
        m_weaponId = weapon.WeaponID;
        UICommonCfg.SetSprite(m_imgEquip, pool.PoolIcon);
        m_textName.text = weapon.Name;
        m_textName.color = WeaponLooks.StageColor(weapon.Quality);
        m_titles.Init(weapon.Title);
        // Only the first five skills are shown. A weapon without a skill list counts as having
        // none.
        this.Fill(
            ref m_skillList,
            (tables.GetSkillUnlockCfgList(m_weaponId) ?? []).Take(MostSkills).ToList(),
            m_tfSkillItemRoot,
            static (cell, row) => cell.InitInfo(row)
        );
    }

    private void OnClickEquipBtn() => WeaponLooks.ShowChipTip(m_weaponId);

    private void OnClickJumpBtn()
    {
        // The same number that WeaponUpPoolDevelopPage hands to the sample level.
        UIJumpMgr.Instance.JumpUI(WeaponUpPoolDevelopPage.WayHere);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
