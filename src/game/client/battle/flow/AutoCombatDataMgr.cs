namespace Holm.Game;

/// <summary>What the battle does by itself for the player, until the chapter ends.</summary>
public sealed class AutoCombatDataMgr : BaseLogicSys<AutoCombatDataMgr>
{
    // In the order in which they were first switched.
    private readonly ZavDictionary<AutoCombatFuncType, bool> m_activeDic = new();
    private bool m_isAutoCbRun;

    public bool IsAutoCombatRun
    {
        get => m_isAutoCbRun;
        set
        {
            m_isAutoCbRun = value;
            GameEvent.Get<IBattleLogicEvent>().OnAutoCombatRunStateChg();
        }
    }

    public override void OnRoleLogout() => ClearCurRunAutoBattleList();

    public void SetFuncActive(AutoCombatFuncType funcType, bool isActive)
    {
        if (BattleConfigMgr.Instance.GetAutoCombatCfg(funcType) is { IsFuncOpen: not 0 })
            m_activeDic[funcType] = isActive;
    }

    public bool GetFuncActiveState(AutoCombatFuncType funcType) => m_activeDic.TryGetValue(funcType, out var isActive) && isActive;

    public bool IsCanStartRunAutoCombat() => m_activeDic.KeyList.Exists(GetFuncActiveState);

    /// <summary>What the first of the two functions that need the field free says.</summary>
    public bool CheckNeedCloseAutoCombatUI()
    {
        var first = m_activeDic.KeyList.FindIndex(static type =>
            type is AutoCombatFuncType.AutoChooseGpSkill or AutoCombatFuncType.AutoTurnStepToExp
        );
        return first >= 0 && m_activeDic.GetValue(first);
    }

    public void ClearCurRunAutoBattleList()
    {
        m_activeDic.Clear();
        IsAutoCombatRun = false;
    }
}
