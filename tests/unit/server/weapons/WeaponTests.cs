/*
 * Plays the weapon rules through a client against a running server: the plan for a chapter, chips,
 * research, boxes, wishes and super weapons. A test enters, brings the role into the needed state
 * by developers' commands, sends a request and reads the answer or the last message of some kind.
 * Local functions such as Chips or Table look up that last message at each call, so they belong
 * after the step whose effect they show. The runner makes a new instance for each case, so no case
 * sees another's server or folder.
 */
namespace Holm.Server.Tests;

public sealed class WeaponTests : IDisposable
{
    private readonly TestServer m_server = new();

    /// <summary>
    /// Part of the test: the server's disposal also fails it if an error was logged.
    /// </summary>
    public void Dispose() => m_server.Dispose();

    [Theory]
    [InlineData]
    [InlineData(101, 101)]
    [InlineData(101, 116)] // not his
    [InlineData(101, 102, 103, 104, 105)] // more than slots
    public void A_plan_holds_only_different_weapons_that_he_owns_and_has_slots_for(params int[] weapons)
    {
        // Without 105 the last case would name a weapon he lacks and say nothing about slots.
        var client = m_server.Enter("Mara", "setweapon 105 1 1");
        var request = new CSFightPlanEnterReq { BagWeaponCnt = (uint)weapons.Length, BagWeaponList = [.. weapons.Select(id => (uint)id)] };
        // Try lets a refusal through. Whatever isn't 0 counts, so the reason isn't checked.
        Assert.NotEqual(0, client.Try<CSFightPlanEnterRes>(request).Result.Ret);
    }

    [Fact]
    public void A_chapter_is_fought_with_the_plan_and_after_a_defeat_with_a_kept_weapon_or_skill()
    {
        var client = m_server.Enter("Mara", "setweapon 105 1 1");
        // 105 stands before 102 so that the comparison below also shows that the plan's order
        // reaches the battle.
        client.Ask<CSFightPlanEnterRes>(new CSFightPlanEnterReq { BagWeaponCnt = 2, BagWeaponList = [105, 102] });
        var stage = BattleTests.Start(client, 1001);
        var weapons = stage.PlayerData[0].PlayerBattleData.PlayerBaseData.WeaponData;
        Assert.Equal([105u, 102u], weapons.WeaponList.Take((int)weapons.WeaponCnt).Select(weapon => weapon.WeaponId));

        // Report moves the clock on by half the played time before it builds the request. The next
        // stage comes as a message, so it has to be fetched before the next round can play it.
        for (var wave = 0; wave < 3; wave++)
        {
            client.Ask<CSLevelFinStageRes>(m_server.Report(new StagePlayer().Play(stage)));
            client.Ask<CSLevelOpenNextStageRes>(new CSLevelOpenNextStageReq());
            stage = client.Last<CSLevelNotifyEnterStage>();
        }
        // A report with IsFin left at 0 is the defeat, and what may be kept is offered after it.
        client.Ask<CSLevelFinStageRes>(new CSLevelFinStageReq());
        var first = client.Last<CSNotifyBattleAfterData>().WeaponIdx;
        client.Ask<CSFinWatchAdRes>(new CSFinWatchAdReq { AdType = (int)AdType.AD_TYPE_RERAND_SAVE_BATTLE_DATA });
        var offer = client.Last<CSNotifyBattleAfterData>();
        Assert.NotEqual(first, offer.WeaponIdx);
        client.Gm("passchapter 1001");
        client.Gm("setlevel 12");
        // What was drawn goes along into the next battle, even one of another chapter.
        var kept = BattleTests.Start(client, 1002).PlayerData[0].PlayerBattleData.PlayerBaseData.BattleAfterWeaponData;
        var drawn = offer.WeaponList[offer.WeaponIdx];
        Assert.Equal((drawn.WeaponID, drawn.Lv, drawn.BuildID), (kept.WeaponID, kept.WeaponLv, kept.BuildID));
        Assert.Contains(offer.WeaponList.Take(offer.WeaponCnt), static entry => entry.BuildID != 0);
    }

    [Fact]
    public void Chips_of_a_weapon_stay_a_secret_until_they_make_it()
    {
        var client = m_server.Enter("Mara", "addbagweaponchip 118 1");
        Assert.Null(Daggers());
        client.Gm("addbagweaponchip 118 99");
        // 1 + 99 chips make 100; the weapon itself costs 20 of them, so 80 remain at level 1.
        Assert.Equal((1, 1), (Daggers()!.Level, Daggers()!.IsNew));
        Assert.Equal(80, (int)Daggers()!.ChipCnt);

        CSBagWeaponEntry? Daggers() =>
            client.Last<CSNotifyWeaponBagData>().BagWeaponList.FirstOrDefault(weapon => weapon?.BagWeaponID == 118);
    }

    [Fact]
    public void Chips_that_a_weapon_will_never_need_turn_into_gold()
    {
        // Its last level takes 15.
        var client = m_server.Enter("Mara", "setlevel 5", "passchapter 1001", "setweapon 102 39 5", "addmoney 2 100000");
        // Read after the commands, so that the 100000 from addmoney don't count as pay for chips.
        var gold = Gold();
        client.Gm("addbagweaponchip 102 20");
        // Of 20 chips 15 stay for the step from level 39 to 40, and the other 5 bring 100 gold
        // each.
        Assert.Equal((15, gold + 5 * 100), (Chips(), Gold()));

        client.Ask<CSBagWeaponUpLevelRes>(new CSBagWeaponUpLevelReq { BagWeaponID = 102 });
        gold = Gold();
        client.Gm("addbagweaponchip 102 3");
        // The last level used up the 15, so now even the first chip is one too many: 3 bring 300.
        Assert.Equal((0, gold + 3 * 100), (Chips(), Gold()));

        // Games from before may hold more.
        client.Gm("addbagweaponchip 103 100", "setweapon 103 40 5");
        // The chips were given before the weapon was set to its last level, so they are still
        // there as chips. Entering again pays for all 100 of them, 10000 gold.
        client = m_server.Enter();
        var pay = client.Last<CSBootyNotifyRes>().BootyList.AwardItem[0];
        Assert.Equal((BootyItemType.BOOTY_ITEM_TYPE_GOLD, 100 * 100), ((BootyItemType)pay.AwardItemType, (int)pay.AwardItemCnt));

        int Chips() => client.Last<CSNotifyWeaponBagData>().BagWeaponList.First(static weapon => weapon.BagWeaponID == 102).ChipCnt;
        long Gold() => m_server.Visit(client, static player => (long)player.Wallet.Count(CurrencyType.CURRENCY_GOLD));
    }

    [Fact]
    public void Weapons_that_need_chips_go_first_on_the_research_table_and_the_others_pay_gold()
    {
        // At this level research knows these and two more.
        int[] finished = [102, 103, 105, 106];
        var client = m_server.Enter(
            "Mara",
            ["setlevel 5", "additem 134 500", "addmoney 3 5000", .. finished.Select(static weapon => $"setweapon {weapon} 40 5")]
        );
        // The table is drawn by chance, so one refresh would prove little. Of its three cards two
        // must be 101 and 104 each time, which leaves one for a finished weapon.
        for (var i = 0; i < 5; i++)
        {
            client.Ask<CSBagWeaponResearchRefreshRes>(new CSBagWeaponResearchRefreshReq());
            Assert.Equal([101, 104], Table().Select(static card => card.BagWeaponID).Except(finished).Order());
            Assert.Equal(3, Table().Length);
        }

        client.Gm("setweapon 101 40 5", "setweapon 104 40 5");
        client.Ask<CSBagWeaponResearchRefreshRes>(new CSBagWeaponResearchRefreshReq());
        var drawn = client.Ask<CSBagWeaponResearchRes>(new CSBagWeaponResearchReq { Rate = 2 });
        var pay = drawn.BootyList.AwardItem[0];
        // Now that nothing needs chips, whichever card is drawn pays gold: its chips times the
        // rate of 2 times 100. A card of 5 chips would pay 1000.
        Assert.Equal(
            (1, BootyItemType.BOOTY_ITEM_TYPE_GOLD, Table()[drawn.Index].ChipCnt * 2 * 100),
            (drawn.BootyList.AwardItemCnt, (BootyItemType)pay.AwardItemType, (int)pay.AwardItemCnt)
        );

        CSResearchBagWeaponEntry[] Table()
        {
            var table = client.Last<CSNotifyBagWeaponResearchData>();
            return table.ShowWeaponList[..table.ShowWeaponCnt];
        }
    }

    [Fact]
    public void A_draw_is_answered_before_the_table_changes_and_fixes_the_multiple()
    {
        var client = m_server.Enter("Mara", "setlevel 5", "additem 134 50");
        // There is nothing to give up before the first draw.
        Assert.Equal(Why.NotOpen, client.Refusal<CSBagWeaponResearchRes>(new CSBagWeaponResearchReq { Rate = 2, IsGiveUp = 1 }));

        var drawn = client.Ask<CSBagWeaponResearchRes>(new CSBagWeaponResearchReq { Rate = 2 });
        var card = client.Last<CSNotifyBagWeaponResearchData>().ShowWeaponList[drawn.Index];
        // FindIndex takes the first table message heard, so one that came ahead of the answer
        // fails this, and so does none at all, with -1.
        Assert.True(client.Heard.IndexOf(drawn) < client.Heard.FindIndex(message => message is CSNotifyBagWeaponResearchData));
        Assert.Equal((drawn.BagWeaponID, 1), (card.BagWeaponID, card.IsDraw));
        Assert.Equal(card.ChipCnt * 2, drawn.BootyList.AwardItem[0].AwardItemCnt);
        // The first draw was at 2, so this table accepts no other multiple.
        Assert.NotEqual(0, client.Try<CSBagWeaponResearchRes>(new CSBagWeaponResearchReq { Rate = 10 }).Result.Ret);
    }

    [Fact]
    public void Top_research_gives_a_legendary_weapons_chips_at_least_every_thirtieth_draw()
    {
        var client = m_server.Enter("Mara", "setlevel 20", "additem 135 300");
        var request = new CSBuyBoxByTypeReq { BoxType = (int)BuyBoxType.BOX_TYPE_BAG_WEAPON, IsTen = 1 };
        // Thirty requests for ten draws each. The query is lazy: nothing is sent until it is
        // enumerated, and a second enumeration would buy again.
        var draws = Enumerable
            .Range(0, 30)
            .Select(_ => client.Ask<CSBuyBoxByTypeRes>(request).BootyList)
            .SelectMany(awards => awards.AwardItem.Take(awards.AwardItemCnt))
            .Select(award => award.AwardItemID is 30116 or >= 30118 ? '!' : '.');

        var row = string.Concat(draws);
        Assert.Equal(300, row.Length);
        // The row runs on across the requests, so a gap that spans two of them counts too. 29 dots
        // between two marks are allowed, 30 are not.
        Assert.DoesNotContain(new string('.', 30), row);

        // However much he draws, a day has two wishes.
        var wish = new CSDrawWishSelectWeaponReq { WeaponID = 118 };
        client.Ask<CSDrawWishSelectWeaponRes>(wish);
        client.Ask<CSDrawWishSelectWeaponRes>(wish);
        Assert.Equal(Texts.Weapons.NotEnoughWishes, client.Refusal<CSDrawWishSelectWeaponRes>(wish));
    }

    [Fact]
    public void A_super_weapon_wakes_once_its_weapons_are_grown()
    {
        const uint Comet = 206;
        var client = m_server.Enter("Mara", "passchapter 1007", "setlevel 60", $"additem {32000 + Comet} 90", "addmoney 2 900000");
        // 114 stays one level short of the 12 that the other two have, so it alone holds up the
        // recipe.
        client.Gm("setweapon 116 12 1", "setweapon 112 12 1", "setweapon 114 11 1");
        var (wake, raise) = (
            new CSItemUseReq { ItemID = 32000 + Comet, ItemNum = 1 },
            new CSSuperWeaponUpStarReq { SuperWeaponID = (int)Comet }
        );
        Assert.Equal(TextDefine.ID_LABEL_BAG_WEAPON_NOT_ACTIVE_TIP, client.Refusal<CSSuperWeaponUpStarRes>(raise));
        // Asked before 114 is raised; the same request succeeds once it is at level 12.
        Assert.Equal(Texts.Weapons.RecipeTooWeak, client.Refusal<CSItemUseRes>(wake));

        client.Gm("setweapon 114 12 1");
        client.Ask<CSItemUseRes>(wake);
        // Works only after the waking: the same request was refused above.
        client.Ask<CSSuperWeaponUpStarRes>(raise);
    }

    [Fact]
    public void The_featured_weapon_changes_with_each_run_and_the_old_box_is_closed()
    {
        var client = m_server.Enter("Mara", "setlevel 20", "additem 136 5", $"addtime {7 * 24 * 3600}");
        var first = client.Last<CSNotifyBuyBoxConfig>().BoxList[0].BoxID;
        // Buying works while the run lasts, so the refusal below comes from its end and not from
        // the box or the player.
        client.Ask<CSBuyBoxRes>(new CSBuyBoxReq { BoxID = first });

        client.Gm($"addtime {7 * 24 * 3600}");
        Assert.NotEqual(first, client.Last<CSNotifyBuyBoxConfig>().BoxList[0].BoxID);
        Assert.Equal(Why.Over, client.Refusal<CSBuyBoxRes>(new CSBuyBoxReq { BoxID = first }));
    }
}
