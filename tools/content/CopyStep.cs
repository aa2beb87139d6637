using System.Text.Json;
using System.Xml;
using Holm.Content.Build;

namespace Holm.Content;

/// <summary>Files that the game reads as they stand; a broken one is better found here than in the game.</summary>
public static class CopyStep
{
    private static readonly JsonDocumentOptions s_json = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static void Run(StepRun run, string file)
    {
        var bytes = run.Sources.Read(file);
        try
        {
            if (file.EndsWith(".json", StringComparison.Ordinal)) JsonDocument.Parse(bytes, s_json).Dispose();
            if (file.EndsWith(".xml", StringComparison.Ordinal)) new XmlDocument().Load(new MemoryStream(bytes));
        }
        catch (JsonException error)
        {
            run.Problems.Add(file, (int)(error.LineNumber ?? 0) + 1, "broken JSON: " + error.Message.Split(" LineNumber")[0]);
            return;
        }
        catch (XmlException error)
        {
            run.Problems.Add(file, error.LineNumber, error.Message);
            return;
        }
        run.Write(file, bytes);
    }
}
