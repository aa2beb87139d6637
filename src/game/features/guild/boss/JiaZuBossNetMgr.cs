namespace Holm.Game;

/// <summary>Cheers, difficulty and awards of the guild's boss. The fight itself starts like any chapter.</summary>
public sealed class JiaZuBossNetMgr : DataCenterModule<JiaZuBossNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyLeagueBossData>(static push => JiaZuBossDataMgr.Instance.UpdateNotifyGangBossDates(push.BossData));
        Net.On<CSNotifyRoleLeagueBossData>(static push => JiaZuBossDataMgr.Instance.UpdateNotifyPlayerGangBossData(push));
    }

    public void GangBossHelpReq() => Net.Ask<CSLeagueBossHelpRes>(new CSLeagueBossHelpReq(), static _ => AudioSys.PlayGrown());

    public void GangBossChangeDifficultyReq(int Difficulty) =>
        Net.Ask<CSLeagueBossChangeDifficultyRes>(
            new CSLeagueBossChangeDifficultyReq { Difficulty = Difficulty },
            static _ => UIManager.ShowTipMsg(Texts.Guild.DifficultyChanged)
        );

    /// <summary>The server pays all of that kind that are due, whichever one was pressed.</summary>
    public void GangBossDrawAwardReq(JiaZuBossAwardType gangBossAwardType) =>
        Net.Ask<CSLeagueBossDrawAwardRes>(
            new CSLeagueBossDrawAwardReq { LeagueBossAwardType = (int)gangBossAwardType },
            static reply => BootyHelper.ShowRewards(ProtoUtil.Clone(reply.BootyAwardList))
        );
}
