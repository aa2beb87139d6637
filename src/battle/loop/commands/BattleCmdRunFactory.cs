/*
 * Ties a command's data type, its number and its runner together through one filled
 * BattleFrameData, so the [Case] numbers there decide all lookups. CreateCmd finds the number of a
 * sender's data and copies the data into a new command. CreateRunData later takes the matching
 * runner from its pool and hands it that command.
 */
namespace Holm.Battle;

/// <summary>Knows all commands by their numbers, and makes their runners.</summary>
public static class BattleCmdRunFactory
{
    // One of each.
    private static readonly BattleFrameData s_all = CreateAll();

    /// <summary>A tester's commands have no runner.</summary>
    public static bool Knows(byte type) => s_all.get(type) is ICommand;

    public static bool IsOfBag(FrameCmdType type) => s_all.get((int)type) is ICommand { IsOfBag: true };

    /// <summary>A command with this data.</summary>
    public static BattleFrameCmd CreateCmd<T>(T data)
        where T : class, ICommand, new()
    {
        var cmd = FProtoUtil.BuildFrameCmdData(TypeOf<T>());
        FProtoUtil.Copy(data, (T)cmd.Data.get(cmd.Type)!);
        return cmd;
    }

    public static BattleCmdRun? CreateRunData(BattleFrameCmd cmdData)
    {
        // Null for data that is no ICommand, such as the GM command's.
        var run = (cmdData.Data.get(cmdData.Type) as ICommand)?.AllocRun();
        run?.Create(cmdData);
        return run;
    }

    private static FrameCmdType TypeOf<T>()
    {
        // The counter is an int, since a byte would wrap from 255 to 0 and the loop would never
        // end.
        for (var type = 0; type <= byte.MaxValue; type++)
            if (s_all.get(type) is T)
                return (FrameCmdType)type;
        throw new InvalidOperationException($"{typeof(T).Name} has no [Case] in {nameof(BattleFrameData)}");
    }

    private static BattleFrameData CreateAll()
    {
        var all = new BattleFrameData();
        for (var type = 0; type <= byte.MaxValue; type++)
            all.create(type);
        return all;
    }
}
