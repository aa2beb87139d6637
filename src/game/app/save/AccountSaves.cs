namespace Holm.Game;

/// <summary>The account that logs in by itself. Only this device can read the password.</summary>
public sealed class QuickAuthSaveData : BaseClientData
{
    [SaveKey("uuid")]
    public string? m_uuid;

    [SaveKey("pwd"), SaveSecret]
    public string? m_pwd;

    /// <summary>On somebody else's server the player may go by another name than at home, where a new name would make a new account. At first it is the same.</summary>
    public override void Init(string configName)
    {
        base.Init(configName);
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("HOLM_SERVER")))
            return;
        base.Init($"{configName}Away");
        SaveSoon();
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
