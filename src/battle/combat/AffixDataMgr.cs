/*
 * Holds a player's affixes as plain data: the manager keeps a list of entries, and an entry
 * carries its affix id, an actor id and its effect groups. Both lists start out empty rather than
 * null.
 */
namespace Holm.Battle;

/// <summary>A player's affixes: the builds chosen during the battle.</summary>
public sealed class AffixDataMgr
{
    public List<OneAffixData> m_listAllAffixDatas = [];

    public void AddAffix(uint affixId, uint actorId, bool isNewSelect) => throw new NotImplementedException();
    public void RmvAffix(uint affixId, uint actorId) => throw new NotImplementedException();
}

public sealed class OneAffixData
{
    public uint AffixID;
    public List<AffixEffectGroup> EffectList = [];
    public uint ThisActorIdOnly;
}

public enum AffixEffectType
{
    AFFIX_EFFECT_TYPE_NONE,
}

public sealed class AffixEffectGroup
{
    public AffixEffectType EffectType;
    public uint GPSkillId;
    public uint SkillEffectId;
}
