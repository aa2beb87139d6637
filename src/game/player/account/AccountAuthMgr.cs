using System.Security.Cryptography;
using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>The account that is logged in.</summary>
public sealed class AccountData
{
    public uint m_uin;
    public uint m_authtime;
    public string m_loginkey = "";
    public string m_channelname = "";
    public int m_channeltype;
    public bool m_isbind;

    public void Reset()
    {
        m_uin = 0;
        m_authtime = 0;
        m_loginkey = "";
        m_channelname = "";
    }
}

/// <summary>Proves to the account service who is playing, and logs out again.</summary>
public sealed partial class AccountAuthMgr
{
    private const uint WaitId = 1000002;
    private const int NoAnswer = -2;
    private const string GuestPrefix = "guest-";
    private const float LogoutDelay = 0.5f;

    private static readonly Dictionary<int, TextDefine> s_problems = new()
    {
        [1] = Texts.Login.WrongPassword,
        [6] = TextDefine.ID_ERR_ACC_FORBIDDEN,
        [7] = TextDefine.ID_ERR_ACC_BIND_FAILED_ALREADYHAVE,
        [8] = TextDefine.ID_ERR_ACC_GUEST_NOT_FOUND,
        [9] = TextDefine.ID_ERR_ACC_WX_TOKEN_EXPIRE,
        [10] = TextDefine.ID_ERR_ACC_CREATE_BLOCKED,
        [11] = Texts.Login.TooManyTries,
        [12] = Texts.Login.NoPassword,
    };

    private GameTimer? m_autoTimer;

    /// <summary>The last answer, be it good or bad; null after a logout.</summary>
    public AuthAccountObject? CurrAuthAccount { get; private set; }
    public bool IsAuthSuccess => CurrAuthAccount is { ret: 0 };
    public string ThirdPartyUID { get; private set; } = "";
    public string OpenID { get; private set; } = "";
    public string AppID { get; private set; } = "";
    public string ChannelExtraParam { get; private set; } = "";

    /// <summary>The logout that is under way is for another server or after some trouble, not for another account.</summary>
    public bool KeepsAccount { get; private set; }

    /// <summary>0 while no account is known.</summary>
    public static uint CurrentUin => DataCenterSys.Instance.AuthMgr.CurrAuthAccount?.uin ?? 0;

    /// <summary>Proves to the server's web pages who asks. An address with it must not be logged.</summary>
    public static string CurrentKey => DataCenterSys.Instance.AuthMgr.CurrAuthAccount?.loginkey ?? "";

    /// <summary>
    /// The account that this machine logs in by itself. Where accounts are kept here as well, a newcomer gets one without being asked, and one whose
    /// settings are lost is found again.
    /// </summary>
    public static QuickAuthSaveData GetQuickAccount()
    {
        var quick = ClientSaveData.Instance.GetSaveData<QuickAuthSaveData>();
        if (IsKnown(quick.m_uuid, quick.m_pwd) || PlatformConfigMgr.Instance.m_currPlatInfo is not { IsLocal: true })
            return quick;
        if (PlatformConfigMgr.ReopenAccount(quick.m_uuid ?? "") is var (name, password))
        {
            if (string.IsNullOrEmpty(quick.m_uuid))
                Questions.Tell(G.R(Texts.Login.SettingsLost));
            (quick.m_uuid, quick.m_pwd) = (name, password);
        }
        else
        {
            var guest = GetGuestAccount();
            (quick.m_uuid, quick.m_pwd) = (guest.m_uuid, guest.m_pwd);
        }
        quick.Save();
        return quick;
    }

    /// <summary>This machine's guest, who outlasts all other accounts that are signed in here.</summary>
    public static GuestSaveData GetGuestAccount()
    {
        var (guest, quick) = (
            ClientSaveData.Instance.GetSaveData<GuestSaveData>(),
            ClientSaveData.Instance.GetSaveData<QuickAuthSaveData>()
        );
        if (IsKnown(guest.m_uuid, guest.m_pwd))
            return guest;
        if (IsKnown(quick.m_uuid, quick.m_pwd) && quick.m_uuid!.StartsWith(GuestPrefix, StringComparison.Ordinal))
            (guest.m_uuid, guest.m_pwd) = (quick.m_uuid, quick.m_pwd!);
        else
            (guest.m_uuid, guest.m_pwd) = PlatformConfigMgr.ReopenAccount(guest.m_uuid ?? GuestPrefix) ?? MakeGuest();
        guest.Save();
        return guest;
    }

    private static (string, string) MakeGuest() =>
        (GuestPrefix + RandomNumberGenerator.GetHexString(6), RandomNumberGenerator.GetHexString(32));

    // A password that can't be deciphered reads as none.
    private static bool IsKnown(string? name, string? password) => !string.IsNullOrEmpty(name) && password != null;

    public void RequestAuth(string user, string pwd) =>
        Request(new HttpRequestUrl(PlatformConfigMgr.Instance.AuthUrl).AddParam("uuid", user).AddParam("passwd", pwd));

    /// <summary>Passes on what the platform's SDK said about its login.</summary>
    public void RequestAuth(DJsonData jdata)
    {
        var platform = PlatformConfigMgr.Instance;
        var url = new HttpRequestUrl(platform.AuthUrl);
        foreach (var key in jdata.GetDictKeyList() ?? [])
            url.AddParam(key, jdata.GetStringDataByKey(key));
        AppID = jdata.GetStringDataByKey("wx_mg_appid") ?? AppID;
        if (jdata.GetStringDataByKey("open_id") is { } openId)
            ThirdPartyUID = OpenID = openId;
        if (OpenID == "" && jdata.GetStringDataByKey("channel_openid") is { } channelId)
            ThirdPartyUID = OpenID = channelId;
        if (jdata.ContainsKey("isFromAd"))
            MiniGameAuthDefine.IsFromAd = jdata.GetStringDataByKey("isFromAd") == "1";
        ChannelExtraParam = jdata.GetStringDataByKey("game") ?? ChannelExtraParam;
        url.AddParam("device_id", DZavLib.GetDeviceID())
            .AddParam("distinct_id", DEventLogReport.GetClientGuid())
            .AddParam("channel_type", DZavLib.GetChannelName())
            .AddParam("statistics_name", DZavLib.GetStatisticsName());
        url.AddParam("pkg_name", DZavLib.GetSdkCfg("PkgName") is { Length: > 0 } pkg ? pkg : platform.DirChannelName);
        if (ZavPlatform.IsAndroidPlatform || ZavPlatform.IsIosPlatform)
            url.AddParam("device_id_type", ZavPlatform.IsIosPlatform ? "idfa" : "imei");
        if (MiniGameLib.IsMiniGame())
            MiniGameShareInfo.AddTo(url);
        Request(url);
    }

    public void HandleAuthRes(CSMsgResult result, string? text)
    {
        LoginSys.EndHostsWait();
        GameEvent.Get<ICommUI>().FinWaitUI(WaitId);
        if (LoginSys.Instance.NeedLogout || !ZavUtil.CheckValidClient())
            return;
        if (result != CSMsgResult.NoError)
        {
            DLogger.Error("auth request failed, error: {0}", result);
            UIManager.ShowTipMsg($"{TextConfigMgr.Instance.GetText(TextDefine.ID_TIPS_AUTH_ERROR)}[{result}]");
            Fail(result);
            return;
        }
        CurrAuthAccount = ParseAuthResult(text ?? "");
        if (IsAuthSuccess)
        {
            GameEvent.Get<ILoginUI>().OnAuthResult(CSMsgResult.NoError, CurrAuthAccount!);
            GameEvent.Get<ILoginUI>().OnAuthSuccess();
            DZavLib.DealMessage(PlatformReport.AuthSucceeded, LoginKey().Replace(text ?? "", "$1***"));
            return;
        }
        ShowAuthResultError(CurrAuthAccount);
        DLogger.Error("auth login failed, Ret:{0}", CurrAuthAccount?.ret ?? NoAnswer);
        Fail(CSMsgResult.InternalError);
    }

    /// <summary>Null when the text is no JSON object.</summary>
    public static AuthAccountObject? ParseAuthResult(string text)
    {
        DLogger.Warning("result:{0}", LoginKey().Replace(text, "$1***"));
        if (DJson.Deserialize(text) is not { } json)
        {
            DLogger.Error("parse json failed: {0}", LoginKey().Replace(text, "$1***"));
            return null;
        }
        var account = new AuthAccountObject { ret = FindProblem(json) };
        if (account.ret != 0)
            return account;
        (account.uin, account.authtime) = ((uint)json.GetInt64DataByKey("uin"), (uint)json.GetInt64DataByKey("authtime"));
        (account.loginkey, account.channelname) = (json.GetStringDataByKey("loginkey") ?? "", json.GetStringDataByKey("channelname") ?? "");
        (account.channeltype, account.regionid) = (json.GetIntDataByKey("channeltype"), json.GetIntDataByKey("regionid"));
        account.thirdpartyuid = json.GetStringDataByKey("accountname") ?? "";
        _ = uint.TryParse(account.thirdpartyuid, out account.accountname);
        _ = uint.TryParse(json.GetStringDataByKey("createtime"), out account.createtime);
        account.isbind = json.GetIntDataByKey("is_bind_guest") == 1;
        if (MiniGameLib.IsMiniGame())
            MiniGameShareInfo.Read(json.GetStringDataByKey);
        return account;
    }

    public static void ShowAuthResultError(AuthAccountObject? resAccount)
    {
        if (resAccount is { ret: 0 })
            return;
        UIManager.ShowTipMsg(
            resAccount == null ? $"auth login failed, Ret:{NoAnswer}"
            : s_problems.TryGetValue(resAccount.ret, out var id) ? TextConfigMgr.Instance.GetText(id)
            // A refusal comes as the number of its text.
            : TextConfigMgr.Instance.FindText(resAccount.ret)
                ?? TextConfigMgr.Instance.GetText(TextDefine.ID_ERR_ACC_NOT_DEFINE, resAccount.ret)
        );
    }

    /// <summary>Back to the choice of a server.</summary>
    public void LogoutToSelectServer() => Logout(false, keepsAccount: true);

    /// <summary>Back to the start, for another account.</summary>
    public void OnPlatformLogout() => Logout(true);

    /// <summary>Back to the start, where the same account signs in once more: after trouble that a new login mends.</summary>
    public void LogInAgain() => Logout(true, keepsAccount: true);

    /// <summary>The same at once, when the server doesn't take this login any more.</summary>
    public void OnLoginExpired()
    {
        KeepsAccount = true;
        OnLogoutSuccess(false);
    }

    public void OnLogoutSuccess(bool changeAccount)
    {
        GameClient.Instance.SetWatchReconnect(false);
        GameTimerMgr.Instance.DestroyTimer(m_autoTimer);
        m_autoTimer = null;
        // While there is still a role: what its requests leave behind is cleaned up with it, and not the next one's.
        GameClient.Instance.GiveUp();
        DataCenterSys.Instance.IsLogout = true;
        DataCenterSys.Instance.CleanClientData();
        if (changeAccount)
            DataCenterSys.Instance.CurrAccount.Reset();
        CurrAuthAccount = null;
        GameClient.Instance.Shutdown();
        GameEvent.Get<ILoginUI>().OnAuthLogout();
        KeepsAccount = false;
    }

    private void Logout(bool changeAccount, bool keepsAccount = false)
    {
        if (!IsAuthSuccess || GameRuntime.IsSkillEditor)
            return;
        KeepsAccount = keepsAccount;
        if (GameClient.Instance.IsEntered)
            Net.Send(new CSActLogoutReq());
        GameTimerMgr.Instance.DestroyTimer(m_autoTimer);
        m_autoTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer("Auth auto logout", LogoutDelay, () => OnLogoutSuccess(changeAccount));
    }

    private void Request(HttpRequestUrl url) =>
        GameEvent.Get<ICommUI>().ShowWaitUITip(WaitId, "", () => DHttpRequest.Request(url.UrlFullPath, HandleAuthRes, 0, false));

    private static void Fail(CSMsgResult result)
    {
        GameEvent.Get<ILoginUI>().OnAuthResult(result, null!);
        GameEvent.Get<ILoginUI>().OnAuthFailed();
        DZavLib.DealMessage(PlatformReport.AuthFailed, "");
    }

    private static int FindProblem(DJsonData json)
    {
        if (!json.ContainsKey("ret") || !json.ContainsKey("info"))
            return -2;
        if (json.GetIntDataByKey("ret") is var ret and not 0)
        {
            DLogger.Error("auth server failed, Ret[{0}] Info[{1}]", ret, json.GetStringDataByKey("info"));
            return ret;
        }
        if (!json.ContainsKey("uin") || !json.ContainsKey("authtime") || !json.ContainsKey("loginkey"))
            return -3;
        if (!json.ContainsKey("channelname"))
            return -4;
        if (!json.ContainsKey("channeltype"))
            return -5;
        return json.ContainsKey("accountname") ? 0 : -6;
    }

    // Whoever reads a log must not be able to log in with it.
    [GeneratedRegex("(\"loginkey\"\\s*:\\s*\")[^\"]*")]
    private static partial Regex LoginKey();
}
