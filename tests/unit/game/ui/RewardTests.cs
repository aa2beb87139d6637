/*
 * Checks what the player reads about rewards, prices and currencies. The constructor puts a small
 * set of config rows into the stage's files and then logs in a player from m_role, so names,
 * qualities and limits come from these rows and balances from that role. Tests that need a change
 * alter m_role and hand it to PlayerData again. Widgets are hung on an empty host window and their
 * texts are read by node name.
 */
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.UI;

/// <summary>What rewards, prices and currencies show.</summary>
public sealed class RewardTests : IDisposable
{
    /// <summary>
    /// These ids join the config rows to each other and to the rewards. A reward carries an id or
    /// just a type, and its name is looked up.
    /// </summary>
    private const uint Gold = 7001,
        Hat = 7002;
    private const CurrencyType GoldType = CurrencyType.CURRENCY_GOLD;

    private readonly UIStage m_stage = new(("HostWindow", "<Window/>"));
    /// <summary>
    /// Level 1 leads to the row with a MaxStma of 40. The 500 gold is the border that the price
    /// tests work with.
    /// </summary>
    private readonly CSRoleBaseData m_role = new()
    {
        Level = 1,
        Stma = 20,
        Gold = 500,
    };

    public RewardTests()
    {
        m_stage.Files.Put(
            new GoodsConfig
            {
                ItemID = Gold,
                NameText = "Gold",
                Quality = 3,
            }
        );
        m_stage.Files.Put(new EquipConfig { ItemID = Hat, NameText = "Hat" });
        // Booty 5 leads to the hat and sets its quality to 4.
        m_stage.Files.Put(
            new EquipBootyConfig
            {
                BootyID = 5,
                EquipID = Hat,
                EquipQuality = 4,
            }
        );
        // The first row ties the gold currency to its booty type and to the item. A reward that
        // says only "gold" gets its name and quality this way.
        m_stage.Files.Put(
            new CurrencyTypeConfig
            {
                CurrencyType = (uint)GoldType,
                BootyType = (uint)BootyItemType.BOOTY_ITEM_TYPE_GOLD,
                ItemId = Gold,
            },
            new CurrencyTypeConfig { CurrencyType = (uint)CurrencyType.CURRENCY_STMA, ItemId = Gold },
            new CurrencyTypeConfig { CurrencyType = (uint)CurrencyType.CURRENCY_MONTH_CARD_SCORE, NotEnoughText = "Not enough points." }
        );
        m_stage.Files.Put(new PlayerExpConfig { Level = 1, MaxStma = 40 });
        Role.LogIn(m_role);
    }

    private static string Text(UIWindowWidget widget, string node) => widget.transform.FindDeep(node)!.GetComponent<Text>()!.text;

    public void Dispose()
    {
        m_stage.Dispose();
        Assert.Empty(m_stage.Exceptions);
    }

    [Fact]
    public void A_reward_is_shown_as_the_item_that_it_brings()
    {
        BootyBaseShowData[] rewards =
        [
            BootyHelper.GetBaseShowData(Gold, 2),
            BootyHelper.GetBaseShowData(new CSBootyAwardItem { AwardItemType = (int)BootyItemType.BOOTY_ITEM_TYPE_GOLD, AwardItemCnt = 3 }),
            BootyHelper.GetBaseShowData(
                new CSBootyAwardItem
                {
                    AwardItemType = (int)BootyItemType.BOOTY_ITEM_TYPE_EQUIP,
                    AwardItemID = (int)Hat,
                    AwardItemCnt = 1,
                    AwardItemParam = { [0] = 6 },
                }
            ),
            BootyHelper.GetBaseShowData(5, 1, BootyItemType.BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP),
        ];
        // Four ways to an item: by its id; by currency type; as equipment whose quality is the
        // first parameter, 6; and by booty 5, which gives the hat with quality 4.
        Assert.Equal(
            [("Gold", 2, 3), ("Gold", 3, 3), ("Hat", 1, 6), ("Hat", 1, 4)],
            rewards.Select(reward => (reward.ItemName, reward.Num, (int)reward.Quality))
        );

        var merged = BootyHelper.Merge([rewards[2], rewards[0], rewards[0], rewards[3]]);
        // Equal items are added up, 2 + 2 = 4, at the place where the first one stood. The hats
        // differ in quality, 6 and 4, and stay apart.
        Assert.Equal([("Hat", 1), ("Gold", 4), ("Hat", 1)], merged.Select(reward => (reward.ItemName, reward.Num)));
    }

    [Fact]
    public void An_attribute_is_a_number_or_a_percentage()
    {
        m_stage.Files.Put(
            new AttrDataConfig { AttrID = 1, AttrShowName = "Attack" },
            new AttrDataConfig
            {
                AttrID = 2,
                AttrShowName = "Luck",
                IsShowPercent = 1,
            }
        );
        // The same attribute is a plain number when added absolutely and a percentage when added
        // as one: 0.5 is 50%. Attribute 2 is shown as a percentage by its config, although it is
        // added absolutely. Attribute 0 has no row, and null becomes an empty text here.
        Assert.Equal(
            ["Attack 12.5", "Attack 50%", "Luck 20%", ""],
            [Read(1, 12.5f), Read(1, 0.5f, ActorAttrAddType.SUM_PERCENT_VAL), Read(2, 0.2f), Read(0, 9)]
        );

        static string Read(short attribute, float value, ActorAttrAddType how = ActorAttrAddType.ABSOLUTE_VAL) =>
            AttrHelper.GetAttrDisplayInfo(
                new ResAttrImpactData
                {
                    DataType = attribute,
                    Value = value,
                    AddType = (byte)how,
                }
            )
                is { } info
                ? $"{info.attrName} {info.strVal}"
                : "";
    }

    [Fact]
    public void A_price_has_another_colour_when_it_is_too_high()
    {
        var cost = UISys.Mgr.ShowWindow<HostWindow>(false)!.CreateWidgetByType<CostItem>()!;
        cost.RefreshData(GoldType, 500);
        // Having exactly the price is enough.
        Assert.Equal($"<color={CostItem.EnoughColor}>500</color>", Text(cost, "m_textNum"));
        cost.RefreshData(GoldType, 501, isShowOwnCnt: true);
        // With 501 asked, the owned 500 takes the colour for too little, while the price after the
        // slash keeps the usual one.
        Assert.Equal($"<color={CostItem.ShortColor}>500</color><color={CostItem.EnoughColor}>/501</color>", Text(cost, "m_textNum"));
        // The check does more than answer: it also brings up the text from the currency's config
        // row as a tip, which can be read one frame later.
        Assert.False(ActorHelper.CheckCurrencyEnough(CurrencyType.CURRENCY_MONTH_CARD_SCORE, 1));
        m_stage.Engine.Step();
        Assert.Equal("Not enough points.", UIStage.Read("m_textTip"));
    }

    [Fact]
    public void Gains_fly_to_the_newest_bar_and_are_counted_there()
    {
        var host = UISys.Mgr.ShowWindow<HostWindow>(false)!;
        // The order matters: the bar made last is the newest and receives the gains.
        var bars = new[] { host.CreateWidgetByType<CurrencyDisplayBlock>()!, host.CreateWidgetByType<CurrencyDisplayBlock>()! };
        var gold = bars.Select(bar => bar.transform.Find("m_rectTrfLayout")!.GetChild(1).Find("m_textVal")!.GetComponent<Text>()!)
            .ToArray();
        // 20 comes from the role, 40 from the row for its level.
        Assert.Equal("20/40", Text(bars[0], "m_textVal"));

        m_role.Gold = 900;
        PlayerData.Current!.UpdateRoleBaseData(m_role, isDirty: true);
        // The older bar jumps to 900 at once. The newest keeps 500 while the gains are on their
        // way, and has counted up by the time their effects are gone.
        Assert.Equal(["900", "500"], gold.Select(text => text.text));
        Assert.True(bars[1].transform.Find("m_tfEffectParent")!.childCount > 0);
        m_stage.Wait(2);
        Assert.Equal("900", gold[1].text);
        Assert.Equal(0, bars[1].transform.Find("m_tfEffectParent")!.childCount);

        // Another page of the window may have a bar, too.
        bars[1].Show(false);
        // The newest bar is hidden now, so the gains must fly to the older one instead of getting
        // lost.
        m_role.Gold = 1000;
        PlayerData.Current!.UpdateRoleBaseData(m_role, isDirty: true);
        Assert.True(bars[0].transform.Find("m_tfEffectParent")!.childCount > 0);
    }

    [Fact]
    public void Several_levels_cost_and_bring_what_each_of_them_does()
    {
        var bought = 0u;
        // One list serves all three levels, so each level brings 10 gold.
        var award = new CSBootyAwardList { AwardItemCnt = 1 };
        award.AwardItem[0] = new CSBootyAwardItem { AwardItemType = (int)BootyItemType.BOOTY_ITEM_TYPE_GOLD, AwardItemCnt = 10 };
        var window = UISys.Mgr.ShowWindow<CommonBuyLvUI>(false)!;
        window.InitUI(
            new CommonBuyLvUIParam
            {
                m_initLv = 4,
                m_maxLv = 7,
                costType = GoldType,
                m_costNumList = [100, 200, 300],
                m_awardItemList = [award, award, award],
                m_confirmCB = level => bought = level,
            }
        );
        m_stage.Wait(0.1f);
        // The window begins one level up, at 5, which is 1 of the 3 levels between 4 and 7.
        Assert.Equal(1 / 3f, UIStage.Find("m_sliderBuyLv")!.GetComponent<Slider>()!.normalizedValue);
        // At the lowest choice this changes nothing, so the next click leads from 5 to 6. Had it
        // gone down to 4, the sums below would be those of level 5.
        m_stage.Click("m_btnReduction");
        m_stage.Click("m_btnAdd");
        // Levels 5 and 6 cost 100 + 200 = 300, and their awards of 10 each are merged into one
        // entry of 20.
        Assert.Equal((300, 20), (window.GetUpToLvNeedCurrencyCnt(), Assert.Single(window.GetUpToLvGetAwardList()).Num));
        m_stage.Click("m_btnBuy");
        Assert.Equal(6u, bought);
        // Three clicks from level 6 stop at the highest, 7, with a cost of 100 + 200 + 300 = 600.
        for (var i = 0; i < 3; i++)
            m_stage.Click("m_btnAdd");
        m_stage.Click("m_btnBuy");
        // The player has 500, so buying for 600 must not reach the callback, and bought stays at
        // 6.
        Assert.Equal((600, 6u), (window.GetUpToLvNeedCurrencyCnt(), bought));
    }

    private sealed class HostWindow : UIWindow;
}
