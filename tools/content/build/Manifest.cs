namespace Holm.Content.Build;

/// <summary>What the last build read and wrote, one tab-separated line each, beside its results.</summary>
public sealed class Manifest
{
    public const string FileName = ".manifest";

    public string Version { get; init; } = "";

    /// <summary>The build had no errors.</summary>
    public bool Complete { get; set; }

    public Dictionary<string, FileStamp> Files { get; } = [];
    public Dictionary<string, (string Key, string[] Outputs)> Steps { get; } = [];

    public static Manifest Load(string target)
    {
        var path = Path.Combine(target, FileName);
        if (!File.Exists(path)) return new Manifest();
        var lines = File.ReadAllLines(path).Select(l => l.Split('\t')).ToList();
        var manifest = new Manifest { Version = lines[0][1], Complete = lines[0][2] == "complete" };
        foreach (var line in lines)
        {
            if (line[0] == "file") manifest.Files[line[1]] = new FileStamp(long.Parse(line[2]), long.Parse(line[3]), line[4]);
            if (line[0] == "step") manifest.Steps[line[1]] = (line[2], line[3..]);
        }
        return manifest;
    }

    public void Save(string target)
    {
        var lines = new List<string> { $"version\t{Version}\t{(Complete ? "complete" : "failed")}" };
        lines.AddRange(Files.Select(f => $"file\t{f.Key}\t{f.Value.Size}\t{f.Value.Changed}\t{f.Value.Hash}"));
        lines.AddRange(Steps.Select(s => string.Join('\t', ["step", s.Key, s.Value.Key, .. s.Value.Outputs])));
        File.WriteAllLines(Path.Combine(target, FileName), lines);
    }
}
