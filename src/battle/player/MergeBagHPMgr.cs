namespace Holm.Battle;

/// <summary>The HP that weapons in the bag give their player, measured against what was there when the merge stage began.</summary>
public sealed class MergeBagHPMgr
{
    /// <summary>The kind of merge level that gives HP.</summary>
    private const byte HpFunc = 2;

    // The weapons' levels and HP back then.
    private readonly Dictionary<uint, (int MergeLv, int Hp)> m_dicStart = [];

    public int CurBagWeaponMaxHP;

    /// <summary>What has come on top since the merge stage began, and what the wall has had of it.</summary>
    public int RecoverHP;
    public int OldRecoverHP;
    public bool IsInit { get; private set; }

    /// <summary>A start without a reference counts all weapons as new. Those that lie beside the bag by then are old too.</summary>
    public void UpdateRecoverHP(List<BagWeaponEntity> weapons, bool isInit, bool isSpecialType, List<BattleBagItemData>? laidAside = null)
    {
        if (isInit)
        {
            IsInit = true;
            m_dicStart.Clear();
            foreach (var item in laidAside ?? [])
                if (item.Claim == BagItemClaim.Own)
                    m_dicStart[item.uid] = (item.MergeLv, int.MaxValue);
        }
        CurBagWeaponMaxHP = RecoverHP = 0;
        foreach (var weapon in weapons)
        {
            var hp = GetHp(weapon);
            if (hp <= 0)
                continue;
            var mergeLv = weapon.GetWeaponMergeLv();
            if (isInit && !isSpecialType)
                m_dicStart[weapon.GetWeaponUID()] = (mergeLv, hp);
            else if (!m_dicStart.TryGetValue(weapon.GetWeaponUID(), out var start) || start.MergeLv != mergeLv)
                RecoverHP += hp;
            else
                RecoverHP += Math.Max(hp - start.Hp, 0);
            CurBagWeaponMaxHP += hp;
        }
    }

    /// <summary>
    /// Gives the wall what has come since it was last given something, or takes back what has gone. That kills nobody: what the wall can't pay is made up
    /// when the weapon returns. And no weapon raises a wall that has fallen.
    /// </summary>
    public int Settle(int hp, bool isFighting)
    {
        if (hp < 1)
            return hp;
        var settled = hp + RecoverHP - (isFighting ? OldRecoverHP : 0);
        OldRecoverHP = RecoverHP + Math.Max(1 - settled, 0);
        return Math.Max(settled, 1);
    }

    /// <summary>Whether such a weapon makes the wall stronger.</summary>
    public static bool GivesHp(int itemId, int mergeLv) =>
        BattleBagCfgMgr.Instance.GetItemMergeCfg(itemId, mergeLv) is { FuncType: HpFunc };

    private static int GetHp(BagWeaponEntity weapon)
    {
        if (!GivesHp(weapon.GetWeaponItemId(), weapon.GetWeaponMergeLv()))
            return 0;
        var ratio = weapon.SkillAttr!.GetImpactSkillAttr(ActorAttrDataType.BagWeaponAddHPRatio, 0, 0);
        return ((FP)weapon.ActorData.MaxHp * (FP.One + ratio)).AsInt;
    }
}
