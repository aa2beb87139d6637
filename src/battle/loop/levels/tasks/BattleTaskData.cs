namespace Holm.Battle;

/// <summary>How far a task has come.</summary>
public sealed class BattleTaskData
{
    public uint TaskId;
    public byte IsFin;
    public int param1;
    public int param2;

    public BattleTaskData Clone() => (BattleTaskData)MemberwiseClone();
}
