/*
 * Holds the weapon element tables, keyed by item id, element type or quality, and the holes of bag
 * weapons, keyed by weapon and hole together. The lookups return null for a missing row, while
 * CanComposeElements answers from a scan of the merge rules.
 */
using static Holm.Game.ResBinUtil;

namespace Holm.Game;

public sealed partial class ItemConfigMgr
{
    private readonly ResDictionary<uint, WeaponElementBaseConfig> m_dicWeaponElementBaseCfg = new(row => row.ItemID);
    private readonly ResDictionary<int, WeaponElementRefreshConfig> m_dicWeaponElementRefreshCfg = new(row => row.ElementType);
    private readonly ResDictionary<int, WeaponElementXiLianConfig> m_dicWeaponElementXiLianCfg = new(row => row.Quality);
    /// <summary>
    /// Keyed by the quality that a merge yields, not the one it uses up. For a row with NeedQuality
    /// 3 and Quality 4, GetWeaponElementComposeCfg finds it under 4, while CanComposeElements is
    /// true for 3.
    /// </summary>
    private readonly ResDictionary<int, WeaponElementComposeConfig> m_dicWeaponElementComposeCfg = new(row => row.Quality);
    private readonly ResDictionary<ulong, BagWeaponHoleConfig> m_dicWeaponHoleCfg = new(row =>
        Make64Key((uint)row.BagWeaponID, (uint)row.HoleID)
    );

    public WeaponElementBaseConfig? GetWeaponElementBaseCfg(uint elementID) => m_dicWeaponElementBaseCfg.Get(elementID);

    public WeaponElementRefreshConfig? GetWeaponElementRefreshCfg(int elementType) => m_dicWeaponElementRefreshCfg.Get(elementType);

    public WeaponElementXiLianConfig? GetWeaponElementXiLianCfg(int quality) => m_dicWeaponElementXiLianCfg.Get(quality);

    public WeaponElementComposeConfig? GetWeaponElementComposeCfg(int quality) => m_dicWeaponElementComposeCfg.Find(quality);

    /// <summary>Whether elements of a quality merge into better ones.</summary>
    public bool CanComposeElements(int quality) => m_dicWeaponElementComposeCfg.RawList.Exists(row => row.NeedQuality == quality);

    /// <summary>
    /// The casts and the order, weapon before hole, must match the key selector of
    /// m_dicWeaponHoleCfg.
    /// </summary>
    public BagWeaponHoleConfig? GetWeaponHoleCfg(int bagWeaponID, int holeID) =>
        m_dicWeaponHoleCfg.Find(Make64Key((uint)bagWeaponID, (uint)holeID));
}
