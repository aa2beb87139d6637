namespace Holm.Battle;

/// <summary>A chapter's challenge; each finished battle is judged by its star conditions.</summary>
public sealed class StarChallengeLogic(BattleContext context) : WaveLevelLogic(context, BattleLevelLogicType.StarChallengeType)
{
    public override bool IsStarChallengeRandomMerge() =>
        GetCurChapterConfig() is { } chapter
        && StarChallengeCfgMgr.Instance.GetStarChallengeCfgDict(GetBattleStarChallengeData().LIbID, chapter.ChapterID)
            is { IsRandomMerge: not 0 };
}
