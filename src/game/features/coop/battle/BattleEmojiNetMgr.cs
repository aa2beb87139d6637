namespace Holm.Game;

/// <summary>The faces and words that two send each other in a battle.</summary>
public sealed class BattleEmojiNetMgr : DataCenterModule<BattleEmojiNetMgr>
{
    private static IBattleUI UI => GameEvent.Get<IBattleUI>();

    public override void Init()
    {
        Net.On<CSBattleZoneNotifyGifData>(NotifyBattleEmjioDataRes);
        Net.On<CSBattleZoneNotifyGif>(NotifyBattleEmojiTriggerRes);
    }

    /// <summary>The sender too sees it only when the server passes it on. The fight doesn't wait for that.</summary>
    public void SendBattleEmojiGifReq(int gifID) =>
        Net.Ask<CSBattleZoneSendGifRes>(
            new CSBattleZoneSendGifReq { GifID = gifID },
            _ =>
            {
                UI.OnSelectEmojiInBattle(gifID);
                UI.OnCloseBattleEmojiUI();
            },
            wait: false
        );

    private static void NotifyBattleEmjioDataRes(CSBattleZoneNotifyGifData push) => BattleEmojiDataMgr.Instance.UpdataUnlockEmjioList(push);

    private static void NotifyBattleEmojiTriggerRes(CSBattleZoneNotifyGif push) =>
        UI.OnUpdateBattleRoleEmojiShow(new CSBattleZoneNotifyGif { GifID = push.GifID, RoleID = push.RoleID });
}

/// <summary>Which of them the role has.</summary>
public sealed class BattleEmojiDataMgr : BaseLogicSys<BattleEmojiDataMgr>
{
    private readonly List<uint> m_unlockEmjioList = [];

    public IReadOnlyList<uint> Unlocked => m_unlockEmjioList;

    public override void OnRoleLogout() => m_unlockEmjioList.Clear();

    /// <summary>Nothing is ever taken away.</summary>
    public void UpdataUnlockEmjioList(CSBattleZoneNotifyGifData data)
    {
        foreach (var entry in data.GifList.Take((int)data.GifCnt))
            if (entry.IsActive == 1 && !m_unlockEmjioList.Contains(entry.GifID))
                m_unlockEmjioList.Add(entry.GifID);
        GameEvent.Get<IBattleUI>().UpdateUnlockLevelEmojiData();
    }
}
