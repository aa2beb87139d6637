/*
 * Ties the welfare state to the life of a role: it listens for successful charges from the start,
 * and clears the stored state at logout through a Forget method for each topic. It also remembers
 * which welfare entries were clicked, and it picks the feedback for a charge.
 */
namespace Holm.Game;

/// <summary>What the server says of sign-ins, shelves of gifts, rewards for paying and the smaller events.</summary>
public sealed partial class WelfareDataMgr : BaseLogicSys<WelfareDataMgr>
{
    private readonly Dictionary<WelfareClickType, bool> m_welfareClickFlag = [];

    /// <summary>
    /// Fetched anew at each use, so nothing is held between calls.
    /// </summary>
    private static IWelfareUI Tell => GameEvent.Get<IWelfareUI>();

    public override void OnStart() => GameEvent.AddListener<CSNotifyKJSucc>(IShopLogicEvent_Event.OnChargeSucc, OnKJSucc);

    public override void OnRoleLogout()
    {
        ForgetSignIns();
        ForgetGifts();
        ForgetCharges();
        m_welfareClickFlag.Clear();
    }

    /// <summary>
    /// The flag is set before the event goes out, so a listener that checks it already finds it
    /// true. Flags last until logout.
    /// </summary>
    public void SetWelfareClick(WelfareClickType type)
    {
        m_welfareClickFlag[type] = true;
        GameEvent.Get<ICommUI>().OnChangeWelfareClick(type);
    }

    public void OnKJSucc(CSNotifyKJSucc data)
    {
        // The charge result names only the goods, so the target gift is found through the ID of
        // the last gift bought for money.
        var gift = TargetGiftDataMgr.Instance.GetTargetGiftEntry(ShopNetMgr.Instance.LastMoneyBuyGiftID);
        // The goods must match too, or an ordinary charge would show the rewards of a gift bought
        // earlier. Otherwise a sound is played, and only for goods with diamonds.
        if (gift != null && gift.GoodID == data.GoodID)
            BootyHelper.ShowRewards(gift.BootyList);
        else if (ShopNetMgr.Instance.GetGoodsHasDiamond(data.GoodID))
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundGongXiHuoDe);
    }
}
