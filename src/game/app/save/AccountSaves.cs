namespace Holm.Game;

/// <summary>The account that logs in by itself. The password is stored only in the protected form that this device alone can read.</summary>
public sealed class QuickAuthSaveData : BaseClientData
{
    public string? m_uuid;
    public string? m_pwd;

    protected override void Exchange(SaveFields fields)
    {
        fields.Text("uuid", ref m_uuid);
        fields.Secret("pwd", ref m_pwd);
    }
}

/// <summary>Where and when this device logged in last.</summary>
public sealed class LoginSaveData : BaseClientData
{
    public int m_uin;
    public int m_lastLoginSvrId = -1;
    public int m_lastLoginTime;
    public int m_switchLoginSvrId = -1;

    protected override void Exchange(SaveFields fields)
    {
        fields.Unsigned("uin", ref m_uin);
        fields.Int("last_login_svr", ref m_lastLoginSvrId);
        fields.Int("last_login_time", ref m_lastLoginTime);
        fields.Int("switch_login_svr", ref m_switchLoginSvrId);
    }
}

/// <summary>Answers and switches of this device.</summary>
public sealed class CommFlagSaveData : BaseClientData
{
    public int Login_IsFirstOpenUserPrivacy;
    public int Login_SetAgreeUserPrivacy;
    public int Login_IsConsentAgreement;
    public int DLogger_IsCloseLog2;
    public int HideBattleGm;

    protected override void Exchange(SaveFields fields)
    {
        fields.Int(nameof(Login_IsFirstOpenUserPrivacy), ref Login_IsFirstOpenUserPrivacy);
        fields.Int(nameof(Login_SetAgreeUserPrivacy), ref Login_SetAgreeUserPrivacy);
        fields.Int(nameof(Login_IsConsentAgreement), ref Login_IsConsentAgreement);
        fields.Int(nameof(DLogger_IsCloseLog2), ref DLogger_IsCloseLog2);
        fields.Int(nameof(HideBattleGm), ref HideBattleGm);
    }
}

public sealed class CommAccountSaveData : BaseClientData, IRoleSaveData
{
    public int IsCheckPersonSetting;
    public int ChaperGiftIID;

    protected override void Exchange(SaveFields fields)
    {
        fields.Int(nameof(IsCheckPersonSetting), ref IsCheckPersonSetting);
        fields.Int(nameof(ChaperGiftIID), ref ChaperGiftIID);
    }
}
