/*
 * Keeps a copy of the latest challenge times and tells the battle interface once it is stored.
 * TimeData is null before that and after ForgetUnsent.
 */
namespace Holm.Game;

public sealed partial class ChallengeDataMgr
{
    public CSNotifyChallengeActTime? TimeData { get; private set; }

    public void UpdatePlayerChallengeTimeData(CSNotifyChallengeActTime push)
    {
        TimeData = ProtoUtil.Clone(push);
        GameEvent.Get<IBattleUI>().OnPlayerChallengeDataUpdate();
    }

    internal void ForgetUnsent() => TimeData = null;
}
