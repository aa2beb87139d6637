/*
 * Checks gear, gems, boxes and goods from the player's side: a test hands out items by GM command,
 * sends the request and looks at the reply, the bag or the wallet. Bag reads what the server
 * pushed to the client, while Count asks the server's own wallet, so a test can look at either
 * side. Effects on a battle are measured by starting one through BattleTests and letting a
 * StagePlayer play it. Refused requests are followed by a count where the item must still be
 * there.
 */
namespace Holm.Server.Tests;

public sealed class ItemTests : IDisposable
{
    /// <summary>
    /// Both gem ids have 1 as their thousands digit, from which Inlay takes the part they go into.
    /// </summary>
    private const uint Ruby = 41011,
        ClearRuby = 41013,
        WildChips = 147;

    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Theory]
    [InlineData("additem 20503 1 7", 1.1)] // gloves
    [InlineData("additem 41017 1", 1.1)] // a ruby: its attack is summed here
    [InlineData("additem 43057 1", 1.01)] // an amethyst for the gun: the battle looks it up itself
    public void What_is_worn_or_inlaid_deals_more_damage_in_the_next_battle(string gift, double leastFactor)
    {
        // Both runs take the same steps on a server of their own, so the gift is the one thing
        // that differs between them.
        var before = DamageAfter(_ => { });
        var after = DamageAfter(client =>
        {
            client.Gm(gift);
            // Single holds because the gift is the only thing in the bag. Anything else handed out
            // before would break this.
            var item = Bag(client).Single();
            if (item.ItemType == (byte)ItemType.ITEM_EQUIP)
                client.Ask<CSWearEquipRes>(new CSWearEquipReq { ItemGID = item.ItemGID });
            else
                client.Ask<CSGemInlayRes>(Inlay(item.ItemID));
        });
        Assert.True(after >= before * leastFactor, $"{before} became {after}");

        // What a plain player deals before the wall falls; the same seed brings the same monsters.
        static double DamageAfter(Action<TestClient> prepare)
        {
            using var server = new TestServer();
            var client = server.Enter("Mara", "setlevel 40", "passchapter 1009");
            var stage = BattleTests.Start(client, 1010);
            // An empty report gives the battle up before the gear is changed.
            client.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq());
            prepare(client);
            // Just the player's data comes from the second start. The stage stays that of the
            // first, and the fixed seed makes the runs on both servers comparable.
            stage.PlayerData[0] = BattleTests.Start(client, 1010).PlayerData[0];
            stage.RandSeed = 1;
            var played = new StagePlayer { IsLazy = true }
                .Play(stage)
                .PlayerRunCheckData.PlayerRunData[0];
            return played.WeaponDamageDataList.Sum(weapon => (double)weapon.Damage);
        }
    }

    [Fact]
    public void What_nothing_needs_any_more_turns_into_gold_and_leaves_the_shops()
    {
        const int tag = 33105,
            blueprint = 32205,
            plenty = 9999;
        // The first gift fills the need for tags, and some of it may become gold already. So both
        // amounts are read after it, and the second gift must become gold entirely: 9999 * 300 =
        // 2999700.
        var client = m_server.Enter("Mara", "setlevel 40", $"additem {tag} {plenty}");
        var (tags, gold) = (Own(tag), Gold());
        client.Gm($"additem {tag} {plenty}");
        Assert.Equal((tags, gold + plenty * 300L), (Own(tag), Gold()));

        client.Gm("addmoney 12 9999");
        client.Ask<CSGetShopItemRes>(new CSGetShopItemReq { ShopType = (byte)ShopType.SHOP_TYPE_VIRTUAL_FIGHT });
        Assert.Null(OnShelf(tag));
        Assert.Equal(0, (int)OnShelf(blueprint)!.IsBuy);

        // What loses its use now is shown as sold out at once.
        client.Gm($"additem {blueprint} {plenty}");
        // The test asks for no new list here, so the changed entry must have reached the client by
        // itself.
        var soldOut = OnShelf(blueprint)!;
        Assert.Equal(1, (int)soldOut.IsBuy);
        Assert.Equal(Why.SoldOut, client.Refusal<CSBuyShopItemRes>(new CSBuyShopItemReq { ShopID = (int)soldOut.ShopID }));

        // Null means that the goods aren't on the shelf at all, which is something else than being
        // there as sold out.
        CSOneShopItemData? OnShelf(int goods)
        {
            var shelf = client.Last<CSGetShopItemRes>();
            return shelf.ShopItemList.Take(shelf.ShopItemCount).FirstOrDefault(sold => sold.BootyItem.AwardItemID == goods);
        }
        long Own(int goods) => m_server.Visit(client, player => player.Wallet.CountGoods(goods));
        long Gold() => m_server.Visit(client, static player => (long)player.Wallet.Count(CurrencyType.CURRENCY_GOLD));
    }

    [Fact]
    public void A_worn_hat_adds_its_health_to_the_wall_of_the_next_battle()
    {
        var client = m_server.Enter("Mara", "setlevel 10", "passchapter 1001", "additem 20101 1 1");
        var hat = Bag(client).Single();
        var before = Health();
        client.Ask<CSWearEquipRes>(new CSWearEquipReq { ItemGID = hat.ItemGID });

        Assert.Equal(35 + 4, Health() - before); // its own, and that of its first level

        // Reads the HP after at most 30 frames, in the same way with and without the hat, so the
        // difference is what the hat adds. The empty report gives the started battle up.
        int Health()
        {
            var stage = BattleTests.Start(client, 1001);
            client.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq());
            return new StagePlayer { IsLazy = true, MostFrames = 30 }
                .Play(stage)
                .PlayerRunCheckData.PlayerRunData[0]
                .HP;
        }
    }

    /// <summary>
    /// The numbers after the boxes are pairs of item and count. In the fourth case 3 and -1 add up
    /// to the two boxes that are opened, so checking the sum isn't enough. The last case has an
    /// item without its count.
    /// </summary>
    [Theory]
    [InlineData(2, 30101, 3)] // more than are opened
    [InlineData(2, 30101, 1)] // fewer
    [InlineData(2, 3, 2)] // not on offer
    [InlineData(2, 30101, 3, 30102, -1)]
    [InlineData(3, 30101, 3)] // more than he has
    [InlineData(2, 30101)]
    public void A_box_of_choice_gives_only_what_it_offers_and_is_kept_otherwise(uint boxes, params int[] pairs)
    {
        var client = m_server.Enter("Mara", $"additem {WildChips} 2");
        var request = new CSItemUseReq
        {
            ItemID = WildChips,
            ItemNum = boxes,
            ParamCnt = (uint)pairs.Length,
            Param = pairs,
        };
        // Any reason will do, but both boxes must still be there.
        Assert.NotEqual(0, (int)client.Refusal<CSItemUseRes>(request));
        Assert.Equal(2, Count(client, WildChips));
    }

    [Fact]
    public void Nobody_reads_for_experience_at_the_highest_level()
    {
        const uint Log = 106;
        var client = m_server.Enter("Mara", "setlevel 60", $"additem {Log} 1");
        // The refusal comes before the item is spent, as the count below shows.
        Assert.Equal(Texts.Items.AtTheTop, client.Refusal<CSItemUseRes>(new CSItemUseReq { ItemID = Log, ItemNum = 1 }));
        Assert.Equal(1, Count(client, Log));
    }

    [Fact]
    public void A_full_bag_keeps_its_boxes_shut_and_has_gear_mailed()
    {
        var client = m_server.Enter("Mara", "passchapter 1001", "additem 141 2", "additem 20101 1100");
        // A second login to the same account returns the whole bag. It ends the first connection,
        // so another client is entered for the request further down.
        var bag = m_server.Connect().Enter().BagData;
        Assert.Equal(1023, bag.ItemCnt);

        client = m_server.Enter();
        // The pieces are counted rather than assumed, since other entries take up room as well.
        // With 1022 of them in the bag, 78 would have to be in the letters.
        var pieces = bag.ItemData.Count(item => item.ItemID == 20101);
        Assert.Equal(
            1100 - pieces,
            m_server.Visit(
                client,
                player =>
                    player.State<Mailbox>().Letters.SelectMany(mail => mail.Gifts).Where(gift => gift.Id == 20101).Sum(gift => gift.Count)
            )
        );
        Assert.Equal(Why.BagFull, client.Refusal<CSItemUseRes>(new CSItemUseReq { ItemID = 141, ItemNum = 1 }));
        Assert.Equal(2, Count(client, 141));
    }

    [Fact]
    public void A_piece_is_taken_apart_once_and_never_while_it_is_worn()
    {
        var client = m_server.Enter("Mara", "passchapter 1001", "additem 20101 1");
        var gid = Bag(client).Single().ItemGID;
        // The same piece named twice must not pay twice. The request fails as a whole, for the
        // piece can still be put on afterwards.
        Assert.Equal(Why.Gone, client.Refusal<CSEquipDecomposeRes>(new CSEquipDecomposeReq { EquipCnt = 2, EquipList = [gid, gid] }));

        client.Ask<CSWearEquipRes>(new CSWearEquipReq { ItemGID = gid });
        // A worn piece keeps its entry in the bag with a count of 0, and taking it apart is
        // refused as if it were gone.
        Assert.Equal(0u, Bag(client).Single().StackCnt);
        Assert.Equal(Why.Gone, client.Refusal<CSEquipDecomposeRes>(new CSEquipDecomposeReq { EquipCnt = 1, EquipList = [gid] }));
    }

    [Fact]
    public void Merging_spends_whole_batches_and_never_the_inlaid_gem()
    {
        var client = m_server.Enter("Mara", "passchapter 1004", $"additem {Ruby} 6");
        client.Ask<CSGemInlayRes>(Inlay(Ruby));
        // One of the six rubies is inlaid, which leaves five to spend. Six are too many, also when
        // they come as two entries of three.
        Assert.Equal(Why.NotEnough, client.Refusal<CSGemComposeRes>(Merge(6)));
        Assert.Equal(Why.NotEnough, client.Refusal<CSGemComposeRes>(Merge(3, 3)));

        var made = client.Ask<CSGemComposeRes>(Merge(5));
        // Of the five offered, three make one gem and two are left, which gives 3 with the inlaid
        // one. The arithmetic sets the tens digit of the new id to 0, so 41012 and 41032 both pass
        // as 41002.
        Assert.Equal((1, 41002u, 3), (made.GemCnt, made.GemList[0].ItemID - made.GemList[0].ItemID % 100 / 10 * 10, Count(client, Ruby)));

        static CSGemComposeReq Merge(params int[] counts)
        {
            CSGemComposeCostEntry[] costs =
            [
                .. counts.Select(count => new CSGemComposeCostEntry { CostItem = (int)Ruby, CostNum = count }),
            ];
            return new()
            {
                GroupCnt = 1,
                GroupList =
                [
                    new()
                    {
                        ComposeQuality = 2,
                        ComposePart = 1,
                        CostCnt = costs.Length,
                        CostList = costs,
                    },
                ],
            };
        }
    }

    [Fact]
    public void The_only_gem_is_rolled_in_its_hole_unless_another_page_needs_it()
    {
        var client = m_server.Enter("Mara", "passchapter 1004", $"additem {ClearRuby} 1", "additem 1021 5");
        var roll = new CSGemRollReq
        {
            ItemID = ClearRuby,
            Page = 1,
            Part = 1,
            OrderID = 1,
        };
        client.Ask<CSGemInlayRes>(Inlay(ClearRuby));
        client.Ask<CSGemInlayRes>(Inlay(ClearRuby, page: 2));
        // The single gem sits in the same hole on two pages. Rolling it on the first would take it
        // from the second.
        Assert.Equal(Texts.Items.GemUsedElsewhere, client.Refusal<CSGemRollRes>(roll));

        client.Ask<CSGemRemoveRes>(
            new CSGemRemoveReq
            {
                ItemID = ClearRuby,
                Page = 2,
                Part = 1,
                OrderID = 1,
            }
        );
        var rolled = client.Ask<CSGemRollRes>(roll).NewGem.ItemID;
        // The reply has to arrive before the push that shows the changed hole.
        Assert.True(
            client.Heard.FindIndex(message => message is CSGemRollRes) < client.Heard.FindIndex(message => message is CSNotifyRoleDataDirty)
        );
        var hole = client.Last<CSNotifyRoleDataDirty>().RoleData.EquipData.GemPageData[0].GemPageEquipData[0].GemList[0];
        // The new gem is in the hole and the old one is gone. This also demands that the roll
        // brings another gem, or the count of the old one would be 1.
        Assert.Equal((rolled, 0, 1), (hole.GemData.ItemID, Count(client, ClearRuby), Count(client, rolled)));
    }

    /// <summary>
    /// The part is the thousands digit of the id: 41011 / 1000 = 41, and 41 % 10 = 1. For 43057 it
    /// is 3.
    /// </summary>
    private static CSGemInlayReq Inlay(uint gem, uint page = 1) =>
        new()
        {
            ItemID = gem,
            Page = page,
            Part = gem / 1000 % 10,
            OrderID = 1,
        };

    /// <summary>The entries of the bag that were pushed last.</summary>
    private static IEnumerable<CSItemData> Bag(TestClient client)
    {
        // Not every push of role data carries a bag, so those without one are passed over. Past
        // ItemCnt the list holds no entries.
        var bag = client.Heard.OfType<CSNotifyRoleDataDirty>().Last(push => push.RoleData.HaveBagData != 0).RoleData.BagData;
        return bag.ItemData.Take(bag.ItemCnt);
    }

    /// <summary>
    /// Inlaid gems are counted too.
    /// </summary>
    private int Count(TestClient client, uint id) => (int)m_server.Visit(client, player => player.Wallet.CountGoods(id));
}
