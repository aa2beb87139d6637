namespace Holm.Game;

/// <summary>Levels of the game's log; they are bits of the level mask.</summary>
public enum DLogLevel : byte
{
    NONE = 0,
    DEBUG = 1,
    INFO = 2,
    WARNING = 4,
    ERROR = 8,
    FATAL = 16,
    ALL = 31,
}

/// <summary>One line on its way to the sink; the time is in seconds since the start.</summary>
public readonly record struct DLogEvent(DLogLevel Level, string Message, float Time);

public interface IDLogHandler
{
    void Log(DLogEvent logEvent);
}

/// <summary>The game's logger. A fatal entry throws after it was written. Nothing is logged before the first SetLevel.</summary>
public static class DLogger
{
    private static uint level_ = (uint)DLogLevel.ALL;
    private static IDLogHandler? _idLogHandler;
    private static bool m_levelWarning,
        m_levelError,
        m_levelFatal;
    private static bool m_editorMode;

    /// <summary>For journeys: errors are written at any level, and a developer's mistake is one.</summary>
    internal static bool IsStrict { get; set; }

    public static void SetLevel(uint level)
    {
        level_ = level;
        Log(DLogLevel.NONE, "set log level to {0}", level);
        m_levelWarning = IsSetLevel((uint)DLogLevel.WARNING);
        m_levelError = IsSetLevel((uint)DLogLevel.ERROR);
        m_levelFatal = IsSetLevel((uint)DLogLevel.FATAL);
    }

    /// <summary>A developer's wish for a quiet log; it is remembered.</summary>
    public static bool IsCloseLog
    {
        get => Flags.DLogger_IsCloseLog2 > 0;
        set
        {
            Flags.DLogger_IsCloseLog2 = value ? 1 : 0;
            Flags.Save();
        }
    }

    private static CommFlagSaveData Flags => ClientSaveData.Instance.GetSaveData<CommFlagSaveData>();

    /// <summary>Sets both loggers to what the developer wishes; players keep warnings and fatal entries.</summary>
    public static void UpdateLogLevel()
    {
        if (!DPlatform.IsEditorPlatform())
            return;
        var level = (uint)(IsCloseLog ? DLogLevel.WARNING | DLogLevel.FATAL : DLogLevel.ALL);
        Log(DLogLevel.NONE, "UpdateLogLevel to {0}", level);
        SetLevel(level);
        DEngineUtil.SetBLogLevel(level);
    }

    public static bool IsSetLevel(uint level) => (level & level_) != 0;

    public static void SetEditorMode(bool editor) => m_editorMode = editor;

    public static void SetLogHandler(IDLogHandler? handler) =>
        _idLogHandler = handler ?? throw new InvalidOperationException("log handler is null");

    public static void Warning(string message, params object?[] args)
    {
        if (m_levelWarning)
            Log(DLogLevel.WARNING, message, args);
    }

    public static void Error(string message, params object?[] args)
    {
        if (m_levelError || IsStrict)
            Log(DLogLevel.ERROR, message, args);
    }

    public static void Fatal(string message, params object?[] args)
    {
        if (!m_levelFatal)
            return;
        Log(DLogLevel.FATAL, message, args);
        throw new InvalidOperationException(LogText.Format(message, args));
    }

    /// <summary>A mistake of a developer: fatal in the editor, a warning for a player.</summary>
    public static void EditorFatal(string message, params object?[] args)
    {
        if (m_editorMode)
            Fatal(message, args);
        else if (IsStrict)
            Error(message, args);
        else
            Warning(message, args);
    }

    public static void EditorWarning(string message, params object?[] args)
    {
        if (m_editorMode && !IsStrict)
            Warning(message, args);
        else
            Error(message, args);
    }

    public static void Log(DLogLevel level, string msg, params object?[] args)
    {
        if (_idLogHandler == null)
            return;
        var date = DateTime.Now.ToString("yy-MM-dd hh:mm:ss", CultureInfo.InvariantCulture);
        var line = string.Create(CultureInfo.InvariantCulture, $"{level}|{Time.realtimeSinceStartup}|{date}|{LogText.Format(msg, args)}");
        _idLogHandler.Log(new DLogEvent(level, line, Time.realtimeSinceStartup));
    }
}
