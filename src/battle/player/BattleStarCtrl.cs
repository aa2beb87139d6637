/*
 * Turns the state of a finished battle into the owner's ChallengeStarCnt. ProcessAllTask looks up
 * the chapter's star challenge, then either stores a stage count or walks the conditions in order
 * and lets IsMet set or clear one bit for each. Without a chapter or a challenge the count stays
 * as it was.
 */
namespace Holm.Battle;

/// <summary>Judges a finished challenge: a bit for each star condition, or in a boss chapter the number of stages behind the player.</summary>
public sealed class BattleStarCtrl(BattlePlayer ownPlayer)
{
    private const int BossChapter = 3;

    private BattleLevelLogic Logic => ownPlayer.Context.logic;
    private MergeBagData Bag => ownPlayer.m_mergeBagMgr.m_mergeBagData;

    public void ProcessAllTask(bool isWin)
    {
        if (Logic.GetCurChapterConfig() is not { } chapter)
            return;
        if (
            StarChallengeCfgMgr.Instance.GetStarChallengeCfgDict(Logic.GetBattleStarChallengeData().LIbID, chapter.ChapterID)
            is not { } challenge
        )
            return;
        if (challenge.ChapterType == BossChapter)
        {
            // The stage that was lost isn't counted: losing at progress 4 gives 3, winning there
            // gives 4. A loss at progress 0 leaves the count alone.
            if (isWin)
                ownPlayer.ChallengeStarCnt = Logic.GetCurProgress();
            else if (Logic.GetCurProgress() >= 1)
                ownPlayer.ChallengeStarCnt = Logic.GetCurProgress() - 1;
            return;
        }
        if (!isWin || !Logic.CurIsLastStage())
            return;
        // With the second of three conditions unused, the first gets bit 1 and the third bit 2.
        var star = 1;
        foreach (var condition in challenge.StarInfo)
        {
            // Unused conditions take no bit.
            if (condition.ConditionType == 0)
                continue;
            if (IsMet(condition))
                ownPlayer.ChallengeStarCnt |= star;
            else
                ownPlayer.ChallengeStarCnt &= ~star;
            star <<= 1;
        }
    }

    /// <summary>
    /// A type that isn't listed counts as not met. The HP test compares products in long, so
    /// nothing is rounded: 150 of 300 HP against 50 percent is 15000 &gt;= 15000, met.
    /// </summary>
    private bool IsMet(StarChallengeStarConfig condition) =>
        (StarChallengeTaskType)condition.ConditionType switch
        {
            StarChallengeTaskType.BATTLE_FINISH_REMAIN_GOLD => ownPlayer.Gold >= condition.ConditionParam1,
            StarChallengeTaskType.BATTLE_FINISH_WEAPON_TYPE_LESS_CNT => GetBagWeaponTypeCnt() <= condition.ConditionParam1,
            StarChallengeTaskType.BATTLE_FINISH_WEAPON_TYPE_MORE_CNT => GetBagWeaponTypeCnt() >= condition.ConditionParam1,
            StarChallengeTaskType.BATTLE_FINISH_WEAPON_CNT => Bag.AllInBagItemDatas.Count >= condition.ConditionParam1,
            StarChallengeTaskType.BATTLE_FINISH_WEAPON_LV_CNT => Bag.AllInBagItemDatas.Count(item =>
                item.MergeLv >= condition.ConditionParam2
            ) >= condition.ConditionParam1,
            StarChallengeTaskType.BATTLE_FINISH_WEAPON_MORE_HP => (long)ownPlayer.m_hp * 100
                >= (long)ownPlayer.m_maxHp * condition.ConditionParam1,
            _ => false,
        };

    /// <summary>
    /// Copies of an item count once, whatever their merge levels.
    /// </summary>
    private int GetBagWeaponTypeCnt() => Bag.AllInBagItemDatas.DistinctBy(item => item.ItemID).Count();
}
