/*
 * Names the kinds of battle task and keeps one player's task list, which starts empty.
 */
namespace Holm.Battle;

/// <summary>
/// The numbers follow from the order, from 0 for BATTLE_TASK_TYPE_NONE to 8 for
/// BATTLE_TASK_TYPE_REFRESH_X_TIMES, so a member inserted in between shifts the later ones;
/// GetBattleTaskProcess takes the type as a plain uint.
/// </summary>
public enum BattleTaskType
{
    BATTLE_TASK_TYPE_NONE,
    BATTLE_TASK_TYPE_LIMITT_KILL,
    BATTLE_TASK_TYPE_QUICK_KILL,
    BATTLE_TASK_TYPE_NO_INJURED,
    BATTLE_TASK_TYPE_LOW_HP_SPELL,
    BATTLE_TASK_TYPE_INJURED_MORE_SPELL,
    BATTLE_TASK_TYPE_FIRST_FULL_BAG,
    BATTLE_TASK_TYPE_FIRST_MERGE_X_ITEM,
    BATTLE_TASK_TYPE_REFRESH_X_TIMES,
}

/// <summary>One player's tasks in the battle, with their progress over the chapter.</summary>
public sealed class BattleTaskDataMgr(BattlePlayer ownPlayer, BattlePlayerCreateParam createParam)
{
    public List<BattleTaskData> m_battleTaskList = [];

    public void ProcessTaskFunc(BattleTaskType taskType, uint param1, uint param2) => throw new NotImplementedException();
    public void MoreRefreshItemMergeState() => throw new NotImplementedException();
    public bool CheckIsFinish(uint taskId) => throw new NotImplementedException();
    public string GetBattleTaskProcess(uint taskId, uint taskType) => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
}
