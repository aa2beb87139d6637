/*
 * Carries the celebration's messages between the server and XFCFDataMgr. Init routes the pushed
 * settings and data of the four parts to the data manager, and the Send methods ask for claims,
 * shots and purchases. Replies to claims just show the rewards; what the pages display changes
 * through the pushes and, for a shot, through UpdateArcheryOneShot.
 */
namespace Holm.Game;

public sealed class XFCFNetMgr : DataCenterModule<XFCFNetMgr>
{
    private static XFCFDataMgr Data => XFCFDataMgr.Instance;

    public override void Init()
    {
        Net.On<CSNotifyXianJieActSignCfg>(Data.UpdateSignCfg);
        Net.On<CSNotifyXianJieActSignData>(Data.UpdateSignData);
        Net.On<CSNotifyXianJieActTaskCfg>(Data.UpdateTaskCfg);
        Net.On<CSNotifyXianJieActTaskData>(Data.UpdateTaskData);
        Net.On<CSNotifyXianJieActArcheryCfg>(Data.UpdateArcheryCfg);
        Net.On<CSNotifyXianJieActArcheryData>(Data.UpdateArcheryData);
        Net.On<CSNotifyXianJieActGiftCfg>(Data.UpdateGiftCfg);
        Net.On<CSNotifyXianJieActGiftData>(Data.UpdateGiftData);

        // Heard before the refusal is shown.
        Net.On<CSXianJieActGiftAwardRes>(static reply =>
        {
            // A refused purchase opens the quick-buy window. This listener hears the same reply
            // type that SendImmortalCelebrationBuyGiftReq asks for, whose own callback shows the
            // rewards.
            if (reply.Result.Ret != 0)
                GameEvent.Get<IShopUI>().ShowQuickBuyUI();
        });
    }

    /// <summary>
    /// Serves both today's gift and a missed day: the request carries the day alone, and no price.
    /// </summary>
    public void SendImmortalCelebrationSignReq(uint day) =>
        Net.Ask<CSXianJieActSignAwardRes>(
            new CSXianJieActSignAwardReq { SignDay = day },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    public void SendImmortalCelebrationTaskReq(uint taskId, uint stage) =>
        Net.Ask<CSXianJieActTaskAwardRes>(
            new CSXianJieActTaskAwardReq { TaskID = taskId, Stage = stage },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>
    /// The racing page sets IsPlayAniamtion before calling this. A failed request starts no
    /// animation that could clear the flag, so it is cleared here; otherwise the page would go on
    /// refusing shots and skipping data changes.
    /// </summary>
    public void SendActArcheryReq() =>
        Net.Ask<CSXianJieActArcheryRes>(
            new CSXianJieActArcheryReq(),
            static reply => Data.UpdateArcheryOneShot(reply.Score, reply.ArcheryScore),
            failed: static () => Data.IsPlayAniamtion = false
        );

    /// <summary>
    /// The score is the ScoreCnt of the box claimed, not the distance driven, and the grand prize
    /// is claimed the same way.
    /// </summary>
    public void SendActArcheryAwardReq(uint score) =>
        Net.Ask<CSXianJieActArcheryAwardRes>(
            new CSXianJieActArcheryAwardReq { ScoreCnt = score },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );

    /// <summary>Asks which goods a pack for money is, and starts paying for them.</summary>
    public void XianJieActGiftAwardPreReq(uint giftRank) =>
        Net.Ask<CSXianJieActGiftAwardPreRes>(
            new CSXianJieActGiftAwardPreReq { GiftRank = giftRank },
            static reply => ShopNetMgr.Instance.ChargeCheckReq(reply.GiftID, true)
        );

    public void SendImmortalCelebrationBuyGiftReq(uint rankId) =>
        Net.Ask<CSXianJieActGiftAwardRes>(
            new CSXianJieActGiftAwardReq { GiftRank = rankId },
            static reply => BootyHelper.ShowRewards(reply.BootyAwardList)
        );
}
