namespace Holm.Battle;

/// <summary>A player's gameplay skills. There are none yet.</summary>
public sealed class GamePlaySkillCtrl
{
    public void FightStageStart() { }
    public void GamePlaySkillProcessAdjustAttr(SkillAttrCmpt skillattr) { }
}

public sealed class GPSkillTempData
{
    /// <summary>Buffs for every monster that the player's waves spawn.</summary>
    public List<int> m_listMonsterBuffId = [];
}
