/*
 * Plays a sound through an audio source of the engine. The base class chooses a variant and calls
 * Start, which loads its clip; OnClipLoaded then sets up the source and lets it play. Update
 * watches for the end and leaves it to EndPlay in the base class whether another round follows.
 * Destroy only empties the source, which goes for good in OnClearPool.
 */
using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>A sound that the engine plays, with the audio source that it keeps when it goes back to its pool.</summary>
public sealed class AudioPlayData : BaseAudioPlayData
{
    // Shots and hits come so often that no two in a row should be the same: each is up to so much higher or lower.
    private const float PitchRange = 0.04f;

    private readonly BAsyncOper m_oper = new();
    /// <summary>
    /// Made once and kept, so that a reused object needs no new delegate for each load.
    /// </summary>
    private Action<object?>? m_onLoaded;
    private AudioSource? m_audioSource;
    private bool m_3dAudio;
    private Vector3 m_3dPos;
    private Transform? m_3dFollow;

    public override void Destroy()
    {
        // A load still under way is called off first; its clip must not start in an object that
        // has gone back to the pool.
        m_oper.Cancel();
        if (m_audioSource != null)
        {
            m_audioSource.Stop();
            m_audioSource.clip = null;
        }
        (m_3dAudio, m_3dFollow) = (false, null);
        base.Destroy();
    }

    public override void Free() => GameMemPool<AudioPlayData>.Instance.Free(this);

    public override bool NeedCallClearPool() => true;

    public override void OnClearPool() => DResources.DestroyObject(m_audioSource == null ? null : m_audioSource.sceneObject);

    public override void Play(GameAudioMixType mixType, SoundItemConfig config, Vector3 pos, Transform? follow)
    {
        // The place is stored before the sound starts, because OnClipLoaded reads it, and that may
        // run within the call.
        m_3dAudio = true;
        m_3dPos = pos;
        m_3dFollow = follow;
        Play(mixType, config);
    }

    public override void Update()
    {
        // The order matters: a missing source is dealt with before the cases that use it. A load
        // that takes over 2 seconds counts as finished. Pauses between rounds fall through to the
        // base class.
        switch (Status)
        {
            case AudioPlayStatus.Loading when Waited > LongestLoad:
            case AudioPlayStatus.Playing when m_audioSource == null:
                SetStatus(AudioPlayStatus.Finish);
                break;
            case AudioPlayStatus.Playing when !m_audioSource!.isPlaying:
                EndPlay();
                break;
            case AudioPlayStatus.Playing when m_3dFollow != null:
                m_audioSource!.transform.position = m_3dFollow.position;
                break;
            default:
                base.Update();
                break;
        }
    }

    protected override void Start(SoundBaseConfig sound)
    {
        // The browser build's sounds are not for a developer's machine to play.
        if (DPlatform.IsWebGLMode() && DPlatform.IsEditorPlatform() && GameCoreConfig.UseAssetBundle)
        {
            SetStatus(AudioPlayStatus.Finish);
            return;
        }
        m_oper.Begin();
        // Set before the request, or a clip that is there at once would have its Playing
        // overwritten by Loading.
        SetStatus(AudioPlayStatus.Loading);
        DResources.LoadResourceAssetAsync(
            sound.SoundName,
            typeof(AudioClip),
            m_onLoaded ??= clip => OnClipLoaded(clip as AudioClip),
            m_oper
        );
    }

    protected override void Apply()
    {
        // Mute and volume are often set before there is a source or a variant. Nothing is lost, as
        // OnClipLoaded applies them again.
        if (m_audioSource == null || m_currSound == null)
            return;
        m_audioSource.mute = m_mute;
        m_audioSource.volume = Volume;
    }

    /// <summary>Makes now what its first sound would.</summary>
    [MemberNotNull(nameof(m_audioSource))]
    public void Prepare()
    {
        if (m_audioSource == null)
            m_audioSource = new SceneObject("AudioPlayer", AudioSys.Instance.GetAudioSourceRoot()).AddComponent<AudioSource>();
    }

    private void OnClipLoaded(AudioClip? clip)
    {
        // Also null if the asset turns out not to be an AudioClip.
        if (clip == null)
        {
            DLogger.Error("load audio clip failed: {0}", m_currSound!.SoundName);
            SetStatus(AudioPlayStatus.Finish);
            return;
        }
        Prepare();
        m_audioSource.transform.position = m_3dPos;
        m_audioSource.spatialBlend = m_3dAudio ? 1 : 0;
        m_audioSource.outputGroup = DPlatform.IsWebGLPlatform() ? null : AudioSys.Instance.MixMgr.GetGroup(m_mixType);
        // The random number runs from 0 to just under 1: 0 gives a pitch of 0.96, 0.5 gives 1 and
        // 0.75 gives 1.02. Sounds without a place keep their pitch.
        m_audioSource.pitch = m_3dAudio ? 1 + PitchRange * (2 * Random.Shared.NextSingle() - 1) : 1;
        m_audioSource.clip = clip;
        m_audioSource.loop = LoopsWithoutGap;
        Apply();
        m_audioSource.Play();
        SetStatus(AudioPlayStatus.Playing);
    }

    /// <summary>
    /// Looping in the source means that isPlaying doesn't end by itself, so EndPlay gets no turn.
    /// That suits a variant chosen once for good, or a loop with a single variant and no pause;
    /// other loops must end to reach the next variant or their pause.
    /// </summary>
    private bool LoopsWithoutGap =>
        AudioItem!.m_mode == SoundPlayMode.SOUND_PLAY_RANDOM_ONCE_LOOP
        || AudioItem.m_mode != SoundPlayMode.SOUND_PLAY_ONCE && AudioItem.m_listList.Count == 1 && m_currSound!.EndPauseTime <= NoPause;
}
