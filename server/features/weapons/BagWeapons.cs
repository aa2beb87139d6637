namespace Holm.Server;

/// <summary>The weapons that a player owns.</summary>
// PENDING(weapons): no levels, stars, chips or plans.
internal sealed class BagWeapons : Feature, IKeeper
{
    public override void Route(Routes routes) => routes.Keep(BootyItemType.BOOTY_ITEM_TYPE_BAG_WEAPON, this);

    public override void OnEnter(Player player) => Tell(player);

    public long Count(Player player, Gift kind) => player.State<State>().Owned.Contains(kind.Id) ? 1 : 0;

    public IEnumerable<Gift> Give(Player player, Gift gift)
    {
        player.State<State>().Owned.Add(gift.Id);
        player.Later(Tell);
        return [gift];
    }

    public void Take(Player player, Gift cost) => throw new Refusal(Why.Failed);

    public override void FillFighter(Player player, ChapterConfig chapter, CSBattlePlayerBaseData fighter)
    {
        var weapons = player
            .State<State>()
            .Owned.Select(id => new CSBattleWeaponEntry
            {
                WeaponId = (uint)id,
                Lv = 1,
                Star = 1,
            });
        fighter.WeaponData.WeaponCnt = (uint)fighter.WeaponData.WeaponList.Fill(weapons);
    }

    private static void Tell(Player player)
    {
        var data = new CSNotifyWeaponBagData { IsAll = 1 };
        foreach (var id in player.State<State>().Owned)
            data.BagWeaponList[data.BagWeaponCnt++] = new CSBagWeaponEntry
            {
                BagWeaponID = id,
                Level = 1,
                StarLv = 1,
            };
        player.Push(data);
    }

    private sealed class State
    {
        public SortedSet<int> Owned = [];
    }
}
