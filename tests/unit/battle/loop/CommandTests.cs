/*
 * Checks what player commands do once they are queued: payment limits, running order, what gets
 * recorded, and the mana that skills cost. Commands go in through battle.Input and take effect
 * when battle.Run plays the next frame. The private Run starts each test with two players,
 * recording switched on, and skills 5, 7 and 9 for the first player. The level opens in the bag
 * stage, so tests that need a fight first send the command that ends it.
 */
using Holm.Battle.Tables;
using Holm.Core;

namespace Holm.Battle.Tests;

public class CommandTests
{
    /// <summary>
    /// xUnit creates a new instance for each test, so no test sees another's driver. Skill 5 costs
    /// 2.5 mana and has a cooldown, while 7 and 9 cost 3.
    /// </summary>
    private readonly TestDriver m_driver = new TestDriver()
        .Add(Rows.Level(level => level.NoEnterMergeBag = 0))
        .Add(Rows.Model(), Rows.Monster(), Rows.Wave(1))
        .Add(Rows.Param(FuncIdDef.BattleADGetCurrencyNum, 30))
        .AddCast(5, FP.EN1, row => (row.CostMana, row.SkillCD) = (2 + FP.Half, 1))
        .AddCast(7, FP.EN1, row => row.CostMana = 3)
        .AddCast(9, FP.EN1, row => (row.CostMana, row.NoTargetCaster) = (3, 0));

    [Fact]
    public void Gold_for_adverts_is_paid_as_often_as_the_level_allows() =>
        Run(battle =>
        {
            // Ten requests go out, two in each frame. Run sets a limit of 3 for key 5, so only
            // three are paid: 3 × 30 = 90 gold.
            for (var i = 0; i < 5; i++)
            {
                battle.Input.SendADGetCurrencyCmd(battle.Player);
                battle.Input.SendADGetCurrencyCmd(battle.Player);
                battle.Run();
            }
            Assert.Equal(90, battle.Player.Gold);
            Assert.Equal(3, battle.Player.GetBattleFreqLimitVal(5));
        });

    [Fact]
    public void A_copy_is_deep_and_takes_only_the_member_of_its_type()
    {
        var move = FProtoUtil.BuildFrameCmdData(FrameCmdType.FRAME_CMD_MOVE_BAG_ITEM);
        move.Data.MoveBagItem!.ItemUID = 7;
        BattleFrameCmd? copy = null;
        move.CopyTo(ref copy);
        // Changing the source after the copy shows that the copy holds its own item: it keeps 7.
        move.Data.MoveBagItem.ItemUID = 8;
        // Copying a command of another type into the same target changes its type but leaves the
        // earlier bag item in place.
        FProtoUtil.BuildFrameCmdData(FrameCmdType.FRAME_CMD_WISH).CopyTo(ref copy);
        Assert.Equal(((byte)FrameCmdType.FRAME_CMD_WISH, 7u), (copy.Type, copy.Data.MoveBagItem!.ItemUID));

        // With the source's own member null, the copy's member is cleared too, not left at its old
        // value.
        move.Data.MoveBagItem = null;
        move.CopyTo(ref copy);
        Assert.Null(copy.Data.MoveBagItem);
    }

    [Fact]
    public void Commands_run_by_player_and_then_in_the_order_in_which_they_came() =>
        Run(battle =>
        {
            var players = battle.Context.playerMgr.m_listBattlePlayer;
            // The second player's command is sent first on purpose, so arrival order and player
            // order differ.
            battle.Input.SendTeamPlayerStageCmd(players[1], 2);
            battle.Input.SendTeamPlayerStageCmd(players[0], 1);
            battle.Input.SendTeamPlayerStageCmd(players[0], 0);
            // No player has the id 999, so this command has no effect and leaves no trace in the
            // record.
            battle.Input.AddInputCmd(FProtoUtil.BuildFrameCmdData(FrameCmdType.FRAME_CMD_READY_STAGE), 999);
            battle.Input.SendGmCmd("win", players[0].PlayerID);
            battle.Run();

            // The first player sent 1 and then 0, and the later command wins.
            Assert.Equal([0, 2], players.Select(player => (int)player.ReadyStage));
            // Each recorded command is read as a ready-stage command, so the expected list also
            // shows that the "win" command was not recorded.
            var recorded =
                from set in battle.Battle.InputSet.m_allPlayerSet
                from frame in set.m_frameData
                from cmd in frame.m_listCmd
                select (set.m_playerID, (int)cmd.Data.ReadyStage!.Ready);
            Assert.Equal([(1u, 1), (1u, 0), (2u, 2)], recorded);
        });

    [Fact]
    public void Endless_trying_in_the_bag_leaves_room_to_finish_and_record_the_battle() =>
        Run(battle =>
        {
            for (var i = 0; i < 600; i++)
            {
                // A piece that isn't there: this move changes nothing, so it takes no place.
                battle.Input.SendMoveBagItemCmd(battle.Player, 1, i);
                battle.Input.SendGenNextBagItemsCmd(battle.Player);
                battle.Run();
            }
            battle.Input.SendEndBagStageCmd(battle.Player);
            battle.Run();

            Assert.True(battle.Context.logic.IsFightStage());
            // Of the 600 requests 400 are recorded, and the command that ends the bag stage makes
            // 401. The record can hold 500, so the fight still has room.
            Assert.Equal(401, battle.Battle.InputSet.GetFrameDataCnt()[0]);
            Assert.True(battle.Battle.InputSet.ToSerilizeData(new PbWriteBuf(100_000)));
        });

    [Fact]
    public void A_skill_costs_whole_mana_and_nothing_while_it_cools_down() =>
        Run(battle =>
        {
            battle.Input.SendEndBagStageCmd(battle.Player);
            // Skill 5 needs a monster to aim at, so the test waits for the first one.
            while (battle.MonsterCount == 0)
                battle.Run();
            battle.Player.Mana = 10;
            // The first cast takes 2 of the 2.5, leaving 8. The second falls into the cooldown,
            // and the player doesn't own skill 6, so both are free. After 30 more frames the
            // cooldown is over and the last cast leaves 6.
            Assert.Equal(
                [8, 8, 8, 6],
                new[] { 5u, 5u, 6u, 5u }.Select(
                    (skill, i) =>
                    {
                        if (i == 3)
                            battle.Run(30);
                        battle.Input.SendSkillCmd(battle.Player, skill);
                        battle.Run();
                        return battle.Player.Mana.AsInt;
                    }
                )
            );
        });

    [Fact]
    public void A_skill_that_waits_until_another_is_cast_costs_its_mana_too() =>
        Run(battle =>
        {
            battle.Input.SendEndBagStageCmd(battle.Player);
            while (battle.MonsterCount == 0)
                battle.Run();
            battle.Player.Mana = 10;
            battle.Input.SendSkillCmd(battle.Player, 5);
            battle.Run();
            // Sent one frame after skill 5, while that is still being cast. Once both have run, 10
            // - 2 - 3 = 5 mana is left.
            battle.Input.SendSkillCmd(battle.Player, 7);
            battle.Run(10);
            Assert.Equal(5, battle.Player.Mana.AsInt);
        });

    [Fact]
    public void A_skill_without_a_monster_in_reach_costs_nothing_and_says_why() =>
        Run(battle =>
        {
            battle.Input.SendEndBagStageCmd(battle.Player);
            // Just one frame into the fight no monster has come yet, so skill 9 finds no target.
            battle.Run();
            battle.Player.Mana = 10;
            battle.Input.SendSkillCmd(battle.Player, 9);
            battle.Run();
            Assert.Equal(10, battle.Player.Mana.AsInt);
            Assert.Contains(EntityVisualEvent.ACTOR_ACTIVE_SKILL_FIND_TARGET_FAIL, battle.Heard);
        });

    /// <summary>
    /// The change callback edits the start parameters before the battle begins. Entry 0 is the
    /// player that TestBattle brings along, and role 102 is added behind it as the second.
    /// </summary>
    private void Run(Action<TestBattle> test) =>
        OwnThread.Run(
            m_driver,
            () =>
                test(
                    new TestBattle(change: param =>
                    {
                        param.m_needRecordInputSet = true;
                        param.AddPlayerCreateParam(
                            new BattlePlayerCreateParam
                            {
                                roleId = 102,
                                m_baseAttrData = new ActorAttrData { MaxHp = 1000 },
                            }
                        );
                        param.m_battlePlayerCreateParam[0].m_baseAttrData.MaxMana = 10;
                        foreach (var skill in (int[])[5, 7, 9])
                            param.m_battlePlayerCreateParam[0].ManHuaSkillEntryList.Add(new ManHuaSkillEntry { SkillID = skill });
                        param.AddFreqLimitCfg(new BattleFreqLimitCfg { key = 5, maxValue = 3 });
                    })
                )
        );
}
