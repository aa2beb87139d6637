namespace Holm.Battle;

/// <summary>The HP that weapons in the bag give their player, measured against what was there when the merge stage began.</summary>
public sealed class MergeBagHPMgr
{
    /// <summary>The kind of merge level that gives HP.</summary>
    private const byte HpFunc = 2;

    // The weapons' levels and HP back then.
    private readonly Dictionary<uint, (int MergeLv, int Hp)> m_dicStart = [];

    public int CurBagWeaponMaxHP;

    /// <summary>What has come on top since the merge stage began, and had come before the last update.</summary>
    public int RecoverHP;
    public int OldRecoverHP;
    public bool IsInit { get; private set; }

    /// <summary>A start without a reference counts all weapons as new.</summary>
    public void UpdateRecoverHP(List<BagWeaponEntity> weapons, bool isInit, bool isSpecialType)
    {
        if (isInit)
        {
            IsInit = true;
            m_dicStart.Clear();
        }
        OldRecoverHP = RecoverHP;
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

    private static int GetHp(BagWeaponEntity weapon)
    {
        if (BattleBagCfgMgr.Instance.GetItemMergeCfg(weapon.GetWeaponItemId(), weapon.GetWeaponMergeLv()) is not { FuncType: HpFunc })
            return 0;
        var ratio = weapon.SkillAttr!.GetImpactSkillAttr(ActorAttrDataType.BagWeaponAddHPRatio, 0, 0);
        return ((FP)weapon.ActorData.MaxHp * (FP.One + ratio)).AsInt;
    }
}
