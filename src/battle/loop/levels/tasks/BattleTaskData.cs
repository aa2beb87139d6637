namespace Holm.Battle;

/// <summary>How far a task has come.</summary>
public sealed class BattleTaskData
{
    public uint TaskId;
    public byte IsFin;
    public int param1;
    public int param2;

    /// <summary>The task is done, but its bag items come with the next merge stage, which may be the next battle's.</summary>
    public bool AreItemsOwed
    {
        get => param2 == 1;
        set => param2 = value ? 1 : 0;
    }

    public BattleTaskData Clone() => (BattleTaskData)MemberwiseClone();
}
