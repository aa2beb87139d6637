/*
 * Carries the fashion, gun, pet, attribute and bag grid data from which a player's actors are
 * built. It is plain data to be filled in by its creator; the lists start empty, so they can be
 * added to or searched at once.
 */
namespace Holm.Battle;

/// <summary>What a player's actors are made from; one for each player.</summary>
public sealed class GamePlayerCreateParam
{
    public byte bodyType;
    public uint fashionID;
    public uint bagFashionID;
    public uint wallFashionID;
    public uint gunFashionID;
    public uint gunSkillLevel;
    public uint gunBulletLevel;
    public uint gunGunEffectID;
    public uint leftPetID;
    public uint rightPetID;
    public List<BattleGunFashionData> m_gunFashionStarDatas = [];
    public ActorAttrData m_baseAttrData = new();
    public List<BattleGridItemData> m_gridItemDatas = [];
    public List<WeaponFashionEntry> m_weaponFashionDatas = [];

    /// <summary>
    /// Compares ids one by one; an empty list gives false.
    /// </summary>
    public bool CheckHaveWeaponFashion(int fashionId) => m_weaponFashionDatas.Exists(fashion => fashion.WeaponFashionID == fashionId);
}

public sealed class BattleGunFashionData
{
    public uint FashionID;
    public uint StarLevel;
}

public sealed class WeaponFashionEntry
{
    public int WeaponFashionID;
}
