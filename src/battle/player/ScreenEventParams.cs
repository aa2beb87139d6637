namespace Holm.Battle;

/// <summary>A roll for skills before the battle starts.</summary>
public sealed class BattleRollSkillEventParam;

/// <summary>The player sold or discarded a treasure.</summary>
public sealed class RecoveryTreasureParam
{
    public ulong PlayerID;
    public uint WeaponUid;
    public int Gold;
}

/// <summary>What a wish has given: a row of the option's library, and the gold in it.</summary>
public sealed class WishPoolRandomResult
{
    public ulong PlayerID;
    public int OptionID;
    public int ID;
    public int Gold;
}

/// <summary>A discarded item has filled the wish pool up to that energy.</summary>
public sealed class WishPoolRecoveryParam
{
    public uint WeaponUid;
    public int NewEnergy;
    public ulong PlayerID;
}
