namespace Holm.Game;

/// <summary>Everything that is heard.</summary>
public sealed class AudioSys : BaseLogicSys<AudioSys>
{
    // A window that a button opens has made its sound by then.
    private const int FramesToBeHeard = 4;

    private static readonly SysEffectSoundID[] m_clickSoundIds =
    [
        SysEffectSoundID.SysSoundClick_1,
        SysEffectSoundID.SysSoundClick_2,
        SysEffectSoundID.SysSoundClick_3,
    ];

    private readonly AudioMgr m_gameAudioMgr = new();
    private Transform? m_audioSourceRoot;
    private uint m_nextAudioGID;
    private int m_framesToClick,
        m_soundsBeforeClick;

    public static AudioMgr GameMgr => Instance.m_gameAudioMgr;
    public AudioMixMgr MixMgr { get; } = new();

    public override bool OnInit()
    {
        DUIUitl.RegUIClickSound(OnClickButtonSound);
        UIButton.Clicked = ClickUnlessHeard;
        CreateLasting("Audio Listener").AddComponent<AudioListener>();
        if (DeveloperMode.IsOn && Environment.GetEnvironmentVariable("HOLM_RECORD") is { Length: > 0 } file)
            Recording.Begin(file);
        return true;
    }

    public override void OnUpdate()
    {
        m_gameAudioMgr.Update();
        if (m_framesToClick > 0 && --m_framesToClick == 0 && m_gameAudioMgr.UISoundCount == m_soundsBeforeClick)
            ClickButtonSound();
    }

    /// <summary>Some buttons and drops leave the sound to what they set off. Where that makes none, they click after all.</summary>
    public void ClickUnlessHeard()
    {
        if (m_framesToClick > 0 && m_gameAudioMgr.UISoundCount == m_soundsBeforeClick)
            ClickButtonSound();
        (m_framesToClick, m_soundsBeforeClick) = (FramesToBeHeard, m_gameAudioMgr.UISoundCount);
    }

    /// <summary>The object under which all audio sources lie.</summary>
    public Transform GetAudioSourceRoot() =>
        m_audioSourceRoot == null ? m_audioSourceRoot = CreateLasting("AudioSourceRoot").transform : m_audioSourceRoot;

    public uint AllocNextClipGID()
    {
        if (++m_nextAudioGID == 0)
            m_nextAudioGID = 1;
        return m_nextAudioGID;
    }

    public void SetSoundEffectState(bool isOpen) => m_gameAudioMgr.SetSoundEffectState(isOpen);

    /// <summary>Something has gained a level or a star.</summary>
    public static void PlayGrown() => GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundRoleUpgrade);

    /// <summary>Something was put on or into a slot, or taken off.</summary>
    public static void PlayWorn(bool isOn = true) =>
        GameMgr.PlayUISoundEffect(isOn ? SysEffectSoundID.SysSoundChuanDai : SysEffectSoundID.SysSoundXieXia);

    public void ClickButtonSound() => OnClickButtonSound(1);

    /// <summary>1 and 2 are clicks, 3 closes something; others are silent.</summary>
    public void OnClickButtonSound(int clickAudioType)
    {
        if (clickAudioType is 1 or 2)
            m_gameAudioMgr.PlayUISoundEffect(m_clickSoundIds[DEngineUtil.RandomRangeInt(0, m_clickSoundIds.Length)]);
        if (clickAudioType == 3)
            m_gameAudioMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCloseClick);
    }

    private static SceneObject CreateLasting(string name)
    {
        var made = new SceneObject(name);
        made.SurviveSceneChange();
        return made;
    }
}
