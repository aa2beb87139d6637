namespace Holm.Game;

using Holm.Battle;

/// <summary>A weapon that fights: a veil covers the part of it that still cools down.</summary>
[Template("WeaponSkillCdItem")]
public sealed partial class WeaponSkillCdItem : UIWindowWidget
{
    private uint m_uid;

    public void InitWeaponSkill(BagWeaponSkillDataVisual weapon)
    {
        m_uid = weapon.uID;
        UICommonCfg.SetSprite(m_imgbg, UICommonCfg.GetItemQualityImgName(BagItemLooks.GetQuality(weapon.ItemID)));
        UICommonCfg.SetSprite(m_imgWeaponIcon, BagItemLooks.GetIcon(weapon.ItemID, weapon.MergeLv));
        m_textLv.text = weapon.MergeLv.ToString();
    }

    public void RefreshUI(BattlePlayer player) => m_imgSkillCDMask.fillAmount = player.GetBagWeaponSkillCDPercent(m_uid).AsFloat;
}

/// <summary>The weapons that fight, in a row.</summary>
[Template("BattleWeaponSkillCDUIWidget")]
public sealed partial class BattleWeaponSkillCDUIWidget : UIWindowWidget
{
    private const int MostLarge = 6;
    private const float LargeSize = 100,
        SmallSize = 85;

    private readonly List<BagWeaponSkillDataVisual> m_shown = [];
    private List<WeaponSkillCdItem>? m_allSkillDate;
    private bool m_isInit;

    public void InitWeaponSkillItem()
    {
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return;
        m_shown.Clear();
        foreach (var weapon in player.m_listBagWeaponSkillDataVisual)
            if (BattleBagCfgMgr.Instance.GetBagItemCfg(weapon.ItemID) is { HideInUI: 0 })
                m_shown.Add(weapon);
        AdjustIconNum(ref m_allSkillDate, m_shown.Count, m_rectItem, justHideUnuse: true);
        // More than a handful are smaller, and what doesn't fit then can be scrolled to.
        var size = Vector2.one * (m_shown.Count <= MostLarge ? LargeSize : SmallSize);
        for (var i = 0; i < m_shown.Count; i++)
        {
            m_allSkillDate[i].transform.sizeDelta = size;
            m_allSkillDate[i].InitWeaponSkill(m_shown[i]);
        }
        m_isInit = true;
    }

    public void StopRefresh() => m_isInit = false;

    protected override void OnUpdate()
    {
        if (!m_isInit || BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return;
        for (var i = 0; i < m_shown.Count; i++)
            m_allSkillDate![i].RefreshUI(player);
    }
}
