/*
 * Builds the configuration rows and starts the battles that the bag tests share. Run prepares a
 * driver with the standard rows and those of the test, then starts the battle on a thread of its
 * own and hands it to the test. Put and Show translate between the bag and a short text, so that a
 * test can compare a whole bag at once. Next starts another battle from the snapshot of an earlier
 * one, and Group and Draw make the rows from which random items are drawn.
 */
namespace Holm.Battle.Tests;

/// <summary>
/// Battles in their merge stage. The bag has four by three cells, of which six are unlocked; items stand as two digits, item and merge level.
/// </summary>
internal static class BagBattle
{
    /// <summary>
    /// Each number serves as item, link and weapon number alike. Keep them to one digit: Put reads
    /// a single character, and Show prints number and merge level without a gap.
    /// </summary>
    public const int Sword = 1,
        Spear = 2,
        Hook = 3,
        Pocket = 4,
        Shell = 5,
        Pearl = 6,
        Tornado = 7,
        Shield = 8;
    public const int Library = 1;
    /// <summary>
    /// The three weapons, the shield and the super weapon share this one skill, whose row AddItems
    /// supplies.
    /// </summary>
    public const int WeaponSkill = 3;

    /// <summary>
    /// Values for ItemType; they are separate from the item numbers above, so Spear and AddBag may
    /// both be 2.
    /// </summary>
    private const byte Weapon = 1,
        AddBag = 2,
        Bullet = 3,
        SuperWeapon = 4,
        Treasure = 5;

    public static void Run(Action<TestBattle> test, params BProtoBaseStruct[] rows) => Run(_ => { }, test, rows);

    public static void Run(Action<StartLevelParam> change, Action<TestBattle> test, params BProtoBaseStruct[] rows) =>
        Run(_ => { }, change, test, rows);

    /// <summary>
    /// The driver and its rows are built on the calling thread, before the new one runs; starting
    /// the battle and the test itself happen inside. The rows of the test are added after the
    /// standard ones.
    /// </summary>
    public static void Run(
        Action<LevelBaseConfig> level,
        Action<StartLevelParam> change,
        Action<TestBattle> test,
        params BProtoBaseStruct[] rows
    ) => OwnThread.Run(NewDriver(level).Add(rows), () => test(Start(change)));

    public static TestDriver NewDriver(Action<LevelBaseConfig>? level = null, Action<ChapterConfig>? chapter = null) =>
        new TestDriver().Add(LevelWithBag(level, chapter)).AddWeapons().Add(Rows.Model(), Rows.Monster(), Rows.Wave(1)).AddItems();

    private static BProtoBaseStruct[] LevelWithBag(Action<LevelBaseConfig>? level, Action<ChapterConfig>? chapter) =>
        Rows.Level(
            row =>
            {
                // The defaults are set before the hook is invoked, here and in the chapter row, so
                // a test can override each of them.
                row.NoEnterMergeBag = 0;
                level?.Invoke(row);
            },
            row =>
            {
                row.MaxBattleBagGridX = 4;
                row.MaxBattleBagGridY = 3;
                // Cells count row by row, four to a row: cell 6 is row 1, column 2. The open ones
                // are thus the first three of the two upper rows, and Show prints an empty bag as
                // ".. .. .. ## / .. .. .. ## / ## ## ## ##".
                row.InitUnlockGridIdxs = "0|1|2|4|5|6";
                row.RefreshRequiredGoldNum = 10;
                chapter?.Invoke(row);
            }
        );

    /// <summary>
    /// Item's last argument picks the shape row, so sword, shell, pearl and tornado share shape 1,
    /// while spear and pocket share shape 2, which needs two cells side by side. Weapons and shells
    /// have merge rows for levels 1 to 3, pearl and tornado for level 1, and the pocket has none.
    /// </summary>
    private static TestDriver AddItems(this TestDriver driver) =>
        driver
            .Add(
                Item(Sword, Weapon, 1),
                Item(Spear, Weapon, 2),
                Item(Hook, Weapon, 3),
                Item(Pocket, AddBag, 2),
                Item(Shell, Bullet, 1),
                Item(Pearl, Treasure, 1)
            )
            .Add(Item(Tornado, SuperWeapon, 1))
            .Add(Shape(1, "11"), Shape(2, "211"), Shape(3, "20111"))
            .Add(Merges(Sword, 3))
            .Add(Merges(Spear, 3))
            .Add(Merges(Hook, 3))
            .Add(Merges(Shell, 3))
            .Add(Merges(Pearl, 1))
            .Add(Merges(Tornado, 1))
            .Add(
                Cfg(Sword),
                Cfg(Spear),
                Cfg(Hook),
                new SuperWeaponBaseConfig
                {
                    SuperWeaponID = Tornado,
                    LinkBagItemId = Tornado,
                    SkillID = WeaponSkill,
                },
                new SkillBaseConfg
                {
                    SkillID = WeaponSkill,
                    SkillDispID = WeaponSkill,
                    SkillCD = 10,
                    NoTargetCaster = 1,
                }
            );

    /// <summary>One player with sword, spear and hook, in the merge stage.</summary>
    public static TestBattle Start(Action<StartLevelParam>? change = null, int seed = 1)
    {
        var battle = new TestBattle(
            seed: seed,
            change: param =>
            {
                var player = param.m_battlePlayerCreateParam[0];
                // The order matters to callers: PickWeaponData[0] is the sword, and tests change
                // its level through that index.
                foreach (var weapon in new uint[] { Sword, Spear, Hook })
                    player.PickWeaponData.Add(new BattlePickWeaponData { weaponId = weapon, Lv = 1 });
                // Invoked last, so that the caller finds the weapons in place and may alter or
                // replace them.
                change?.Invoke(param);
            }
        );
        battle.Run(2);
        return battle;
    }

    /// <summary>The chapter's next stage, with what that one has left.</summary>
    public static TestBattle Next(TestBattle battle, Action<StartLevelParam>? change = null)
    {
        // Only the first player is carried over. The new battle starts with Start's default seed,
        // whatever seed the earlier one had.
        var left = battle.Battle.GetCurrSnap().m_listPlayerData[0];
        return Start(param =>
        {
            var player = param.m_battlePlayerCreateParam[0];
            (player.GridItemDatas, player.UnlockGridDataList) = (left.m_gridItemList, left.m_unlockGridDataList);
            (player.PetBagDatas, player.hp) = (left.m_petBagList, left.m_hp);
            // Comes after the carried data, so a test can still replace the items, the open cells
            // or the HP.
            change?.Invoke(param);
        });
    }

    /// <summary>Puts items like "11@0 21@-1" into the bag; the first one has number 1.</summary>
    public static void Put(TestBattle battle, string items)
    {
        // Item, merge level, a separator that is skipped, then the cell: "12@2" is a sword of
        // merge level 2 at cell 2. Cell -1 puts the item beside the bag. An empty text puts
        // nothing, and an item that can't be created fails the test at once.
        foreach (var text in items.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Assert.NotNull(battle.Player.m_mergeBagMgr.CreateBagItemToBag(text[0] - '0', int.Parse(text[3..]), text[1] - '0'));
    }

    /// <summary>The bag row by row, then the items beside it.</summary>
    public static string Show(TestBattle battle)
    {
        // An item hides the state of its cell, so an item is shown before the lock is looked at. A
        // sword in the first cell and a merged spear beside the bag give "11 .. .. ## / .. .. ..
        // ## / ## ## ## ## + 22".
        var bag = battle.Player.GetMergeBagData();
        var cells = bag.MapGridItems.Select(cell =>
            cell.LinkBagItem != null ? Show(cell.LinkBagItem)
            : cell.IsUnlock ? ".."
            : "##"
        );
        // Chunk throws for a size below 1, so a bag without any width is counted as one cell wide.
        var rows = cells.Chunk(Math.Max(bag.MaxX, 1)).Select(row => string.Join(' ', row));
        return string.Join(" / ", rows) + string.Concat(bag.AllOutBagItemDatas.Select(item => " + " + Show(item)));
    }

    /// <summary>A weapon that gives the wall 100 HP for each merge level.</summary>
    public static BProtoBaseStruct[] ShieldRows() =>
        [
            Item(Shield, Weapon, 1),
            Cfg(Shield),
            .. Enumerable
                .Range(1, 3)
                .SelectMany<int, BProtoBaseStruct>(level =>
                    [
                        new BattleBagItemMergeCfg
                        {
                            ItemID = Shield,
                            mergeLv = level,
                            FuncType = 2,
                        },
                        new BagWeaponMergeConfig
                        {
                            WeaponID = Shield,
                            mergeLv = level,
                            WeaponImpactData =
                            [
                                AttributeTests.Impact(ActorAttrDataType.BagWeaponHP, ActorAttrAddType.ABSOLUTE_VAL, 100 * level),
                                new ResAttrImpactData(),
                            ],
                        },
                    ]
                ),
        ];

    /// <summary>
    /// A group yields nothing by itself: it needs Draw rows with the same group number.
    /// </summary>
    public static BattleBagGroupLibCfg Group(int id, uint weight = 1, Action<BattleBagGroupLibCfg>? change = null, int library = Library)
    {
        var row = new BattleBagGroupLibCfg
        {
            LibID = library,
            GroupID = id,
            BaseWeight = weight,
        };
        // The hook has the last word over library, number and weight.
        change?.Invoke(row);
        return row;
    }

    /// <summary>
    /// NotNeedPick is set by default, so a weapon can be drawn even if the player hasn't picked it;
    /// tests of that rule set it back to 0 through the hook.
    /// </summary>
    public static BattleBagItemRandomLibCfg Draw(int group, int item, int mergeLv = 1, Action<BattleBagItemRandomLibCfg>? change = null)
    {
        var row = new BattleBagItemRandomLibCfg
        {
            GroupID = group,
            ItemID = item,
            mergeLv = mergeLv,
            Weight = 1,
            NotNeedPick = 1,
        };
        change?.Invoke(row);
        return row;
    }

    private static string Show(BattleBagItemData item) => $"{item.ItemID}{item.MergeLv}";

    /// <summary>
    /// The tag equals the MagicType that Cfg gives the weapon of the same number, which ties item
    /// and weapon together; change both or neither.
    /// </summary>
    private static BattleBagItemConfig Item(int id, byte type, int shape) =>
        new()
        {
            ItemID = id,
            ItemType = type,
            LinkID = id,
            GraphDataID = shape,
            PetSkillMagicTag = (byte)id,
            WishPoolEnergy = 10,
        };

    private static BattleBagItemGraphDataCfg Shape(int id, string data) => new() { GraphDataID = id, Data = data };

    private static BagWeaponConfig Cfg(int id) =>
        new()
        {
            WeaponID = id,
            LinkBagItemId = id,
            SkillID = WeaponSkill,
            MagicType = (uint)id,
        };

    /// <summary>
    /// One row for each level from 1 up; the energy grows with it, 20, 30 and 40 for three levels.
    /// </summary>
    private static BProtoBaseStruct[] Merges(int id, int levels) =>
        [
            .. Enumerable
                .Range(1, levels)
                .Select(level => new BattleBagItemMergeCfg
                {
                    ItemID = id,
                    mergeLv = level,
                    PetCostEnergy = 10 + 10 * level,
                }),
        ];
}
