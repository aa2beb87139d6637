namespace Holm.Game;

/// <summary>Today's trials: chapters, effects and bag, and the player's attempts, points and boxes.</summary>
public sealed class ShiLianZhiDiDataMgr : BaseLogicSys<ShiLianZhiDiDataMgr>
{
    // Parameters of the trials' table.
    private const int RunsForRankedBox = 1,
        RankedBooty = 4,
        PointsForRankedBox = 10;

    private List<int> m_unlockGridIdxList = [],
        m_magicIdxList = [];

    public static CSGamePlayCfgEntry? Rules => ChallengeDataMgr.Instance.GetChallengeActCfgsBySysOpenID(FuncType.FUNC_TYPE_TRIAL);

    public CSNotifyTrialData? Data { get; private set; }
    public int NormalChapter { get; private set; }
    public int PaiWeiChapter { get; private set; }
    public uint GridMagic { get; private set; }

    /// <summary>What the cells with an element give.</summary>
    public uint GridBuild { get; private set; }

    /// <summary>Of the plain trial; null until rules and data are known.</summary>
    public int? AttemptsLeft => Rules?.DailyFreeChallengeCnt + Data?.BuyChallengeCnt - Data?.ChallengeCnt;

    /// <summary>The ranked trial is open, and can still be played today.</summary>
    public bool HasRankedLeft => Data?.CanRank > Data?.ChallengeRankCnt;

    /// <summary>One of the two trials is open and wasn't played today.</summary>
    public bool IsUnplayed => Rules != null && Data is { ChallengeCnt: 0 } or { CanRank: not 0, ChallengeRankCnt: 0 };

    /// <summary>The ranked box asks for so many ranked trials, and for so many points in one of them.</summary>
    public static int RunsForBox => ShiLianZhiDiCfgMgr.Instance.GetFuncVal(RunsForRankedBox);
    public static int PointsForBox => ShiLianZhiDiCfgMgr.Instance.GetFuncVal(PointsForRankedBox);

    public PaiWeiBoxCfgAndData PaiWeiBox =>
        new(
            Data?.ChallengeRankCnt >= RunsForBox && Data.RankScore >= PointsForBox,
            ShiLianZhiDiCfgMgr.Instance.GetFuncVal(RankedBooty),
            Data?.RecvRankBox > 0
        );

    public List<int> GetUnlockGridIdxList() => m_unlockGridIdxList;

    public List<int> GetMagicGridIdxList() => m_magicIdxList;

    public void UpdateShiLianZhiDiData(CSNotifyTrialData push)
    {
        Data = ProtoUtil.Clone(push);
        if (ShiLianZhiDiCfgMgr.Instance.GetRandChapterCfg(push.ID) is { } chapters)
            (NormalChapter, PaiWeiChapter) = (chapters.NormalChapterID, chapters.RankChapterID);
        if (ShiLianZhiDiCfgMgr.Instance.GetTrialInitGridConfig(push.InitUnlockGridId) is { } grid)
        {
            m_unlockGridIdxList = Cells(grid.InitUnlockGridIdxs);
            (GridMagic, GridBuild) = (grid.MagicType, (uint)grid.BuildID);
            m_magicIdxList = Cells(grid.EffectGridIdxs);
        }
        GameEvent.Get<IChallenge>().OnDataUpdate();
    }

    public override void OnRoleLogout()
    {
        Data = null;
        NormalChapter = 0;
        PaiWeiChapter = 0;
        m_unlockGridIdxList = [];
    }

    private static List<int> Cells(string list) => [.. list.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}

/// <summary>The box for playing the ranked trial often enough.</summary>
public readonly record struct PaiWeiBoxCfgAndData(bool MetCondition, int BootyID, bool HasGet)
{
    public bool CanGet => MetCondition && !HasGet;
}

public sealed class ShiLianZhiDiNetMgr : DataCenterModule<ShiLianZhiDiNetMgr>
{
    public override void Init() => Net.On<CSNotifyTrialData>(static push => ShiLianZhiDiDataMgr.Instance.UpdateShiLianZhiDiData(push));

    public void GetTrialBoxReq(bool isNormal) =>
        Net.Ask<CSRecvTrialBoxRes>(
            new CSRecvTrialBoxReq { Normal = (byte)(isNormal ? 1 : 0) },
            static reply => BootyHelper.ShowRewards(reply.BootyList)
        );
}
