namespace Holm.Battle;

/// <summary>Judges the star conditions of a challenge.</summary>
public sealed class BattleStarCtrl(BattlePlayer ownPlayer)
{
    public void ProcessAllTask(bool isWin) => throw new NotImplementedException();
}
