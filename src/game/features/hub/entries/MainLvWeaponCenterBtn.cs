/*
 * Leads to weapon research through the jump manager, and puts one effect on each of the button's
 * two effect layers when it is created.
 */
namespace Holm.Game;

/// <summary>Weapon research.</summary>
public sealed class MainLvWeaponCenterBtn() : MainLevelPageBtnBase(FuncType.FUNC_TYPE_BAG_WEAPON_RESEARCH)
{
    protected override bool HasClickSound => true;

    protected override bool IsRed() => WeaponCenterDataMgr.Instance.CheckHaveRed();

    protected override void OnClick() => UIJumpMgr.Instance.JumpUI(JumpKey.WeaponResearch);

    protected override void OnCreate() => InitEffect(CommonEffectID.YanfarukouLower, CommonEffectID.YanfarukouUpper);
}
