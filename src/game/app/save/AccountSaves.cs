namespace Holm.Game;

/// <summary>The account that logs in by itself. Only this device can read the password.</summary>
public sealed class QuickAuthSaveData : BaseClientData
{
    [SaveKey("uuid")]
    public string? m_uuid;

    [SaveKey("pwd"), SaveSecret]
    public string? m_pwd;

    private string? m_last;

    /// <summary>
    /// On each friend's server the player may go by another name than at home and on the others, where a new name would make a new account. At first it is
    /// the last one that he has used on any: a host's address may have changed.
    /// </summary>
    public override void Init(string configName)
    {
        base.Init(configName);
        if (FriendsServer.Address is not { } server)
            return;
        m_last = $"{configName}Away";
        base.Init(m_last);
        base.Init($"{m_last}{server}");
        // Whoever hasn't signed in anywhere yet may do so elsewhere first.
        if (!string.IsNullOrEmpty(m_uuid))
            SaveSoon();
    }

    public override void Serialize(DJsonData json)
    {
        base.Serialize(json);
        if (m_last != null)
            StoredSettings.Set(m_last, DJson.Serialize(json) ?? "");
    }
}

/// <summary>Where and when this device logged in last.</summary>
public sealed class LoginSaveData : BaseClientData
{
    [SaveKey("uin")]
    public uint m_uin;

    [SaveKey("last_login_svr")]
    public int m_lastLoginSvrId = -1;

    [SaveKey("last_login_time")]
    public int m_lastLoginTime;

    [SaveKey("switch_login_svr")]
    public int m_switchLoginSvrId = -1;
}

/// <summary>Answers and switches of this device.</summary>
public sealed class CommFlagSaveData : BaseClientData
{
    public int Login_IsFirstOpenUserPrivacy;
    public int Login_SetAgreeUserPrivacy;
    public int Login_IsConsentAgreement;
    public int DLogger_IsCloseLog2;
    public int HideBattleGm;
}

public sealed class CommAccountSaveData : BaseClientData, IRoleSaveData
{
    public int IsCheckPersonSetting;
    public int ChaperGiftIID;
}

/// <summary>The account that the game made up at its first start. Its password is known nowhere else.</summary>
public sealed class GuestSaveData : BaseClientData
{
    [SaveKey("uuid")]
    public string? m_uuid;

    [SaveKey("pwd"), SaveSecret]
    public string? m_pwd;
}
