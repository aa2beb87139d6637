/*
 * Hands the codex a stage result on the server's side and then claims over the client's messages,
 * so that recording and paying are tested together.
 */
namespace Holm.Server.Tests;

/// <summary>What the codex pays, and for what.</summary>
public sealed class CodexTests : IDisposable
{
    private readonly TestServer m_server = new();

    public void Dispose() => m_server.Dispose();

    [Fact]
    public void The_codex_pays_once_and_keeps_a_weapon_apart_from_the_monster_of_its_id()
    {
        var client = m_server.Enter("Mara", "passchapter 1007", "setlevel 30");
        var end = new CSBattlePlayerRunData { WeaponRecordDataCnt = 1 };
        end.WeaponRecordDataList[0] = new() { WeaponId = 101, MaxMergeLv = 2 };
        m_server.Visit(
            client,
            player =>
            {
                player.World.Use<Codex>().OnStagePlayed(player, new ChapterConfig(), end);
                return 0;
            }
        );

        // Weapon 101 was merged up to 2, so 1011 pays while 1013, a step beyond, has nothing to
        // claim. Type 1 finds nothing under the ID that type 2 has just paid.
        client.Ask<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = 2, ID = 1011 });
        Assert.Equal(Why.Claimed, client.Refusal<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = 2, ID = 1011 }));
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = 1, ID = 1011 }));
        Assert.Equal(Why.NothingToClaim, client.Refusal<CSRecvTuJianRes>(new CSRecvTuJianReq { Type = 2, ID = 1013 }));
    }
}
