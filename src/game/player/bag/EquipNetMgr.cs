/*
 * Sends the player's requests about gear, gems and merging, and turns each reply into window
 * notices, reward displays or sounds. Each method packs its arguments into one message and gives
 * Net.Ask the handler for the reply type it names; the handler then speaks to the windows through
 * Tell. The class holds no state between calls, so a handler works from the reply or from
 * arguments captured with the request. Only levelling up reports a failure to the windows, while a
 * gem roll leaves that to its caller's own callback.
 */
namespace Holm.Game;

/// <summary>The requests about gear, gems and merging goods. What they change comes as role data; replies only tell the windows.</summary>
public sealed class EquipNetMgr : Singleton<EquipNetMgr>
{
    /// <summary>
    /// Looked up anew at each use, so no handler holds on to an older result while it waits for its
    /// reply.
    /// </summary>
    private static IEquipUI Tell => GameEvent.Get<IEquipUI>();

    /// <param name="cnt">How many are to be made.</param>
    public void ItemComboundReq(ItemComposeConfig? composeConfig, int cnt)
    {
        // Without a recipe nothing is sent and no window opens; the caller isn't told.
        if (composeConfig == null)
            return;
        // The request names the goods that are used up, not those that are made. The handler needs
        // the recipe for the latter, which is why it captures composeConfig and can't be static.
        Net.Ask<CSItemComposeRes>(
            new CSItemComposeReq { ItemID = composeConfig.SrcItemID, ItemCnt = cnt },
            reply =>
            {
                // The number shown is what the server reports as made, not what was asked for:
                // with cnt 5 and SuccCnt 3, the window shows 3.
                List<BootyBaseShowData> made = [BootyHelper.GetBaseShowData(composeConfig.DstItemID, reply.SuccCnt)];
                UISys.Mgr.ShowWindowAsync<GetRewardUI>(window => window.Init(made, false));
            }
        );
    }

    /// <summary>
    /// Takes the bag entry's id, not the item's, and the count comes first. It raises the same
    /// success notice as EquipDecomposeReq, so listeners can't tell the two apart by it.
    /// </summary>
    public void ItemDecomposeReq(int itemCnt, uint itemGid) =>
        Net.Ask<CSItemDecomposeRes>(
            new CSItemDecomposeReq { ItemGID = (int)itemGid, StackCnt = itemCnt },
            static reply =>
            {
                // The windows hear of the success before the rewards are shown; EquipDecomposeReq
                // does it the other way round.
                Tell.OnEquipDecomposeSuccess();
                BootyHelper.ShowRewards(reply.BootyList);
            }
        );

    /// <summary>No piece is new any more.</summary>
    public void EquipItemAllRedReq() => Net.Ask<CSEquipItemAllReadRes>(new CSEquipItemAllReadReq());

    /// <param name="isTen">Raises all worn pieces, as far as the server sees fit.</param>
    public void RequestLevelUp(uint upGItemId, bool isTen) =>
        Net.Ask<CSUpEquipLevelRes>(
            new CSUpEquipLevelReq { ItemGID = upGItemId, IsTen = Flag(isTen) },
            static reply => Tell.OnEquipLevelUpResult(reply.ItemGID, true),
            failed: static () => Tell.OnEquipLevelUpResult(0, false)
        );

    public void WearEquipReq(uint gItemId) =>
        Net.Ask<CSWearEquipRes>(
            new CSWearEquipReq { ItemGID = gItemId },
            static _ =>
            {
                Play(SysEffectSoundID.SysSoundChuanDai);
                Tell.CloseEquipProTipUI();
            }
        );

    /// <summary>Raises the quality by a step.</summary>
    public void EquipReforgeReq(uint gItemId) =>
        Net.Ask<CSEquipReforgeRes>(new CSEquipReforgeReq { ItemGID = gItemId }, static _ => Tell.OnEquipReforgeSuccess());

    /// <summary>
    /// Takes several pieces apart in one request. The count is sent as passed and isn't derived
    /// from the list here, so a caller has to keep the two in step.
    /// </summary>
    public void EquipDecomposeReq(int equipCnt, uint[] itemGidList) =>
        Net.Ask<CSEquipDecomposeRes>(
            new CSEquipDecomposeReq { EquipCnt = equipCnt, EquipList = itemGidList },
            static reply =>
            {
                BootyHelper.ShowRewards(reply.BootyList);
                Tell.OnEquipDecomposeSuccess();
            }
        );

    /// <summary>Re-rolls the extra attributes; the result waits for <see cref="EquipDealXiLianReq"/>.</summary>
    public void EquipXiLianReq(uint itemGid) =>
        Net.Ask<CSEquipXilianRes>(new CSEquipXilianReq { ItemGID = itemGid }, static reply => Tell.ShowXiLianUI(reply.ItemGID));

    /// <summary>
    /// Settles the offered re-roll: agree goes out as 1 to take it or 0 to refuse it. The handler
    /// doesn't look at the choice, so either answer closes the window.
    /// </summary>
    public void EquipDealXiLianReq(uint itemGid, bool agree) =>
        Net.Ask<CSDealXilianResultRes>(
            new CSDealXilianResultReq { ItemGID = itemGid, Agree = Flag(agree) },
            static _ =>
            {
                Play(SysEffectSoundID.SysSoundRoleUpgrade);
                Tell.CloseXiLianUI();
            }
        );

    /// <param name="type">The slot.</param>
    /// <param name="orderId">The hole, from 1.</param>
    public void GemInlayReq(int itemId, int page, int type, int orderId) =>
        Net.Ask<CSGemInlayRes>(
            new CSGemInlayReq
            {
                ItemID = (uint)itemId,
                Page = (uint)page,
                Part = (uint)type,
                OrderID = (uint)orderId,
            },
            static _ =>
            {
                Tell.GemInlay();
                Play(SysEffectSoundID.SysSoundChuanDai);
            }
        );

    /// <summary>
    /// The windows get the whole reply, so reading the outcome is left to them.
    /// </summary>
    public void GemComposeReq(int groupCnt, CSGemComposeGroup[] groupList) =>
        Net.Ask<CSGemComposeRes>(
            new CSGemComposeReq { GroupCnt = groupCnt, GroupList = groupList },
            static reply => Tell.GemCompose(reply)
        );

    /// <returns>False when it wasn't sent.</returns>
    public bool GemRollReq(uint itemId, int page, int type, int orderId, Action? failed = null) =>
        Net.Ask<CSGemRollRes>(
            new CSGemRollReq
            {
                ItemID = itemId,
                Page = (uint)page,
                Part = (uint)type,
                OrderID = (uint)orderId,
            },
            static reply => Tell.GemRoll(reply),
            failed: failed
        );

    /// <summary>
    /// Page, slot and hole are sent along with the gem's item id, because the same gem can be
    /// inlaid on more than one page.
    /// </summary>
    public void GemRemoveReq(uint itemId, int page, int type, int orderId) =>
        Net.Ask<CSGemRemoveRes>(
            new CSGemRemoveReq
            {
                ItemID = itemId,
                Page = (uint)page,
                Part = (uint)type,
                OrderID = (uint)orderId,
            },
            static _ =>
            {
                Tell.GemRemove();
                Play(SysEffectSoundID.SysSoundXieXia);
            }
        );

    /// <summary>
    /// The reply isn't read: the windows are told the page that was asked for, captured from the
    /// argument.
    /// </summary>
    public void ChangeUsingPageReq(uint page) =>
        Net.Ask<CSChangeUsingPageRes>(new CSChangeUsingPageReq { Page = page }, _ => Tell.ChangeUsingPage(page));

    /// <summary>
    /// One request both locks and unlocks. The notice carries neither the gem nor its new state, so
    /// a listener has to read them elsewhere.
    /// </summary>
    public void GemLockReq(bool lockState, uint itemId, int page, int type, int orderId) =>
        Net.Ask<CSGemLockRes>(
            new CSGemLockReq
            {
                IsLock = Flag(lockState),
                ItemID = itemId,
                Page = (uint)page,
                Part = (uint)type,
                OrderID = (uint)orderId,
            },
            static _ => Tell.GemLock()
        );

    /// <summary>
    /// The messages carry yes and no as numbers: true becomes 1, false 0.
    /// </summary>
    private static byte Flag(bool isSet) => (byte)(isSet ? 1 : 0);

    private static void Play(SysEffectSoundID sound) => AudioSys.GameMgr.PlayUISoundEffect(sound);
}
