/*
 * Writes log lines to one handler and turns fatal entries into exceptions. SetLevel stores the
 * mask and derives from it the flags that Info, Warning and Fatal test. Those flags start false,
 * so until SetLevel has run these three write nothing and Fatal doesn't throw. Lines end up in
 * Log, which formats them through LogText and drops them while no handler is set.
 */
using System.Globalization;

namespace Holm.Core;

/// <summary>Levels of the framework's log; they are bits of the level mask.</summary>
public enum BLogLevel : byte
{
    NONE = 0,
    DEBUG = 1,
    INFO = 2,
    WARNING = 4,
    ERROR = 8,
    FATAL = 16,
    ALL = 31,
}

/// <summary>One line on its way to the sink.</summary>
public readonly record struct BLogEvent(BLogLevel Level, string Message, float Time);

public interface BIDLogHandler
{
    void Log(BLogEvent logEvent);
}

/// <summary>The framework's logger. A fatal entry throws after it was written.</summary>
public static class BLogger
{
    private static uint level_ = (uint)BLogLevel.ALL;
    private static BIDLogHandler? _idLogHandler;
    private static bool m_levelInfo,
        m_levelWarning,
        m_levelFatal;

    public static bool m_editorMode;
    public static bool m_editorFatalException = true;

    public static void SetLevel(uint level)
    {
        // Log doesn't test the mask, so this line reaches a handler even when the new level is 0.
        level_ = level;
        Log(BLogLevel.NONE, "set log level to {0}", level);
        m_levelInfo = IsSetLevel((uint)BLogLevel.INFO);
        m_levelWarning = IsSetLevel((uint)BLogLevel.WARNING);
        m_levelFatal = IsSetLevel((uint)BLogLevel.FATAL);
    }

    /// <summary>
    /// True when at least one bit is shared: under a mask of 12, WARNING (4) passes and INFO (2)
    /// doesn't.
    /// </summary>
    public static bool IsSetLevel(uint level) => (level & level_) != 0;

    /// <summary>
    /// Null throws before the assignment, so an earlier handler stays in place.
    /// </summary>
    public static void SetLogHandler(BIDLogHandler? handler) =>
        _idLogHandler = handler ?? throw new InvalidOperationException("log handler is null");

    public static void Info(string message, params object?[] args)
    {
        if (m_levelInfo)
            Log(BLogLevel.INFO, message, args);
    }

    public static void Warning(string message, params object?[] args)
    {
        if (!m_levelWarning)
            return;
        Log(BLogLevel.WARNING, message, args);
        // Editor mode repeats the entry as ERROR, whatever the mask says of that level.
        if (m_editorMode)
            Log(BLogLevel.ERROR, message, args);
    }

    public static void EditorWarning(string message, params object?[] args)
    {
        if (m_editorMode)
            Warning(message, args);
    }

    public static void Fatal(string message, params object?[] args)
    {
        // With the FATAL bit off this returns normally, and the code after the call goes on
        // running.
        if (!m_levelFatal)
            return;
        Log(BLogLevel.FATAL, message, args);
        if (m_editorMode)
            Log(BLogLevel.ERROR, message, args);
        throw new InvalidOperationException("fatal error:" + LogText.Format(message, args));
    }

    /// <summary>
    /// Can throw only when both editor switches are on; otherwise it writes the entry without
    /// testing the mask and returns.
    /// </summary>
    public static void EditorFatal(string message, params object?[] args)
    {
        if (m_editorMode && m_editorFatalException)
            Fatal(message, args);
        else
            Log(BLogLevel.FATAL, message, args);
    }

    public static void Assert(bool expr)
    {
        // Testing the flag here spares the costly stack trace when Fatal would drop it.
        if (!expr && m_levelFatal)
            Fatal("assert failed\n" + Environment.StackTrace);
    }

    public static void Assert(bool expr, string errFormat, params object?[] args)
    {
        // The finished text is passed without arguments, so LogText leaves braces in it alone.
        if (!expr && m_levelFatal)
            Fatal("assert failed: " + LogText.Format(errFormat, args) + "\n" + Environment.StackTrace);
    }

    public static void EditorAssert(bool expr)
    {
        if (!expr)
            EditorFailure("assert failed\n" + Environment.StackTrace);
    }

    public static void EditorAssert(bool expr, string errFormat, params object?[] args)
    {
        if (!expr)
            EditorFailure("assert failed: " + LogText.Format(errFormat, args) + "\n" + Environment.StackTrace);
    }

    public static void Log(BLogLevel level, string msg, params object?[] args)
    {
        if (_idLogHandler == null)
            return;
        var time = DateTime.Now.ToString("yy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        _idLogHandler.Log(new BLogEvent(level, $"{level}|{time}|{LogText.Format(msg, args)}", 0));
    }

    /// <summary>
    /// A failed editor assert stops the caller only in editor mode; elsewhere it is a warning.
    /// </summary>
    private static void EditorFailure(string text)
    {
        if (m_editorMode)
            Fatal(text);
        else
            Warning(text);
    }
}
