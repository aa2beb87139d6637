namespace Holm.Battle;

/// <summary>One change of a player's level and experience in the battle.</summary>
public sealed class ExpParam
{
    public int oldLv;
    public int newLv;
    public int oldExp;
    public int newExp;
    public int curLevelExp;
    public uint boxLibId;
}

/// <summary>Turns experience into levels.</summary>
public sealed class LevelExpCalc(BattlePlayer player)
{
    public void Init(Action<ExpParam> OnExpChagneCB) => throw new NotImplementedException();
    public void AddExp(int exp) => throw new NotImplementedException();
    public void AddLv(int lv) => throw new NotImplementedException();
    public void InitCurStageExpValue(int level, int exp) => throw new NotImplementedException();
}
