/*
 * Sends the requests of the layer wheel and, once Init has run, passes the server's pushes to
 * YongPanDataMgr. Answers reach the windows as IWelfareUI events or as a display of rewards.
 */
namespace Holm.Game;

public sealed class YongPanNetMgr : DataCenterModule<YongPanNetMgr>
{
    private static YongPanDataMgr Data => YongPanDataMgr.Instance;

    public static void PeakActDrawReq(uint drawCnt) =>
        Net.Ask<CSPeakActDrawRes>(
            new CSPeakActDrawReq { DrawCnt = drawCnt },
            static reply =>
            {
                // Flag and awards must be in place before YongPanStartTurn is raised: the layer
                // refuses to spin without the flag and takes its target from the data.
                Data.IsFindingAward = true;
                Data.UpdateBootyAward(reply);
                Data.RecordPromotedReward(reply);
                GameEvent.Get<IWelfareUI>().YongPanStartTurn();
            }
        );

    public static void TakeRoundsAwardReq(int round) =>
        Net.Ask<CSPeakActRoundsRes>(
            new CSPeakActRoundsReq { Rounds = round },
            static reply =>
            {
                GameEvent.Get<IWelfareUI>().UpdateYongPanRoundAwardData();
                BootyHelper.ShowRewards(reply.BootyAwardList);
            }
        );

    /// <summary>
    /// The answer just plays a sound. The new choice isn't stored here.
    /// </summary>
    public static void PeakActSetOptionalBootyReq(CSPeakRewardCfgEntry entry, uint bootyId) =>
        Net.Ask<CSPeakActSetOptionalBootyRes>(
            new CSPeakActSetOptionalBootyReq
            {
                DangWei = entry.DangWei,
                AwardNO = entry.AwardNO,
                BootyID = bootyId,
            },
            static _ => AudioSys.PlayWorn()
        );

    public override void Init()
    {
        Net.On<CSNotifyPeakActCfg>(Data.UpdateCfg);
        Net.On<CSNotifyPeakActData>(Data.UpdateData);
        Net.On<CSNotifyPeakActRoundsCfg>(Data.UpdateRoundsCfg);
    }
}
