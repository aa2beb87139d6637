namespace Holm.Game;

/// <summary>Who has won lately, for whatever draws and lists that.</summary>
public sealed class WinnersNetMgr : DataCenterModule<WinnersNetMgr>
{
    public override void Init() =>
        Net.On<CSNotifySvrAwardHistoryData>(static push =>
            GameEvent.Get<IWelfareUI>().OnXianJunbaoKuActRecordChange(ProtoUtil.Clone(push))
        );

    /// <summary>They come as <see cref="IWelfareUI.OnXianJunbaoKuActRecordChange"/>.</summary>
    public static void Ask(SvrAwardHistoryType type) => Net.Send(new CSGetSvrAwardHistoryReq { Type = (int)type });
}
