namespace Holm.Battle;

/// <summary>A player's gameplay skills. They are never given back; one that is selected twice counts twice.</summary>
public sealed class GamePlaySkillCtrl(BattlePlayer owner)
{
    private readonly List<GamePlaySkillBase> m_allSkillLogic = [];

    /// <summary>A skill that is not new comes back from an earlier stage: it has paid out what it pays once.</summary>
    public bool SelectSkill(uint gpSkillId, bool isNewSelect, bool isBroadcast)
    {
        if (GamePlaySkillCfgMgr.Instance.GetGamePlaySkillCfg(gpSkillId) is not { } cfg)
            return false;
        var type = (GamePlaySkillFuncType)cfg.FuncType;
        if (GamePlaySkillFactory.CreateGPSkillByType(type) is not { } skill)
            return false;
        skill.Start(cfg, owner, isNewSelect);
        m_allSkillLogic.Add(skill);
        if (type is GamePlaySkillFuncType.GPSF_MainWeaponAndBagWeaponAddAttr or GamePlaySkillFuncType.GPSF_AllWeaponAddAttr)
            owner.m_isCallRefreshHP = true;
        return true;
    }

    public void FightStageStart()
    {
        foreach (var skill in m_allSkillLogic)
            skill.OnFightStageStart();
    }

    /// <summary>A bag weapon has been made.</summary>
    public void GamePlaySkillProcessAdjustAttr(SkillAttrCmpt skillattr)
    {
        foreach (var skill in m_allSkillLogic)
            skill.OnProcessAdjustAttr(skillattr);
    }
}

public sealed class GPSkillTempData
{
    /// <summary>Buffs for every monster that the player's waves spawn.</summary>
    public List<int> m_listMonsterBuffId = [];
}

// What gameplay skills ask of the merge bag. Probabilities are in ten-thousandths.

/// <summary>An item with the next refresh.</summary>
public sealed class GPSkillAddItemData
{
    public int ItemID;
    public int MergeLv;
}

/// <summary>With luck, more items with each refresh.</summary>
public sealed class GPSkillRandomExtraAddWeaponParam
{
    public int randomLibId;
    public int prob;
    public int cnt;
}

/// <summary>A weapon with every so many refreshes; a random one for 0, at a random level for 0.</summary>
public sealed class GPSkillEveryRefreshXTimesAddWeaponParam
{
    public int randomX;
    public int weaponId;
    public int weaponLv;
}

/// <summary>With luck, more levels for a merge.</summary>
public sealed class GPSkillMergeXUpLvYParam
{
    public int probX;
    public int lvUpY;
}
