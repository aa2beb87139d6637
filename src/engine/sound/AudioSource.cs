namespace Holm.Engine;

/// <summary>Plays a clip from where its object stands, or from everywhere.</summary>
public sealed class AudioSource : Behaviour
{
    public AudioClip? clip { get; set; }
    public AudioMixerGroup? outputGroup { get; set; }
    public bool loop { get; set; }
    public bool mute { get; set; }
    public float volume { get; set; } = 1;
    public float pitch { get; set; } = 1;

    /// <summary>0 sounds the same everywhere; 1 is panned and weakened by the place it comes from.</summary>
    public float spatialBlend { get; set; }

    /// <summary>False again once the clip has come to its end.</summary>
    public bool isPlaying { get; private set; }

    public void Play() => isPlaying = true;
    public void Pause() => isPlaying = false;
    public void UnPause() => isPlaying = true;
    public void Stop() => isPlaying = false;
}

/// <summary>The ears: sources with a place are heard from here. Without one, from the origin.</summary>
public sealed class AudioListener : Behaviour
{
    public static float volume { get; set; } = 1;
}
