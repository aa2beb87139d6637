/*
 * Checks what player actors share and what they work out for themselves: hp and shield of a team
 * of two, the attack of the main gun, and the hp of a bag weapon. Run adds a level row and the
 * test's own rows to a TestDriver and builds a TestBattle inside OwnThread.Run. The first player
 * has 100 hp; with isTeam a second one with 80 joins and the level becomes a teamwork one. Atk and
 * Impact build the attribute entries of the rows.
 */
using static Holm.Battle.ActorAttrAddType;
using static Holm.Battle.ActorAttrDataType;

namespace Holm.Battle.Tests;

public sealed class PlayerActorTests
{
    /// <summary>
    /// In the bag stage the old hp counts with all recovery: 95 + (20 + 10) = 125. In the fight the
    /// current hp counts with what recovery has grown by: 90 + (20 - 5) + (10 - 0) = 115.
    /// </summary>
    [Theory]
    [InlineData(BattleGamePlayStage.MergeBagStage, 95 + 30)]
    [InlineData(BattleGamePlayStage.FightStage, 90 + 15 + 10)]
    public void A_team_shares_one_hp(BattleGamePlayStage stage, int hp) =>
        Run(
            [],
            battle =>
            {
                var (first, second) = (battle.Context.playerMgr.m_listBattlePlayer[0], battle.Context.playerMgr.m_listBattlePlayer[1]);
                // The stage changes before the values are set, so that ReCalcTeamHP sees exactly
                // the numbers below.
                battle.Context.logic.ChangeBattleStageLogic(stage);
                (first.m_hp, first.oldHP) = (90, 95);
                first.m_mergeBagHPMgr = new MergeBagHPMgr
                {
                    CurBagWeaponMaxHP = 50,
                    RecoverHP = 20,
                    OldRecoverHP = 5,
                };
                second.m_mergeBagHPMgr = new MergeBagHPMgr { CurBagWeaponMaxHP = 30, RecoverHP = 10 };
                battle.Context.playerMgr.ReCalcTeamHP();
                // The shared maximum is 100 + 80; the bag weapons' 50 and 30 don't enter it. Both
                // players get the same pair.
                Assert.Equal((hp, 180, hp, 180), (first.m_hp, first.m_maxHp, second.m_hp, second.m_maxHp));
                // The recalculation must also reach the actor, not just the player's own record.
                Assert.Equal((hp, 180), (first.PlayerEntity!.ActorData.Hp, first.PlayerEntity.ActorData.MaxHp));
            },
            isTeam: true
        );

    [Fact]
    public void A_team_shares_one_shield_and_monsters_keep_theirs() =>
        Run(
            [Rows.Model(), Rows.Monster()],
            battle =>
            {
                var param = new MonsterCreateParam { m_monsterID = 1 };
                var data = ActorEntityCreateData.CreateMonsterCreateData(param, ActorEntitySide.SideDef, null);
                var monster = battle.Context.actorMgr.CreateActorEntity(data)!.ActorData;
                var team = battle.Context.playerMgr.m_listBattlePlayer.ConvertAll(player => player.PlayerEntity!.ActorData);
                (team[1].Shield, monster.Shield) = (30, 20);
                // The 30 was given to the second player but is held by the first, and the second
                // reads 0, so a sum over the team counts it once. The monster belongs to no team
                // and keeps its 20.
                Assert.Equal((30, 0, 20), (team[0].Shield, team[1].Shield, monster.Shield));
            },
            isTeam: true
        );

    [Fact]
    public void The_gun_takes_its_skill_and_the_stars_of_all_guns() =>
        Run(
            [
                new FashionConfig { FashionID = 3, RelationSkillID = 7 },
                new GunSkillConfig { Level = 1, ImpactData = [Atk(5), Atk(0)] },
                new FashionUpStarConfig
                {
                    FashionID = 4,
                    FashionStar = 2,
                    ImpactData = [Atk(3), Atk(0), Atk(0)],
                },
            ],
            battle =>
            {
                // The player holds gun 3 but has stars for gun 4 alone, which shows that stars
                // count without the gun being in hand.
                var param = new GamePlayerCreateParam
                {
                    gunFashionID = 3,
                    gunSkillLevel = 2,
                    m_gunFashionStarDatas =
                    {
                        new BattleGunFashionData { FashionID = 4, StarLevel = 2 },
                    },
                };
                var gun = (PlayerEntity)
                    battle.Context.actorMgr.CreateActorEntity(ActorEntityCreateData.CreatePlayerCreateData(param, battle.Player))!;
                // Works out the gun's attributes, so it comes before SkillAttr is read.
                gun.ProcessMainGunAttr();
                // Skill 7 comes from the fashion row of gun 3.
                Assert.Equal(7u, gun.GetSkillByIdx(5));
                // 5 from the gun skill row and 3 from the star row of gun 4.
                Assert.Equal(8, gun.SkillAttr!.GunAttr.AttrData.Atk.AsInt);
            }
        );

    [Fact]
    public void A_bag_weapon_has_hp_of_its_own() =>
        Run(
            [
                new BagWeaponMergeConfig
                {
                    WeaponID = 5,
                    mergeLv = 2,
                    WeaponImpactData = [Impact(BagWeaponAddHPRatio, FP.Half), Impact(MergeLvRatio, 1)],
                },
            ],
            battle =>
            {
                var data = ActorEntityCreateData.CreateBagWeaponCreateData(
                    new GamePlayerCreateParam(),
                    ActorEntitySide.SideAtk,
                    battle.Player
                );
                var weapon = (BagWeaponEntity)battle.Context.actorMgr.CreateActorEntity(data)!;
                // The item brings the ID 5 and merge level 2 that match the merge row above, the
                // main player the 100 hp to start from, and the weapon config the skill. Hp is
                // read after all three calls.
                weapon.InitBagData(
                    new BattleBagItemData
                    {
                        uid = 9,
                        ItemID = 5,
                        MergeLv = 2,
                        ItemType = 1,
                    }
                );
                weapon.SetMainPlayer(battle.Player.PlayerEntity!);
                weapon.SetWeaponConfig(new BagWeaponConfig { WeaponID = 5, SkillID = 6 });
                Assert.Equal((100, 100), (weapon.ActorData.Hp, weapon.ActorData.MaxHp)); // 100 × ½ × (1 + 1)
                Assert.Equal((6u, 9u, 5u), (weapon.GetWeaponSkillID(), weapon.GetWeaponUID(), weapon.ActorConfigId));
                weapon.GetBagData()!.MergeLv = 3; // the actor is still that of the old level
                Assert.Equal(2, weapon.GetWeaponMergeLv());
                Assert.Null(weapon.SM);
                // Having hp of its own doesn't make the weapon a target.
                Assert.False(ActorEntityHelper.CanBeSelectAsTarget(weapon));
            }
        );

    /// <summary>
    /// Within this class the plain name Atk means this method, which is why the enum member is
    /// written with its type.
    /// </summary>
    private static ResAttrImpactData Atk(int value) => Impact(ActorAttrDataType.Atk, value);

    private static ResAttrImpactData Impact(ActorAttrDataType type, FP value) => AttributeTests.Impact(type, ABSOLUTE_VAL, value);

    private static void Run(BProtoBaseStruct[] rows, Action<TestBattle> test, bool isTeam = false) =>
        OwnThread.Run(
            new TestDriver().Add(Rows.Level(row => row.NoEnterMergeBag = 0)).Add(rows),
            () =>
                test(
                    new TestBattle(change: param =>
                    {
                        // The parameters already hold one player when this callback gets them, so
                        // the first is changed in place and a second is added for teams.
                        param.m_battlePlayerCreateParam[0].m_baseAttrData.MaxHp = 100;
                        if (!isTeam)
                            return;
                        // Makes the level a team one; the second player alone is not all that the
                        // team tests set up.
                        param.m_levelLogicType = (int)LevelLogicType.TeamworkType;
                        param.AddPlayerCreateParam(
                            new BattlePlayerCreateParam
                            {
                                roleId = 102,
                                m_baseAttrData = new ActorAttrData { MaxHp = 80 },
                            }
                        );
                    })
                )
        );
}
