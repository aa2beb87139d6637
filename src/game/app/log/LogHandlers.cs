/*
 * Passes finished log lines on to EngineLog, with one handler for each of the two loggers. Each
 * maps a line's level to one of three engine calls and filters nothing itself; DLogger has already
 * checked its mask and formatted the text.
 */
namespace Holm.Game;

/// <summary>Hands the game's lines to the engine's log.</summary>
public sealed class GameLogHandler : IDLogHandler
{
    public void Log(DLogEvent logEvent)
    {
        // Runs before the line reaches the engine's log. DLogger.Fatal throws only after this
        // handler returns, so both are done by then.
        if (logEvent.Level == DLogLevel.FATAL && DPlatform.IsWebGLMode())
            DWebGLLogReport.ReportFatalLog("", logEvent.Message);
        switch (logEvent.Level)
        {
            case DLogLevel.WARNING:
                EngineLog.Warning(logEvent.Message);
                break;
            case DLogLevel.INFO or DLogLevel.ERROR or DLogLevel.FATAL:
                EngineLog.Error(logEvent.Message);
                break;
            // Takes DEBUG and also NONE, the level under which DLogger announces a changed mask.
            default:
                EngineLog.Info(logEvent.Message);
                break;
        }
    }
}

/// <summary>Hands the framework's lines to the engine's log.</summary>
public sealed class EngineLogHandler : BIDLogHandler
{
    public void Log(BLogEvent logEvent)
    {
        switch (logEvent.Level)
        {
            case BLogLevel.WARNING or BLogLevel.FATAL:
                EngineLog.Warning(logEvent.Message);
                break;
            case BLogLevel.INFO or BLogLevel.ERROR:
                EngineLog.Error(logEvent.Message);
                break;
            default:
                EngineLog.Info(logEvent.Message);
                break;
        }
    }
}
