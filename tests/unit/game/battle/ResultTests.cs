/*
 * Checks how BattleHelper compares a player's battle data with a report made from it. Each row of
 * Changes pairs one change with the result it must lead to; the test writes the report, applies
 * the change to the player and compares the two.
 */
using Holm.Battle;
using Holm.Exchange;
using static Holm.Proto.CSBattleCheckResult;

namespace Holm.Game.Tests.Battle;

public sealed class ResultTests
{
    public static TheoryData<CSBattleCheckResult, Action<BattlePlayRuntimeData>> Changes =>
        new()
        {
            { CS_BATTLE_CHECK_OK, static _ => { } },
            { CS_BATTLE_CHECK_PLAYER_HP_ERR, static player => player.m_hp++ },
            { CS_BATTLE_CHECK_PLAYER_GOLD_ERR, static player => player.m_gold-- },
            { CS_BATTLE_CHECK_PLAYER_BATTLEGRIDITEMDATA_ERR, static player => player.m_gridItemList[1].Pos = 9 },
            { CS_BATTLE_CHECK_PLAYER_BATTLEMONSTERKILLDATA_ERR, static player => player.m_killMonsterDatas.RemoveAt(0) },
        };

    [Theory, MemberData(nameof(Changes))]
    public void A_result_is_held_against_the_battle_played_again(CSBattleCheckResult result, Action<BattlePlayRuntimeData> change)
    {
        var snap = new BattleRuntimeCheckSnap { IsWin = 1 };
        var player = new BattlePlayRuntimeData
        {
            m_roleID = 7,
            m_hp = 50,
            m_gold = 30,
        };
        // There are two items so that the row that moves the second one shows the comparison going
        // past the first.
        player.m_gridItemList.AddRange([
            new BattleGridItemData { ItemId = 103, Pos = 7 },
            new BattleGridItemData { ItemId = 116, Pos = 8 },
        ]);
        player.m_killMonsterDatas.Add(new BattleMonsterKillData { MonsterID = 1, KillCnt = 20 });
        snap.m_listPlayerData.Add(player);
        var report = new CSBattleRunCheckData();
        // The report has to be written before the change, or it would hold the change too and
        // every row would match.
        BattleHelper.ConvSnap2Cs(snap, report);
        change(player);
        Assert.Equal(result, BattleHelper.CheckResultByPlayerData(player, report.PlayerRunData[0]));
    }
}
