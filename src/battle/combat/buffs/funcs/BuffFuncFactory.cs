/*
 * Turns the function number of a buff into a new object that carries out that function. A lookup
 * table pairs each number but 0 with a delegate that makes one class derived from BuffBaseFunc,
 * and CreateFunc runs the delegate it finds. The result is still blank: BuffBaseFunc.Create must
 * give it its buff, owner and parameters before it is used, or reading a parameter fails on an
 * empty array.
 */
namespace Holm.Battle;

/// <summary>
/// The numbers are set by hand and have gaps. A member added without one takes the number before it
/// plus 1, so after FuncHitAddBuff it would be 12.
/// </summary>
public enum BuffFuncType
{
    FuncNone = 0,
    FuncAddSkillAndOptionTrigger = 3,
    FuncHpBelowTriggeAddBuff = 6,
    FuncAdjustSkillDamageByRatio = 7,
    FuncAdjustSkillDamageByState = 8,
    FuncIgnoreDamage = 9,
    FuncAdjustSkillDamageByRandom = 10,
    FuncHitAddBuff = 11,
    FuncHurtAddBuff = 14,
    FuncLearnBuildAddBuff = 19,
    FuncSkillAttrChange = 20,
    FuncAddbuffByStackNum = 21,
    FuncKillEnemyAddSkillDuration = 22,
    FuncKillEnemyReduceCD = 25,
    FuncRemoveBuffByState = 28,
    FuncKillSelf = 32,
    FuncCritEtraDamage = 33,
    FuncEtraDamage = 34,
    FuncAddBuffStackLimit = 51,
    FuncDamageHealthIncreased = 65,
    FuncAttackingMustCritical = 66,
    FuncXWaveIncreasedDamage = 67,
    FuncDamageWhenWallHp = 69,
    FuncMonsterDamageVerticalxDistance = 70,
    FuncHpBelowTriggePlaySkill = 71,
    FuncAdjustSkillDamageByBuffStackNum = 72,
    FuncAddBuffStack = 73,
}

/// <summary>
/// A new function needs a member in the enum and an entry here. With the member alone, CreateFunc
/// returns null and throws nothing.
/// </summary>
public static class BuffFuncFactory
{
    /// <summary>
    /// Holds delegates and not ready objects, because a function keeps the state of one buff, such
    /// as parameters, listeners and counters, which a second Create on a shared object would mix
    /// up. The entries are set through the indexer, so a repeated key would silently replace the
    /// earlier one.
    /// </summary>
    private static readonly Dictionary<BuffFuncType, Func<BuffBaseFunc>> s_funcs = new()
    {
        [BuffFuncType.FuncAddSkillAndOptionTrigger] = () => new BuffFuncAddSkillAndOptionTrigger(),
        [BuffFuncType.FuncHpBelowTriggeAddBuff] = () => new BuffFuncHpBelowTriggeAddBuff(),
        [BuffFuncType.FuncAdjustSkillDamageByRatio] = () => new BuffFuncAdjustSkillDamageByRatio(),
        [BuffFuncType.FuncAdjustSkillDamageByState] = () => new BuffFuncAdjustSkillDamageByState(),
        [BuffFuncType.FuncIgnoreDamage] = () => new BuffFuncIgnoreDamage(),
        [BuffFuncType.FuncAdjustSkillDamageByRandom] = () => new BuffFuncAdjustSkillDamageByRandom(),
        [BuffFuncType.FuncHitAddBuff] = () => new BuffFuncHitAddBuff(),
        [BuffFuncType.FuncHurtAddBuff] = () => new BuffFuncHurtAddBuff(),
        [BuffFuncType.FuncLearnBuildAddBuff] = () => new BuffFuncLearnBuildAddBuff(),
        [BuffFuncType.FuncSkillAttrChange] = () => new BuffFuncSkillAttrChange(),
        [BuffFuncType.FuncAddbuffByStackNum] = () => new BuffFuncAddbuffByStackNum(),
        [BuffFuncType.FuncKillEnemyAddSkillDuration] = () => new BuffFuncKillEnemyAddSkillDuration(),
        [BuffFuncType.FuncKillEnemyReduceCD] = () => new BuffFuncKillEnemyReduceCD(),
        [BuffFuncType.FuncRemoveBuffByState] = () => new BuffFuncRemoveBuffByState(),
        [BuffFuncType.FuncKillSelf] = () => new BuffFuncKillSelf(),
        [BuffFuncType.FuncCritEtraDamage] = () => new BuffFuncCritEtraDamage(),
        [BuffFuncType.FuncEtraDamage] = () => new BuffFuncEtraDamage(),
        [BuffFuncType.FuncAddBuffStackLimit] = () => new BuffFuncAddBuffStackLimit(),
        [BuffFuncType.FuncDamageHealthIncreased] = () => new BuffFuncDamageHealthIncreased(),
        [BuffFuncType.FuncAttackingMustCritical] = () => new BuffFuncAttackingMustCritical(),
        [BuffFuncType.FuncXWaveIncreasedDamage] = () => new BuffFuncXWaveIncreasedDamage(),
        [BuffFuncType.FuncDamageWhenWallHp] = () => new BuffFuncDamageWhenWallHp(),
        [BuffFuncType.FuncMonsterDamageVerticalxDistance] = () => new BuffFuncMonsterDamageVerticalxDistance(),
        [BuffFuncType.FuncHpBelowTriggePlaySkill] = () => new BuffFuncHpBelowTriggePlaySkill(),
        [BuffFuncType.FuncAdjustSkillDamageByBuffStackNum] = () => new BuffFuncAdjustSkillDamageByBuffStackNum(),
        [BuffFuncType.FuncAddBuffStack] = () => new BuffFuncAddBuffStack(),
    };

    /// <summary>Null for a buff without a function, or with one that doesn't exist.</summary>
    public static BuffBaseFunc? CreateFunc(BuffFuncType funcType) => s_funcs.TryGetValue(funcType, out var create) ? create() : null;
}
