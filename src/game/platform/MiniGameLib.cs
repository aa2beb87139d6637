/*
 * Relays calls to the host app through m_imp and answers with false, empty text or zeros when
 * there is no host. Sounds are addressed by number: CreateAudio introduces one under the audioGID
 * that its caller chose, and the calls to play, change volume, destroy and query name it by the
 * same number. No sound is recorded here; the host alone knows which exist.
 */
namespace Holm.Game;

/// <summary>The app that the game runs in as a mini game.</summary>
// PENDING(login): the host's other operations, and a pretend host.
public interface IMiniGameLib
{
    bool IsMiniGame();
    bool IsDyGame();
    string GetConfigText();
    void GetWXSafeArea(
        out int left,
        out int right,
        out int top,
        out int bottom,
        out int width,
        out int height,
        out int screenWidth,
        out int screenHeight
    );
    /// <summary>
    /// Each callback may be null, so an implementation has to check before it calls one.
    /// </summary>
    void CreateAudio(
        string src,
        uint audioGID,
        bool isLoop,
        float volume,
        Action? canplay,
        Action? play,
        Action? pause,
        Action? ended,
        Action? error
    );
    void PlayAudioByGID(uint audioGID);
    void SetAudioVolumeByGID(uint audioGID, float volume);
    void DestroyAudioByGID(uint audioGID);
    bool HasAudio(uint audioGID);
}

/// <summary>Without a host it is no mini game, and nothing calls back.</summary>
public sealed class MiniGameLib : BaseClsTemplate<IMiniGameLib>
{
    /// <summary>
    /// Plain storage that isn't asked of the host; it is null until somebody sets it.
    /// </summary>
    public static Dictionary<string, object?>? DyShowQuery { get; set; }

    public static bool IsMiniGame() => m_imp?.IsMiniGame() ?? false;

    public static bool IsDyGame() => m_imp?.IsDyGame() ?? false;

    public static string GetConfigText() => m_imp?.GetConfigText() ?? "";

    public static void GetWXSafeArea(
        out int left,
        out int right,
        out int top,
        out int bottom,
        out int width,
        out int height,
        out int screenWidth,
        out int screenHeight
    )
    {
        // These zeros remain when there is no host, so check screenWidth and screenHeight before
        // dividing by them.
        left = right = top = bottom = width = height = screenWidth = screenHeight = 0;
        m_imp?.GetWXSafeArea(out left, out right, out top, out bottom, out width, out height, out screenWidth, out screenHeight);
    }

    public static void CreateAudio(
        string src,
        uint audioGID,
        bool isLoop,
        float volume,
        Action? canplay,
        Action? play,
        Action? pause,
        Action? ended,
        Action? error
    ) => m_imp?.CreateAudio(src, audioGID, isLoop, volume, canplay, play, pause, ended, error);

    public static void PlayAudioByGID(uint audioGID) => m_imp?.PlayAudioByGID(audioGID);

    public static void SetAudioVolumeByGID(uint audioGID, float volume) => m_imp?.SetAudioVolumeByGID(audioGID, volume);

    public static void DestroyAudioByGID(uint audioGID) => m_imp?.DestroyAudioByGID(audioGID);

    /// <summary>
    /// Without a host this stays false even after CreateAudio.
    /// </summary>
    public static bool HasAudio(uint audioGID) => m_imp?.HasAudio(audioGID) ?? false;
}
