/*
 * Checks how weapons lying in a player's bag become actors, and what those actors carry: builds, a
 * turn to fire, hit points and attack. The tests change the setup and config rows first, start a
 * battle, fill the bag with Put or by commands, run frames and compare the player's lists or
 * totals. Bag moves reach the actors as frames run, so a Run follows a move before its check. An
 * entry given to Put is the item's digit, its merge level and its cell, with -1 for beside the
 * bag; uids count up from 1 in the order of entries.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

/// <summary>The actors of what lies in the bag.</summary>
public sealed class WeaponTests
{
    [Fact]
    public void Only_changed_weapons_get_new_actors() =>
        Run(battle =>
        {
            // Of these four, uids 1 and 2 become weapon actors. Uid 3 lies in the bag but does not
            // count as a weapon, and uid 4 lies beside the bag.
            Put(battle, "11@0 21@1 51@4 11@-1");
            battle.Run();
            // The array holds on to the old actors, because the merge below puts another actor
            // into the player's list.
            var (player, before) = (battle.Player, battle.Player.m_bagWeaponList.ToArray());
            Assert.Equal([1u, 2u], before.Select(weapon => weapon.GetWeaponUID()));
            // Cell 0 holds uid 1, an equal sword, so the move merges the two: uid 1 stays and its
            // merge level goes from 1 to 2.
            player.m_mergeBagMgr.MoveBagItem(4, 0);
            battle.Run();
            Assert.Equal([(1u, 2), (2u, 1)], player.m_bagWeaponList.Select(weapon => (weapon.GetWeaponUID(), weapon.GetWeaponMergeLv())));
            // The spear was not touched, so it has to be the very same object. The sword's old
            // actor has to be destroyed and also gone from the manager's list.
            Assert.Same(before[1], player.m_bagWeaponList[1]);
            Assert.True(before[0].IsDestroyed);
            Assert.DoesNotContain(before[0], battle.Context.actorMgr.m_listActor);
        });

    /// <summary>A skill raises it, or it is merged in a team's fight. There it can also be moved.</summary>
    [Fact]
    public void A_weapon_that_rises_in_the_fight_keeps_what_cell_and_elements_gave_it() =>
        Run(
            param =>
            {
                var player = param.m_battlePlayerCreateParam[0];
                // Element 61 leads to build 71 through the WeaponElementBaseConfig row below. This
                // build belongs to the weapon and goes with it from cell to cell.
                player.PickWeaponData[0].ElementIDList = [61];
                // Build 70 hangs on cell 0, and a sword has it while it lies there.
                player.UnlockGridDataList.Add(
                    new MergeBagUnlockGirdData
                    {
                        GridIdx = 0,
                        MagicType = Sword,
                        BuildID = 70,
                    }
                );
                // Cell 1 is open but gives no build, so a sword moved there is left with 71 alone.
                player.UnlockGridDataList.Add(new MergeBagUnlockGirdData { GridIdx = 1 });
            },
            battle =>
            {
                Put(battle, "11@0");
                battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
                Assert.Equal([70u, 71u], Builds());
                // The arguments are the uid and the number of levels to rise. Both builds have to
                // be there once after it, neither lost nor doubled.
                battle.Player.m_mergeBagMgr.RandomUpItem(1, 1);
                battle.Run();
                Assert.Equal([70u, 71u], Builds());
                battle.Player.m_mergeBagMgr.MoveBagItem(1, 1);
                battle.Run();
                Assert.Equal([71u], Builds());
                battle.Player.m_mergeBagMgr.MoveBagItem(1, 0);
                battle.Run();
                // Build 70 was dropped when the sword left cell 0 and is added anew on its return,
                // so it now stands behind 71.
                Assert.Equal([71u, 70u], Builds());

                // The actor's ID is looked up when the query is read, not when the test begins, so
                // the builds are those of whichever actor stands for the sword at that moment.
                IEnumerable<uint> Builds() =>
                    battle
                        .Player.m_affixDataMgr.m_listAllAffixDatas.Where(build =>
                            build.ThisActorIdOnly == battle.Player.m_bagWeaponList[0].ActorID
                        )
                        .Select(static build => build.AffixID);
            },
            new BuildConfig { BuildID = 70 },
            new BuildConfig { BuildID = 71, TriggerType = 1 },
            new WeaponElementBaseConfig { ItemID = 61, BuildID = 71 }
        );

    /// <summary>Two commands in one frame: the sword is placed, and the fight begins.</summary>
    [Theory]
    [InlineData(LevelLogicType.NormalLevelType)]
    [InlineData(LevelLogicType.TeamworkType)]
    public void A_weapon_placed_at_the_last_moment_fights(LevelLogicType mode) =>
        Run(
            param => param.m_levelLogicType = (int)mode,
            battle =>
            {
                Put(battle, "11@-1");
                // Settles the sword beside the bag first, so that the move and the start of the
                // fight are what the next frame has to deal with.
                battle.Run();
                battle.Input.SendMoveBagItemCmd(battle.Player, 1, 0);
                battle.Input.SendEndBagStageCmd(battle.Player);
                battle.Run();
                // One entry means that the sword got its actor and its skill although the fight
                // began in the frame of the move.
                Assert.Single(battle.Player.m_listBagWeaponSkillDataVisual);
            }
        );

    /// <summary>The screens show super weapons first; the weapons fire half a second apart, in the order in which they came.</summary>
    [Fact]
    public void Weapons_fire_one_after_the_other()
    {
        // The interval is given in hundredths of a second: 50 is half a second, about 15 frames.
        // This test builds its own driver because it also has to add a timeline.
        var driver = NewDriver().Add(Rows.Param(FuncIdDef.BagWeaponPlaySkillInter, 50));
        driver.Timelines.Add(
            WeaponSkill,
            new SkillDispData
            {
                m_allElemAnimation =
                [
                    new SkillElemAnimation
                    {
                        m_dispType = SkillDispType.SKILL_ACTIVE,
                        m_triggerType = SkillElemTriggerType.TriggerTypeRange,
                    },
                ],
            }
        );
        OwnThread.Run(
            driver,
            () =>
            {
                var battle = Start();
                Put(battle, "11@0 21@1 71@4");
                battle.Run();
                var shots = new List<(uint Weapon, uint Frame)>();
                // The listener is in place before the packing ends, so the first shot is noted
                // too. Each note takes the frame in which the event was sent.
                battle.Player.PlayerEntity!.Event.AddEventListener(
                    ActorEntityEventType.BagWeaponSkillPlay,
                    (ActorEntity weapon, uint _) => shots.Add((((BagWeaponEntity)weapon).GetWeaponUID(), battle.Frame)),
                    this
                );
                battle.Input.SendEndBagStageCmd(battle.Player);
                // Three shots half a second apart span about 30 frames, so 60 leave room for all
                // of them.
                battle.Run(60);
                Assert.Equal([1u, 2u, 3u], shots.Select(shot => shot.Weapon));
                // Half a second is 15 frames at 30 a second, with one frame of tolerance on either
                // side.
                Assert.All([shots[1].Frame - shots[0].Frame, shots[2].Frame - shots[1].Frame], pause => Assert.InRange(pause, 14u, 16u));
                // Item 71, uid 3, is the super weapon: it leads on the screen although it fired
                // last.
                Assert.Equal([3u, 1u, 2u], battle.Player.m_listBagWeaponSkillDataVisual.Select(visual => visual.uID));
                Assert.True(battle.Player.GetBagWeaponSkillCDPercent(1) > FP.Zero);
            }
        );
    }

    /// <summary>A shield gives 100 HP for each merge level. The player comes with one, and with 500 of 1000 HP of his own.</summary>
    [Theory]
    [InlineData(LevelLogicType.NormalLevelType, "", "500/1100")] // what was there when the stage began is no gain
    [InlineData(LevelLogicType.NormalLevelType, "add=1", "500/1100 600/1200")]
    [InlineData(LevelLogicType.NormalLevelType, "add=0", "500/1100 700/1200")] // merged: all of the new one counts
    [InlineData(LevelLogicType.NormalLevelType, "add=1 fight remove", "500/1100 600/1200 600/1200 500/1100")]
    [InlineData(LevelLogicType.NormalLevelType, "add=1 fight hp=60 remove", "500/1100 600/1200 600/1200 60/1200 1/1100")] // tidying up kills nobody
    [InlineData(LevelLogicType.NormalLevelType, "add=1 fight hp=60 remove return", "500/1100 600/1200 600/1200 60/1200 1/1100 60/1200")]
    [InlineData(LevelLogicType.NormalLevelType, "pet unpet", "500/1100 500/1100 500/1100")] // a way round heals nothing
    [InlineData(LevelLogicType.NormalLevelType, "fight hp=0 add=1", "500/1100 500/1100 0/1100 0/1200")] // what has fallen stays down
    [InlineData(LevelLogicType.TeamworkType, "add=1 fight remove", "500/1100 600/1200 600/1200 600/1200")] // a team fights with what it began with
    [InlineData(
        LevelLogicType.TeamworkType,
        "add=0 mate mate mate fight mate",
        "500/1100 700/1200 700/1200 700/1200 700/1200 700/1200 700/1200"
    )]
    public void Weapons_give_hp(LevelLogicType mode, string steps, string expected) =>
        Run(
            level => level.Stage = 2,
            param =>
            {
                param.m_levelLogicType = (int)mode;
                // With the 1000 HP of his own and 100 from the shield placed below, the first
                // result is 500/1100. The shield raises the maximum here but not the current HP.
                param.m_battlePlayerCreateParam[0].hp = 500;
                param.m_battlePlayerCreateParam[0].PetDatas = [new BattlePetData { SlotID = 1, PetID = 1 }];
                param.m_battlePlayerCreateParam[0].PetBagDatas = [new BattlePetRunData { SlotID = 1, PetID = 1 }];
                // The mate step reaches for the second player, so a team needs one.
                if (mode == LevelLogicType.TeamworkType)
                    param.AddPlayerCreateParam(new BattlePlayerCreateParam { roleId = 102, hp = 500 });
                param.m_battlePlayerCreateParam[0].GridItemDatas =
                [
                    new BattleGridItemData
                    {
                        ItemId = Shield,
                        MergeLevel = 1,
                        Pos = 0,
                    },
                ];
            },
            battle =>
                Assert.Equal(
                    expected,
                    string.Join(
                        ' ',
                        $"start {steps}"
                            .Trim()
                            .Split(' ')
                            .Select(step =>
                            {
                                // The added word start matches no case in Do, so the first result
                                // shows the untouched beginning and there is one result more than
                                // there are steps. A step without a number gets 0.
                                Do(battle, step.Split('=')[0], step.Contains('=') ? int.Parse(step.Split('=')[1]) : 0);
                                battle.Run(2);
                                // Example: at 60/1200, remove takes 100 from the maximum but just
                                // 59 from the HP, leaving 1/1100. The return gives back those 59
                                // and not the full 100, hence 60/1200.
                                return $"{battle.Player.m_hp}/{battle.Player.m_maxHp}";
                            })
                    )
                ),
            ShieldRows()
        );

    /// <summary>Levels, stars, elements and groups of the picked weapons; steps of a group come with the player's group attributes.</summary>
    [Fact]
    public void Picked_weapons_are_worth_their_levels() =>
        Run(
            param =>
            {
                var player = param.m_battlePlayerCreateParam[0];
                // Takes the place of the first picked weapon. Level 3, star 2 and element 50
                // select the rows below that have to count.
                player.PickWeaponData[0] = new BattlePickWeaponData
                {
                    weaponId = Sword,
                    Lv = 3,
                    Star = 2,
                    ElementIDList = [50],
                };
                player.BagWeaponGroupAttrDatas =
                [
                    new BagWeaponGroupAttrData
                    {
                        GroupID = 5,
                        AttrDataList =
                        [
                            new AttrData
                            {
                                DataType = (short)ActorAttrDataType.Atk,
                                AddType = 1,
                                Value = 1000,
                            },
                        ],
                    },
                ];
            },
            battle =>
            {
                Put(battle, "11@0 21@1");
                battle.Run();
                // The sword has 10 of its own, 1 and 20 from the two rows of level 3, 300 from
                // star 2, 4000 from the element and 1000 from the group: 5331. The parts differ,
                // so a wrong total tells which one is missing. The values of 7 belong to level 4
                // and star 1 and must not be added. The spear was given none of this and stays at
                // 10.
                Assert.Equal(
                    [10 + 1 + 20 + 300 + 4000 + 1000, 10],
                    battle.Player.m_bagWeaponList.Select(weapon => weapon.ActorData.AttrData.Atk.AsInt)
                );
            },
            new BagWeaponUpLevelConfig
            {
                WeaponID = Sword,
                Level = 3,
                WeaponImpactData = [Atk(1), Atk(0), Atk(0)],
            },
            new BagWeaponLvAttrConfig
            {
                WeaponID = Sword,
                Level = 3,
                ImpactData = [Atk(20), Atk(0)],
            },
            new BagWeaponLvAttrConfig
            {
                WeaponID = Sword,
                Level = 4,
                ImpactData = [Atk(7), Atk(0)],
            },
            new BagWeaponStarConfig
            {
                WeaponID = Sword,
                Star = 2,
                ImpactData = [Atk(300), Atk(0)],
            },
            new BagWeaponStarConfig
            {
                WeaponID = Sword,
                Star = 1,
                GroupID = 5,
                ImpactData = [Atk(7), Atk(0)],
            },
            new WeaponElementBaseConfig { ItemID = 50, Attr = Atk(4000) },
            new BagWeaponGroupCfg { GroupID = 5, BagWeaponID = Sword },
            new BagWeaponMergeConfig { WeaponID = Sword, mergeLv = 1 },
            new BagWeaponMergeConfig { WeaponID = Spear, mergeLv = 1 }
        );

    /// <summary>
    /// Carries out one step of the HP theory and leaves running the frames to the caller. An
    /// unknown word does nothing, which the start step relies on.
    /// </summary>
    private static void Do(TestBattle battle, string what, int value)
    {
        var bag = battle.Player.m_mergeBagMgr;
        switch (what)
        {
            case "add":
                // The value is the cell. Cell 1 is free and takes a second shield; cell 0 holds
                // the first one, so the new shield merges with it.
                bag.CreateBagItemToBag(Shield, value, 1);
                break;
            case "remove":
                // The last item is the one added last. It stays in AllItemDatas after it has left
                // the bag, which is how the return step finds it again.
                bag.DoMoveOutItem(bag.m_mergeBagData.AllItemDatas[^1]);
                break;
            case "return":
                // Without a number the value is 0, so the item goes back to cell 1, where add=1
                // had put it.
                bag.MoveBagItem(bag.m_mergeBagData.AllItemDatas[^1].uid, value + 1);
                break;
            case "pet":
                battle.Player.m_petMergeBagMgr.TryOperatePetBag(true, bag.m_mergeBagData.AllItemDatas[0].uid, 1, Shield, 1);
                break;
            case "unpet":
                battle.Player.m_petMergeBagMgr.TryPetBagMergeInBag(1, 0);
                break;
            case "mate": // chooses a skill
                // Asks for a refresh of the other player's HP. The theory then checks that the
                // first player's 700/1200 does not grow by it.
                battle.Context.playerMgr.m_listBattlePlayer[1].m_isCallRefreshHP = true;
                break;
            case "fight":
                battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
                break;
            case "hp":
                battle.Player.OnSetHp(value);
                break;
        }
    }

    private static ResAttrImpactData Atk(int value) => AttributeTests.Impact(ActorAttrDataType.Atk, ActorAttrAddType.ABSOLUTE_VAL, value);
}
