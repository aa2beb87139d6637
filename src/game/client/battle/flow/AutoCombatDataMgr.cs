namespace Holm.Game;

using Holm.Battle;

/// <summary>What the battle does by itself for the player, until the chapter ends.</summary>
public sealed class AutoCombatDataMgr : BaseLogicSys<AutoCombatDataMgr>
{
    private const float CastPause = 0.5f;

    // The kind of a skill's effect that heals the wall by a share of its health.
    private const int Heals = 4;

    // In the order in which they were first switched.
    private readonly ZavDictionary<AutoCombatFuncType, bool> m_activeDic = new();
    private bool m_isAutoCbRun;
    private float m_nextCast;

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

    public override void OnUpdate()
    {
        if (m_isAutoCbRun && Time.time >= m_nextCast)
            CheckNeedRunAutoCombatFunc();
    }

    public bool IsRunning(AutoCombatFuncType funcType) => m_isAutoCbRun && GetFuncActiveState(funcType);

    public void CheckNeedRunAutoCombatFunc()
    {
        m_nextCast = Time.time + CastPause;
        foreach (var funcType in m_activeDic.KeyList)
            OnFormallyRunFunc(funcType);
    }

    /// <summary>Casts the comic skills that are ready. Skills are chosen by the window that offers them.</summary>
    public void OnFormallyRunFunc(AutoCombatFuncType funcType)
    {
        if (funcType != AutoCombatFuncType.AutoUnleashFaBao || !IsRunning(funcType) || !BattleSys.Instance.LogicVisual.IsFightStage())
            return;
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return;
        foreach (var entry in player.GetManHuaSkillEntryList())
        {
            var id = (uint)entry.SkillID;
            if (SkillConfigMgr.Instance.GetSkillBaseConfig(id) is not { } skill || IsWaste(skill, player))
                continue;
            var isPaidFor = skill.CostMana <= player.Mana.AsFloat;
            if (isPaidFor && player.PlayerEntity != null && player.PlayerEntity.SkillCaster?.IsSkillInCD(id) == false)
                BattleCoreSys.Instance.UseSkill(id);
        }
    }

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

    /// <summary>The wall lacks less health than the skill gives.</summary>
    private static bool IsWaste(SkillBaseConfg skill, BattlePlayer player) =>
        skill.AttrDamageData.FirstOrDefault() is { AttrType: Heals, Param1: var share } && player.HpPercent.AsFloat > 1 - share;
}
