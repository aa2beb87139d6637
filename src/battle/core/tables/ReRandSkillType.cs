/*
 * Selects which random-skill count ParamConfigMgr.GetFuncIDDefByType names.
 */
namespace Holm.Battle;

public enum ReRandSkillType
{
    RERAND_NONE_TYPE,
    NORMAL_TYPE,
    AD_TYPE,
}
