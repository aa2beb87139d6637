/*
 * Returns the first entry of listEffect with the given type, or null when none matches.
 */
namespace Holm.Game;

public sealed partial class ActorAttrImpactMgr
{
    public ActorAttrImpactData? GetOneTypeData(ActorAttrDataType dataType) => listEffect.Find(known => known.m_dataType == dataType);
}
