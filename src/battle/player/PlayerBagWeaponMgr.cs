/*
 * Collects, once at the start, the attribute impacts of each picked weapon and super weapon. The
 * constructor builds one record for each entry; the record adds what its own level, stars and
 * elements give, and then the manager adds the attributes of the groups that hold the weapon.
 * After that the lists don't change, and the lookups give null for a weapon that isn't in them.
 */
namespace Holm.Battle;

/// <summary>The weapons that a player has picked for the battle, with what their levels, stars and elements are worth.</summary>
public sealed class PlayerBagWeaponMgr
{
    private readonly List<PlayerPickBagWeaponData> m_dataList;
    private readonly List<PlayerPickSuperWeaponData> m_superWeaponDataList;

    public PlayerBagWeaponMgr(BattlePlayerCreateParam param)
    {
        m_dataList = param.PickWeaponData.ConvertAll(pick => new PlayerPickBagWeaponData(pick));
        m_superWeaponDataList = param.BattleSuperWeaponEntryList.ConvertAll(entry => new PlayerPickSuperWeaponData(entry));
        foreach (var weapon in m_dataList)
            AddGroupAttrDatas(weapon.m_impactMgr, (int)weapon.WeaponID, param.BagWeaponGroupAttrDatas);
        foreach (var weapon in m_superWeaponDataList)
            AddGroupAttrDatas(weapon.m_impactMgr, (int)weapon.WeaponID, param.BagWeaponGroupAttrDatas);
    }

    /// <summary>
    /// If a weapon was picked twice, the first record answers.
    /// </summary>
    public PlayerPickBagWeaponData? GetWeaponData(int weaponID) => m_dataList.Find(weapon => weapon.WeaponID == weaponID);

    public PlayerPickSuperWeaponData? GetSuperWeaponData(int weaponID) => m_superWeaponDataList.Find(weapon => weapon.WeaponID == weaponID);

    /// <summary>One of the picked weapons, but never the last of several; 0 when there is none.</summary>
    public int GetRandomWeaponItemID(BattlePlayer ownPlayer)
    {
        var index = ownPlayer.Context.random.Next(0, m_dataList.Count - 1);
        // The unsigned comparison refuses negative indexes as well as too large ones, so an empty
        // list gives 0 whatever was rolled.
        return (uint)index < (uint)m_dataList.Count ? (int)m_dataList[index].WeaponID : 0;
    }

    /// <summary>
    /// A weapon in two groups gets the attributes of both.
    /// </summary>
    private static void AddGroupAttrDatas(ActorAttrImpactMgr impacts, int weaponID, List<BagWeaponGroupAttrData> groups)
    {
        foreach (var group in groups)
            if (BattleBagCfgMgr.Instance.CheckIsInGroup(group.GroupID, weaponID))
                impacts.AddAttrImpact(group.AttrDataList);
    }
}

public sealed class PlayerPickBagWeaponData
{
    /// <summary>For each of the player's weapons of this kind.</summary>
    public readonly ActorAttrImpactMgr m_impactMgr = new();
    public readonly uint WeaponID;
    /// <summary>
    /// The pick's own list, not a copy.
    /// </summary>
    public readonly List<int> ElementIDList;

    /// <summary>Steps of a group count for the whole group, and come with the player's group attributes.</summary>
    public PlayerPickBagWeaponData(BattlePickWeaponData pick)
    {
        WeaponID = pick.weaponId;
        ElementIDList = pick.ElementIDList;
        var (tables, id) = (BattleBagCfgMgr.Instance, (int)pick.weaponId);
        m_impactMgr.Init("Weabpon");
        // The level row counts alone: only the one for the exact level is added.
        if (tables.GetBagWeaponLvCfg(id, (int)pick.Lv) is { } level)
            m_impactMgr.AddAttrImpact(level.WeaponImpactData);
        // Steps add up instead: at level 5 those for levels 3 and 5 count, one for 8 doesn't. No
        // list means no steps.
        foreach (var step in tables.GetLvAttrCfgList(id) ?? [])
            if (step.GroupID < 1 && pick.Lv >= step.Level)
                m_impactMgr.AddAttrImpact(step.ImpactData);
        foreach (var star in tables.GetBagWeaponStarCfgList(id) ?? [])
            if (star.GroupID < 1 && pick.Star >= star.Star)
                m_impactMgr.AddAttrImpact(star.ImpactData);
        foreach (var elementId in ElementIDList)
            if (tables.GetElementBaseCfg((uint)elementId) is { } element)
                m_impactMgr.AddAttrImpact(element.Attr);
    }
}

public sealed class PlayerPickSuperWeaponData
{
    public readonly ActorAttrImpactMgr m_impactMgr = new();
    public readonly uint WeaponID;

    public PlayerPickSuperWeaponData(BattleSuperWeaponEntry entry)
    {
        WeaponID = entry.SuperWeaponId;
        m_impactMgr.Init("Weabpon");
        // Unlike the stars of a bag weapon these don't add up: only the row for the exact star
        // counts, and without one just the group attributes remain.
        if (SuperWeaponCfgMgr.Instance.GetStarCfg(WeaponID, (int)entry.Star) is { } star)
            m_impactMgr.AddAttrImpact(star.WeaponImpactData);
    }
}
