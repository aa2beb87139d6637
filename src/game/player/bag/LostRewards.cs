namespace Holm.Game;

/// <summary>
/// What was paid for just before the line broke is the player's, though the answer that would have shown it never came. As soon as the server tells the
/// whole bag anew, he sees what is new in it.
/// </summary>
public static class LostRewards
{
    private const int MostShown = 48;

    private static bool s_isDue;

    // What the bag has gained, until the weapons are told too: that is right after it.
    private static CSBootyAwardItem[]? s_fromBag;

    public static void Init() => Net.AnswerLost += OnAnswerLost;

    public static void OnRoleLogout() => (s_isDue, s_fromBag) = (false, null);

    /// <summary>Runs what changes the bag.</summary>
    public static void ShowGains(Dictionary<uint, ItemInfo> bag, Action change)
    {
        var held = s_isDue ? bag.ToDictionary(static item => item.Key, static item => item.Value.StackCnt) : null;
        change();
        s_isDue = false;
        if (held == null)
            return;
        s_fromBag =
        [
            .. bag
                .Values.Where(item => item.StackCnt > held.GetValueOrDefault(item.ItemGID))
                .Take(MostShown)
                .Select(item => AsAward(item, item.StackCnt - held.GetValueOrDefault(item.ItemGID))),
        ];
        Show(s_fromBag);
    }

    /// <summary>Runs what changes the weapons. Their chips lie with them, not in the bag.</summary>
    public static void ShowChips(List<BagWeaponData> weapons, Action change)
    {
        var (fromBag, held) = (s_fromBag, weapons.ConvertAll(static weapon => weapon.ChipCnt));
        s_fromBag = null;
        change();
        if (fromBag == null)
            return;
        var chips = weapons.Zip(held).Where(static own => own.First.ChipCnt > own.Second).ToList();
        if (chips.Count > 0)
            Show([.. fromBag, .. chips.Select(static own => ChipsOf(own.First, own.First.ChipCnt - own.Second))]);
    }

    private static void Show(CSBootyAwardItem[] gains)
    {
        if (gains.Length > 0)
            BootyHelper.ShowRewards(new CSBootyAwardList { AwardItemCnt = gains.Length, AwardItem = gains });
    }

    private static CSBootyAwardItem ChipsOf(BagWeaponData weapon, int count) =>
        new()
        {
            AwardItemType = (int)BootyItemType.BOOTY_ITEM_TYPE_GOODS,
            AwardItemID = weapon.WeaponCfg.ChipItemID,
            AwardItemCnt = count,
        };

    private static CSBootyAwardItem AsAward(ItemInfo item, uint count) =>
        new()
        {
            AwardItemType = (int)(
                item.ItemType switch
                {
                    ItemType.ITEM_EQUIP => BootyItemType.BOOTY_ITEM_TYPE_EQUIP,
                    ItemType.ITEM_WEAPON_ELEMENT => BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT,
                    _ => BootyItemType.BOOTY_ITEM_TYPE_GOODS,
                }
            ),
            AwardItemID = (int)item.ItemID,
            AwardItemCnt = (int)count,
            AwardItemParam = [item.EquipQuality, 0, 0],
            AwardItemRunParam = [item.EquipQuality, item.EquipPrefix],
        };

    private static void OnAnswerLost(Type reply)
    {
        // What a video brings comes beside its reply, and is taken however late it is: it may rebuild a fallen wall.
        var isBeside = reply == typeof(CSFinWatchAdRes);
        if (!isBeside && !Array.Exists(reply.GetFields(), static field => field.FieldType == typeof(CSBootyAwardList)))
            return;
        s_isDue = true;
        // The answer may only be late. Then nobody would see what it brings, and whoever tries again would pay twice.
        if (!isBeside)
            GameClient.Instance.EndIfSilent();
    }
}
