namespace Holm.Battle.Tables;

/// <summary>What a star asks of a won battle. 0 is no star.</summary>
public enum StarChallengeTaskType
{
    BATTLE_FINISH_REMAIN_GOLD = 1,
    BATTLE_FINISH_WEAPON_TYPE_LESS_CNT = 2,
    BATTLE_FINISH_WEAPON_TYPE_MORE_CNT = 3,
    BATTLE_FINISH_WEAPON_CNT = 4,
    BATTLE_FINISH_WEAPON_LV_CNT = 5,
    BATTLE_FINISH_WEAPON_MORE_HP = 6,
}
