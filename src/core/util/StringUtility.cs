using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Holm.Core;

/// <summary>Texts that a zero byte closes.</summary>
public static class StringUtility
{
    /// <summary>Number of bytes in front of the first zero, or of all.</summary>
    public static int strlen(byte[]? bytes) =>
        bytes == null ? 0
        : Array.IndexOf(bytes, (byte)0) is >= 0 and var end ? end
        : bytes.Length;

    [return: NotNullIfNotNull(nameof(bytes))]
    public static string? UTF8BytesToString(byte[]? bytes) => bytes == null ? null : Encoding.UTF8.GetString(bytes, 0, strlen(bytes));

    /// <summary>Without byte order marks at either end.</summary>
    public static string RemoveUtf8Bom(string text) => text.Trim('\uFEFF');
}
