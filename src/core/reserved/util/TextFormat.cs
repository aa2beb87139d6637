/*
 * Offers itself to string.Format as custom formatter, and null for other types.
 */
namespace Holm.Core;

public static partial class TextFormat
{
    private sealed partial class Numbers
    {
        public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : null;
    }
}
