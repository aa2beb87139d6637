/*
 * Fills the celebration for a newly activated super weapon: Init looks up its config and hands it
 * to the picture, the recipe and the skill list, or leaves the window unfilled when there is none.
 */
namespace Holm.Game;

/// <summary>Celebrates a super weapon that has just been activated.</summary>
[Template("SuperWeaponActiveUI")]
public sealed partial class SuperWeaponActiveUI : CelebrationWindow
{
    private SuperWeaponPicture m_picture = null!;
    private SuperWeaponRecipe m_recipe = null!;
    private List<SuperWeaponUISkillItem>? m_skillList;

    public void Init(uint id)
    {
        if (BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig(id) is not { } weapon)
            return;
        m_textName.text = weapon.Name;
        m_picture.Init(weapon);
        m_recipe.Init(weapon);
        // Star 0 draws every skill with an unlock star above 0 as locked.
        SuperWeaponUISkillItem.ShowAll(this, ref m_skillList, id, star: 0, m_rectSkillItemNode);
    }

    protected override void BindMemberProperty()
    {
        m_imgIcon.sceneObject.SetActive(false);
        m_picture = CreateWidget<SuperWeaponPicture>(m_itemPicture)!;
        m_recipe = CreateWidget<SuperWeaponRecipe>(m_itemRecipe)!;
    }
}
