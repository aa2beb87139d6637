// The engine has one world at a time, so its tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Holm.Engine.Tests;

/// <summary>A silent world of its own for each test. What the engine logs as an error fails the test unless that takes it out of the list.</summary>
public abstract class EngineTest : IDisposable
{
    protected EngineHost Engine { get; } = EngineHost.Silent();
    protected List<LogEntry> Errors { get; } = [];

    /// <summary>A player's folder of its own.</summary>
    protected string Folder { get; } = Directory.CreateTempSubdirectory("holm").FullName;

    protected EngineTest()
    {
        Environment.SetEnvironmentVariable("HOLM_DATA", Folder);
        StoredSettings.Reload();
        EngineLog.Logged += Remember;
    }

    public virtual void Dispose()
    {
        Engine.Dispose();
        EngineLog.Logged -= Remember;
        Directory.Delete(Folder, true);
        Assert.Empty(Errors);
        GC.SuppressFinalize(this);
    }

    private void Remember(LogEntry entry)
    {
        if (entry.kind >= LogKind.Error)
            Errors.Add(entry);
    }
}
