/*
 * Shows the icon, name, description and titles of one new weapon from its config row. OnCreate
 * builds the titles widget that InitUI fills, so InitUI must run after the window is created.
 * Destroying the window raises OnCloseActiveUI.
 */
namespace Holm.Game;

/// <summary>Celebrates a new weapon, and tells the server that the player has seen it.</summary>
[Template("BagWeaponActiveUI")]
public sealed partial class BagWeaponActiveUI : CelebrationWindow
{
    private const int ShownMergeLevel = 2;

    private WeaponTitles m_titles = null!;

    public void InitUI(int bagWeaponID)
    {
        if (BagWeaponConfigMgr.Instance.GetBagWeaponConfig(bagWeaponID) is not { } weapon)
            return;
        // Sent only once the config row is found: an unknown ID returns above, leaves the window
        // undressed and tells the server nothing.
        BagWeaponNetMgr.Instance.ReqBagWeaponMarkOld(bagWeaponID);
        UICommonCfg.SetSprite(m_imgIcon, BattleBagCfgMgr.Instance.GetBagItemIcon(bagWeaponID, ShownMergeLevel));
        m_textName.text = weapon.Name;
        m_textDesc.text = weapon.Desc;
        m_titles.Init(weapon.Title);
    }

    protected override void OnCreate()
    {
        m_titles = CreateWidget<WeaponTitles>(m_itemTitles)!;
        CreateUIEffect(CommonEffectID.WeaponActive_Low, m_imgRays.transform);
        CreateUIEffect(CommonEffectID.WeaponActive_Mid, m_tfUpLayer);
        CreateUIEffect(CommonEffectID.WeaponActive_Up, m_tfUpLayer);
    }

    protected override void OnDestroy() => GameEvent.Get<IBagWeaponUI>().OnCloseActiveUI();
}
