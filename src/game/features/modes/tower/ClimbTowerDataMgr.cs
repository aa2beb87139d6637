/*
 * Keeps the day's tower attempts as the server counts them, and works out the attempts left and
 * the joint rewards of the floors. ClimbTowerNetMgr hands each push to UpdateData, which stores
 * the counts and raises OnClimbTowerDataUpdate for the tower's windows.
 */
namespace Holm.Game;

/// <summary>Today's attempts at the tower. How high the player has come is his progress in its chapter.</summary>
public sealed class ClimbTowerDataMgr : BaseLogicSys<ClimbTowerDataMgr>
{
    public static CSGamePlayCfgEntry? Rules => ChallengeDataMgr.Instance.GetChallengeActCfgsBySysOpenID(FuncType.FUNC_TYPE_TOWER);
    public static int MaxPassStage => ActorHelper.GetMaxPassStage(LevelCfgMgr.Instance.TowerChapterID, LevelDifficultType.DifficultNormal);

    /// <summary>
    /// Counts the attempts used, while the two below it add to the free ones: 3 free, 1 bought and
    /// 1 from an advert, less 2 used, leave 3.
    /// </summary>
    public short ChallengeCnt { get; private set; }
    public short BuyChallengeCnt { get; private set; }
    public short AdBuyChallengeCnt { get; private set; }

    /// <summary>Null until the rules are known.</summary>
    public int? AttemptsLeft => Rules?.DailyFreeChallengeCnt + BuyChallengeCnt + AdBuyChallengeCnt - ChallengeCnt;

    /// <summary>What the floors up to one pay each time, all together.</summary>
    public static List<BootyBaseShowData> RewardsUpTo(int floor) =>
        BootyHelper.Merge(
            (LevelCfgMgr.Instance.GetLevelCfgs(LevelCfgMgr.Instance.TowerChapterID) ?? [])
                .Where(level => level.Stage <= floor)
                .SelectMany(static level => level.BootyIdList)
                .SelectMany(static booty => booty > 0 ? BootyConfigMgr.Instance.GetBootyConfigByBootyID((int)booty) ?? [] : [])
                .Select(static row => BootyHelper.GetBaseShowData(row))
        );

    public void UpdateData(CSNotifyTowerData push)
    {
        ChallengeCnt = push.ChallengeCnt;
        BuyChallengeCnt = push.BuyChallengeCnt;
        AdBuyChallengeCnt = push.AdChallengeCnt;
        // Raised last, because listeners read AttemptsLeft right away.
        GameEvent.Get<IChallenge>().OnClimbTowerDataUpdate();
    }

    public override void OnRoleLogout()
    {
        // The manager outlives the role, so the next one must not start with these counts. No
        // event is raised here.
        ChallengeCnt = 0;
        BuyChallengeCnt = 0;
        AdBuyChallengeCnt = 0;
    }
}

public sealed class ClimbTowerNetMgr : DataCenterModule<ClimbTowerNetMgr>
{
    public override void Init() => Net.On<CSNotifyTowerData>(static push => ClimbTowerDataMgr.Instance.UpdateData(push));
}
