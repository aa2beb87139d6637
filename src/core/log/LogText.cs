using System.Globalization;

namespace Holm.Core;

/// <summary>How both loggers put a line together.</summary>
public static class LogText
{
    // A text without arguments is no format: it may hold braces of its own.
    public static string Format(string text, object?[] args) =>
        args.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, text, args);
}
