namespace Holm.Content.Build;

/// <summary>What a step was last made of, and what it made.</summary>
/// <param name="Inputs">Names its files and settings.</param>
/// <param name="Code">Names the code that it used.</param>
public sealed record StepStamp(string Inputs, string Code, string[] Outputs);

/// <summary>What the last build read and wrote, one tab-separated line each, beside its results.</summary>
public sealed class Manifest
{
    private const string FileName = ".manifest",
        Format = "content 2";

    public string Version { get; init; } = "";

    /// <summary>The build had no errors.</summary>
    public bool Complete { get; set; }

    public Dictionary<string, FileStamp> Files { get; } = [];
    public Dictionary<string, StepStamp> Steps { get; } = [];

    public static Manifest Load(string target)
    {
        var path = Path.Combine(target, FileName);
        var lines = File.Exists(path) ? File.ReadAllLines(path).Select(l => l.Split('\t')).ToList() : [];
        if (lines is not [[Format, var version, var state], ..])
        {
            // Nobody knows what another compiler has left there, and the package would take it for content.
            if (File.Exists(path))
                Directory.Delete(target, recursive: true);
            return new Manifest();
        }
        var manifest = new Manifest { Version = version, Complete = state == "complete" };
        foreach (var line in lines)
        {
            if (line[0] == "file")
                manifest.Files[line[1]] = new FileStamp(long.Parse(line[2]), long.Parse(line[3]), line[4]);
            if (line[0] == "step")
                manifest.Steps[line[1]] = new StepStamp(line[2], line[3], line[4..]);
        }
        return manifest;
    }

    public void Save(string target)
    {
        var lines = new List<string> { $"{Format}\t{Version}\t{(Complete ? "complete" : "failed")}" };
        lines.AddRange(Files.Select(f => $"file\t{f.Key}\t{f.Value.Size}\t{f.Value.Changed}\t{f.Value.Hash}"));
        lines.AddRange(Steps.Select(s => string.Join('\t', ["step", s.Key, s.Value.Inputs, s.Value.Code, .. s.Value.Outputs])));
        // Whole or not at all: half a manifest would pass for a smaller build.
        var path = Path.Combine(target, FileName);
        File.WriteAllLines(path + ".new", lines);
        File.Move(path + ".new", path, overwrite: true);
    }
}
