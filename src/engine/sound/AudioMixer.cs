namespace Holm.Engine;

/// <summary>Groups of sounds in a tree: a group's volume also reaches the groups below it.</summary>
public sealed class AudioMixer : EngineObject
{
    private readonly List<AudioMixerGroup> m_groups = [];

    /// <summary>Makes a group for each path, such as "Bgm/LevelBgm", and those above it.</summary>
    public AudioMixer(params ReadOnlySpan<string> paths)
    {
        foreach (var path in paths)
            GetOrAdd(path);
    }

    /// <summary>From a JSON object with the volume of each path.</summary>
    internal static AudioMixer Read(byte[] file)
    {
        var mixer = new AudioMixer();
        foreach (var group in System.Text.Json.JsonElement.Parse(file).EnumerateObject())
            mixer.GetOrAdd(group.Name).volume = group.Value.GetSingle();
        return mixer;
    }

    /// <summary>The groups whose path is or ends with the given one.</summary>
    public List<AudioMixerGroup> FindMatchingGroups(string path) =>
        m_groups.FindAll(group => $"/{group.name}".EndsWith($"/{path}", StringComparison.Ordinal));

    /// <summary>Sets a parameter by its name. Every group has one of the name of its path: its volume, where 1 changes nothing.</summary>
    public bool SetFloat(string parameter, float value)
    {
        if (m_groups.Find(group => group.name == parameter) is not { } found)
            return false;
        found.volume = value;
        return true;
    }

    public bool GetFloat(string parameter, out float value)
    {
        var found = m_groups.Find(group => group.name == parameter);
        value = found?.volume ?? 0;
        return found is not null;
    }

    private AudioMixerGroup GetOrAdd(string path)
    {
        if (m_groups.Find(group => group.name == path) is { } found)
            return found;
        var slash = path.LastIndexOf('/');
        var group = new AudioMixerGroup(path, slash < 0 ? null : GetOrAdd(path[..slash]));
        m_groups.Add(group);
        return group;
    }
}

/// <summary>Sounds that are made louder or softer together.</summary>
public sealed class AudioMixerGroup : EngineObject
{
    private readonly AudioMixerGroup? m_above;

    internal AudioMixerGroup(string path, AudioMixerGroup? above) => (name, m_above) = (path, above);

    public float volume { get; set; } = 1;
    internal float TotalVolume => m_above is { IsDestroyed: false } above ? above.TotalVolume * volume : volume;
}
