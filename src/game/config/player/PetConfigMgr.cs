namespace Holm.Game;

/// <summary>The pets with their levels, stars, skills and fight slots.</summary>
public sealed class PetConfigMgr : Singleton<PetConfigMgr>
{
    private const uint MaxStar = 99;

    private readonly ResDictionary<uint, PetBaseConfig> m_petBaseCfgDict = new(row => row.PetID);
    private readonly ResDictionary2<uint, uint, PetUpLevelConfig> m_petUpLvCfgDict = new(row => row.PetID, row => row.Level);
    private readonly ResDictionary2<uint, uint, PetUpStarConfig> m_petUpStarCfgDict = new(row => row.PetID, row => row.PetStar);
    private readonly ResDictionary<byte, PetSlotConfig> m_petSlotCfgDict = new(row => row.SlotID);
    private readonly ResDictionary<uint, PetSkillConfig> m_petSkillCfgDict = new(row => row.SkillId);

    public PetBaseConfig? GetPetBaseCfg(uint petId) => m_petBaseCfgDict.Get(petId);

    public List<PetBaseConfig> GetAllPetCfg() => m_petBaseCfgDict.RawList;

    public PetUpLevelConfig? GetPetUpLvCfg(uint petId, uint lv) => m_petUpLvCfgDict.Get(petId, lv);

    /// <summary>Null at the highest level.</summary>
    public PetUpLevelConfig? GetNextPetUpLvCfg(uint petId, uint lv) => m_petUpLvCfgDict.Find(petId, lv + 1);

    /// <summary>Null above the highest star.</summary>
    public PetUpStarConfig? GetPetUpStarCfg(uint petId, uint star) => m_petUpStarCfgDict.Find(petId, star);

    public PetSkillConfig? GetPetSkillConfig(uint petSkillId) => m_petSkillCfgDict.Find(petSkillId);

    public PetSlotConfig? GetPetSlotCfg(byte slotId) => m_petSlotCfgDict.Get(slotId);

    public int GetMaxSlotCnt() => m_petSlotCfgDict.Data.Count;

    /// <summary>The stars that bring a skill.</summary>
    public List<uint> GetLockSkillStarList(uint petId) =>
        [.. Stars(petId).Where(row => row.PetSkillList.Any(skill => skill != 0)).Select(row => row.PetStar)];

    /// <summary>The stars at which the highest level changes.</summary>
    public List<uint> GetLimitUpLvStarList(uint petId)
    {
        var stars = new List<uint>();
        var limit = 0;
        foreach (var row in Stars(petId))
        {
            if (row.MaxLevelLimit != limit)
                stars.Add(row.PetStar);
            limit = row.MaxLevelLimit;
        }
        return stars;
    }

    /// <summary>So many name tags it takes from that star to the highest.</summary>
    public int GetTagsToTheTop(uint petId, uint star) => Stars(petId).Where(row => row.PetStar >= star).Sum(static row => row.CostItemCnt);

    // From star 1 up to the first gap.
    private IEnumerable<PetUpStarConfig> Stars(uint petId)
    {
        for (uint star = 1; star <= MaxStar && GetPetUpStarCfg(petId, star) is { } row; star++)
            yield return row;
    }
}
