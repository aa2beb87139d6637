namespace Holm.Core;

/// <summary>Settings of the framework, for the whole process.</summary>
public static class GameCoreConfig
{
    /// <summary>Resources come from asset bundles; the start-up layer sets it.</summary>
    public static bool UseAssetBundle;

    /// <summary>Most objects that the persistent pool keeps.</summary>
    public static int PersistCachePoolCount = 30;

    /// <summary>Scripts in place of compiled logic; only shown to developers.</summary>
    public static bool RunLuaMode;

    public static bool s_runWebGLPlatform;
    public static bool s_runInstant;

    /// <summary>Seconds that one bundle request of the browser build may take, how often it is repeated, and seconds until waiting for a confirmation ends.</summary>
    public static int WebGLAssetBundleLoadTimeout = 20,
        WebGLAssetBundleRetryCount = 2,
        WebGLAssetBundleFailConfirmTimeout = 20;

    /// <summary>Most asynchronous loads in flight at once, while <see cref="EnableResourceAsyncLimit"/> holds.</summary>
    public static int ResourceMaxAsyncLoadNum = 5;
    public static bool EnableResourceAsyncLimit = true;

    public static bool DisableWarmupShader;
    public static bool InitWarmupShader = true;

    public static bool RunWebGL
    {
        set => s_runWebGLPlatform = value;
    }
    public static bool RunInstant => s_runInstant;
    public static bool RunWebGLMode => s_runWebGLPlatform || s_runInstant;
}
