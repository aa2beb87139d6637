namespace Holm.Engine;

/// <summary>Plays a clip, from where its object stands or from everywhere. Time scale and pause of the game don't reach it.</summary>
public sealed class AudioSource : Behaviour
{
    // Within this distance of the listener a sound is at its full volume.
    private const float Near = 10;

    private static readonly List<AudioSource> s_playing = [];

    private Voice? m_voice;

    [NotCloned]
    private bool m_isPaused;

    public AudioClip? clip { get; set; }
    public AudioMixerGroup? outputGroup { get; set; }
    public bool loop { get; set; }
    public bool mute { get; set; }
    public float volume { get; set; } = 1;
    public float pitch { get; set; } = 1;

    /// <summary>From 0, the same everywhere, to 1, panned and weakened by where it comes from.</summary>
    public float spatialBlend { get; set; }

    /// <summary>False while paused, and again once the clip has come to its end.</summary>
    public bool isPlaying => m_voice is { isOver: false } && !m_isPaused;

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        Stop();
        if (clip is not { IsDestroyed: false } sound || !isActiveAndEnabled)
            return;
        m_voice = Mix.TakeVoice();
        m_voice.Begin(sound, loop, outputGroup);
        Follow(m_voice);
        Mix.Add(m_voice);
        s_playing.Add(this);
    }

    public void Stop()
    {
        if (m_voice is { } voice)
            voice.isStopped = true;
        m_voice = null;
        m_isPaused = false;
        s_playing.Remove(this);
    }

    public void Pause() => SetPaused(true);

    public void UnPause() => SetPaused(false);

    protected internal override void OnDisable() => Stop();

    /// <summary>Tells the voices what changed since the last frame.</summary>
    internal static void UpdateAll()
    {
        for (var i = s_playing.Count - 1; i >= 0; i--)
        {
            var source = s_playing[i];
            if (source.m_voice is { isOver: false } voice)
                source.Follow(voice);
            else
                source.Stop();
        }
    }

    private void SetPaused(bool paused)
    {
        if (m_voice is not { } voice)
            return;
        voice.isPaused = m_isPaused = paused;
    }

    private void Follow(Voice voice)
    {
        var loudness = mute ? 0 : volume * AudioListener.volume * (outputGroup is { IsDestroyed: false } group ? group.TotalVolume : 1);
        var pan = 0f;
        if (spatialBlend > 0)
        {
            var way = AudioListener.Hear(transform.position);
            var distance = Math.Max(way.magnitude, Near);
            pan = way.x / distance * spatialBlend;
            loudness *= 1 - spatialBlend + spatialBlend * Near / distance;
        }
        (voice.left, voice.right) = (loudness * Math.Min(1, 1 - pan), loudness * Math.Min(1, 1 + pan));
        (voice.pitch, voice.loop) = (Math.Max(0, pitch), loop);
    }
}

/// <summary>The ears: sounds with a place are heard from here, or from the origin while there is no listener.</summary>
public sealed class AudioListener : Behaviour
{
    private static AudioListener? s_current;

    /// <summary>Of everything that is heard.</summary>
    public static float volume { get; set; } = 1;

    protected internal override void OnEnable() => s_current = this;

    protected internal override void OnDisable()
    {
        if (ReferenceEquals(s_current, this))
            s_current = null;
    }

    /// <summary>The way from the ears to a place in the world.</summary>
    internal static Vector3 Hear(Vector3 place) =>
        s_current is { IsDestroyed: false } ears ? ears.transform.InverseTransformPoint(place) : place;
}
