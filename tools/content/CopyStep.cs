using System.Xml;
using Holm.Content.Build;

namespace Holm.Content;

/// <summary>Files that the game reads as they stand; a broken one is better found here than in the game.</summary>
public static class CopyStep
{
    /// <param name="check">What else is wrong in it.</param>
    public static void Run(StepRun run, string file, Action? check = null)
    {
        if (file.EndsWith(".json", StringComparison.Ordinal))
            run.Sources.ReadJson(file).Dispose();
        if (file.EndsWith(".xml", StringComparison.Ordinal))
            run.Sources.Read(
                file,
                bytes =>
                {
                    new XmlDocument().Load(new MemoryStream(bytes));
                    return true;
                }
            );
        check?.Invoke();
        run.Write(file, run.Sources.Read(file));
    }
}
