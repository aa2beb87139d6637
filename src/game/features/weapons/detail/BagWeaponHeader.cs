namespace Holm.Game;

/// <summary>The head of a weapon's pages: the weapon on the colour of its quality, with stars, level, shape and power.</summary>
[Template("BagWeaponHeader")]
public sealed partial class BagWeaponHeader : UIWindowWidget
{
    private WeaponTitles m_titles = null!;
    private BagWeaponData? m_weapon;
    private int m_oldLv;

    /// <summary>Celebrates when the weapon that it showed last has gained a level since.</summary>
    public void Refresh(BagWeaponData weapon)
    {
        if (weapon != m_weapon)
            DestroyEffect();
        else if (weapon.WeaponLevel > m_oldLv)
            PlayLevelUp();
        (m_weapon, m_oldLv) = (weapon, weapon.WeaponLevel);

        var row = weapon.WeaponCfg;
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)weapon.Quality);
        m_textQuality.text = UICommonCfg.GetQualityName((ColorQuality)weapon.Quality);
        UICommonCfg.SetSprite(m_imgBoxShape, weapon.BoxShape);
        UICommonCfg.SetSprite(m_imgHitType, UICommonCfg.GetMagicTypeIcon(row.MagicType));
        ShowPicture(weapon.WearingFashionLHIcon, row);
        m_titles.Init(row.Title);

        m_stars.Set(weapon.StarLv);
        m_textLevel.text = weapon.IsActive ? G.R(Texts.Weapons.LevelOwned, weapon.WeaponLevel) : G.R(Texts.Weapons.NotOwned);
        m_goFightVal.SetActive(weapon.IsActive);
        m_textFight.text = TextFormat.Number(weapon.FightVal + RoleBonusValue(weapon));
    }

    /// <summary>For a page that is opened again: the levels that were gained on another were celebrated there.</summary>
    public void Forget() => m_weapon = null;

    protected override void BindMemberProperty() => m_titles = CreateWidget<WeaponTitles>(m_itemTitles)!;

    protected override void OnHidden() => DestroyEffect();

    /// <summary>The bonus for the player counts as it stands, and by its weight only at the top level.</summary>
    private static float RoleBonusValue(BagWeaponData weapon)
    {
        if (BagWeaoinDetailuiAttrItem.BonusOf(weapon.GetUpLvConfig()) is not { } bonus)
            return 0;
        return weapon.GetNextUpLvConfig() != null
            ? bonus.Value
            : bonus.Value * (AttrDataConfigMgr.Instance.GetAttrDataConfigByAttrID(bonus.DataType)?.FightValWeight ?? 0);
    }

    private void ShowPicture(string? sprite, BagWeaponConfig row)
    {
        var scale = row.UIScale == 0 ? 1 : row.UIScale;
        UICommonCfg.SetSprite(m_imgIcon, sprite);
        m_imgIcon.transform.localScale = new Vector3(scale, row.UIOverTurn == 1 ? -scale : scale, 1);
        m_imgIcon.transform.localRotation = Quaternion.Euler(0, 0, row.UIRotate);
        ((RectTransform)m_imgIcon.transform).anchoredPosition = new Vector2(row.UIOffsetX, row.UIOffsetY);
    }

    private void PlayLevelUp()
    {
        DestroyEffect();
        CreateUIEffect(CommonEffectID.Effect_BagWeapon_Icon_Back, m_imgStage.transform.Find("light"));
        CreateUIEffect(CommonEffectID.Effect_BagWeapon_Icon_UP, m_tfIconEffectNode);
        CreateUIEffect(CommonEffectID.Effect_BagWeapon_Level, m_tfLvEffectNode);
        CreateUIEffect(CommonEffectID.Effect_BagWeapon_Shengji, m_tfIconEffectNode);
    }

    private void OnClickDescBtn()
    {
        if (m_weapon != null)
            WeaponSkillTipUI.Show(m_weapon.WeaponCfg.Name, m_weapon.WeaponCfg.Desc, m_btnDesc.transform);
    }
}
