namespace Holm.Game;

/// <summary>Puts the services behind their facades, once per process.</summary>
public static class BaseLibMgr
{
    private static bool m_inited;

    public static void InitLib()
    {
        if (m_inited)
            return;
        m_inited = true;
        BLogger.SetLogHandler(new EngineLogHandler());
        BLogger.SetLevel((uint)BLogLevel.ALL);
        DResources.RegistImp(new ResourcesImp());
        DHttpRequest.RegistImp(new HttpRequestImp());
        DJson.RegistImp(new JsonImp());
        DPlatform.RegistImp(new PlatformImp());
        DGameClientFactory.RegistImp(GameClientFactoryImp.Instance);
        DUIUitl.RegistImp(new UIUtilImp());
        DSkel.RegistImp(new SkelImp());
        DFileUtil.RegistImp(new FileUtilImp());
    }
}
