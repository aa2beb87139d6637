using System.Collections.Concurrent;

namespace Holm.Game;

/// <summary>The classes and objects that a phone has on its own side.</summary>
public enum NativeRole
{
    Activity,
    Library,
    DeviceMgr,
    Config,
    Sdk,
    Platform,
    SdkUtil,
    Vibration,
    StoreChannel,
    ThirdPlatform,
    Share,
    PhotoPicker,
}

/// <summary>One of them, spoken to by the names of its methods. A method that it lacks throws.</summary>
public interface INativeObject
{
    bool Has(string method);
    object? Call(string method, params object?[] args);
}

/// <summary>Calls to the platform's own side. A desktop has none, so there each gives its fallback.</summary>
public static partial class ZavLib
{
    private const int RestartDelay = 1000;

    // The server of this machine asks for the data folder while it starts beside the game.
    private static readonly ConcurrentDictionary<NativeRole, INativeObject> s_handles = [];

    public static Func<NativeRole, INativeObject?>? Lookup { get; set; }

    /// <summary>Null where the build has none.</summary>
    public static IVoicePackage? VoicePackage { get; set; }

    /// <summary>What is found is kept; what isn't is looked for again.</summary>
    public static INativeObject? Find(NativeRole role)
    {
        if (s_handles.TryGetValue(role, out var handle))
            return handle;
        if ((handle = Lookup?.Invoke(role)) != null && role != NativeRole.DeviceMgr)
            s_handles[role] = handle;
        return handle;
    }

    public static T Ask<T>(NativeRole role, T without, string method, params object?[] args) =>
        Find(role)?.Call(method, args) is T answer ? answer : without;

    public static void Tell(NativeRole role, string method, params object?[] args) => Find(role)?.Call(method, args);

    /// <summary>For what not every platform can do: a failure gives the fallback too.</summary>
    public static T Try<T>(NativeRole role, T without, string method, params object?[] args)
    {
        try
        {
            return Ask(role, without, method, args);
        }
        // The other side may fail in any way.
        catch (Exception e)
        {
            DLogger.Warning("call zavlib {0} failed: {1}", method, e.Message);
            return without;
        }
    }

    public static byte[]? LoadStreamAssetFile(string filePath) =>
        Find(NativeRole.Library) is { } library
            ? library.Call(nameof(LoadStreamAssetFile), filePath.Replace($"{ReleaseUtil.StreamingAssetsPath}/", "")) as byte[]
            : AssetBundleUtil.ReadFile(filePath);

    /// <summary>Empty: no platform of ours has another name for a host in a network with IPv6 alone.</summary>
    public static string GetIpV6Host(string host, string port) => "";

    public static void RestartApp()
    {
        if (Find(NativeRole.Library) is not { } library)
        {
            Application.Restart();
            return;
        }
        library.Call("RestartApp", RestartDelay);
        DoQuit();
    }

    public static void DoQuit()
    {
        Try(NativeRole.Library, false, "set_isFinish", true);
        Application.Quit();
    }
}

public static class SDKLib
{
    public static void SetListener(string name) => ZavLib.Tell(NativeRole.Sdk, nameof(SetListener), name);

    public static void RequestPermission(string permission) => ZavLib.Tell(NativeRole.Sdk, nameof(RequestPermission), permission);
}
