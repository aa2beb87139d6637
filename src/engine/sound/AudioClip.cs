namespace Holm.Engine;

/// <summary>A sound, decoded into memory.</summary>
public sealed class AudioClip : EngineObject
{
    private AudioClip() { }

    /// <summary>Seconds.</summary>
    public float length { get; private init; }

    /// <summary>Reads OGG or WAV; null, with an error in the log, when it is neither.</summary>
    public static AudioClip? Load(string name, byte[] file) => throw new NotImplementedException();
}
