using System.Reflection;

namespace Holm.Game;

/// <summary>
/// For developers, HOLM_PRETEND stands in for what a desktop lacks: "sdk" for a phone's platform, "wx" or "dy" for that and a mini game's host.
/// The game then no longer counts as running on a desktop. Nothing leaves the machine.
/// </summary>
public static class Pretend
{
    public static bool IsOn => Kind is "sdk" or "wx" or "dy";

    internal static string? Kind => DeveloperMode.IsOn ? Environment.GetEnvironmentVariable("HOLM_PRETEND") : null;

    public static void Install()
    {
        if (!IsOn || ZavLib.Lookup != null)
            return;
        var sdk = new PretendSdk();
        ZavLib.Lookup = _ => sdk;
        ZavADLib.GetInstance = () => sdk;
        if (Kind != "sdk")
            MiniGameLib.RegistImp(DispatchProxy.Create<IMiniGameLib, PretendHost>());
    }

    /// <summary>What a platform would ask in a window of its own.</summary>
    internal static void Ask(string text, Action yes, Action no)
    {
        var question = new ButtonTipTitleConfirmUIParam { m_title = G.R(Texts.Login.Pretend), m_content = text };
        question.SetClickAction(0, no);
        question.SetClickAction(1, yes);
        GameEvent.Get<ICommUI>().ShowTipTitleConfirmUI(question);
    }

    /// <summary>Adds a line to pretend.log in the player's folder.</summary>
    internal static void Note(string line) => File.AppendAllLines(Path.Combine(UserData.folder, "pretend.log"), [line]);
}

/// <summary>All of a phone's own side in one. It answers in the next frame; what needs no answer is only noted.</summary>
internal sealed class PretendSdk : INativeObject, IAdModule
{
    public bool Has(string method) => true;

    public object? Call(string method, params object?[] args)
    {
        switch (method, args)
        {
            case ("IsSDKVersion", _):
                return true;
            case ("getChannelName" or "GetStaticsName", _):
                return "pretend";
            case ("CheckPermission", _):
                return PhotoPickerImp.Granted;
            case ("doSdkLogin", _):
                // Its user is this machine's guest, whose password serves as the token.
                var guest = AccountAuthMgr.GetGuestAccount();
                Send("LoginSuccess", DJson.Of(("open_id", guest.m_uuid!), ("token", guest.m_pwd ?? "")));
                return 1;
            case ("GameToPlatformLogout", _) or ("DealMessage", [PlatformReport.SwitchAccountUS or PlatformReport.SwitchAccount, ""]):
                Send("PlatformToGameLogout", "");
                break;
            case ("DealMessage", [PlatformReport.SwitchAccount, _]):
                Send("OnBindAccountSuccess", "");
                break;
            case ("ExitGame", _):
                Send("OnPlatformExit", """{"showGameExit":1}""");
                return 0;
            case ("doSdkPay", [_, string name, _, _, float money, string extra]):
                var order = extra.StartsWith('{') ? DJson.Deserialize(extra)?.GetStringDataByKey("OrderID") ?? "" : extra;
                Pretend.Ask(
                    G.R(Texts.Login.PretendPay, name),
                    () => DataCenterSys.Instance.ChargeMgr.SimulatorPPP(money, order),
                    static () => Send("onPayCancel", "cancelled")
                );
                break;
            case ("ShowShare", _):
                MainThread.Post(static () => ZavShareLib.Instance.OnMessage(DJson.Of(("ret", "0"))));
                break;
            case ("SaveStringToClipboard", [string text]):
                Application.clipboard = text;
                return true;
            case ("RestartApp", _):
                Application.Restart();
                break;
            case ("DealMessage", [var code, var text]):
                Pretend.Note($"report {code} {text}");
                break;
        }
        return null;
    }

    public void Init(string listenerName) { }

    public void ShowVideoAD(string param)
    {
        GameEvent.Get<ICommUI>().FinWaitUI(AdDataMgr.WaitId);
        Tell("-5");
        Pretend.Ask(G.R(Texts.Login.PretendVideo), () => Tell("0"), () => Tell("-1"));

        void Tell(string ret) => Send("ShowVideoAdSuccess", DJson.Of(("ret", ret), ("msg", param)));
    }

    public void LoadAdReadyEvent(string param) => Pretend.Note($"advert wanted {param}");

    public void PrepareGameLoadAd(string preLoadStr, string interstitialStr) => Pretend.Note($"adverts prepared {preLoadStr}");

    private static void Send(string message, string text) => MainThread.Post(() => ZavSdkListener.OnMessage(message, text));
}

/// <summary>A mini game's host with storage, a word that it doesn't allow, and reminders. Of all else it notes the name.</summary>
#pragma warning disable CA1852 // The proxy derives from it.
internal class PretendHost : DispatchProxy
#pragma warning restore CA1852
{
    private const string BadWord = "dragonpoop";
    private const int MenuBottom = 80;

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        var method = targetMethod!;
        switch (method.Name, args)
        {
            case (nameof(IMiniGameLib.IsMiniGame), _):
                return true;
            case (nameof(IMiniGameLib.IsWXGame), _):
                return Pretend.Kind == "wx";
            case (nameof(IMiniGameLib.IsDyGame), _):
                return Pretend.Kind == "dy";
            case (nameof(IMiniGameLib.GetPlatform), _):
                return "android";
            case (nameof(IMiniGameLib.GetWXMenuButtonBoundingClientRect), [_]):
                args[0] = MenuBottom;
                break;
            case (nameof(IMiniGameLib.GetWXSafeArea), { Length: 8 }):
                object[] wholeScreen = [0, Screen.width, 0, Screen.height, Screen.width, Screen.height, Screen.width, Screen.height];
                wholeScreen.CopyTo(args, 0);
                break;
            case (nameof(IMiniGameLib.GetStorageSync), [string key]):
                return File.Exists(FileOf(key)) ? File.ReadAllText(FileOf(key)) : "";
            case (nameof(IMiniGameLib.SetStorageSync), [string key, string value]):
                File.WriteAllText(FileOf(key), value);
                break;
            case (nameof(IMiniGameLib.SetClipboardData), [string text, ..]):
                Application.clipboard = text;
                break;
            case (nameof(IMiniGameLib.SensitiveWordCheck), [string text, Action<bool> answer]):
                MainThread.Post(() => answer(text.Contains(BadWord, StringComparison.OrdinalIgnoreCase)));
                break;
            case (nameof(IMiniGameLib.OnTouchSubscribe), [Action<long, int> touch, int type]):
                MainThread.Post(() => touch(1, type));
                break;
            case (nameof(IMiniGameLib.RequestSubscribeMessage), [string[] ids, Action<string, Dictionary<string, string>> answer]):
                Pretend.Ask(
                    G.R(Texts.Login.PretendRemind),
                    () => answer("", ids.ToDictionary(id => id, _ => "accept")),
                    () => answer("", ids.ToDictionary(id => id, _ => "reject"))
                );
                break;
            case var _ when method.ReturnType == typeof(void) && !method.Name.Contains("Audio"):
                Pretend.Note($"host {method.Name}");
                break;
        }
        return method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType) : null;
    }

    private static string FileOf(string key) =>
        Path.Combine(Directory.CreateDirectory(Path.Combine(UserData.folder, "pretend-host")).FullName, Uri.EscapeDataString(key));
}
