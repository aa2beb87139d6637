/*
 * Connects the weapon centre with the server. Init registers the handlers: the notices go straight
 * to WeaponCenterDataMgr, which keeps the state and tells the windows, while the reply about level
 * awards is handled here. The requests carry no state of their own; a draw's reply goes to the
 * windows through IWeaponCenterUI.
 */
namespace Holm.Game;

public sealed class WeaponCenterNetMgr : DataCenterModule<WeaponCenterNetMgr>
{
    public override void Init()
    {
        var data = WeaponCenterDataMgr.Instance;
        Net.On<CSNotifyBagWeaponResearchData>(data.UpdateBagWeaponResearchData);
        Net.On<CSNotifyBagWeaponDrawConfig>(data.UpDataTopDevelopBoxData);
        Net.On<CSNotifyBuyBoxConfig>(data.UpdateUpPoolBuyBoxConfig);
        Net.On<CSWeaponUpLevActRecvAwardRes>(WeaponUpLevActRecvAwardRes);
        Net.On<CSNotifyBoxRateConfig>(data.UpdateBoxRateConfig);
    }

    public void BagWeaponResearchRefreshReq() => Net.Ask<CSBagWeaponResearchRefreshRes>(new CSBagWeaponResearchRefreshReq());

    public void BagWeaponResearchGiveUpReq() => Net.Ask<CSBagWeaponResearchGiveUpRes>(new CSBagWeaponResearchGiveUpReq());

    /// <param name="isGiveUp">An automatic draw: the rest of the set is given up after it.</param>
    public void BagWeaponResearchReq(uint rate, bool isGiveUp, Action? failed = null)
    {
        var tell = GameEvent.Get<IWeaponCenterUI>();
        // The receiver is chosen by the request, not by the reply, so an automatic draw and a
        // single one reach different handlers though both answers have the same type.
        Action<CSBagWeaponResearchRes> drawn = isGiveUp ? tell.OnBagWeaponAutoResearch : tell.OnBagWeaponResearch;
        Net.Ask<CSBagWeaponResearchRes>(
            new CSBagWeaponResearchReq { Rate = rate, IsGiveUp = (byte)(isGiveUp ? 1 : 0) },
            reply => drawn(ProtoUtil.Clone(reply)),
            failed: failed
        );
    }

    private static void WeaponUpLevActRecvAwardRes(CSWeaponUpLevActRecvAwardRes reply)
    {
        if (!Net.IsRefused(reply.Result))
            BootyHelper.ShowRewards(ProtoUtil.Clone(reply.BootyAwardList));
    }
}
