/*
 * Plays one clip on an AudioSource and raises the events that MiniGameSound passes on. Init starts
 * the loading, and OnLoaded reports either OnCanplay or OnError. UpdatePlayState starts or stops a
 * routine, depending on m_isPlay and m_isCanPlay, and that routine reports the end.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>An audio object of the pretend host. Its sources are the game's own clips.</summary>
internal sealed class PretendSound : MiniGameSound
{
    private readonly BAsyncOper m_load = new();
    private readonly AudioSource m_source = new SceneObject(
        nameof(PretendSound),
        AudioSys.Instance.GetAudioSourceRoot()
    ).AddComponent<AudioSource>();
    private Routine? m_playing;
    /// <summary>
    /// Set by a pause, so that the next start resumes where the source stood instead of at the
    /// beginning.
    /// </summary>
    private bool m_isPaused;

    public override void Init(string src, uint audioGID, bool isLoop, float volume)
    {
        base.Init(src, audioGID, isLoop, volume);
        DoIsLoop(isLoop);
        DoVolume(volume);
        DResources.LoadResourceAssetAsync<AudioClip>(src, OnLoaded, m_load);
    }

    protected override void DoVolume(float value) => m_source.volume = ZavMath.Clamp01(value);

    protected override void DoIsLoop(bool value) => m_source.loop = value;

    protected override bool DoIsPaused() => m_isPaused;

    protected override bool DoIsPlaying() => m_source.isPlaying;

    protected override void DoPause()
    {
        if (!m_source.isPlaying)
            return;
        // Left running, the routine would take the silence of the pause for the end and call
        // OnEnded.
        m_playing?.Stop();
        m_source.Pause();
        (m_isPaused, m_isPlay) = (true, false);
        OnPause();
    }

    protected override void UpdatePlayState()
    {
        // Two routines must not watch one source, or the end would be reported twice.
        m_playing?.Stop();
        if (m_isPlay && m_isCanPlay)
            m_playing = m_source.StartRoutine(PlayToItsEnd());
        else
            m_source.Stop();
    }

    protected override void OnDestory()
    {
        // A load that finished later would put its clip on a destroyed source.
        m_load.Cancel();
        EngineObject.Destroy(m_source.sceneObject);
    }

    private void OnLoaded(AudioClip? clip)
    {
        m_source.clip = clip;
        if (clip == null)
            OnError();
        else
            OnCanplay();
    }

    private IEnumerator PlayToItsEnd()
    {
        if (m_isPaused)
            m_source.UnPause();
        else
            m_source.Play();
        m_isPaused = false;
        OnPlay();
        // Waits at least one frame before it looks. A looping source keeps playing, so it doesn't
        // get past here by itself.
        do yield return null;
        while (m_source.isPlaying);
        (m_isPlay, m_playing) = (false, null);
        OnEnded();
    }
}
