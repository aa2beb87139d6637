namespace Holm.Battle;

/// <summary>The data of a command. Its number is that of its case in <see cref="BattleFrameData"/>.</summary>
public interface ICommand : BProtoBaseStruct
{
    /// <summary>It counts only while the bag is open, and leaves enough room in the record for the fight.</summary>
    bool IsOfBag { get; }
    BattleCmdRun AllocRun();
}

/// <summary>The data of a command that is run by T.</summary>
public interface ICommand<T> : ICommand
    where T : BattleCmdRun, new()
{
    bool ICommand.IsOfBag => false;
    BattleCmdRun ICommand.AllocRun() => FMemPool<T>.Instance.Alloc();
}

/// <summary>The same for a command that belongs to the bag.</summary>
public interface IBagCommand<T> : ICommand<T>
    where T : BattleCmdRun, new()
{
    bool ICommand.IsOfBag => true;
}
