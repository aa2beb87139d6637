namespace Holm.Battle;

/// <summary>Has no effect.</summary>
public sealed class SkillFindTargetHandle(SkillElemTargetFind elemData) : SkillShootBaseHandle<SkillElemTargetFind>(elemData);

/// <summary>Has no effect: nothing says yet what falls.</summary>
public sealed class SkillSummonDropItemHandle(SkillElemSummonDropItem elemData) : SkillShootBaseHandle<SkillElemSummonDropItem>(elemData);
