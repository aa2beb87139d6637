/*
 * Gathers the ids, attributes and lists that describe a player's equipment. The lists and the
 * attribute data start as empty or default objects rather than null, so a caller can fill them in
 * place.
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
    public uint gunGunEffectID;
    public uint leftPetID;
    public uint rightPetID;
    public List<GunFashionStarData> m_gunFashionStarDatas = [];
    public ActorAttrData m_baseAttrData = new();
    public List<BattleGridItemData> m_gridItemDatas = [];
    public List<WeaponFashionData> m_weaponFashionDatas = [];

    /// <summary>
    /// Scans the list and compares ids only; an empty list gives false.
    /// </summary>
    public bool CheckHaveWeaponFashion(uint fashionId) => m_weaponFashionDatas.Exists(fashion => fashion.WeaponFashionID == fashionId);
}

public sealed class GunFashionStarData
{
    public uint FashionID;
    public int StarLevel;
}

public sealed class WeaponFashionData
{
    public uint WeaponFashionID;
}
