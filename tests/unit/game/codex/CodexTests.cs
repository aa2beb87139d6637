/*
 * Checks that TuJianDataMgr keeps entries of its own. One push object is sent twice with its entry
 * changed in between, and what the codex learned the first time has to stay.
 */
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.Codex;

/// <summary>What the codex keeps of what it is told.</summary>
public sealed class CodexTests
{
    [Fact]
    public void A_codex_entry_outlasts_the_reuse_of_its_packet()
    {
        using var engine = EngineHost.Silent();
        TestGame.Start();
        using var files = new TableFiles();
        var (codex, push) = (new TuJianDataMgr(), new CSNotifyTuJianData { TuJianCnt = 1 });
        push.TuJianList[0] = new()
        {
            ID = 7,
            Type = 2,
            CompleteTime = 1,
        };
        codex.UpdateNotifyTuJianData(push);
        (push.TuJianList[0].ID, push.TuJianList[0].Recv) = (8, 1);
        // The same object now says id 8 with Recv 1; a kept reference would have turned entry 7
        // into that.
        codex.UpdateNotifyTuJianData(push);

        Assert.True(codex.GetTuJianData(7, 2)!.GetRedPoint());
        Assert.Equal(1, codex.GetOpenTuJianCount(2, 0));
    }
}
