using System.Reflection;

namespace Holm.Game;

/// <summary>
/// For developers, HOLM_PRETEND stands in for what a desktop lacks: "sdk" for a phone's platform, "wx", "dy" or "dy-ios" for that and a mini game's host,
/// "browser" for a host in which every bundle is a download.
/// The game then no longer counts as running on a desktop. Nothing leaves the machine.
/// </summary>
public static class Pretend
{
    public static bool IsOn => Kind is "sdk" or "wx" or "dy" or "dy-ios" or "browser";

    public static bool IsBrowser => Kind == "browser";

    internal static string? Kind => DeveloperMode.IsOn ? Environment.GetEnvironmentVariable("HOLM_PRETEND") : null;

    public static void Install()
    {
        if (!IsOn || ZavLib.Lookup != null)
            return;
        var sdk = new PretendSdk();
        ZavLib.Lookup = _ => sdk;
        ZavADLib.GetInstance = () => sdk;
        ZavLib.VoicePackage = new PretendVoice();
        if (Kind == "sdk")
            return;
        MiniGameLib.RegistImp(DispatchProxy.Create<IMiniGameLib, PretendHost>());
        DWebGLLogReport.RegistImp(new WebGlLogReport());
    }

    /// <summary>An exception that nobody catches, to see it reported.</summary>
    public static void Crash() => MainThread.Post(static () => throw new InvalidOperationException("a pretend crash"));

    /// <summary>No window picks photos, so this does.</summary>
    public static void PickPhoto() =>
        DPhotoPicker.GetImageFromGallery(static path => Note($"picked {path} {File.Exists(path)}"), "", "image/*", 0);

    /// <summary>One of the player's, made when it is first needed.</summary>
    internal static string Folder(string name) => Directory.CreateDirectory(Path.Combine(UserData.folder, name)).FullName;

    /// <summary>What a platform would ask in a window of its own.</summary>
    internal static void Ask(string text, Action yes, Action no)
    {
        var question = Questions.Of(text, yes, no);
        question.m_title = G.R(Texts.Login.Pretend);
        question.Show();
    }

    /// <summary>Adds a line to pretend.log in the player's folder.</summary>
    internal static void Note(string line) => File.AppendAllLines(Path.Combine(UserData.folder, "pretend.log"), [line]);
}
