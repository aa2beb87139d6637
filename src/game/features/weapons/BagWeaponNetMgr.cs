/*
 * Sends the requests about bag weapons, fight plans and elements, and receives the two
 * notifications that bring weapon and plan data. Reply handlers play a sound, call back, show
 * rewards or raise an event; apart from clearing the mark of a new weapon, they write no state
 * here. The notifications go through Change, which updates the current player and then raises
 * UpdateBagWeaponData. Code that needs the new values should wait for that event, not for the
 * reply.
 */
namespace Holm.Game;

/// <summary>Requests about weapons, plans and elements. What they change comes back unasked.</summary>
public sealed class BagWeaponNetMgr : DataCenterModule<BagWeaponNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyWeaponBagData>(data => Change(player => player.UpdateBagWeaponData(data)));
        Net.On<CSNotifyFightPlanData>(data => Change(player => player.UpdateBagWeaponFightPlanData(data)));
    }

    public void BagWeaponUpLvReq(int weaponID) =>
        Net.Ask<CSBagWeaponUpLevelRes>(new CSBagWeaponUpLevelReq { BagWeaponID = weaponID }, static _ => AudioSys.PlayGrown());

    public void BagWeaponUpStarReq(int weaponID) =>
        Net.Ask<CSBagWeaponUpStarRes>(new CSBagWeaponUpStarReq { BagWeaponID = weaponID }, static _ => AudioSys.PlayGrown());

    public void FightPlanEntryReq(FIGHT_PLAN_TYPE plan, List<int> weaponIDList, Action? done = null, Action? failed = null)
    {
        // A full plan of SlotCount weapons passes, and one more ends here with a message. Nothing
        // has been sent by then, and both callbacks belong to the request that is sent.
        if (weaponIDList.Count > BagWeaponDataMgr.SlotCount)
        {
            UIManager.ShowTipMsg(G.R(TextDefine.ID_LABEL_BAG_WEAPON_FIGHT_PLAN_ERROR_HERO_CNT));
            return;
        }
        Net.Ask<CSFightPlanEnterRes>(
            new CSFightPlanEnterReq
            {
                Plan = (byte)plan,
                BagWeaponCnt = (uint)weaponIDList.Count,
                BagWeaponList = [.. weaponIDList.Select(static id => (uint)id)],
            },
            _ => done?.Invoke(),
            failed: failed
        );
    }

    /// <summary>
    /// The weapon is looked up when the reply arrives, not when the request leaves. If the player
    /// or the weapon is gone by then, nothing happens.
    /// </summary>
    public void ReqBagWeaponMarkOld(int bagweaponID) =>
        Net.Ask<CSBagWeaponMarkOldRes>(
            new CSBagWeaponMarkOldReq { BagWeaponID = bagweaponID },
            // A new line may have told of it as new meanwhile.
            _ => BagWeaponDataMgr.Current?.GetBagWeaponData(bagweaponID)?.IsNew = false
        );

    public void SendWeaponInlayReq(uint WeaponID, uint ElementGID, uint HoleID) =>
        Net.Ask<CSWeaponInlayRes>(
            new CSWeaponInlayReq
            {
                WeaponID = WeaponID,
                ElementGID = ElementGID,
                HoleID = HoleID,
            },
            static _ => AudioSys.PlayWorn()
        );

    /// <summary>
    /// Weapon and hole are enough to name what is taken out, so unlike the inlay request it carries
    /// no element.
    /// </summary>
    public void SendRemoveWeaponElementReq(uint WeaponID, uint HoleID) =>
        Net.Ask<CSRemoveWeaponElementRes>(
            new CSRemoveWeaponElementReq { WeaponID = WeaponID, HoleID = HoleID },
            static _ => AudioSys.PlayWorn(false)
        );

    public void SendWeaponElementXilianReq(uint ItemGID) =>
        Net.Ask<CSWeaponElementXilianRes>(
            new CSWeaponElementXilianReq { ItemGID = ItemGID },
            static reply =>
            {
                AudioSys.PlayGrown();
                // The ID comes from the reply, so listeners learn which element was recast without
                // remembering what was asked.
                GameEvent.Get<IBagWeaponUI>().ElementRecastSuccess(reply.ItemGID);
            }
        );

    /// <summary>
    /// Count and list are taken from the same argument, so they agree. The message gets a list of
    /// its own.
    /// </summary>
    public void SendWeaponElementComposeReq(List<CSWeaponElementComposeEntry> ComposeList) =>
        Net.Ask<CSWeaponElementComposeRes>(
            new CSWeaponElementComposeReq { ComposeCnt = ComposeList.Count, ComposeList = [.. ComposeList] },
            static reply => BootyHelper.ShowRewards(ProtoUtil.Clone(reply.BootyList))
        );

    public void SendWeaponElementLockReq(uint ElementID, Action? completeAction = null) =>
        Net.Ask<CSWeaponElementLockRes>(new CSWeaponElementLockReq { ElementID = ElementID }, _ => completeAction?.Invoke());

    public void SendWeaponElementUnLockReq(uint ElementID, Action? completeAction = null) =>
        Net.Ask<CSWeaponElementUnLockRes>(new CSWeaponElementUnLockReq { ElementID = ElementID }, _ => completeAction?.Invoke());

    /// <summary>The player has seen a new element.</summary>
    public void ElementItemAllRedReq(int Gid) => Net.Ask<CSElementItemReadRes>(new CSElementItemReadReq { ItemGID = Gid });

    private static void Change(Action<PlayerData> change)
    {
        // A notification that finds no player is dropped, and no event is raised for it.
        if (PlayerData.Current is not { } player)
            return;
        // The data must change before the event goes out, because listeners read it from the
        // player at once.
        change(player);
        GameEvent.Get<IBagWeaponUI>().UpdateBagWeaponData();
    }
}
