/*
 * Plays the native platform and its advert module, both with the one instance that Pretend.Install
 * registers. Call picks a case by method name and arguments and returns what the caller needs at
 * once. Later answers go through Send to ZavSdkListener, as messages with a text. ShowVideoAD has
 * its own path: it opens PretendAdvertUI and reports how the card ended.
 */
namespace Holm.Game;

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
            case ("GetImageFromGallery", [Action<string> picked, ..]):
                MainThread.Post(() => picked($"{ReleaseUtil.StreamingAssetsPath}/photos/castle.png"));
                break;
            case ("LoadStreamAssetFile", [string path]):
                return AssetBundleUtil.ReadFile(Path.Combine(ReleaseUtil.StreamingAssetsPath, path));
            case ("doSdkLogin", _):
                // Its user is this machine's guest, whose password serves as the token.
                var guest = AccountAuthMgr.GetGuestAccount();
                // Only posted here, so the caller has its 1 before LoginSuccess arrives. A guest
                // without a password sends "" as the token.
                Send("LoginSuccess", DJson.Of(("open_id", guest.m_uuid!), ("token", guest.m_pwd ?? "")));
                return 1;
            // SwitchAccount with an empty text logs out, and with any other text it reaches the
            // next case and counts as binding. Both must stay ahead of the general DealMessage
            // case, which matches every code.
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
                // The order comes either bare or inside a JSON object: 7 and {"OrderID":"7"} both
                // give "7". An object without that key gives "".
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
        // Reached by the cases that break and by names that match none.
        return null;
    }

    public void Init(string listenerName) { }

    public void ShowVideoAD(string param)
    {
        // The wait for the advert has to end before the card shows. The listener then hears twice:
        // "-5" now, and "0" or "-1" once the card is gone. Each time param goes back as msg.
        GameEvent.Get<ICommUI>().FinWaitUI(AdDataMgr.WaitId);
        Tell("-5");
        UISys.Mgr.ShowWindowAsync<PretendAdvertUI>(card => card.Ended = isWatched => Tell(isWatched ? "0" : "-1"));

        void Tell(string ret) => Send("ShowVideoAdSuccess", DJson.Of(("ret", ret), ("msg", param)));
    }

    public void LoadAdReadyEvent(string param) => Pretend.Note($"advert wanted {param}");

    public void PrepareGameLoadAd(string preLoadStr, string interstitialStr) => Pretend.Note($"adverts prepared {preLoadStr}");

    private static void Send(string message, string text) => MainThread.Post(() => ZavSdkListener.OnMessage(message, text));
}
