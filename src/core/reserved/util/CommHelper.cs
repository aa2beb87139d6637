namespace Holm.Core;

public static partial class CommHelper
{
    /// <inheritdoc cref="NormalFilePath"/>
    public static string FormatResourcePath(string? strFileName) => NormalFilePath(strFileName);
}
