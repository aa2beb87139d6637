/*
 * Tests when a player gets his builds, and what a tower run begins with after a reset. The first
 * test plays two stages on the same rows: it counts a build while merging, switches to the fight,
 * counts again, and hands the keys from the snapshot to the next battle. The second sends the
 * reset command twice, where only one is allowed.
 */
using static Holm.Battle.Tests.BagBattle;

namespace Holm.Battle.Tests;

public sealed class PlayerBuildTests
{
    /// <summary>
    /// Each source has a build of its own, so a count tells which source gave it.
    /// </summary>
    private const uint AtStart = 10,
        AtFight = 11,
        AtBoth = 12,
        Default = 13,
        Learnable = 14,
        TooHigh = 15,
        Kept = 16,
        OfElement = 17;

    /// <summary>
    /// Of the three sword rows one is given by default, one is not, and one needs level 2. A trial
    /// gives the second too, but not the third.
    /// </summary>
    private static readonly BProtoBaseStruct[] s_rows =
    [
        Build(AtStart, 0),
        Build(AtFight, 1),
        Build(AtBoth, 2),
        Build(Default, 0),
        Build(Learnable, 0),
        Build(TooHigh, 0),
        Build(Kept, 0),
        Build(OfElement, 0),
        new BagWeaponSkillUnlockCfg
        {
            WeaponID = Sword,
            UnlockLv = 1,
            BuildID = (int)Default,
            IsDefaultGet = 1,
        },
        new BagWeaponSkillUnlockCfg
        {
            WeaponID = Sword,
            UnlockLv = 1,
            BuildID = (int)Learnable,
        },
        new BagWeaponSkillUnlockCfg
        {
            WeaponID = Sword,
            UnlockLv = 2,
            BuildID = (int)TooHigh,
            IsDefaultGet = 1,
        },
        new WeaponElementBaseConfig { ItemID = 50, BuildID = (int)OfElement },
    ];

    /// <summary>How often the player has each build in the merge stage and in the fight, in a chapter's first stage and in the next one.</summary>
    [Theory]
    [InlineData(AtStart, LevelLogicType.NormalLevelType, "1 1, 1 1")]
    [InlineData(AtFight, LevelLogicType.NormalLevelType, "0 1, 0 1")]
    [InlineData(AtBoth, LevelLogicType.NormalLevelType, "1 2, 1 2")]
    [InlineData(Default, LevelLogicType.NormalLevelType, "1 1, 1 1")]
    [InlineData(Learnable, LevelLogicType.NormalLevelType, "0 0, 0 0")]
    [InlineData(Kept, LevelLogicType.NormalLevelType, "1 1, 1 1")]
    [InlineData(OfElement, LevelLogicType.NormalLevelType, "1 1, 1 1")]
    [InlineData(Default, LevelLogicType.TrialType, "1 1, 1 1")]
    [InlineData(Learnable, LevelLogicType.TrialType, "1 1, 1 1")]
    [InlineData(TooHigh, LevelLogicType.TrialType, "0 0, 0 0")]
    public void Builds_come_at_their_time(uint build, LevelLogicType mode, string expected) =>
        OwnThread.Run(
            NewDriver().Add(s_rows),
            () =>
            {
                // Still without keys in the first stage, and replaced after each one.
                var result = new BattlePlayRuntimeData();
                // The query is lazy: the battles are played only when string.Join goes through it,
                // once and in order. A second pass would play them again, starting from the last
                // result.
                var counts = Enumerable
                    .Range(1, 2)
                    .Select(stage =>
                    {
                        LevelCfgMgr.Instance.GetLevelBaseCfg(1)!.Stage = stage;
                        var battle = Start(param =>
                        {
                            param.m_levelLogicType = (int)mode;
                            var player = param.m_battlePlayerCreateParam[0];
                            player.PickWeaponData[0].ElementIDList = [50];
                            player.BuildIDs = [AtStart, AtFight, AtBoth];
                            player.BattleAfterKeepWeapon.BuildID = (int)Kept;
                            // The keys of the first stage come in again, yet the second must count
                            // the same as the first, so no build may pile up.
                            player.SelectedBuildIdList = result.m_buildGroupKeyLists.ConvertAll(key => (uint)key);
                        });
                        // Counted before the stage changes, because a build with trigger 2 comes
                        // again with the fight and then stands at 2.
                        var merging = battle.Player.GetHadBuildCnt(build);
                        battle.Context.logic.ChangeBattleStageLogic(BattleGamePlayStage.FightStage);
                        result = battle.Battle.GetCurrSnap().m_listPlayerData[0];
                        return $"{merging} {battle.Player.GetHadBuildCnt(build)}";
                    });
                Assert.Equal(expected, string.Join(", ", counts));
            }
        );

    /// <summary>As often as the game allows, a tower run starts anew: with the first cells, new items and the tower's gold.</summary>
    [Fact]
    public void A_tower_run_can_be_started_anew() =>
        BagBattle.Run(
            level => level.BagItemLibId = 1,
            param =>
            {
                param.m_levelLogicType = (int)LevelLogicType.Tower;
                param.m_startStage = 1;
            },
            battle =>
            {
                Put(battle, "41@-1 11@0");
                battle.Player.m_mergeBagMgr.MoveBagItem(2, 8);
                battle.Run();
                battle.Input.SendResetBagWeaponCmd(battle.Player);
                battle.Run(2);
                // The third row is locked, the sword is gone, and the draw from group 1 has
                // brought a spear.
                Assert.Equal(".. .. .. ## / .. .. .. ## / ## ## ## ## + 21", Show(battle));
                Assert.Equal((70, 1, 0), (battle.Player.Gold, battle.Player.m_mergeBagMgr.FreeRefreshCnt, battle.Player.GetbagWeaponCnt()));
                // Other than the tower's 70, so that a second reset would show. Only one is
                // allowed, and the 5 stay.
                battle.Player.Gold = 5;
                battle.Input.SendResetBagWeaponCmd(battle.Player);
                battle.Run();
                Assert.Equal(5, battle.Player.Gold);
            },
            Rows.Param(FuncIdDef.TowerResetCnt, 1),
            Rows.Param(FuncIdDef.BattleRandomBagWeaponCnt, 1),
            new TowerConfig { LevelNO = 1, MoneyCnt = 70 },
            Group(1),
            Draw(1, Spear)
        );

    /// <summary>
    /// Trigger 0 gives the build in the merge stage, 1 in the fight and 2 in both.
    /// </summary>
    private static BuildConfig Build(uint id, byte trigger) => new() { BuildID = id, TriggerType = trigger };
}
