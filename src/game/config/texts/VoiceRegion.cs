namespace Holm.Game;

/// <summary>The regions of the voice service's servers.</summary>
public enum ServerZone
{
    China = 0,
    Singapore = 1,
    America = 2,
    HongKong = 3,
    Korea = 4,
    Australia = 5,
    Deutschland = 6,
    Brazil = 7,
    India = 8,
    Japan = 9,
    Ireland = 10,
    ServerZone_Unknow = 9999,
}

/// <summary>The languages that the voice service turns into text.</summary>
public enum SpeechLanguage
{
    SPEECHLANG_MANDARIN = 0,
    SPEECHLANG_YUEYU = 1,
    SPEECHLANG_SICHUAN = 2,
    SPEECHLANG_HENAN = 3,
    SPEECHLANG_ENGLISH = 4,
    SPEECHLANG_TRADITIONAL = 5,
}
