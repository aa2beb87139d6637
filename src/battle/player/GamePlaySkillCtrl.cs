namespace Holm.Battle;

/// <summary>A player's gameplay skills.</summary>
public sealed class GamePlaySkillCtrl
{
    public void FightStageStart() => throw new NotImplementedException();
    public void GamePlaySkillProcessAdjustAttr(SkillAttrCmpt skillattr) => throw new NotImplementedException();
}

public sealed class GPSkillTempData
{
    /// <summary>Buffs for every monster that the player's waves spawn.</summary>
    public List<int> m_listMonsterBuffId = [];
}
