/*
 * Keeps the latest world boss data from the server and works out from it what the screens show.
 * WorldBossNetMgr hands each push to UpdateWorldBossData, which stores it and then tells the UI.
 * Attempts left are the free, bought, advert and item ones less those used: 3 + 1 + 1 + 0 - 2
 * gives 3.
 */
namespace Holm.Game;

/// <summary>Today's world boss, and the player's attempts and damage.</summary>
public sealed class WorldBossDataMgr : BaseLogicSys<WorldBossDataMgr>
{
    /// <summary>
    /// Number of weapons in the plan when the config has no row for it.
    /// </summary>
    private const int UsualPlanSize = 4;

    public static CSGamePlayCfgEntry? Rules => ChallengeDataMgr.Instance.GetChallengeActCfgsBySysOpenID(FuncType.FUNC_TYPE_WORLD_BOSS);
    public static int PlanSize =>
        (int?)WorldBossConfigMgr.Instance.GetWorldBossParamConfig(WorldBossFuncID.WORLD_BOSS_FUNC_FIGHT_BAG_WEAPON_CNT)?.FuncParam
        ?? UsualPlanSize;
    /// <summary>
    /// Empty when no bag data or no saved plan exists, so callers can count it without a null
    /// check.
    /// </summary>
    public static List<int> Plan =>
        BagWeaponDataMgr.Current?.GetCurFightPlanDataByType(FIGHT_PLAN_TYPE.FIGHT_PLAN_TYPE_WORLD_BOSS)?.WeaponIDList ?? [];

    /// <summary>
    /// Null before the first push and again after logout, so one role's attempts and damage are not
    /// shown to the next.
    /// </summary>
    public CSNotifyWorldBossData? Data { get; private set; }

    /// <summary>Null until rules and data are known.</summary>
    public int? AttemptsLeft =>
        Data is { } data
            ? Rules?.DailyFreeChallengeCnt + data.BuyChallengeCnt + data.AdChallengeCnt + data.ItemAddChallengeCnt - data.ChallengeCnt
            : null;

    /// <summary>That of today's boss.</summary>
    public Sprite? Face =>
        Data is { } data
        && WorldBossConfigMgr.Instance.GetWorldBossChapterConfig(data.ChapterID) is { } row
        && ModelConfigMgr.Instance.GetModelConfig((uint)row.ModelID) is { } model
            ? BattleModels.FindFace(model)
            : null;

    /// <summary>The weapons that today's boss fears.</summary>
    public List<WorldBossWeaponLibConfig> Feared => WorldBossConfigMgr.Instance.GetWorldBossWeaponLibConfigs(Data?.LibID ?? 0) ?? [];

    public void UpdateWorldBossData(CSNotifyWorldBossData data)
    {
        // Stored before the event is raised, because listeners read it back from here.
        Data = data;
        GameEvent.Get<IWorldBossUI>().OnWorldBossDataUpdate();
    }

    public override void OnRoleLogout() => Data = null;
}

public sealed class WorldBossNetMgr : DataCenterModule<WorldBossNetMgr>
{
    public override void Init() =>
        Net.On<CSNotifyWorldBossData>(static push => WorldBossDataMgr.Instance.UpdateWorldBossData(ProtoUtil.Clone(push)));
}
