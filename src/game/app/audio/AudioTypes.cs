namespace Holm.Game;

/// <summary>The slots for music; of those that hold some, the highest plays.</summary>
public enum AudioBgType
{
    AudioBgNone,
    AudioBgLevel,
    AudioBgUI,
    AudioBgMax,
}

public enum AudioEffectGroupType
{
    UIEffect = 1,
    WorldEffect = 2,
    GroupMax = 3,
}

/// <summary>The mixer's groups.</summary>
public enum GameAudioMixType
{
    LevelBgm = 1,
    UIBgm,
    NpcTalk,
    HeroTalk,
    Skill,
    SceneSound,
    UIButton,
    UIEffect,
    TypeMax,
}

public enum AudioPlayStatus
{
    Init,
    WaitNextLoop,
    Loading,
    Playing,
    Finish,
}
