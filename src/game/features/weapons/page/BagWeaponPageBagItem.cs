/*
 * Draws one weapon with its level, stars, lock and progress toward the next level. InitBagItem
 * stores the data and sets what stays the same, then calls UpdateItem for what changes as the
 * weapon grows. The setters let an owner alter single parts, and must be called after InitBagItem,
 * since UpdateItem sets the name and slider itself.
 */
namespace Holm.Game;

/// <summary>A weapon in a list.</summary>
[Template("BagWeaponPageBagItem")]
public sealed partial class BagWeaponPageBagItem : UIEventItem<BagWeaponPageBagItem>
{
    private BagWeaponStar m_starItem = null!;
    private BagWeaponData? m_data;
    private bool m_isInBag;

    /// <summary>
    /// Gives 0 until InitBagItem has run.
    /// </summary>
    public int WeaponID => m_data?.WeaponID ?? 0;

    public bool IsActive() => m_data?.IsActive == true;

    /// <param name="isInBag">Whether it tells that the weapon can grow.</param>
    public void InitBagItem(BagWeaponData data, bool isInBag = false)
    {
        (m_data, m_isInBag) = (data, isInBag);
        m_go.name = $"weapon-{data.WeaponID}";
        WeaponLooks.SetFrame(m_imgFrame, data.Quality);
        UICommonCfg.SetSprite(m_imgIcon, data.Icon);
        UICommonCfg.SetSprite(m_imgBoxShape, data.BoxShape);
        UICommonCfg.SetSprite(m_imgHitType, UICommonCfg.GetMagicTypeIcon(data.WeaponCfg.MagicType));
        m_textName.text = data.WeaponCfg.Name;
        UpdateItem();
    }

    /// <summary>
    /// Can be called again alone after the weapon has changed; before InitBagItem it does nothing.
    /// </summary>
    public void UpdateItem()
    {
        if (m_data is not { } weapon)
            return;
        m_textLv.text = G.R(Texts.Weapons.LevelInPack, weapon.WeaponLevel);
        m_textLockTip.text = BagWeaponUnlockTip.Describe(weapon.WeaponCfg);
        m_goLock.SetActive(!weapon.IsActive);
        m_textLv.SetActive(weapon.IsActive);
        SetNameActive(weapon.IsActive);
        SetSliderGo(weapon.IsActive);
        // The mark needs both a list that asks for it and an active weapon; then any one way to
        // grow is enough, including one for the costume worn.
        m_goUpLv.SetActive(
            m_isInBag
                && weapon.IsActive
                && (
                    weapon.HaveNullInlayElement || weapon.HaveUpQualityElement || weapon.IsCanUpLv || weapon.IsCanUpStar || HaveFashionRed()
                )
        );
        UpdateCost();
        m_starItem.UpdateStar(weapon.StarLv);
    }

    /// <summary>
    /// False without a worn costume; otherwise the costume must be ready to activate or to gain a
    /// star.
    /// </summary>
    public bool HaveFashionRed() => m_data?.WearingFashionInfo is { } costume && (costume.CanActive() || costume.IsCanUpStar());

    public void SetWearState(bool isWear) => m_goIsWear.SetActive(isWear);

    public void SetSliderGo(bool isShow) => m_sliderUP.sceneObject.SetActive(isShow);

    public void SetNameActive(bool isShow) => m_textName.SetActive(isShow);

    /// <summary>The merge level that a recipe asks for.</summary>
    public void SetMergeLv(bool isShow, int lv)
    {
        m_goMerge.SetActive(isShow);
        m_textMerge.text = G.R(Texts.Battle.WeaponLevel, lv);
    }

    public void ShowDetailUI()
    {
        if (m_data != null)
            GameEvent.Get<IBagWeaponUI>().ShowDetailUI(m_data);
    }

    /// <summary>
    /// The star widget must exist before InitBagItem, which ends by updating it.
    /// </summary>
    protected override void BindMemberProperty() => m_starItem = CreateWidget<BagWeaponStar>(m_itemStar)!;

    private void UpdateCost()
    {
        // Without a row for the present level the slider and its text keep what they showed
        // before.
        if (m_data?.GetUpLvConfig() is not { } row)
            return;
        // No next row means the top level: a full bar and a text instead of numbers. Below it, 3
        // chips against a cost of 10 give 0.3 and "3/10"; the cast keeps whole-number division
        // from giving 0. A cost below 1 gives an empty bar and avoids dividing by zero.
        var isTop = m_data.GetNextUpLvConfig() == null;
        m_sliderUP.value =
            isTop ? 1
            : row.CostFragment < 1 ? 0
            : (float)m_data.ChipCnt / row.CostFragment;
        m_textSlider.text = isTop ? G.R(TextDefine.ID_LABEL_BAG_WEAPON_MAX_LEVEL_TIP) : $"{m_data.ChipCnt}/{row.CostFragment}";
    }
}
