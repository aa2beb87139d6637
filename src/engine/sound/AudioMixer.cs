namespace Holm.Engine;

/// <summary>Groups of sounds, arranged as a tree: what a group's volume does reaches all groups below it.</summary>
public sealed class AudioMixer : EngineObject
{
    /// <summary>All groups whose path ends with the given one; names are joined by "/".</summary>
    public List<AudioMixerGroup> FindMatchingGroups(string path) => throw new NotImplementedException();
    public AudioMixerGroup AddGroup(string path) => throw new NotImplementedException();
    public bool SetFloat(string parameter, float value) => throw new NotImplementedException();
    public bool GetFloat(string parameter, out float value) => throw new NotImplementedException();
}

public sealed class AudioMixerGroup : EngineObject
{
    internal AudioMixerGroup(string path) => name = path;
}
