/*
 * Shows today's trial grounds: effects, grid, attempts and points, with buttons for the plain and
 * the ranked trial and for buying attempts. Everything is read from ShiLianZhiDiDataMgr, and
 * Refresh runs on creation and whenever the challenge data or the trial data change. The boxes are
 * a widget that listens for trial data by itself, so the window only creates it. A single text
 * bubble, made by the window, is shared by the effect items.
 */
namespace Holm.Game;

/// <summary>The trial grounds: what is different today, the plain trial with its boxes, and the ranked one.</summary>
[Template("ShiLianZhiDiUI")]
public sealed partial class ShiLianZhiDiUI : ModeWindow
{
    private List<ShiLianZhiDiBuffItem>? m_listBuffItem;
    private CommonTextTipsItem m_commonTextTipsItem = null!;
    private BattleGridShowItem m_todayGridItem = null!;

    private static ShiLianZhiDiDataMgr Trials => ShiLianZhiDiDataMgr.Instance;

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        // AttemptsLeft also depends on the rules, which are kept by the challenge manager and not
        // by the trial push, so both events are needed.
        AddUIEvent(IBattleUI_Event.OnPlayerChallengeDataUpdate, Refresh);
        AddUIEvent(IChallenge_Event.OnDataUpdate, Refresh);
    }

    protected override void OnCreate()
    {
        CreateWidget<ModeEntries>(m_itemEntries)!.Init(CSRankIDCommonList.RANKID_TRIAL, TextDefine.ID_LABEL_SHILIANZHIDI_RULE_TEXT);
        CreateWidget<RankPodium>(m_itemTop)!.Init(CSRankIDCommonList.RANKID_TRIAL);
        CreateWidget<ShiLianZhiDiBoxes>(m_itemBoxes);
        // The bubble and the grid item must exist before Refresh, which hands the one to the
        // effect items and fills the other.
        m_commonTextTipsItem = CreateWidgetByType<CommonTextTipsItem>(m_transform, false)!;
        m_todayGridItem = CreateWidgetByType<BattleGridShowItem>(m_tfGrid)!;
        Refresh();
    }

    private void Refresh()
    {
        // Before the first push there is nothing to draw; OnDataUpdate brings the window here
        // again.
        if (Trials.Data is not { } data)
            return;
        m_textTitle.text = LevelCfgMgr.Instance.GetChapterCfg(Trials.NormalChapter)?.Name ?? "";
        m_textTime.RunWith(Texts.Modes.TrialTimeLeft, ChallengeDataMgr.GetNextRefreshTime());
        if (Trials.AttemptsLeft is { } left)
            m_textCount.text = G.R(TextDefine.ID_LABEL_SHILIANZHIDI_LAST_CHALLENGE_TIP, left);
        // CanRank is both lock and limit: 0 means the ranked trial is closed, and any other number
        // is how often it may be played. With 2 allowed and 1 played, 1 is left.
        m_goPaiWeiLock.SetActive(data.CanRank == 0);
        m_textPaiWeiCount.text =
            data.CanRank == 0
                ? G.R(Texts.Modes.AfterPlainTrial)
                : G.R(TextDefine.ID_LABEL_SHILIANZHIDI_LAST_CHALLENGE_TIP, data.CanRank - data.ChallengeRankCnt);
        m_textPaiWeiPoint.text = G.R(TextDefine.ID_LABEL_SHILIANZHIDI_PAIWEI_SCORE_TIP, data.RankScore);

        // Only the first EffectSlotCnt entries count, so the list is cut before it is sorted. With
        // a count of 2 and slots 3, 1, 0 the result is 1, 3; sorting first would let the unused 0
        // push out the 3.
        var effects = data.EffectSlotList.Take(data.EffectSlotCnt).OrderBy(static slot => slot.SlotID).ToList();
        this.Fill(ref m_listBuffItem, effects, m_tfBuffs, (item, slot) => item.Init(slot.EffectID, m_commonTextTipsItem), m_itemBuff);
        // The cells and their magic come from the manager, which has already looked up and parsed
        // the grid that the push only names by ID.
        m_todayGridItem.InitItem(Trials.NormalChapter, Trials.GetUnlockGridIdxList());
        m_todayGridItem.InitGridMagic(Trials.GridMagic, Trials.GetMagicGridIdxList());
    }

    private void OnClickDetailBtn() =>
        UISys.Mgr.ShowWindowAsync<MonsterShowUI>(static window => window.InitContent(Trials.NormalChapter, false));

    private void OnClickGridBtn() => UISys.Mgr.ShowWindowAsync<UnlockGridShowUI>();

    /// <summary>
    /// Both ways lead to the plain trial, as the ranked one has its own button. The question comes
    /// up only when attempts at both are left, and before the first push a click does nothing.
    /// </summary>
    private void OnClickChallengeBtn()
    {
        // There is nothing to choose when only one of the two can still be played.
        if (Trials is { AttemptsLeft: > 0, HasRankedLeft: true })
            Modes.Ask(G.R(TextDefine.ID_LABEL_TRIAL_NORMAL_FIGHT_TIP), static () => Modes.Start(Trials.NormalChapter));
        else if (Trials.Data != null)
            Modes.Start(Trials.NormalChapter);
    }

    private void OnClickPaiWeiBtn() => Modes.Start(Trials.PaiWeiChapter);

    private void OnClickBuyBtn()
    {
        // The rules give the daily limit and the price list, and the data how many were bought, so
        // both are needed.
        if (Trials.Data is not { } data || ShiLianZhiDiDataMgr.Rules is not { } rules)
            return;
        // With a limit of 3 and 1 bought, 2 are left, and the price asked is that of purchase
        // number 2, since prices go by the count. If that step has no price, no question is shown.
        var left = rules.DailyBuyChallengeCnt - data.BuyChallengeCnt;
        if (left < 1)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_SHILIANZHIDI_BUY_LIMIT_TIP);
        else if (LadderPriceCfgMgr.Instance.GetLadderPriceCfg((int)rules.PriceID, data.BuyChallengeCnt + 1) is { } price)
            Modes.Ask(
                G.R(
                    TextDefine.ID_LABEL_SHILIANZHIDI_BUY_CNT_TIP,
                    price.CurrencyNum,
                    UICommonCfg.GetCurrencyName((CurrencyType)price.CurrencyType),
                    left
                ),
                static () => ChallengeNetMgr.Instance.ChallengeActBuyCountReq(ChapterType.CHAPTER_TYPE_TRIAL, false)
            );
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>One of the things that are different today.</summary>
[Template("ShiLianZhiDiUI/m_itemBuff")]
public sealed partial class ShiLianZhiDiBuffItem : UIEventItem<ShiLianZhiDiBuffItem>
{
    public void Init(int buffId, CommonTextTipsItem commonTextTips)
    {
        // An effect without a config leaves the item as it was, without a click of its own.
        if (ShiLianZhiDiCfgMgr.Instance.GetEffectConfig(buffId) is not { } row)
            return;
        UICommonCfg.SetSprite(m_imgIcon, row.BuffIcon);
        m_textName.text = row.NameId;
        BindClickEvent(_ => commonTextTips.SetText(row.Desc, transform));
    }
}

/// <summary>A few words in a bubble above a thing.</summary>
[Template("CommonTextTipsItem")]
public sealed partial class CommonTextTipsItem : UIWindowWidget
{
    /// <summary>
    /// The same bubble is used again and again: a new call replaces the words and moves it over the
    /// new thing.
    /// </summary>
    public void SetText(string text, RectTransform thing)
    {
        Show(true);
        m_textDesc.text = text;
        Bubble.PlaceAbove(m_rectPanel, m_rectTail, thing, 0);
    }

    private void OnClickClosePanelBtn() => Show(false);
}

/// <summary>Today's points on their way past the boxes, and the ranked box beside them.</summary>
[Template("ShiLianZhiDiBoxes")]
public sealed partial class ShiLianZhiDiBoxes : UIWindowWidget
{
    private List<MilestoneChest>? m_listBoxItem;
    private MilestoneChest m_paiWeiBox = null!;
    /// <summary>
    /// Made on the first click that needs it, and on the owner window rather than inside this
    /// widget.
    /// </summary>
    private ChapterBoxTip? m_boxTips;

    protected override void RegisterEvent() => AddUIEvent(IChallenge_Event.OnDataUpdate, Refresh);

    protected override void OnCreate()
    {
        // The ranked box stands apart from the list and is made once; Refresh fills it without a
        // check, so it must come first.
        m_paiWeiBox = CreateWidgetByType<MilestoneChest>(m_tfPaiWeiBox)!;
        Refresh();
    }

    private void Refresh()
    {
        // Without data there are no points to compare, and the boxes stay as they are. The ranked
        // box is worked out from the same data at this moment.
        if (ShiLianZhiDiDataMgr.Instance is not { Data: { } data, PaiWeiBox: var ranked })
            return;
        // Sorted by points, because a box's place on the bar comes from its index.
        var boxes = ShiLianZhiDiCfgMgr.Instance.GetBoxCfgList().OrderBy(static box => box.Score).ToList();
        m_textPointsName.text = G.R(Texts.Modes.Points);
        m_textPoints.text = $"{data.NormalScore}";
        m_progressPoints.value = StepBar.Fill(data.NormalScore, boxes.Select(static box => (long)box.Score));
        AdjustIconNum(ref m_listBoxItem, boxes.Count, m_tfChests);
        foreach (var (i, box) in boxes.Index())
        {
            // RecvNormalBoxScore is a mark, not a count: at 40, the boxes for 20 and 40 are taken
            // and the one for 60 is not.
            var state = ClaimButton.StateOf(data.RecvNormalBoxScore >= box.Score, data.NormalScore >= box.Score);
            m_listBoxItem[i].Init((i + 1f) / boxes.Count, $"{box.Score}", state);
            Bind(m_listBoxItem[i], state == ClaimState.Claim, true, box.BootyID);
        }
        m_paiWeiBox.Init(0.5f, G.R(Texts.Modes.Ranked), ClaimButton.StateOf(ranked.HasGet, ranked.MetCondition), "art-chest-gold");
        Bind(m_paiWeiBox, ranked.CanGet, false, ranked.BootyID);
    }

    /// <summary>
    /// What a click does is settled here from the values of one drawing, so Refresh has to bind
    /// every box again when the data change.
    /// </summary>
    private void Bind(MilestoneChest chest, bool canGet, bool isNormal, int bootyId) =>
        chest.BindClickEvent(_ =>
        {
            // A box that can be claimed sends the request, with isNormal telling the server which
            // kind; any other shows its contents.
            if (canGet)
                ShiLianZhiDiNetMgr.Instance.GetTrialBoxReq(isNormal);
            else
                (m_boxTips ??= CreateWidgetByType<ChapterBoxTip>(OwnerWindow!.transform)!).SetValue(bootyId, 0, chest.transform);
            // Comes on top of the contents: a ranked box whose condition isn't met also says how
            // many runs and points it asks for. One already taken has met it and stays silent.
            if (!isNormal && !ShiLianZhiDiDataMgr.Instance.PaiWeiBox.MetCondition)
                UIManager.ShowTipMsg(Texts.Modes.RankedBoxOpens, ShiLianZhiDiDataMgr.RunsForBox, ShiLianZhiDiDataMgr.PointsForBox);
        });
}
