using Microsoft.CodeAnalysis;

namespace Holm.Codegen.Tests;

internal static class Libraries
{
    /// <summary>What this program can use, the tested code can too. To read it takes longer than to compile that.</summary>
    public static readonly MetadataReference[] All =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
            .Split(Path.PathSeparator)
            .Select(static path => MetadataReference.CreateFromFile(path)),
    ];
}
