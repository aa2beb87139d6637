namespace Holm.Game;

/// <summary>The weapons of a lost battle, of which the player keeps one for his next try.</summary>
public sealed class KeepSkillDataMgr : BaseLogicSys<KeepSkillDataMgr>
{
    private CSNotifyBattleAfterData? m_keepSkillData;

    public override void OnRoleLogout() => ClearKeepSkillData();

    public void UpdataKeepSkillData(CSNotifyBattleAfterData resData)
    {
        m_keepSkillData = ProtoUtil.Clone(resData);
        GameEvent.Get<ICommUI>().OnUpdateKeepWeaponData();
    }

    public CSNotifyBattleAfterData? GetKeepSkillData() => m_keepSkillData;

    public void ClearKeepSkillData() => m_keepSkillData = null;

    public bool CheckKeepSkillOpen() => m_keepSkillData?.WeaponCnt > 0;
}

public sealed class KeepSkillNetMgr : DataCenterModule<KeepSkillNetMgr>
{
    public override void Init() => Net.On<CSNotifyBattleAfterData>(KeepSkillDataMgr.Instance.UpdataKeepSkillData);

    // The data is no registered system, so it doesn't hear of the logout by itself.
    public override void OnRoleLogout() => KeepSkillDataMgr.Instance.OnRoleLogout();
}
