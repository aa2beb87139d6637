/*
 * Runs the archery race, from the shot to the claiming of boxes. A click raises the shared flag
 * IsPlayAniamtion and sends the shot; the ShowDriveAniantion event then swings the pointer, Reveal
 * lights the gear and rolls the cart, and EndPlayAnimation lowers the flag and redraws. While the
 * flag is up, data changes don't redraw the page, so the result isn't given away early. The last
 * configured reward is the grand prize, and the others are the boxes on the track.
 */
namespace Holm.Game;

/// <summary>The race: a shot swings the pointer to a gear, the cart rolls on, and boxes wait along the road.</summary>
[Template("XFCFRacingPage")]
public sealed partial class XFCFRacingPage : XFCFPageBase
{
    private const float StartAngle = 120,
        SwingTime = 0.2f,
        RevealTime = 1,
        Segment = 123,
        TrackEnd = 56;
    /// <summary>
    /// MiddleGear is an index into s_zoneEdges, counted from 0: zone 2 lies between 36 and -32
    /// degrees.
    /// </summary>
    private const int AboveBox = 56,
        MiddleGear = 2;

    // Where the zones of the gauge meet, in degrees against the clock.
    private static readonly float[] s_zoneEdges = [StartAngle, 86, 36, -32, -84, -StartAngle];

    private List<XFCFAccumItem>? m_xfcfAccumItems;
    private CommonSuperBoxTip m_boxTips = null!;
    private OrderSingleItem m_grandPrize = null!;

    /// <summary>
    /// Cuts the list to RewardCfgCnt entries, and is empty while the settings are missing.
    /// </summary>
    private static CSXianJieActScoreRewardCfgEntry[] Boxes => Party.ArcheryCfg is { } cfg ? cfg.RewardCfgList[..(int)cfg.RewardCfgCnt] : [];
    private static uint Metres => Party.ArcheryData?.Score ?? 0;

    public void RefreshUI()
    {
        // Splits the last entry off as the grand prize. With no entries the page stays as it is,
        // which also keeps PlaceCart from indexing an empty array.
        if (Boxes is not [.. var boxes, var grand])
            return;
        RefreshTrack(boxes);
        RefreshGrandPrize(grand);
        RefreshBtnInfo();
        m_textCurNum.text = G.R(Texts.Events.Metres, Metres);
        m_textCurRoadInfo.text = G.R(Texts.Events.MetresDriven, Metres);
        PlaceCart(Metres);
        LightGear(0);
    }

    protected override void RegisterEvent()
    {
        AddUIEvent<CSBootyAwardList, float>(IXFCFUI_Event.ShowDriveRewardTips, ShowRewardTips);
        AddUIEvent(IXFCFUI_Event.ShowDriveAniantion, StarPlanAnimation);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshBtnInfo);
        AddUIEvent(IXFCFUI_Event.ShowDriveDataChange, OnDataChange);
    }

    protected override void OnCreate()
    {
        m_boxTips = CreateWidgetByType<CommonSuperBoxTip>(m_transform, false)!;
        m_grandPrize = CreateWidget<OrderSingleItem>(m_itemGrandPrize)!;
        RefreshUI();
    }

    protected override void OnDestroy()
    {
        // The flag lives in the data manager and outlasts the page. If it stayed up after the
        // tween is cancelled, the next page would hide its button and refuse shots.
        Tween.Cancel(m_goPointRoot);
        Party.IsPlayAniamtion = false;
    }

    private void OnDataChange()
    {
        if (!Party.IsPlayAniamtion)
            RefreshUI();
    }

    private void RefreshTrack(CSXianJieActScoreRewardCfgEntry[] boxes)
    {
        // Four boxes make a track of 4 * 123 + 56 = 548.
        m_rectTrack.SetSizeWithCurrentAnchors(0, boxes.Length * Segment + TrackEnd);
        m_sliderProgress.Set(StepBar.Fill(Metres, boxes.Select(box => (long)box.ScoreCnt)), "");
        AdjustIconNum(ref m_xfcfAccumItems, boxes.Length, m_tfBoxes, m_itemAccum);
        // Boxes stand at even steps whatever their scores: four of them sit at 0.25, 0.5, 0.75 and
        // 1.
        for (var i = 0; i < boxes.Length; i++)
            m_xfcfAccumItems[i].InitData((i + 1f) / boxes.Length, boxes[i]);

        // Counts the boxes from the start that are both reached and claimed, stopping at the first
        // that isn't. With two of six done the view scrolls to 2/6; from five on it goes to the
        // end.
        var next = boxes.TakeWhile(box => box.ScoreCnt <= Metres && Party.isReceived(box.ScoreCnt)).Count();
        m_scrollRectProgress.horizontalNormalizedPosition = next < boxes.Length - 1 ? (float)next / boxes.Length : 1;
    }

    private void RefreshGrandPrize(CSXianJieActScoreRewardCfgEntry grand)
    {
        var isTaken = Party.isReceived(grand.ScoreCnt);
        var isDue = !isTaken && Metres >= grand.ScoreCnt;
        // A prize that isn't due gets null for its click action, so no claim is sent for it.
        m_grandPrize.InitData(grand.BootyAwardList, isDue ? () => XFCFNetMgr.Instance.SendActArcheryAwardReq(grand.ScoreCnt) : null);
        m_grandPrize.SetGetState(isDue, isTaken);
        m_textGrandRoad.text = G.R(Texts.Events.Metres, grand.ScoreCnt);
    }

    private void RefreshBtnInfo()
    {
        if (Party.ArcheryCfg is not { } cfg)
            return;
        var (arrow, owned) = (BootyHelper.GetBaseShowData(cfg.ArcheryType, 0).Icon, Party.GetArcheryCnt());
        // The shot button and the pointer take turns on the same flag, so this must run again
        // whenever the flag changes.
        m_btnStarCharge.sceneObject.SetActive(!Party.IsPlayAniamtion);
        m_goPointRoot.SetActive(Party.IsPlayAniamtion);
        m_btnStarCharge.SetCost(arrow, G.R(Texts.Events.ArrowsAShot, cfg.ArcheryCount), owned >= cfg.ArcheryCount);
        UICommonCfg.SetSprite(m_imgArrows, arrow);
        m_textQY.text = $"{owned}";
    }

    private void PlaceCart(float metres)
    {
        // The cart's place is its share of the last reward's score, capped at the end of the road:
        // 250 of 1000 metres gives 0.25. The divisor is at least 1, so a score of 0 can't divide
        // by zero.
        var part = Math.Min(metres / Math.Max(Boxes[^1].ScoreCnt, 1), 1);
        m_tfCart.anchorMin = m_tfCart.anchorMax = new Vector2(part, 0);
    }

    private void LightGear(uint gear)
    {
        // Gears count from 1, so 0 puts out all the lights.
        for (var i = 0; i < m_tfSpeeds.childCount; i++)
            m_tfSpeeds.GetChild(i).sceneObject.SetActive(i + 1 == gear);
    }

    private void ShowRewardTips(CSBootyAwardList rewardList, float posX)
    {
        // The event brings just an x position, so the box is found again as the one nearest to it.
        // Without boxes nothing is shown.
        if (m_xfcfAccumItems?.MinBy(box => Math.Abs(box.transform.position.x - posX)) is { } nearest)
            m_boxTips.SetValue(rewardList, AboveBox, nearest.transform);
    }

    private void StarPlanAnimation()
    {
        // Scores 1 to 5 name the five zones between the six edges: score 2 takes edges 86 and 36,
        // and a random share of 0.5 stops the pointer at 61 degrees. Any other score swings to the
        // middle zone and ends without Reveal, as there is no gear to light.
        var isKnown = Party.Score >= 1 && Party.Score < s_zoneEdges.Length;
        var zone = isKnown ? (int)Party.Score - 1 : MiddleGear;
        var angle = float.Lerp(s_zoneEdges[zone], s_zoneEdges[zone + 1], Random.Shared.NextSingle());

        RefreshBtnInfo();
        Point(StartAngle);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFanYe);
        Tween
            .Value(m_goPointRoot, StartAngle, angle, SwingTime, Point)
            .SetEase(Ease.InSine)
            .SetIgnoreTimeScale()
            .OnComplete(isKnown ? Reveal : EndPlayAnimation);

        void Point(float degrees) => m_tfPoint.localRotation = Quaternion.Euler(0, 0, degrees);
    }

    private void Reveal()
    {
        LightGear(Party.Score);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleZhuanPanZg);
        m_textCurRoadInfo.text = G.R(Texts.Events.Forward, Party.CurForWardLoad);
        // The cart starts from ForwardLoad rather than Metres: with 300 there and a shot of 50 it
        // rolls from 300 to 350.
        Tween
            .Value(m_goPointRoot, Party.ForwardLoad, Party.ForwardLoad + Party.CurForWardLoad, RevealTime, PlaceCart)
            .SetEase(Ease.OutQuad)
            .OnComplete(EndPlayAnimation);
    }

    private void EndPlayAnimation()
    {
        // The flag goes down before the redraw, because RefreshBtnInfo reads it to bring the
        // button back.
        Party.IsPlayAniamtion = false;
        RefreshUI();
    }

    private void OnClickStarChargeBtn()
    {
        if (Party.ArcheryCfg == null || Party.IsPlayAniamtion)
            return;
        // Raised before the request goes out, so a second click is refused while the reply is
        // awaited.
        Party.IsPlayAniamtion = true;
        Party.SetForward();
        XFCFNetMgr.Instance.SendActArcheryReq();
    }
}

/// <summary>A box along the road.</summary>
public sealed class XFCFAccumItem : UIWindowWidget
{
    private MilestoneChest m_chest = null!;

    public void InitData(float at, CSXianJieActScoreRewardCfgEntry entry)
    {
        var party = XFCFDataMgr.Instance;
        // Without race data the comparison with null is false, and the box can't be claimed.
        var state = ClaimButton.StateOf(party.isReceived(entry.ScoreCnt), party.ArcheryData?.Score >= entry.ScoreCnt);
        sceneObject.name = $"box{entry.ScoreCnt}";
        transform.anchorMin = transform.anchorMax = new Vector2(at, 0.5f);
        m_chest.Init(0.5f, G.R(Texts.Events.Metres, entry.ScoreCnt), state, "art-chest-silver");
        m_chest.BindClickEvent(_ =>
        {
            // The state is the one found at the last InitData. A box that can't be claimed shows
            // its contents instead, sending its own x for the page to find it by.
            if (state == ClaimState.Claim)
                XFCFNetMgr.Instance.SendActArcheryAwardReq(entry.ScoreCnt);
            else
                GameEvent.Get<IXFCFUI>().ShowDriveRewardTips(entry.BootyAwardList, transform.position.x);
        });
    }

    protected override void BindMemberProperty() => m_chest = CreateWidgetByType<MilestoneChest>(m_transform)!;
}
