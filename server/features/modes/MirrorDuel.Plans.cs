/*
 * Checks and saves what a player prepares for duels: weapon plans packed into a bag, guards in
 * slots, and the slots and units that his fights open. Each request handler first requires the
 * mode to be open, turns bad input away through Refuse, and then writes to the player's Duelist
 * state, from which the raids and the client's data are taken. GuardsOf is the reading side: it
 * returns a real player's saved guards, or draws some for mirrors and made-up players.
 */
using static ResDef.VirtualFightFuncID;
using Shape = Holm.Battle.GridGraphData;

namespace Holm.Server;

// What a player attacks with, and who guards his place.
internal sealed partial class MirrorDuel
{
    /// <summary>
    /// Plans are numbered from 1 to MostPlans. MostKinds limits different item IDs, so copies and
    /// merge levels of one item count once.
    /// </summary>
    private const int MostPlans = 3,
        MostKinds = 8;

    // The first mirror has guards like somebody with so many fights behind him.
    private const int FightsOfTheFirst = 180;

    private ChapterConfig Chapter => Tables.Row<ChapterConfig>(Param(VIRTUAL_FIGHT_LEVELID));

    private static CSVirtualFightSlotEntry ToEntry(KeyValuePair<int, int> guard) => new() { SlotID = guard.Key, UnitID = guard.Value };

    /// <summary>
    /// Only the first WeaponCnt entries of the list count; a plan that was never saved gives an
    /// empty list.
    /// </summary>
    private static List<CSVirtualFightWeaponEntery> WeaponsOf(CSVirtualFightPlanData? plan) =>
        plan == null ? [] : [.. plan.WeaponList.Take(plan.WeaponCnt)];

    private static List<CSVirtualFightWeaponEntery> WeaponsOf(Player player) =>
        WeaponsOf(player.State<Duelist>().Plans.GetValueOrDefault(player.State<Duelist>().Plan));

    private void SetPlan(Player player, CSVirtualFightSetWeaponPlanReq request, CSVirtualFightSetWeaponPlanRes reply)
    {
        RequireOpen(player);
        Refuse.Unless(request.Plan.Plan is >= 1 and <= MostPlans);
        var (weapons, taken) = (WeaponsOf(request.Plan), new HashSet<int>());
        foreach (var weapon in weapons)
        {
            player.State<Armoury>().Require(weapon.ItemID);
            // Cells of all weapons go into one set, and Add returns false for a cell that is
            // already there, so two weapons can't overlap.
            Refuse.Unless(CellsOf(weapon).All(taken.Add));
        }
        Refuse.If(weapons.DistinctBy(weapon => weapon.ItemID).Count() > MostKinds, Texts.Duel.TooManyKinds, MostKinds);

        // The coins are a budget: they are never spent.
        var cost = weapons
            .GroupBy(weapon => Tables.Row<BattleBagItemMergeCfg>(weapon.ItemID, weapon.MergeLevel))
            .Sum(same => Enumerable.Range(1, same.Count()).Sum(copy => Tables.LadderPrice(same.Key.VirtualFightCost, copy).Count));
        // Copies of one item at the same merge level climb the price ladder: three of them cost
        // steps 1, 2 and 3 together, while another merge level starts at step 1 again.
        Refuse.If(
            cost > player.Wallet.Count(CurrencyType.CURRENCY_VIRTUAL_FIGHT_COIN),
            TextDefine.ID_LABEL_VIRTUAL_FIGHT_DONT_FIGHT_COIN_TIP
        );

        player.State<Duelist>().Plans[request.Plan.Plan] = request.Plan;
        TellLater(player);
    }

    /// <summary>Refuses a weapon that sticks out of the bag.</summary>
    private IEnumerable<int> CellsOf(CSVirtualFightWeaponEntery weapon)
    {
        var shape = new Shape(Tables.Row<BattleBagItemGraphDataCfg>(Tables.Row<BattleBagItemConfig>(weapon.ItemID).GraphDataID).Data);
        var (width, height) = (Chapter.MaxBattleBagGridX, Chapter.MaxBattleBagGridY);
        // Pos counts cells row by row. In a bag 6 wide, Pos 10 is column 4 of row 1, so a shape 3
        // wide is refused (4 + 3 > 6); otherwise its last cell would wrap into the next row.
        Refuse.If(weapon.Pos % width + shape.W > width || weapon.Pos / width + shape.H > height);
        return from x in Enumerable.Range(0, shape.W)
            from y in Enumerable.Range(0, shape.H)
            where shape.CheckIsFill(x, y)
            select weapon.Pos + x + y * width;
    }

    /// <summary>
    /// The number may be that of a plan not saved yet; WeaponsOf then finds no weapons.
    /// </summary>
    private void ChoosePlan(Player player, CSVirtualFightChooseWeaponPlanReq request, CSVirtualFightChooseWeaponPlanRes reply)
    {
        RequireOpen(player);
        Refuse.Unless(request.Plan is >= 1 and <= MostPlans);
        reply.Plan = player.State<Duelist>().Plan = request.Plan;
    }

    private void SetGuards(Player player, CSVirtualFightSetSlotReq request, CSVirtualFightSetSlotRes reply)
    {
        RequireOpen(player);
        var (duelist, guards) = (player.State<Duelist>(), request.SlotList.Take(request.SlotCnt).ToList());
        // Guards is sorted by slot, so this demands every open slot exactly once: a missing,
        // repeated or locked one is refused. The loop below therefore replaces values and adds no
        // slot.
        Refuse.Unless(guards.Select(guard => guard.SlotID).Order().SequenceEqual(duelist.Guards.Keys), Texts.Duel.SlotsEmpty);
        Refuse.If(guards.DistinctBy(guard => guard.UnitID).Count() < guards.Count);
        foreach (var guard in guards)
        {
            var unit = Tables.Row<VirtualFightDefUnitConfig>(guard.UnitID);
            Refuse.If(unit.UnitType != Tables.Row<VirtualFightSlotConfig>(guard.SlotID).SlotType);
            // Units holds the highest unlocked ID of each type, and all lower ones of that type
            // count as open.
            Refuse.If(unit.UnitID > duelist.Units[unit.UnitType], Why.NotOpen);
            duelist.Guards[guard.SlotID] = guard.UnitID;
        }
        TellLater(player);
    }

    private void UnlockSlot(Player player, CSVirtualFightUnlockSlotReq request, CSVirtualFightUnlockSlotRes reply)
    {
        RequireOpen(player);
        var duelist = player.State<Duelist>();
        Refuse.If(duelist.Fights < Tables.Row<VirtualFightSlotConfig>(request.SlotID).UnlockParam, Why.NotOpen);
        // The slot starts with 0, meaning no guard. GuardsOf leaves it out until SetGuards fills
        // it.
        Refuse.Unless(duelist.Guards.TryAdd(request.SlotID, 0), Why.Owned);
        reply.SlotID = request.SlotID;
    }

    private void UnlockUnit(Player player, CSVirtualFightUnlockUnitReq request, CSVirtualFightUnlockUnitRes reply)
    {
        RequireOpen(player);
        var duelist = player.State<Duelist>();
        // Takes the first unit in table order beyond the last unlocked one, so units of a type
        // open one by one as long as the table lists them by rising ID.
        var next = Tables
            .All<VirtualFightDefUnitConfig>()
            .Find(unit => unit.UnitType == request.UnitType && unit.UnitID > duelist.Units[unit.UnitType]);
        Refuse.If(next == null || duelist.Fights < next.UnlockParam, Why.NotOpen);
        duelist.Units[next.UnitType] = next.UnitID;
        (reply.UnitType, reply.UnitID) = (next.UnitType, (int)next.UnitID);
    }

    /// <summary>Mirrors and made-up players have theirs for good.</summary>
    private IEnumerable<CSVirtualFightSlotEntry> GuardsOf(ulong id)
    {
        // A mirror's ID is also its place, so one beyond the last place doesn't exist.
        Refuse.If(id == 0 || Ladder.IsMirror(id) && id > (ulong)Places, Why.NoSuchPlayer);
        var guards =
            Ladder.IsMirror(id) ? DrawGuards(HeightOf((int)id) * FightsOfTheFirst, Draws.Lasting((long)id))
            : Population.Has(id) ? DrawGuards(Population.StandingOf(World, id).Share * FightsOfTheFirst, Draws.Lasting((long)id))
            : Players.Get(id).State<Duelist>().Guards;
        return guards.Where(guard => guard.Value != 0).Select(ToEntry);
    }

    /// <summary>Fills the slots that are open after so many fights with units that are.</summary>
    private SortedDictionary<int, int> DrawGuards(double fights, Draws draws)
    {
        var guards = new SortedDictionary<int, int>();
        var units = draws.Shuffled(Tables.All<VirtualFightDefUnitConfig>().Where(unit => unit.UnlockParam <= fights));
        // Each slot takes the first shuffled unit of its type that isn't placed yet. First throws
        // when there is none, so at any number of fights the tables must open at least as many
        // units of a type as slots.
        foreach (var slot in Tables.All<VirtualFightSlotConfig>().Where(slot => slot.UnlockParam <= fights))
            guards[(int)slot.SlotID] = (int)
                units.First(unit => unit.UnitType == slot.SlotType && !guards.ContainsValue((int)unit.UnitID)).UnitID;
        return guards;
    }
}
