namespace Holm.Server;

/// <summary>Elements: set into the holes of their weapon, locked, recast and merged. In the bag an element's own id is that of its row.</summary>
internal sealed class WeaponElements : Feature
{
    /// <summary>As many as the client offers at once.</summary>
    private const int MostMerged = 64;

    public override void Route(Routes routes)
    {
        routes.On<CSWeaponInlayReq, CSWeaponInlayRes>(Inlay);
        routes.On<CSRemoveWeaponElementReq, CSRemoveWeaponElementRes>(Remove);
        routes.On<CSWeaponElementXilianReq, CSWeaponElementXilianRes>(Recast);
        routes.On<CSWeaponElementComposeReq, CSWeaponElementComposeRes>(Merge);
        routes.On<CSWeaponElementLockReq, CSWeaponElementLockRes>((player, request, _) => SetLocked(player, request.ElementID, true));
        routes.On<CSWeaponElementUnLockReq, CSWeaponElementUnLockRes>((player, request, _) => SetLocked(player, request.ElementID, false));
        routes.On<CSElementItemReadReq, CSElementItemReadRes>((player, request, _) => Use<Bag>().MarkSeen(player, request.ItemGID));
    }

    private static Gift Element(long id, long count = 1) => new(BootyItemType.BOOTY_ITEM_TYPE_WEAPON_ELEMENT, (int)id, (int)count);

    private void Inlay(Player player, CSWeaponInlayReq request, CSWeaponInlayRes reply)
    {
        var weapon = player.State<Armoury>().Require(request.WeaponID);
        var element = RowOf(request.ElementGID);
        var hole = Tables.Row<BagWeaponHoleConfig>(weapon.Id, request.HoleID);
        Refuse.Unless(element.BagWeaponID == weapon.Id);
        Refuse.If(weapon.Level < hole.UnlockLevel, Texts.Weapons.HoleLocked);

        player.Wallet.Take(Element(element.ItemID));
        Empty(player, weapon, hole.HoleID);
        var most = Tables.Row<WeaponElementRefreshConfig>(element.ElementType).InlayMaxCnt;
        Refuse.If(weapon.Holes.Values.Count(id => RowOf(id).ElementType == element.ElementType) >= most, Texts.Weapons.EnoughOfKind, most);
        weapon.Holes[hole.HoleID] = (int)element.ItemID;
        player.Later(Use<BagWeapons>().Tell);
    }

    private void Remove(Player player, CSRemoveWeaponElementReq request, CSRemoveWeaponElementRes reply)
    {
        var weapon = player.State<Armoury>().Require(request.WeaponID);
        Refuse.Unless(weapon.Holes.ContainsKey((int)request.HoleID), Why.Gone);
        Empty(player, weapon, (int)request.HoleID);
        player.Later(Use<BagWeapons>().Tell);
    }

    private void Recast(Player player, CSWeaponElementXilianReq request, CSWeaponElementXilianRes reply)
    {
        var element = RowOf(request.ItemGID);
        var rule = Tables.Row<WeaponElementXiLianConfig>(element.Quality);
        Refuse.Unless(rule.CanXiLian == 1, Texts.Weapons.TooPlainToRecast);

        UseUp(player, element, 1);
        player.Wallet.TakeGoods(rule.CostItemID, rule.CostItemCnt);
        var other = Pick(row => row.Quality == element.Quality && row.BagWeaponID == element.BagWeaponID && row != element);
        PutIntoBag(player, other);
        reply.ItemGID = (uint)other.Id;
    }

    private void Merge(Player player, CSWeaponElementComposeReq request, CSWeaponElementComposeRes reply)
    {
        var offered = request
            .ComposeList.Take(request.ComposeCnt)
            .Select(entry => (Row: RowOf(entry.ItemID), Count: (long)entry.ItemCnt))
            .ToList();
        Refuse.If(offered.Count == 0 || offered.Exists(stack => stack.Count < 1) || offered.Sum(stack => stack.Count) > MostMerged);
        foreach (var (row, count) in offered)
            UseUp(player, row, count);

        List<Gift> made = [];
        foreach (var stacks in offered.GroupBy(stack => stack.Row.Quality))
        {
            var rule = Tables.Find<WeaponElementComposeConfig>(stacks.Key + 1) ?? throw new Refusal(Why.AtTheTop);
            var (merges, rest) = Math.DivRem(stacks.Sum(stack => stack.Count), rule.NeedCount);
            Refuse.If(rest != 0);
            for (var i = 0; i < merges; i++)
                made.Add(Pick(row => row.Quality == rule.Quality));
        }
        made.ForEach(element => PutIntoBag(player, element));
        reply.BootyList = made.ToAwards();
    }

    private void SetLocked(Player player, uint id, bool isLocked)
    {
        var (armoury, element) = (player.State<Armoury>(), Element(RowOf(id).ItemID));
        var isInBag = player.Wallet.Has(element);
        Refuse.Unless(isInBag || armoury.Owned().Any(weapon => weapon.Holes.ContainsValue(element.Id)), Why.Gone);

        if (isLocked)
            armoury.LockedElements.Add(element.Id);
        else
            armoury.LockedElements.Remove(element.Id);
        if (isInBag)
            Use<Bag>().SetLocked(player, id, isLocked);
        player.Later(Use<BagWeapons>().Tell);
    }

    private void Empty(Player player, Weapon weapon, int hole)
    {
        if (!weapon.Holes.Remove(hole, out var element))
            return;
        PutIntoBag(player, Element(element));
        Use<Bag>().MarkSeen(player, element);
    }

    private void UseUp(Player player, WeaponElementBaseConfig element, long count)
    {
        Refuse.If(Use<Bag>().IsLocked(player, element.ItemID), Texts.Weapons.ElementLocked);
        player.Wallet.Take(Element(element.ItemID, count));
    }

    private void PutIntoBag(Player player, Gift element)
    {
        Use<Bag>().RequireRoom(player, [element]);
        player.Wallet.Give(element);
        if (player.State<Armoury>().LockedElements.Contains(element.Id))
            Use<Bag>().SetLocked(player, element.Id, true);
    }

    private Gift Pick(Func<WeaponElementBaseConfig, bool> fits) =>
        Element(
            Draws
                .Pick(
                    Tables.All<WeaponElementBaseConfig>().Where(fits),
                    row => Tables.Row<WeaponElementRefreshConfig>(row.ElementType).Weight
                )
                .ItemID
        );

    private WeaponElementBaseConfig RowOf(long id) => Tables.Row<WeaponElementBaseConfig>(id);
}
