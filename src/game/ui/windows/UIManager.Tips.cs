namespace Holm.Game;

// Short messages. Any code may send them, also while there is no interface: then they go to the log.
public sealed partial class UIManager
{
    internal static event Action<string>? TipShown;

    /// <summary>A short message that floats over everything.</summary>
    public static void ShowTipMsg(string text)
    {
        TipShown?.Invoke(text);
        if (UISys.Mgr.m_canvas == null)
            DLogger.Warning(text);
        else
            UISys.Mgr.ShowWindowAsync<TipUI>(tip => tip.ShowNewTip(text));
    }

    public static void ShowTipMsg(int textId, params object?[] args) => ShowTipMsg(args.Length > 0 ? G.R(textId, args) : G.R(textId));

    public static void ShowTipMsg(TextDefine textId, params object?[] args) => ShowTipMsg((int)textId, args);

    /// <summary>What the server says went wrong.</summary>
    public static void ShowTipMsg(ProtoResult result) => ShowTipMsg(TextConfigMgr.Instance.GetText(result));

    public static void ShowTipMsg(CSMsgResult result) => ShowTipMsg(TextDefine.ID_ERR_NETWORK_ERR, (int)result);

    /// <summary>A mistake that developers alone should see.</summary>
    public static void ShowErrTips(string format, params object?[] args)
    {
        if (DeveloperMode.IsOn)
            ShowTipMsg(G.R(format, args));
    }

    public static void ShowLogUI(string msg)
    {
        if (DeveloperMode.IsOn && UISys.Mgr.m_canvas != null)
            UISys.Mgr.ShowWindowAsync<LogUI>(log => log.Init(msg));
    }
}
