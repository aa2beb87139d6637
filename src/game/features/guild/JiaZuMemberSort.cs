namespace Holm.Game;

/// <summary>What the guild's member list is sorted by.</summary>
public enum JiaZuMemberSortType
{
    Power,
    Career,
    WeekActive,
    OnLineState,
    BossProcess,
}

public enum JiaZuMemberSequenceType
{
    Positive,
    Antithesis,
}
