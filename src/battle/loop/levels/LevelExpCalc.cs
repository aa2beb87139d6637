namespace Holm.Battle;

/// <summary>One change of a player's level and experience in the battle.</summary>
public sealed class ExpParam
{
    public int oldLv;
    public int newLv;
    public int oldExp;
    public int newExp;

    /// <summary>What the new level needs; 0 at the top.</summary>
    public int curLevelExp;
    public uint boxLibId;
}

/// <summary>Turns experience into levels, by the chapter's table.</summary>
public sealed class LevelExpCalc(BattlePlayer player)
{
    private Action<ExpParam>? m_expChangeCallBack;

    public void Init(Action<ExpParam> OnExpChagneCB) => m_expChangeCallBack = OnExpChagneCB;

    /// <summary>Several levels may be gained at once. Beyond the table's last level experience is lost.</summary>
    public void AddExp(int exp)
    {
        if (player.Context.logic.LogicType == BattleLevelLogicType.StarChallengeType)
            return;
        var ratio =
            player.PlayerEntity != null ? player.PlayerEntity.SkillAttr!.GetImpactSkillAttr(ActorAttrDataType.GainExpRatio, 0, 0) : FP.Zero;
        var total = player.Exp + exp + ((FP)exp * ratio).AsInt;
        var level = player.Level;
        var row = FindLevel(level);
        while (row != null && total >= row.NeedExp)
        {
            total -= row.NeedExp;
            row = FindLevel(++level);
        }
        Change(level, row == null ? 0 : total, row);
    }

    public void AddLv(int lv)
    {
        if (lv != 0 && FindLevel(player.Level + lv) is { } row)
            Change(player.Level + lv, 0, row);
    }

    /// <summary>Takes over what earlier stages have brought; that is no gain.</summary>
    public void InitCurStageExpValue(int level, int exp)
    {
        if (FindLevel(level) is not { } row)
            return;
        (player.Level, player.Exp) = (level, exp);
        Change(level, exp, row);
    }

    private void Change(int level, int exp, BattleLvUpConfig? row)
    {
        var param = new ExpParam
        {
            oldLv = player.Level,
            newLv = level,
            oldExp = player.Exp,
            newExp = exp,
            curLevelExp = row?.NeedExp ?? 0,
        };
        (player.Level, player.Exp) = (level, exp);
        m_expChangeCallBack?.Invoke(param);
    }

    private BattleLvUpConfig? FindLevel(int level) =>
        player.Context.logic.GetCurChapterConfig() is { } chapter
            ? BattleConfigMgr.Instance.GetBattleLvUpConfig(chapter.LvUpLibId, level)
            : null;
}
