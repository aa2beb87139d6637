namespace Holm.Content.Build;

/// <summary>One piece of work. It runs again only when its inputs, its settings or the code that it uses have changed.</summary>
public sealed record Step(string Name, IEnumerable<string> Inputs, Action<StepRun> Run)
{
    /// <summary>What else the result depends on, as text. Whatever the step is handed by the plan belongs here, since nobody sees how it came about.</summary>
    public string Settings { get; init; } = "";

    /// <summary>Types that the work asks for their fields and names. Its own code doesn't show them.</summary>
    public IReadOnlyList<Type> Reflected { get; init; } = [];
}

/// <summary>What a running step sees: the content, the place for its results, and where to complain.</summary>
public sealed class StepRun(Sources sources, string target, Problems problems)
{
    private readonly List<string> m_outputs = [];

    public Sources Sources { get; } = sources;
    public Problems Problems { get; } = problems;
    public IReadOnlyList<string> Outputs => m_outputs;

    /// <summary>A result of the step's last run; null when it isn't there.</summary>
    public byte[]? ReadEarlier(string file) => Path.Combine(target, file) is var path && File.Exists(path) ? File.ReadAllBytes(path) : null;

    /// <summary>Counts results of the last run as results of this one. False when one of them is gone.</summary>
    public bool Keep(IReadOnlyList<string> files)
    {
        if (!files.All(file => File.Exists(Path.Combine(target, file))))
            return false;
        lock (m_outputs)
            m_outputs.AddRange(files);
        return true;
    }

    public void Write(string file, ReadOnlySpan<byte> bytes)
    {
        var path = Path.Combine(target, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // The game may be running: it sees the old file or the new one, never half of one.
        var draft = path + ".new";
        using (var stream = File.Create(draft))
            stream.Write(bytes);
        File.Move(draft, path, overwrite: true);
        lock (m_outputs)
            m_outputs.Add(file);
    }
}
