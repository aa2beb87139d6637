namespace Holm.Battle;

/// <summary>
/// The player's builds and weapons. Builds are kept and carried on, but have no effect yet, and nobody offers any; the weapons in the bag
/// don't fight. The level logic already calls everything in its order.
/// </summary>
public sealed partial class BattlePlayer
{
    public void LearnBagWeaponAllUnlockBuild() { }

    public void TriggerRandomSkillEvent(bool delay)
    {
        if (!delay)
        {
            m_randomBuildCtrl.RequestRandomSkill();
            return;
        }
        m_delayTriggerRandomSkillEventimer = Context.timerMgr.CreateOnceTimer(
            "TriggerRandomSkillEvent", ParamConfigMgr.Instance.GetFloatParam(FuncIdDef.MergeBagUImoveTime), m_randomBuildCtrl.RequestRandomSkill);
    }

    public void TriggerRandomOtherBuildEvent(uint libraryID) { }
    public void TriggerBuilBoxRandomSkillEvent(uint libraryID, uint learnNum) { }
    public void CheckAndSelectSkill(uint gid, int index) { }
    public void CheckAndSelectAllSkill(uint gid) { }
    public void CheckAndSelectBoxSkill(uint gid, int learnCount) { }

    public void OnMergeStageEnter()
    {
        m_randomBuildCtrl.SelectBuildByType(AffixEffectType.AFFIX_EFFECT_TYPE_GPSKILL);
        RefreshPlayerHP(true);
        m_mergeBagMgr.OnMergeStageEnter();
    }

    public void ProcessBagWeaponSkill() { }
    public void ProcessPetAutoSkill() { }
    public void ProcessBuildID() { }
    public void ProcessGemAttr() { }
    public void AddGemBuff() { }
    public void AddLevelBuff() { }
    public void ProcessGlobalAttr() { }
    public void ProcessGridBuild() { }
    public void ProcessBagWeaponElement() { }
    public void ReturnBatlle() { }
    public void ResetBagWeaponData() { }

    public void CreateBagWeapon() => FeedTask(BattleTaskType.BATTLE_TASK_TYPE_FIRST_FULL_BAG, 0);
}
