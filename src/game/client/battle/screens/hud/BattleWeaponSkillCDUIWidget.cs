/*
 * Shows the weapons that fight as cards with their cooldown. InitWeaponSkillItem picks the
 * weapons, fills one card for each and calls LineUp, which chooses one row or two and the size of
 * the cards; a change of the scene's size runs LineUp again. In each frame OnUpdate lets the cards
 * read their cooldown from the player, until StopRefresh.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A weapon that fights: a veil covers the part of it that still cools down.</summary>
[Template("WeaponSkillCdItem")]
public sealed partial class WeaponSkillCdItem : UIWindowWidget
{
    private const float FlatBorder = 0.5f,
        Rim = 10,
        FlatRim = 5;

    /// <summary>
    /// The cooldown is asked by this id and not by the item's, so two weapons of the same kind can
    /// have different veils.
    /// </summary>
    private uint m_uid;

    public void InitWeaponSkill(BagWeaponSkillDataVisual weapon)
    {
        m_uid = weapon.uID;
        UICommonCfg.SetSprite(m_imgbg, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(weapon.ItemID)));
        UICommonCfg.SetSprite(m_imgWeaponIcon, BagItemLooks.GetIcon(weapon.ItemID, weapon.MergeLv));
        m_textLv.text = weapon.MergeLv.ToString();
    }

    /// <summary>On a flat card, the picture and the level stand beside each other.</summary>
    public void SetFlat(bool isFlat)
    {
        m_imgbg.borderScale = isFlat ? FlatBorder : 0;
        m_imgSkillCDMask.rectTransform.offsetMin = Vector2.one * (isFlat ? FlatRim : Rim);
        // The negative of the lower corner, so that the rim is equally wide on all four sides.
        m_imgSkillCDMask.rectTransform.offsetMax = -m_imgSkillCDMask.rectTransform.offsetMin;
        m_imgWeaponIcon.rectTransform.anchorMin = isFlat ? new Vector2(0.04f, 0.1f) : new Vector2(0.17f, 0.185f);
        m_imgWeaponIcon.rectTransform.anchorMax = isFlat ? new Vector2(0.6f, 0.94f) : new Vector2(0.83f, 0.845f);
    }

    public void RefreshUI(BattlePlayer player) => m_imgSkillCDMask.fillAmount = player.GetBagWeaponSkillCDPercent(m_uid).AsFloat;
}

/// <summary>The weapons that fight, all of them in sight: in one row, or where a narrow window has no room for that, in two of flat cards.</summary>
[Template("BattleWeaponSkillCDUIWidget")]
public sealed partial class BattleWeaponSkillCDUIWidget : UIWindowWidget
{
    private const float LargestCard = 100,
        SmallestCard = 72,
        Narrow = 718,
        Margin = 60;

    /// <summary>
    /// A weapon and its card share an index. Loops run to this count and not to that of the cards,
    /// as unused cards may remain in their list.
    /// </summary>
    private readonly List<BagWeaponSkillDataVisual> m_shown = [];
    private List<WeaponSkillCdItem>? m_allSkillDate;
    private bool m_isInit;

    public void InitWeaponSkillItem()
    {
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return;
        m_shown.Clear();
        // The pattern leaves out hidden weapons, and also those without a config.
        foreach (var weapon in player.m_listBagWeaponSkillDataVisual)
            if (BattleBagCfgMgr.Instance.GetBagItemCfg(weapon.ItemID) is { HideInUI: 0 })
                m_shown.Add(weapon);
        AdjustIconNum(ref m_allSkillDate, m_shown.Count, m_rectItem, justHideUnuse: true);
        for (var i = 0; i < m_shown.Count; i++)
            m_allSkillDate[i].InitWeaponSkill(m_shown[i]);
        m_isInit = true;
        LineUp();
    }

    /// <summary>
    /// The cards stay as they are: their veils stand still, and LineUp does nothing until the
    /// weapons are set again.
    /// </summary>
    public void StopRefresh() => m_isInit = false;

    protected override void RegisterEvent() => AddUIEvent(ICommUI_Event.DesignSceneChange, LineUp);

    protected override void OnUpdate()
    {
        if (!m_isInit || BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return;
        for (var i = 0; i < m_shown.Count; i++)
            m_allSkillDate![i].RefreshUI(player);
    }

    private void LineUp()
    {
        if (!m_isInit)
            return;
        var (cards, count) = (m_rectItem.GetComponent<GridLayoutGroup>()!, m_shown.Count);
        var screen = (RectTransform)m_rectItem.GetComponentInParent<Canvas>()!.rootCanvas.transform;
        // Eight cards with gaps of 10 ask for 880, which a screen of 1280 grants, as its limit is
        // 1220. The inner Max keeps that limit from falling below Narrow, where Clamp would throw.
        var room = Math.Clamp(count * (LargestCard + cards.spacing.x), Narrow, Math.Max(Narrow, screen.rect.width - Margin));
        // Ten cards with gaps of 10 in 718 would be 62.8 wide, less than 72, so they become flat.
        // With no cards the division gives infinity, and the row stays as it is.
        var isFlat = Share(room, count, cards.spacing.x) < SmallestCard;
        var rows = isFlat ? 2 : 1;
        m_rectItem.sizeDelta = new Vector2(isFlat ? Narrow : room, m_rectItem.sizeDelta.y);
        // Rounded up, so that nine cards in two rows get five columns; at least one, even without
        // cards.
        cards.columns = Math.Max(1, (count + rows - 1) / rows);
        // Read from the rect after its size was set above, so the order matters.
        var width = Math.Min(LargestCard, Share(m_rectItem.rect.width, cards.columns, cards.spacing.x));
        // Flat cards share the height between the rows; otherwise a card is square.
        cards.cellSize = new Vector2(width, isFlat ? Share(m_rectItem.rect.height, rows, cards.spacing.y) : width);
        for (var i = 0; i < count; i++)
            m_allSkillDate![i].SetFlat(isFlat);
    }

    /// <summary>
    /// There is one gap less than cards, so one is added before dividing: four cards in 430 with
    /// gaps of 10 get 440 / 4 - 10 = 100.
    /// </summary>
    private static float Share(float length, int cards, float gap) => (length + gap) / cards - gap;
}
