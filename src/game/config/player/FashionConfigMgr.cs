/*
 * Costumes are indexed by id and grouped by weapon, and their star rows are indexed by costume
 * with star and grouped by costume. Stars and slots use a 64-bit key made of two numbers by
 * Make64Key, so a lookup must give the two in the same order as the field's key function. Queries
 * without a matching index, by bullet or by slot type, scan the whole list.
 */
using static Holm.Game.ResBinUtil;

namespace Holm.Game;

/// <summary>The costumes of player, gun, bag, wall and weapons, with their stars and slots.</summary>
public sealed class FashionConfigMgr : Singleton<FashionConfigMgr>
{
    /// <summary>A wall costume has this many pictures, named {WallSkinPath}/{model}_01 and so on.</summary>
    public const int WallSkinCnt = 4;
    public const string WallSkinPath = "Model/Wall/WallSkin";

    private readonly ResDictionary<uint, FashionConfig> m_dictFashionCfg = new(row => row.FashionID);
    private readonly ResDictionaryList<uint, FashionConfig> m_dicWeaponFashionList = new(row => row.WeaponID);
    /// <summary>
    /// Key order is costume, then star; GetFashionUpStarConfig builds its key the same way.
    /// </summary>
    private readonly ResDictionary<ulong, FashionUpStarConfig> m_dictFashionUpStarCfg = new(row =>
        Make64Key(row.FashionID, (uint)row.FashionStar)
    );
    private readonly ResDictionaryList<uint, FashionUpStarConfig> m_dictFashionUpStarCfgList = new(row => row.FashionID);
    /// <summary>
    /// The key takes in the type as well, so the same SlotID can occur once for each kind of
    /// costume.
    /// </summary>
    private readonly ResDictionary<ulong, FashionSlotConfig> m_dictFashionSlotConfig = new(row =>
        Make64Key((uint)row.SlotID, (uint)row.Type)
    );
    /// <summary>
    /// The row's ID is a costume id: GetBagRelationConfig looks it up with one.
    /// </summary>
    private readonly ResDictionary<uint, BagRelationConfig> m_dicBagRelationConfig = new(row => row.ID);

    public FashionConfig? GetFashionConfig(uint fashionID) => m_dictFashionCfg.Get(fashionID);

    /// <summary>The costume of a kind that fires a bullet.</summary>
    public FashionConfig? GetFashionConfig(FashionType fashionType, uint bulletID) =>
        GetDicFashionCfgRawList().Find(row => row.FashionType == (byte)fashionType && row.BulletID == bulletID);

    public List<FashionConfig> GetDicFashionCfgRawList() => m_dictFashionCfg.RawList;

    /// <summary>
    /// Null when no costume belongs to the weapon.
    /// </summary>
    public List<FashionConfig>? GetFashionConfigListByWeaponId(uint weaponID) => m_dicWeaponFashionList.Find(weaponID);

    /// <summary>Null above the highest star.</summary>
    public FashionUpStarConfig? GetFashionUpStarConfig(uint fashionId, uint fashionStar) =>
        m_dictFashionUpStarCfg.Find(Make64Key(fashionId, fashionStar));

    public List<FashionUpStarConfig>? GetFashionUpStarConfigList(uint fashionId) => m_dictFashionUpStarCfgList.Find(fashionId);

    /// <summary>
    /// Builds a new list on each call, empty for a kind without slots, so unlike the grouped
    /// lookups it doesn't give null.
    /// </summary>
    public List<FashionSlotConfig> GetFashionSlotConfigList(FashionType fashionType) =>
        m_dictFashionSlotConfig.RawList.FindAll(row => row.Type == (int)fashionType);

    public BagRelationConfig? GetBagRelationConfig(uint fashionID) => m_dicBagRelationConfig.Get(fashionID);
}
