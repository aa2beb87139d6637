using Holm.Core;

namespace Holm.Battle.Tests;

/// <summary>A battle whose every frame is logged, so that two runs can be compared. Use it inside <see cref="OwnThread"/>.</summary>
internal sealed class LoggedBattle
{
    private readonly BattleHashLog m_log = new();

    public LoggedBattle(StartLevelParam param, BattleInput input, BattleStep step, Action<BattleContext>? prepare = null)
    {
        var context = BattleCoreMgr.CreateContext(30, 1);
        prepare?.Invoke(context);
        Battle = BattleCoreMgr.CreateBattle(context)!;
        Step = step;
        step.SetLateStepAction(frame =>
        {
            m_log.AddFrame(context);
            AfterFrame?.Invoke(frame);
        });
        Assert.True(Battle.StartLevel(param, input, step));
    }

    public Battle Battle { get; }
    public BattleStep Step { get; }
    public Action<uint>? AfterFrame { get; set; }
    public bool IsOver => Battle.HasBattleProcessFinish;

    /// <summary>Ends the battle and keeps what is to be compared.</summary>
    public Outcome Finish()
    {
        var record = new PbWriteBuf(100_000);
        Assert.True(Battle.InputSet.ToSerilizeData(record));
        var outcome = new Outcome(m_log, Battle.GetCurrSnap(), record.beginPtr!.AsSpan(0, record.position).ToArray());
        BattleCoreMgr.DestroyBattle(Battle);
        return outcome;
    }

    internal sealed record Outcome(BattleHashLog Log, BattleRuntimeCheckSnap Snap, byte[] Record)
    {
        public void AssertSame(Outcome other)
        {
            Assert.Null(BattleHashLog.FindDifference(Log, other.Log));
            Assert.Equal("", Difference(other));
            Assert.Equal(Record, other.Record);
        }

        /// <summary>Between the results, down to raw positions.</summary>
        public string Difference(Outcome other)
        {
            var error = "";
            ZavObjectCompare.Compare(Snap, other.Snap, new PbStack(), ref error);
            return error;
        }
    }
}
