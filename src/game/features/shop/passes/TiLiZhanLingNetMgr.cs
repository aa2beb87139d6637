/*
 * Connects the server's pass messages with TiLiZhanLingDataMgr and sends the requests that claim
 * rewards. Init registers four push handlers that store a clone; the two for player data then
 * raise UpdateTiLiZhanLingData, on which the pages redraw. The reply to a claim shows the rewards
 * and leaves the store alone, so the taken marks change with the next data push.
 */
namespace Holm.Game;

public sealed class TiLiZhanLingNetMgr : DataCenterModule<TiLiZhanLingNetMgr>
{
    private static TiLiZhanLingDataMgr Data => TiLiZhanLingDataMgr.Instance;

    public override void Init()
    {
        Net.On<CSNotifyZhanLingCfg>(static push => Data.OnNotifyTiLiZhanLingCfg(ProtoUtil.Clone(push)));
        Net.On<CSNotifyTargetZhanLingCfg>(static push => Data.OnNotifyTargetZhanLingCfg(ProtoUtil.Clone(push)));
        Net.On<CSNotifyZhanLingData>(static push =>
        {
            Data.OnNotifyTiLiZhanLingData(ProtoUtil.Clone(push));
            // Raised after the store is written, because Refresh reads from the store and the
            // event carries nothing.
            GameEvent.Get<IWelfareUI>().UpdateTiLiZhanLingData();
        });
        Net.On<CSNotifyTargetZhanLingData>(static push =>
        {
            Data.OnNotifyTargetZhanLingData(ProtoUtil.Clone(push));
            GameEvent.Get<IWelfareUI>().UpdateTiLiZhanLingData();
        });
    }

    /// <summary>
    /// Level and line name a single reward. To claim all, the score pages set isGetAll and pass the
    /// reached level with the free line.
    /// </summary>
    public void GetZhanLingRewardReq(ActivityType activeId, bool isGetAll, uint level, ZhanLingType line) =>
        Net.Ask<CSZhanLingRecvAwardRes>(
            new CSZhanLingRecvAwardReq
            {
                ActivityType = (int)activeId,
                GetAllAward = (byte)(isGetAll ? 1 : 0),
                Level = level,
                AwardType = (byte)line,
            },
            static reply => BootyHelper.ShowRewards(reply.BootyList)
        );

    public void GetTargetZhanLingRewardReq(ActivityType activeId, uint stage) =>
        Net.Ask<CSTargetZhanLingRecvAwardRes>(
            new CSTargetZhanLingRecvAwardReq { ActivityType = (int)activeId, Stage = (int)stage },
            static reply => BootyHelper.ShowRewards(reply.BootyList)
        );
}
