/*
 * Puts the concrete implementations behind the static facades, which until then do nothing or
 * answer fallbacks. InitPlainLib can run early on its own; InitLib runs it if needed, then adds
 * the client factory.
 */
namespace Holm.Game;

/// <summary>Puts the services behind their facades, once per process.</summary>
public static partial class BaseLibMgr
{
    /// <summary>
    /// One flag for each stage: after an early InitPlainLib, m_hasClients is still false, so a
    /// later InitLib skips the plain services but still registers the factory.
    /// </summary>
    private static bool m_inited,
        m_hasClients;

    public static void InitLib()
    {
        InitPlainLib();
        if (m_hasClients)
            return;
        m_hasClients = true;
        DGameClientFactory.RegistImp(GameClientFactoryImp.Instance);
    }

    /// <summary>Those that are no objects of the engine, which may still be opening its window.</summary>
    public static void InitPlainLib()
    {
        if (m_inited)
            return;
        m_inited = true;
        // Logging goes first, so that its handler is in place before the implementations below are
        // constructed.
        InitLog();
        DResources.RegistImp(new ResourcesImp());
        DHttpRequest.RegistImp(new HttpRequestImp());
        DJson.RegistImp(new JsonImp());
        DPlatform.RegistImp(new PlatformImp());
        DUIUitl.RegistImp(new UIUtilImp());
        DSkel.RegistImp(new SkelImp());
        DScriptBehaviour.RegistImp(new ScriptBehaviourImp());
        DFileUtil.RegistImp(new FileUtilImp());
        DCrashReport.RegistImp(new CrashReportImp());
        DVoiceIm.RegistImp(new VoiceImImp());
        DSmallPackage.RegistImp(new SmallPackageImp());
        DEventLogReport.RegistImp(new EventLogReportImp());
    }

    private static void InitLog()
    {
        BLogger.SetLogHandler(new EngineLogHandler());
        BLogger.SetLevel((uint)BLogLevel.ALL);
    }
}
