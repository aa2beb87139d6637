/*
 * Holds what the server pushes about this card; AdFreeCardNetMgr.Init binds the config push and
 * the data push to the two update methods of AdFreeCardDataMgr, which overwrite its state.
 */
namespace Holm.Game;

/// <summary>The card that skips videos: what it is sold as, and whether the player has it.</summary>
public sealed class AdFreeCardDataMgr : BaseLogicSys<AdFreeCardDataMgr>
{
    public uint ShopId { get; private set; }
    public CSBootyAwardList m_awardList { get; private set; } = new();
    public bool HasBuy { get; private set; }

    /// <summary>
    /// The shop id and the awards stay until the next config push replaces them.
    /// </summary>
    public override void OnRoleLogout() => HasBuy = false;

    public void UpdateConfig(CSNotifyAdTeQuanConfig push)
    {
        m_awardList = ProtoUtil.Clone(push.BootyAwardList);
        ShopId = push.ShopID;
    }

    public void UpdateData(CSNotifyAdTeQuanData push)
    {
        HasBuy = push.IsGetAward != 0;
        // A push with IsGetAward at 0 only clears the flag and raises no event.
        if (HasBuy)
            GameEvent.Get<IWelfareUI>().RefreshAdFreeCardData();
    }
}

public sealed class AdFreeCardNetMgr : DataCenterModule<AdFreeCardNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyAdTeQuanConfig>(AdFreeCardDataMgr.Instance.UpdateConfig);
        Net.On<CSNotifyAdTeQuanData>(AdFreeCardDataMgr.Instance.UpdateData);
    }
}
