/*
 * Shows the details of the treasure hunt: a place that can be entered, a kind of treasure, and a
 * single treasure held in a battle. The place window joins the fixed configuration of an area with
 * the server's data on it, and fills itself again from the remembered area when new data arrives.
 * Its ticket display is separate, so a change of currency redraws only that. The two tips are
 * filled once from the booty configuration, and the battle one can also sell its piece.
 */
namespace Holm.Game;

/// <summary>A place of the hunt: what lies there, who has found what, and the way in.</summary>
[Template("GoldMatchChallengeUI")]
public sealed partial class GoldMatchChallengeUI : ModeDialog, IEventWindow
{
    /// <summary>
    /// In order of difficulty, which counts from 1. InitUI clamps it to the table, so 0 uses the
    /// first row and 7 the last.
    /// </summary>
    private static readonly (TextDefine Name, TextDefine Color)[] s_difficulties =
    [
        (TextDefine.ID_LABEL_GOLD_MATCH_DIFFICULTY_NAME1, TextDefine.ID_LABEL_GOLD_MATCH_DIFFICULTY_COLOR1),
        (TextDefine.ID_LABEL_GOLD_MATCH_DIFFICULTY_NAME2, TextDefine.ID_LABEL_GOLD_MATCH_DIFFICULTY_COLOR2),
        (TextDefine.ID_LABEL_GOLD_MATCH_DIFFICULTY_NAME3, TextDefine.ID_LABEL_GOLD_MATCH_DIFFICULTY_COLOR3),
        (TextDefine.ID_LABEL_GOLD_MATCH_DIFFICULTY_NAME4, TextDefine.ID_LABEL_GOLD_MATCH_DIFFICULTY_COLOR4),
    ];

    private List<GoldMatchTreasureItem>? m_treasureItemList;
    private List<GoldMatchChallengeUIRecordItem>? m_recordItemList;
    private int m_areaID,
        m_chapterID;

    public ActivityType? Event => ActivityType.ACTIVITY_TYPE_GOLD_MATCH;

    /// <summary>
    /// Needs both the area's configuration and the server's data on the place. If either is
    /// missing, it returns before it changes anything, so the window keeps what it showed.
    /// </summary>
    public void InitUI(int areaID)
    {
        if (
            GoldMatchConfigMgr.Instance.GetAreaCfg(areaID) is not { } area
            || GoldMatchDataMgr.Instance.GetChapterData(areaID) is not { } place
        )
            return;
        m_areaID = areaID;
        var difficulty = s_difficulties[Math.Clamp(area.Difficulty, 1, s_difficulties.Length) - 1];
        (m_textHeadline.text, m_textHeadline.color) = (G.R(difficulty.Name), UICommonCfg.ParseColor(G.R(difficulty.Color)));
        UICommonCfg.SetSprite(m_imgPlace, GoldMatchChapterItem.PictureOf(area));
        // Zeros in the configured list are dropped, as they name no treasure. The label replaces
        // the count with the worth; for an ID without a booty row it is empty.
        this.Fill(
            ref m_treasureItemList,
            Array.FindAll(area.TreasureList, static id => id != 0),
            m_tfTreasures,
            static (item, id) => item.UpdateItem(id, 1, $"{GoldMatchDataMgr.WorthOf(id)}")
        );

        // The area ID finds the data, but the battle and the monster window need the chapter ID,
        // which comes with the server's data.
        m_chapterID = place.ChapterID;
        m_textTitle.text = place.Name;
        this.Fill(ref m_recordItemList, place.HisList, m_tfRecords, static (item, find) => item.Init(find), m_itemRecord);
        m_goNoRecord.SetActive(place.HisList.Count == 0);
        m_progress.Set(place.VisitsLeft(area), area.ChallengeCnt);
        // VisitsLeft doesn't go below zero, so exactly one of the two objects is shown. With 10
        // visits allowed and 12 made, it gives 0 and the way in is hidden.
        m_goFight.SetActive(place.VisitsLeft(area) > 0);
        m_goNoFight.SetActive(place.VisitsLeft(area) == 0);
        ShowTickets();
    }

    protected override void RegisterEvent()
    {
        // Redraws on a change of any currency, since ShowTickets reads the ticket count itself and
        // ignores the event's values.
        AddUIEvent<CurrencyType, uint>(IActorLogicEvent_Event.OnPlayerOtherCurrencyChange, (_, _) => ShowTickets());
        // Each day brings new visits.
        AddUIEvent(IGoldMatchUI_Event.UpdateGoldMatchChapterData, () => InitUI(m_areaID));
    }

    /// <summary>
    /// A battle is priced at one ticket, so three in hand read "3/1". The last argument tells the
    /// button whether that is enough.
    /// </summary>
    private void ShowTickets() =>
        m_btnChallenge.SetCost(
            UICommonCfg.GetCurrencyIconName(GoldMatchDataMgr.Ticket),
            $"{GoldMatchDataMgr.Tickets}/1",
            GoldMatchDataMgr.Tickets > 0
        );

    private void OnClickChallengeBtn()
    {
        // Without a ticket the button leads to the purchase offer instead of the battle.
        if (GoldMatchDataMgr.Tickets > 0)
            Modes.Start(m_chapterID);
        else
            GoldMatchMainUI.OfferTicket();
    }

    private void OnClickBuyBtn() => GoldMatchMainUI.OfferTicket();

    private void OnClickDescBtn() => UISys.Mgr.ShowWindowAsync<MonsterShowUI>(window => window.InitContent(m_chapterID, true));

    private void OnClickCloseBtn() => Close();
}

[Template("GoldMatchChallengeUI/m_itemRecord")]
public sealed partial class GoldMatchChallengeUIRecordItem : UIWindowWidget
{
    public void Init(CSGoldMatchHisTreasureEntry find) =>
        (m_textName.text, m_textValue.text) = (G.R(TextDefine.ID_LABEL_GOLD_MATCH_RECORD_NAME_TEXT, find.Name), $"{find.RichValue}");
}

[Template("GoldMatchItemTipsUI")]
public sealed partial class GoldMatchItemTipsUI : TipsWindow
{
    public void InitUi(int itemID, int num)
    {
        // An ID without a booty row leaves the window as its template has it.
        if (GoldMatchConfigMgr.Instance.GetBootyCfg(itemID) is not { } row)
            return;
        // The name comes from the battle bag's configuration and the rest from the booty row, so a
        // missing name gives an empty title while the other fields are still filled.
        m_textTitle.text = BattleBagCfgMgr.Instance.GetBagItemCfg(itemID)?.Name ?? "";
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)row.Quality);
        UICommonCfg.SetSprite(m_imgIcon, row.Icon);
        m_textQuality.text = G.R(TextDefine.ID_LABEL_TIP_UI_QUALITY_TEXT, UICommonCfg.GetQualityName((ColorQuality)row.Quality));
        m_textCount.text = G.R(TextDefine.ID_LABEL_TIP_UI_NUM_TEXT, num);
        m_textValue.text = G.R(Texts.Modes.Worth, row.RichesValue);
        m_textDesc.text = row.DescText;
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A treasure in a battle: carry it out for its riches, or sell it for coins now.</summary>
[Template("BattleTreasureTipUI")]
public sealed partial class BattleTreasureTipUI : ModeDialog
{
    private uint m_uid;

    public void InitTipUI(Holm.Battle.BattleBagItemData itemData)
    {
        // Kept before the early return below, so that the sell button refers to this piece even
        // when it has no booty row. Title and icon don't need that row either.
        m_uid = itemData.uid;
        m_textTitle.text = BattleBagCfgMgr.Instance.GetBagItemCfg(itemData.ItemID)?.Name ?? "";
        UICommonCfg.SetSprite(m_imgIcon, BattleBagCfgMgr.Instance.GetBagItemIcon(itemData.ItemID, itemData.MergeLv));
        if (GoldMatchConfigMgr.Instance.GetBootyCfg(itemData.ItemID) is not { } row)
            return;
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)row.Quality);
        m_textValue.text = G.R(Texts.Modes.Worth, row.RichesValue);
        m_btnSell.SetCost("battle-coin", $"+{row.Price}");
    }

    /// <summary>
    /// The tip belongs to a battle, so it goes when the battle's windows are told to close,
    /// whatever value the event carries.
    /// </summary>
    protected override void RegisterEvent() => AddUIEvent<bool>(IBattleUI_Event.CloseAllBattleUI, _ => Close());

    private void OnClickSellBtn()
    {
        // Sells by uid, not by ItemID, so the piece that was opened is the one named. The window
        // then closes without looking at a result.
        BattleCoreSys.Instance.SellBagItem(m_uid);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
