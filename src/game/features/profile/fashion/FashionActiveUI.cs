/*
 * Celebrates a newly activated fashion with its name, its look, its first-star skill or
 * attributes, and effects. Init runs the whole sequence and leaves the look to ShowThing, which
 * derived windows override to show a picture in place of the model.
 */
namespace Holm.Game;

/// <summary>Celebrates a costume, a gun skin or a bag skin that was activated.</summary>
[Template("FashionActiveUI")]
public partial class FashionActiveUI : CelebrationWindow
{
    private SkillItem? m_skillItem;
    private List<FashionAttrWidgetItem>? m_attrItems;

    public void Init(uint fashionID)
    {
        if (FashionConfigMgr.Instance.GetFashionConfig(fashionID) is not { } row)
            return;
        m_textName.text = row.Name;
        // Both images are hidden before ShowThing, because ShowPicture turns the picture on again;
        // in the reverse order it would vanish.
        m_imgIcon.sceneObject.SetActive(false);
        m_imgPicture.sceneObject.SetActive(false);
        ShowThing(row);
        RefreshSkillUI(FashionConfigMgr.Instance.GetFashionUpStarConfig(fashionID, 1));

        // Old effects go first, so a second Init doesn't stack them.
        DestroyEffect();
        CreateUIEffect(CommonEffectID.FashionActiveBg, m_tfBehind);
        CreateUIEffect(CommonEffectID.WeaponActive_Up, m_tfBehind);
        CreateUIEffect(CommonEffectID.FashionActiveFlash, m_tfBefore);
    }

    /// <summary>
    /// The two arguments of UpdateCurPlayerModel are costume and gun, and the one not celebrated is
    /// 0. A kind that is neither bag nor gun is treated as a costume.
    /// </summary>
    protected virtual void ShowThing(FashionConfig row)
    {
        var figure = CreateWidgetByType<UIActorWidget>(m_tfFigure)!;
        if (row.FashionType == (byte)FashionType.BagFashionType)
            figure.UpdateModel(UIActorModelType.None, row.ModelID);
        else if (row.FashionType == (byte)FashionType.GunFashionType)
            figure.UpdateCurPlayerModel(0, row.FashionID);
        else
            figure.UpdateCurPlayerModel(row.FashionID, 0);
        figure.PlayAnimation("cheer");
    }

    protected void ShowPicture(string sprite, bool isOwnSize)
    {
        m_imgPicture.sceneObject.SetActive(true);
        UICommonCfg.SetSprite(m_imgPicture, sprite, isOwnSize);
    }

    /// <summary>The skill of the first star, or its attributes where it has none.</summary>
    private void RefreshSkillUI(FashionUpStarConfig? star)
    {
        // The first BuildID alone decides, so a star's array must not be empty. With a skill the
        // attribute list is emptied; without a star both parts stay blank.
        var hasSkill = star != null && star.BuildID[0] != 0;
        m_goSkill.SetActive(hasSkill);
        var attrs = hasSkill || star == null ? [] : star.ImpactData;
        this.Fill(ref m_attrItems, attrs, m_tfAttrs, (cell, row) => cell.Init(row, null));
        if (!hasSkill)
            return;
        m_skillItem ??= CreateWidgetByType<SkillItem>(m_tfSkill)!;
        m_skillItem.InitItem(star);
        m_textSkill.text = star!.EffectNameDesc;
        m_textSkillDesc.text = star.EffectDesc;
        m_textStar.text = G.R(Texts.Fashion.SkillStar, 1);
    }
}

/// <summary>The same for a weapon's skin.</summary>
public sealed class WeaponFashionActiveUI : FashionActiveUI
{
    /// <summary>
    /// Drawn as the weapon looks at level 1, whatever level the player's weapon has.
    /// </summary>
    protected override void ShowThing(FashionConfig row) => ShowPicture(FashionItem.WeaponPicture(row, row.IconFemale, 1), false);
}
