/*
 * Shows both players' readiness and gold while they pack their bags, with a countdown to the end
 * of packing. Events bring in the battle's state: a stage change refreshes everything, the others
 * just their own part. Between two reported battle seconds OnUpdate works out the time left from
 * the unscaled clock. Each TeamPlayerItem also watches whether the teammate is still in the room,
 * and once he has been gone long enough it reports the own player as ready alone.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Over the bags of two: who is ready, and how long until the fight begins anyway.</summary>
[Template("BattleTeamBagUIWidget")]
public sealed partial class BattleTeamBagUIWidget : UIWindowWidget
{
    /// <summary>
    /// From this many seconds left, the slider shakes at each change of the number.
    /// </summary>
    private const float ShakeFrom = 10,
        ShakeTime = 0.05f,
        ShakeAngle = 15,
        ShakeScale = 1.1f;

    private TeamPlayerItem m_itemSelfPlayer = null!,
        m_itemOtherPlayer = null!;
    /// <summary>
    /// Length of the packing time in the battle's seconds, not the clock's. It is read in OnCreate
    /// before OnLevelStageChg, whose call of RefreshTeamMergeTime divides by it.
    /// </summary>
    private float m_teamBagMergeReadyTime;
    /// <summary>
    /// The number shown last. OnUpdate compares with it, so text and shake follow a change of the
    /// number and not every frame.
    /// </summary>
    private int LastTime;

    // The battle's second that has begun last, and when.
    private int m_time;
    private float m_timeSince;

    private static BattleCoreSys Core => BattleCoreSys.Instance;

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleLogicEvent_Event.OnRefreshTeamPlayerStage, RefreshTeamPlayerStage);
        AddUIEvent<int>(IBattleLogicEvent_Event.OnRefreshTeamMergeTime, RefreshTeamMergeTime);
        AddUIEvent(IBattleLogicEvent_Event.OnGoldChange, RefreshGoldChange);
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => OnLevelStageChg());
    }

    protected override void OnCreate()
    {
        m_teamBagMergeReadyTime = Game.Params.Int(ResDef.FuncIdDef.TeamBagMergeReadyTime);
        var (self, other) = BattleTeamUIWidget.Players();
        m_itemSelfPlayer = CreateWidgetByType<TeamPlayerItem>(m_tfPlayer1)!;
        m_itemOtherPlayer = CreateWidgetByType<TeamPlayerItem>(m_tfPlayer2)!;
        m_itemSelfPlayer.InitPlayerInfo(self, true);
        m_itemOtherPlayer.InitPlayerInfo(other, false);
        OnLevelStageChg();
    }

    protected override void OnDestroy() => Tween.Cancel(m_sliderTime.sceneObject);

    /// <summary>
    /// Brings the whole widget in line with the stage: it is seen in MergeBagStage alone, and time,
    /// readiness and gold are read afresh. OnCreate calls it too, after both items exist.
    /// </summary>
    private void OnLevelStageChg()
    {
        m_rect.sceneObject.SetActive(BattleSys.Instance.LogicVisual.GetCurGamePlayStage() == BattleGamePlayStage.MergeBagStage);
        RefreshTeamMergeTime(0);
        RefreshTeamPlayerStage();
        RefreshGoldChange();
    }

    /// <summary>
    /// Any stage but 0 counts as ready.
    /// </summary>
    private void RefreshTeamPlayerStage() => ForEach(static (item, player) => item.RefreshReadyStage(player.ReadyStage != 0));

    private void RefreshGoldChange() => ForEach(static (item, player) => item.RefreshGold(player.Gold));

    /// <summary>
    /// A player the battle doesn't have is passed over, and his item keeps what it showed.
    /// </summary>
    private void ForEach(Action<TeamPlayerItem, BattlePlayer> show)
    {
        if (Core.GetCurBattlePlayer() is { } self)
            show(m_itemSelfPlayer, self);
        if (Core.GetOtherBattlePlayer() is { } other)
            show(m_itemOtherPlayer, other);
    }

    private void RefreshTeamMergeTime(int time)
    {
        // The start moment moves when the second changes. Were it set on a repeat of the same
        // second, the countdown would jump back by the part already passed.
        if (time != m_time)
            (m_time, m_timeSince) = (time, Time.unscaledTime);
        // The division is in floats: 15 of 60 gives 0.25. The slider moves in whole battle
        // seconds, while the text is worked out in OnUpdate.
        m_sliderTime.value = time / m_teamBagMergeReadyTime;
    }

    /// <summary>The battle's seconds are shorter than those of a clock; the players see the clock's.</summary>
    protected override void OnUpdate()
    {
        // Taken off before rounding up, so that float noise adds no second: 20.00001 would become
        // 21, but 19.99001 gives 20.
        const float rounding = 0.01f;
        // The speed-up is in tenths: 15 means 1.5 battle seconds to one of the clock. Below 10 it
        // counts as 1, which also keeps the division below from zero.
        var speed = Math.Max(Core.BattleClientSpeedUp / 10f, 1);
        // The part since the last report is capped at one battle second, so the countdown waits if
        // the next report is late.
        var passed = m_time + Math.Min((Time.unscaledTime - m_timeSince) * speed, 1);
        // With 60 to pack, second 30 reported 0.4 s ago and speed 1.5, passed is 30.6; 29.4 / 1.5
        // = 19.6 clock seconds are left, shown as 20.
        var left = (int)Math.Ceiling((m_teamBagMergeReadyTime - passed) / speed - rounding);
        if (left == LastTime)
            return;
        LastTime = left;
        m_textTime.text = $"{left}";
        if (left > ShakeFrom)
            return;

        var slider = m_sliderTime.sceneObject;
        // A shake cut short would leave the slider tilted or enlarged and the next would start
        // from there, so it is put straight first.
        Tween.Cancel(slider);
        (slider.transform.localRotation, slider.transform.localScale) = (Quaternion.identity, Vector3.one);
        Tween.RotateZ(slider, ShakeAngle, ShakeTime).SetPingPong(2);
        Tween.Scale(slider, Vector3.one * ShakeScale, ShakeTime).SetPingPong(2);
    }
}

/// <summary>One of the two while they pack.</summary>
[Template("TeamPlayerItem")]
public sealed partial class TeamPlayerItem : UIWindowWidget
{
    private const byte ReadyAlone = 2;
    private const float DotTime = 0.5f,
        UrgeShowTime = 1;

    // A change of networks takes some seconds. The relay counts a mate as gone after RelayRoom.AwayAfter, so less than that changes nothing.
    private const float Patience = 8;

    private CSMiniRoleBaseShowData? m_playerinfo;
    private GameTimer? m_urgeShowTimer;
    private bool m_isSelf,
        m_hasLeft,
        m_readyStage;
    /// <summary>
    /// m_curTime adds up scaled time for the dots; m_waitUntil is a moment on the unscaled clock.
    /// </summary>
    private float m_curTime,
        m_waitUntil;
    private int dotCount;

    /// <summary>
    /// False as well when there is no own player, since null &gt; 0 is false.
    /// </summary>
    private static bool IsOwnPlayerReady => BattleCoreSys.Instance.GetCurBattlePlayer()?.ReadyStage > 0;

    /// <summary>
    /// Without info the name and head stay untouched and the offline mark is shown. m_isSelf has to
    /// be set before the check at the end, which takes just the mate for gone.
    /// </summary>
    public void InitPlayerInfo(CSMiniRoleBaseShowData? info, bool isSelf)
    {
        (m_playerinfo, m_isSelf) = (info, isSelf);
        if (info != null)
        {
            m_textplayerName.text = info.RoleName;
            CreateWidgetByType<PlayerHeadItem>(m_tfHeadIcon)!.SetValue(info);
        }
        CheckCurPlayerOffLineOrNot();
    }

    /// <summary>
    /// The urge button sits on the mate's item but depends on the own player's readiness, so a
    /// change on either side has to refresh both items, as ForEach does.
    /// </summary>
    public void RefreshReadyStage(bool readyStage)
    {
        m_readyStage = readyStage;
        m_imgReady.sceneObject.SetActive(readyStage);
        RefreshStageText();
        m_btnUrge.sceneObject.SetActive(!m_isSelf && IsOwnPlayerReady);
    }

    public void RefreshGold(int gold) => m_textgold.text = $"{gold}";

    protected override void RegisterEvent()
    {
        AddUIEvent<ulong>(ITeamUI_Event.OnShowBattleUrgeBubble, OnShowUrgeBubble);
        AddUIEvent(ITeamUI_Event.UpdateInviteTeamData, CheckCurPlayerOffLineOrNot);
    }

    protected override void OnUpdate()
    {
        // Said again: nobody hears it while the battle is caught up with, nor does it count as long as anything comes from the mate.
        if (m_hasLeft && IsOwnPlayerReady && Time.unscaledTime > m_waitUntil && !BattleSys.Instance.AwaitsOwnCommands)
        {
            // The same field serves for the first wait and for the repeats: a mate gone at second
            // 100 is given until 108, and from then on the message is sent about once a second
            // while the conditions hold.
            m_waitUntil = Time.unscaledTime + 1;
            BattleCoreSys.Instance.TeamPlayerStage(ReadyAlone);
        }
        // The time is added in the last condition, so it counts just while the text is visible and
        // the player is still choosing. The dots run 0, 1, 2, 3 and start over: a dotCount of 5
        // gives one.
        if (m_readyStage || m_hasLeft || !m_textstage.sceneObject.activeInHierarchy || (m_curTime += Time.deltaTime) < DotTime)
            return;
        m_curTime = 0;
        m_textstage.text = G.R(Texts.Battle.MateIsChoosing) + new string('.', dotCount++ % 4);
    }

    protected override void OnDestroy()
    {
        Tween.Cancel(m_tfUrgeBubble.sceneObject);
        GameTimerMgr.Instance.DestroyTimer(m_urgeShowTimer);
    }

    private void RefreshStageText() =>
        m_textstage.text = G.R(
            m_hasLeft ? Texts.Battle.MatesBagStays
            : m_readyStage ? Texts.Battle.MateIsReady
            : Texts.Battle.MateIsChoosing
        );

    /// <summary>Who is ready doesn't wait for a teammate who has gone, unless that one is back at once: he may still be packing.</summary>
    private void CheckCurPlayerOffLineOrNot()
    {
        var hadLeft = m_hasLeft;
        m_hasLeft = !m_isSelf && PlayerData.Current != null && !TeamSys.Instance.IsCurRoomHasOtherPlayers();
        // Patience starts when he goes. A further team update while he is away must not push the
        // moment back, or the own player could wait without end.
        if (m_hasLeft && !hadLeft)
            m_waitUntil = Time.unscaledTime + Patience;
        m_goOffLine.SetActive(m_playerinfo == null || m_hasLeft);
        RefreshStageText();
    }

    /// <summary>
    /// Both items get the event; the one with that role id shows the bubble, and an item without
    /// info ignores it.
    /// </summary>
    private void OnShowUrgeBubble(ulong roleID)
    {
        if (m_playerinfo?.RoleID != roleID)
            return;
        var bubble = m_tfUrgeBubble.sceneObject;
        bubble.SetActive(true);
        PopIn.Play(m_tfUrgeBubble);
        // The timer of an earlier urge would hide the bubble before the new one has had its full
        // second.
        GameTimerMgr.Instance.DestroyTimer(m_urgeShowTimer);
        m_urgeShowTimer = GameTimerMgr.Instance.CreateUnscaleOnceTimer(
            "BattleTopUrgeBubbleHide",
            UrgeShowTime,
            () =>
                Tween
                    .Scale(bubble, Vector3.zero, PopIn.Seconds)
                    .SetEase(Ease.OutBack)
                    .SetIgnoreTimeScale()
                    .OnComplete(() => bubble.SetActive(false))
        );
    }

    private void OnClickUrgeBtn() => TeamworkNetMgr.Instance.SendUrgeStartBattleReq();
}
