/*
 * Finds pet star rows and pet skills in tables read at their first lookup.
 */
namespace Holm.Battle;

public sealed class PetConfigMgr : FSingleton<PetConfigMgr>
{
    /// <summary>
    /// Pet id in the high half, star in the low; GetPetUpStarCfg must build its key the same way.
    /// </summary>
    private readonly ResDictionary<ulong, PetUpStarConfig> m_dictPetUpStarConfig = new(row => ResBinUtil.Make64Key(row.PetID, row.PetStar));
    private readonly ResDictionary<uint, PetSkillConfig> m_dictPetSkillConfig = new(row => row.SkillId);

    public PetUpStarConfig? GetPetUpStarCfg(uint petId, byte star) => m_dictPetUpStarConfig.Find(ResBinUtil.Make64Key(petId, star));

    public PetSkillConfig? GetPetSkillCfg(uint skillId) => m_dictPetSkillConfig.Find(skillId);
}
