/*
 * Checks the lookups in which a table manager does more than fetch a row: falling back to another
 * row, merging, grouping, sorting and counting. Most tests put a few rows into the tables through
 * m_files, make a fresh manager and compare its answers; the adventure test feeds it server
 * messages instead. Rows go in before the manager is made, since it may read them in its
 * constructor, as BuffConfigMgr does. Star, Band, Box and Exchanges are short forms for building
 * rows and messages.
 */
namespace Holm.Game.Tests.Config;

/// <summary>What the table managers work out beyond finding a row.</summary>
public sealed class ManagerTests : IDisposable
{
    private readonly TableFiles m_files = new();

    public void Dispose() => m_files.Dispose();

    [Fact]
    public void Of_repeated_parameters_the_last_one_counts()
    {
        m_files.Put(
            new FuncParamConfig { FuncID = 502, FuncVal = 5 },
            new FuncParamConfig { FuncID = 502, FuncVal = 8.9f },
            new FuncParamConfig { FuncID = 3, FuncVal = -1.5f }
        );
        // The second row for 502 replaces the first, and 8.9 is cut to 8. The cut goes toward
        // zero, so -1.5 gives -1 and not -2.
        Assert.Equal((8, -1), (new ParamConfigMgr().GetIntParam(502), new ParamConfigMgr().GetIntParam(3)));
    }

    [Fact]
    public void Shown_weapon_values_are_written_by_kind()
    {
        m_files.Put(
            new TextConfig
            {
                ID = (uint)Texts.Weapons.Percent,
                ArgNum = 1,
                Content = "{0}%",
            },
            new TextConfig
            {
                ID = (uint)Texts.Weapons.Seconds,
                ArgNum = 1,
                Content = "{0}s",
            },
            new TextConfig { ID = (uint)TextDefine.ID_LABEL_TARGET_TYPE_NONE + 2, Content = "nearest" }
        );
        var weapons = new BagWeaponConfigMgr();
        // Ratios and times go through their own texts, and plain values are written as they are. A
        // target type is cut to a whole number and added to the first text id: 2.9 becomes 2 and
        // finds "nearest", where rounding to 3 would find no row. The kinds 0 and 12 give an empty
        // text.
        Assert.Equal(
            ["", "7.5%", "nearest", "2.9s", "0.5", ""],
            new[]
            {
                weapons.GetBagWeaponPreviewDecs(0, 1),
                weapons.GetBagWeaponPreviewDecs(ItemShowType.HPRatioType, 7.5f),
                weapons.GetBagWeaponPreviewDecs(ItemShowType.TargetType, 2.9f),
                weapons.GetBagWeaponPreviewDecs(ItemShowType.CDType, 2.9f),
                weapons.GetBagWeaponPreviewDecs(ItemShowType.HPType, 0.5f),
                weapons.GetBagWeaponPreviewDecs((ItemShowType)12, 1),
            }
        );
    }

    [Fact]
    public void Research_gathers_its_rates_and_qualities()
    {
        m_files.Put(
            new uint[] { 2, 5, 3, 2 }
                .Select((rate, i) => new BagWeaponResearchCostConfig { RewardRate = rate, Times = (uint)i })
                .ToArray()
        );
        m_files.Put(
            new uint[] { 3, 5, 3, 4 }
                .Select((quality, i) => new BagWeaponResearchConfig { Quality = quality, ResearchID = (uint)i })
                .ToArray()
        );
        var research = new WeaponCenterCfgMgr();
        // The range begins at 1 although the smallest rate in the table is 2.
        Assert.Equal((1, 5), research.GetDevelopRateRange());
        // Each rate is listed once, in the order of its first row, without sorting.
        Assert.Equal([2, 5, 3], research.GetRewardRateList());

        // The qualities aren't grouped until InitWeaponQuaDict has run; before that the answer is
        // null, even for a quality that has rows.
        Assert.Null(research.GetQuailyList(3));
        research.InitWeaponQuaDict();
        // Qualities are listed once each, highest first, while the rows within one keep their
        // table order.
        Assert.Equal([5, 4, 3], research.GetQuailtyIndeList());
        Assert.Equal([0u, 2], research.GetQuailyList(3)!.Select(row => row.ResearchID));
    }

    /// <summary>
    /// With INSTEAD, stacks are gathered from 1 up to the first gap: 1, 2, 4 gives 1 and 2, and a
    /// lone 2 gives nothing. With REPEAT_ADD_ATTR the first stack found is enough, so 3, 4 gives
    /// just 3. A lone stack of 101 lies beyond the search.
    /// </summary>
    [Theory]
    [InlineData(BuffReplaceType.BUFF_REPLACE_INSTEAD, new[] { 1, 2, 4 }, new[] { 1, 2 })]
    [InlineData(BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR, new[] { 3, 4 }, new[] { 3 })]
    [InlineData(BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME, new[] { 101 }, null)]
    [InlineData(BuffReplaceType.BUFF_REPLACE_INSTEAD, new[] { 2 }, null)]
    public void A_buff_gathers_its_stacks_and_needs_one(BuffReplaceType type, int[] stacks, int[]? gathered)
    {
        m_files.Put(new BuffConfig { BuffID = 1, ReplaceType = (byte)type });
        m_files.Put(stacks.Select(stack => new BuffAttrConfig { BuffID = 1, StackNum = stack }).ToArray());
        // A buff without a usable stack already fails in the constructor, so a faulty table shows
        // when it is loaded and not at a later lookup.
        if (gathered == null)
            Assert.Throws<InvalidOperationException>(() => new BuffConfigMgr());
        else
            Assert.Equal(gathered, new BuffConfigMgr().GetBuffConfig(1)!.listAttrConfig.Select(row => row.StackNum));
    }

    [Fact]
    public void A_buff_shows_what_its_stack_says_unless_it_has_a_visual_for_all()
    {
        m_files.Put(
            new BuffVisualConfig { BuffVisualID = 11 },
            new BuffVisualConfig { BuffVisualID = 12 },
            new BuffVisualConfig { BuffVisualID = 13 }
        );
        m_files.Put(new BuffConfig { BuffID = 1 }, new BuffConfig { BuffID = 2, BuffVisualID = 13 });
        m_files.Put(
            new BuffAttrConfig
            {
                BuffID = 1,
                StackNum = 1,
                EffectID = 11,
            },
            new BuffAttrConfig
            {
                BuffID = 1,
                StackNum = 2,
                EffectID = 12,
            },
            new BuffAttrConfig
            {
                BuffID = 1,
                StackNum = 3,
                EffectID = 99,
            },
            new BuffAttrConfig { BuffID = 2, StackNum = 1 }
        );
        var buffs = new BuffConfigMgr();
        // Stack 0 is answered like stack 1, and stack 9, which has no row of its own, gives null.
        Assert.Equal([11, 11, 12, null], new[] { 0, 1, 2, 9 }.Select(stack => buffs.GetBuffVisualConfig(1, stack)?.BuffVisualID));
        // The visual set on the buff itself goes first, so it holds even for stack 5, which buff 2
        // has no row for.
        Assert.Equal(13, buffs.GetBuffVisualConfig(2, 5)!.BuffVisualID);
    }

    [Fact]
    public void A_sound_is_played_as_its_first_variant_says()
    {
        // Three variants of one sound, with the modes 0, 1, 1 and the limits 3, 2, 1.
        m_files.Put(
            new byte[] { 0, 1, 1 }
                .Select(
                    (mode, i) =>
                        new SoundBaseConfig
                        {
                            SoundID = 7,
                            PlayerMode = mode,
                            MaxPlayNumOnce = 3 - i,
                        }
                )
                .ToArray()
        );
        var sound = new AudioConfigMgr().GetSoundItemCfg(7)!;
        // All three variants are kept in the list, but mode and limit come from the first, not
        // from the last or the largest group.
        Assert.Equal((SoundPlayMode.SOUND_PLAY_ONCE, 3, 3), (sound.m_mode, sound.m_listList.Count, sound.MaxPlayNumOnce));
    }

    [Fact]
    public void Costume_effects_differ_between_battle_and_screens()
    {
        m_files.Put(new FashionKindEffectConfig { ID = 1, IsUI = 1 });
        // The argument runs against the column: a row with IsUI of 1 is returned for false. For
        // true the list is empty and not null.
        Assert.Single(new ModelConfigMgr().GetFashionKindEffectCfg(1, false)!);
        Assert.Empty(new ModelConfigMgr().GetFashionKindEffectCfg(1, true)!);
    }

    [Fact]
    public void Guild_rewards_of_another_kind_leave_the_list_alone()
    {
        m_files.Put(
            new LeagueBossAwardConfig
            {
                AwardType = 1,
                Difficulty = 2,
                Progress = 5,
            },
            new LeagueBossAwardConfig { AwardType = 1, Difficulty = 3 }
        );
        // The list starts with a blank award whose Progress is 0, which tells an untouched list
        // from a refilled one.
        var (boss, list) = (new JiaZuBossConfigMgr(), new List<LeagueBossAwardConfig> { new() });
        // There is no row of kind 2, so the blank award stays. The call for kind 1 below replaces
        // it instead of adding to it, and passes over the row of difficulty 3.
        boss.GetGangBossAwardConfig(2, 2, list);
        Assert.Equal(0u, Assert.Single(list).Progress);
        boss.GetGangBossAwardConfig(1, 2, list);
        Assert.Equal(5u, Assert.Single(list).Progress);
    }

    /// <summary>
    /// The row with the highest LevelMin that the level has reached counts: 3 takes the row from 1,
    /// 12 the row from 10. Level 0 lies below them all and gives null.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(3, 1)]
    [InlineData(12, 2)]
    public void The_guild_builds_before_the_art_of_its_level(int level, int? row)
    {
        m_files.Put(
            new LeagueBuildBackGroundResConfig { LevelMin = 1, TopBackgroundRes = "1" },
            new LeagueBuildBackGroundResConfig { LevelMin = 10, TopBackgroundRes = "2" }
        );
        Assert.Equal(row?.ToString(), new JiaZuCfgMgr().GetJiaZuBuildBgCfg(level)?.TopBackgroundRes);
    }

    [Fact]
    public void Star_challenges_count_the_stars_that_are_there()
    {
        // Chapter 1 carries its stars and rewards itself, with an unused place in each list.
        // Chapter 2 is a boss chapter without either, so its rewards have to come from the boss
        // table.
        m_files.Put(
            new StarChallengeChapterConfig
            {
                LibID = 5,
                ChapterID = 1,
                StarInfo = [Star(1), Star(0), Star(4)],
                StarBootyList = [8, 9, 0],
            },
            new StarChallengeChapterConfig
            {
                LibID = 5,
                ChapterID = 2,
                ChapterType = (int)StarChallengeChapterType.STAR_CHALLENGE_BOSS,
            }
        );
        m_files.Put(
            Enumerable.Range(1, 4).Select(stars => new StarChallengeBossBootyConfig { StarCnt = stars, BootyID = stars * 10 }).ToArray()
        );
        var tables = new StarChallengeConfigMgr();
        Assert.Null(tables.GetStarChallengeChapterConfig(0, 1)); // No library before the server named one.
        // From here on a library of 0 in a call stands for this one.
        tables.CurrentLib = 5;
        // The star with type 0 is left out, as is the reward 0 below.
        Assert.Equal([1, 4], tables.GetStarTaskInfoList(0, 1)!.Select(star => star.ConditionType));
        Assert.Equal([8, 9], tables.GetStarBootyList(0, 1));
        Assert.Equal([10, 20, 30, 40], tables.GetStarBootyList(0, 2));
        // Chapter 1 has two real stars out of three places; the boss chapter has as many as the
        // boss table has rows.
        Assert.Equal((2, 4), (tables.GetMaxStarCurChapter(0, 1), tables.GetMaxStarCurChapter(0, 2)));
    }

    /// <summary>
    /// Both ends of a band belong to it, as 3 and 100 show. A rank outside the bands, whether 0 or
    /// 101, takes the last band.
    /// </summary>
    [Theory]
    [InlineData(1, "1")]
    [InlineData(3, "2")]
    [InlineData(4, "4")]
    [InlineData(100, "11")]
    [InlineData(101, "11")]
    [InlineData(0, "11")]
    public void A_rank_belongs_to_the_band_that_holds_it(int rank, string icon)
    {
        m_files.Put(Band(1, 1), Band(2, 3), Band(4, 10), Band(11, 100));
        m_files.Put(new VirtualFightParamConfig { FuncID = (uint)VirtualFightFuncID.VIRTUAL_FIGHT_HANG_BOOTY_CYCLE_TIME, FuncParam = 7 });
        Assert.Equal(icon, new VirtualFightCfgMgr().GetMapIcon(rank));
        // 3600 s divided by a cycle of 7 s gives 514 whole cycles, and 514 * 5 makes 2570. Each
        // band pays the same 5, so the rank makes no difference here.
        Assert.Equal(2570, new VirtualFightCfgMgr().GetRankCurrencyCnt(rank)); // 514 whole cycles in an hour
    }

    [Fact]
    public void Without_bands_a_rank_earns_nothing()
    {
        var fight = new VirtualFightCfgMgr();
        // An empty table must give these defaults and not an exception.
        Assert.Equal(
            (0, (int)CurrencyType.CURRENCY_GOLD, ""),
            (fight.GetRankCurrencyCnt(3), fight.GetRankCurrencyType(3), fight.GetMapIcon(3))
        );
    }

    [Fact]
    public void The_adventure_merges_what_the_server_sends()
    {
        var adventure = new GreatAdventureConfigMgr();
        adventure.UpdateSendJHExchangeShopCfg(Exchanges((1, 10, 1), (1, 11, 1)));
        // The second message brings id 11 again with a limit of 2 and opens floor 2. Id 10 isn't
        // in it and has to stay.
        adventure.UpdateSendJHExchangeShopCfg(Exchanges((1, 11, 2), (2, 20, 2)));
        Assert.Equal([1u, 2], adventure.m_csSendJhExchangeShopCfgTier.KeyList);
        // GetValue takes a position, not a key: 0 is the first floor, whose key is 1.
        var floor = adventure.m_csSendJhExchangeShopCfgTier.GetValue(0);
        Assert.Equal([(10u, 1), (11, 2)], floor.KeyList.Select((key, i) => (key, floor.GetValue(i).LimitBuyCnt)));

        CSJHActivityGiftCfg[] gifts = [new() { GiftID = 3 }, new() { GiftID = 4 }];
        // GiftCnt is 1 though the array holds two gifts, so the second must not be read.
        adventure.UpdateSendJHActivityGiftCfg(new CSSendJHActivityGiftCfg { GiftCnt = 1, GiftData = gifts });
        Assert.Equal([3u], adventure.m_JhActivityGiftCfgId.KeyList);
    }

    [Fact]
    public void Pet_stars_are_listed_where_something_changes()
    {
        PetUpStarConfig Star(uint star, int limit, params uint[] skills) =>
            new()
            {
                PetID = 1,
                PetStar = star,
                MaxLevelLimit = limit,
                PetSkillList = skills,
            };
        // The limit rises at stars 3 and 5, and star 1 counts as the first. Skills appear at star
        // 2, which is listed once for its two, and at star 4; falling back to none at 3 and 5
        // doesn't count. Star 6 is missing, so the walk ends before 7, although its limit is new.
        m_files.Put(
            Star(1, 20, 0, 0, 0, 0),
            Star(2, 20, 0, 8, 9, 0),
            Star(3, 40, 0, 0, 0, 0),
            Star(4, 40, 7, 0, 0, 0),
            Star(5, 60, 0, 0, 0, 0),
            Star(7, 90, 7, 0, 0, 0)
        ); // Behind a gap.
        Assert.Equal([1u, 3, 5], new PetConfigMgr().GetLimitUpLvStarList(1));
        Assert.Equal([2u, 4], new PetConfigMgr().GetLockSkillStarList(1));
    }

    /// <summary>
    /// The rows are 2, 3 and 5, put in out of order. Level 4 falls back to 3, and 9 to 5; below 2
    /// there is nothing to fall back to, which gives null.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, null)]
    [InlineData(4, 3u)]
    [InlineData(5, 5u)]
    [InlineData(9, 5u)]
    public void A_level_without_a_row_takes_the_one_below(uint level, uint? row)
    {
        m_files.Put(
            new uint[] { 5, 2, 3 }
                .Select(lv => new PlayerExpConfig { Level = lv })
                .ToArray()
        );
        Assert.Equal(row, new PlayerExpConfigMgr().GetPlayerExpConfigSafely(level)?.Level);
    }

    [Theory]
    [InlineData(65, false)]
    [InlineData(70, true)]
    public void A_privilege_raises_the_most_stamina(uint stamina, bool isMax)
    {
        m_files.Put(new PlayerExpConfig { Level = 1, MaxStma = 60 });
        Assert.False(new PlayerExpConfigMgr().IsHeroStmaMax()); // Nobody is logged in.
        // The table allows 60 and the privilege adds 10, so 65 isn't full yet and 70 is.
        Role.LogIn(new CSRoleBaseData { Level = 1, Stma = stamina });
        var privileges = new CSNotifyPrivilegeData { PrivilegeCnt = 1 };
        privileges.PrivilegeList[0] = new CSPrivilegeEntry { PrivilegeType = (byte)PrivilegeType.PRIVILEGE_TYPE_ADD_STMA_LIMIT, Val = 10 };
        PrivilegeDataMgr.Instance.OnNotifyPrivilegeData(privileges);
        Assert.Equal(isMax, new PlayerExpConfigMgr().IsHeroStmaMax());
        // The privilege data is a shared instance, so the raised limit would otherwise last into
        // other tests.
        PrivilegeDataMgr.Instance.ClearData();
    }

    [Fact]
    public void Boxes_are_chosen_by_level()
    {
        m_files.Put(Box(2, 1, 31, 999), Box(1, 1, 1, 30), Box(1, 2, 31, 999), Box(3, 1, 50, 60));
        var shop = new ShopConfigMgr();
        // The level bounds are inclusive: 30 still gets box 1, and 31 gets box 2. Level 0 lies
        // below both.
        Assert.Equal([1, null, 2], new[] { 30u, 0u, 31u }.Select(level => shop.GetBuyBoxConfigByLv(1, level)?.BoxID));
        // At 40 each type gives the one box that fits, in table order, so type 2 comes before type
        // 1. Type 3 begins at 50 and is missing.
        Assert.Equal([2, 1], shop.GetAllBoxConfigsByLv(40).Select(box => (int)box.BoxType));
    }

    /// <summary>
    /// Step 9 takes the price of the last step, 3, which is 30. Step 0 comes before the ladder and
    /// gives null. The rows go in backwards, so the last step isn't the last row.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(2, 20)]
    [InlineData(9, 30)]
    public void Beyond_its_last_step_a_ladder_stays_flat(int num, int? price)
    {
        m_files.Put(
            new[] { 3, 2, 1 }
                .Select(step => new LadderPriceConfig
                {
                    PriceID = 7,
                    Num = step,
                    CurrencyNum = step * 10,
                })
                .ToArray()
        );
        Assert.Equal(price, new LadderPriceCfgMgr().GetLadderPriceCfg(7, num)?.CurrencyNum);
    }

    [Fact]
    public void Leaderboards_list_their_best_places_first()
    {
        m_files.Put(new[] { 10, 1, 3 }.Select(rank => new RankBootyConfig { RankID = 209, MinRank = rank }).ToArray());
        m_files.Put(new RankConfig { RankID = 201, IsShow = 1 }, new RankConfig { RankID = 202, QRVIsShow = 1 });
        var ranks = new RankConfigMgr();
        // The rows went in as 10, 1, 3, so the manager has to sort them by MinRank.
        Assert.Equal([1, 3, 10], ranks.GetRankRewardList(CSRankIDCommonList.RANKID_VIRTUAL_FIGHT)!.Select(band => band.MinRank));
        // The argument chooses the column, IsShow for false and QRVIsShow for true. Each row sets
        // just one of them, so it may appear in one list only.
        Assert.Equal(201u, Assert.Single(ranks.GetShowRankCfgList(false)).RankID);
        Assert.Equal(202u, Assert.Single(ranks.GetShowRankCfgList(true)).RankID);
    }

    private static StarChallengeStarConfig Star(int type) => new() { ConditionType = type };

    /// <summary>
    /// The icon is the band's lowest rank, so an expected icon names the band that was chosen.
    /// </summary>
    private static VirtualFightBaseConfig Band(int min, int max) =>
        new()
        {
            RankMin = min,
            RankMax = max,
            Icon = min.ToString(),
            HangCurrencyCnt = 5,
        };

    private static BuyBoxConfig Box(byte type, int id, int min, int max) =>
        new()
        {
            BoxType = type,
            BoxID = id,
            levelMin = min,
            levelMax = max,
        };

    /// <summary>
    /// CommodityCnt is the number of entries, so the whole array counts as filled.
    /// </summary>
    private static CSSendJHExchangeShopCfg Exchanges(params (int Floor, int ID, int Limit)[] entries) =>
        new()
        {
            CommodityCnt = entries.Length,
            CommodityData =
            [
                .. entries.Select(entry => new CSJHExchangeShopCommodityCfg
                {
                    floos = entry.Floor,
                    ExchangeID = entry.ID,
                    LimitBuyCnt = entry.Limit,
                }),
            ],
        };
}
