/*
 * Draws the three kinds of cell on the research page: a weapon card, a luck milestone and a rate
 * button. The page first calls Refresh on a card, which stores the server's entry and draws the
 * weapon, and then RefreshChipCnt, which multiplies the stored chip count by the chosen rate. That
 * order matters, since the second call reads the entry and may overwrite the progress bar set by
 * the first. While the light runs, the page calls SetSelectTempAnim on one card after another.
 */
namespace Holm.Game;

/// <summary>A weapon on the research table.</summary>
[Template("WeaponDevelopPage/m_itemWeapon")]
public sealed partial class WeaponDevelopItem : UIEventItem<WeaponDevelopItem>
{
    private const float CountTime = 0.6f,
        LightTime = 0.2f;

    private CSResearchBagWeaponEntry m_entry = new();
    private Tween m_counting,
        m_light;
    /// <summary>
    /// The number last shown, kept as a float, so that a new count starts from where the last one
    /// stopped, even halfway.
    /// </summary>
    private float m_oldChip;

    public int WeaponID => m_entry.BagWeaponID;
    public bool IsDraw => m_entry.IsDraw == 1;

    public void Refresh(CSResearchBagWeaponEntry entry, bool isNewSet)
    {
        // Stored before the early return, so that WeaponID and IsDraw answer for the new entry
        // even when no weapon data is found.
        m_entry = entry;
        if (BagWeaponDataMgr.Current?.GetBagWeaponData(entry.BagWeaponID) is not { } weapon)
            return;
        var quality = (ColorQuality)weapon.Quality;
        UICommonCfg.SetSprite(m_imgQuality, UICommonCfg.GetWQYFQualityBGImgName(quality));
        UICommonCfg.SetSprite(m_imgWeapon, weapon.WeaponCfg.WeaponResearchIcon);
        UISpriteHelper.Instance.SetGray(m_imgQuality.sceneObject, IsDraw);
        m_textName.text = weapon.WeaponCfg.Name;
        m_goGot.SetActive(IsDraw);
        m_goNew.SetActive(!IsDraw && !weapon.IsActive);
        m_goProcess.SetActive(!IsDraw && weapon.IsActive);

        ShowLevel(weapon);

        // Clears the effects of the previous Refresh, which would otherwise pile up on a card that
        // is drawn again.
        DestroyEffect();
        CreateUIEffect(CommonEffectID.Effect_WeaponCenter_XuanZe, m_tfXuanZeEffNode);
        m_tfXuanZeEffNode.sceneObject.SetActive(false);
        if (isNewSet)
            CreateUIEffect(CommonEffectID.Effect_WeaponCenter_Change, m_tfChangeEffNode);
        if (!IsDraw && GlowOf(quality) is { } glow)
            CreateUIEffect(glow, m_tfQualityEffNode);
    }

    public void RefreshChipCnt(uint rate)
    {
        // Two counts running at once would both write the text and m_oldChip.
        Tween.Cancel(m_counting.id);
        m_counting = Tween.Value(m_go, m_oldChip, m_entry.ChipCnt * rate, CountTime, ShowChips);
        ShowChips(m_oldChip);
        var chip = BagWeaponConfigMgr.Instance.GetBagWeaponConfig(WeaponID)?.ChipItemID ?? 0;
        // Chips that are worth gold get a full bar and the amount of gold, in place of the level
        // progress from ShowLevel.
        if (ItemHelper.GoldFor((uint)chip, m_entry.ChipCnt * rate) is > 0 and var gold)
            m_progressChips.Set(1, G.R(Texts.Weapons.ChipsForGold, Amounts.Short(gold)));
    }

    public void SetSelectTempAnim()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundWeaponCenter_2);
        m_tfXuanZeEffNode.sceneObject.SetActive(true);
        // A card lit again within LightTime would otherwise be put out early by the timer of its
        // first flash.
        Tween.Cancel(m_light.id);
        m_light = Tween.Call(m_go, LightTime, () => m_tfXuanZeEffNode.sceneObject.SetActive(false));
    }

    protected override void OnCreate() => BindClickEvent(_ => WeaponLooks.ShowChipTip(WeaponID, m_entry.ChipCnt));

    private static CommonEffectID? GlowOf(ColorQuality quality) =>
        quality switch
        {
            ColorQuality.COLOR_LAN => CommonEffectID.Effect_WeaponCenter_Quality_Lan,
            ColorQuality.COLOR_ZI => CommonEffectID.Effect_WeaponCenter_Quality_Zi,
            ColorQuality.COLOR_CHEN => CommonEffectID.Effect_WeaponCenter_Quality_Huang,
            ColorQuality.COLOR_RED => CommonEffectID.Effect_WeaponCenter_Quality_Hong,
            ColorQuality.COLOR_CAI => CommonEffectID.Effect_WeaponCenter_Quality_Cai,
            _ => null,
        };

    private void ShowLevel(BagWeaponData weapon)
    {
        m_textLv.text = $"{weapon.WeaponLevel}";
        if (weapon.GetNextUpLvConfig() == null)
        {
            m_progressChips.Set(1, G.R(TextDefine.ID_LABEL_BAG_WEAPON_MAX_LEVEL_TIP));
            return;
        }
        // A missing config or a cost of 0 gives an empty bar instead of a division by zero; 30
        // chips of 40 give 0.75.
        var need = weapon.GetUpLvConfig()?.CostFragment ?? 0;
        m_progressChips.Set(need == 0 ? 0 : (float)weapon.ChipCnt / need, G.R(Texts.Weapons.ChipsOwned, weapon.ChipCnt, need));
    }

    private void ShowChips(float count)
    {
        m_oldChip = count;
        m_textCount.text = G.R(Texts.Weapons.StarsTimes, (int)count);
    }
}

/// <summary>A milestone on the bar of luck, in the quality that it promises.</summary>
[Template("WeaponDevelopPage/m_itemLuck")]
public sealed partial class WeaponDevelopLuckItem : UIWindowWidget
{
    public void Refresh(BagWeaponLuckyRoundConfig row)
    {
        UICommonCfg.SetSprite(m_imgIcon, UICommonCfg.GetItemCircleQualityImgName((ColorQuality)row.Quality));
        m_textLuckValue.text = $"{row.LuckyValue}";
    }
}

[Template("WeaponDevelopPage/m_itemRate")]
public sealed partial class WeaponDevelopRateItem : UIEventItem<WeaponDevelopRateItem>
{
    public void Refresh(uint rate, bool isSelected, Action choose)
    {
        m_textMutiple.text = G.R(Texts.Weapons.StarsTimes, rate);
        UICommonCfg.SetTextColor(m_textMutiple, isSelected ? "FFFFFF" : "80694F");
        m_goSelect.SetActive(isSelected);
        BindClickEvent(_ => choose());
    }
}
