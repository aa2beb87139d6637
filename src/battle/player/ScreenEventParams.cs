namespace Holm.Battle;

/// <summary>A roll for skills before the battle starts.</summary>
public sealed class BattleRollSkillEventParam;

/// <summary>The player sold or discarded a treasure.</summary>
public sealed class RecoveryTreasureParam;

/// <summary>What the wish pool gave.</summary>
public sealed class WishPoolRandomResult;

/// <summary>The wish pool took a weapon back.</summary>
public sealed class WishPoolRecoveryParam;
