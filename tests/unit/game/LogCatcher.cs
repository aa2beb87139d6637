using Holm.Engine;

namespace Holm.Game.Tests;

/// <summary>Collects what the engine reports as thrown while it lives.</summary>
internal sealed class LogCatcher : IDisposable
{
    public readonly List<string> Exceptions = [];

    public LogCatcher() => EngineLog.Logged += OnLogged;

    public void Dispose() => EngineLog.Logged -= OnLogged;

    private void OnLogged(LogEntry entry)
    {
        if (entry.kind == LogKind.Exception)
            Exceptions.Add(entry.text);
    }
}
