namespace Holm.Battle;

/// <summary>Judges a challenge: in a boss chapter a star for every stage behind the player. The conditions of other chapters aren't judged yet.</summary>
public sealed class BattleStarCtrl(BattlePlayer ownPlayer)
{
    private const int BossChapter = 3;

    public void ProcessAllTask(bool isWin)
    {
        var logic = ownPlayer.Context.logic;
        if (logic.GetCurChapterConfig() is not { } chapter) return;
        var challenge = StarChallengeCfgMgr.Instance.GetStarChallengeCfgDict(logic.GetBattleStarChallengeData().LIbID, chapter.ChapterID);
        if (challenge is { ChapterType: BossChapter } && logic.GetCurProgress() >= 1) ownPlayer.ChallengeStarCnt = logic.GetCurProgress() - (isWin ? 0 : 1);
    }
}
