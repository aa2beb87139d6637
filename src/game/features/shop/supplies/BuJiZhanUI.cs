/*
 * Draws the supply station as rows of three places. RefreshUI sets the number of rows and gives
 * each its first index; a row passes each place a crate from DataList or null, and the place shows
 * the crate, the wait for the next one, or nothing. Clicks just send requests, and the window is
 * redrawn when the data manager raises UpdateInfo.
 */
namespace Holm.Game;

/// <summary>The supply station: crates on shelves, and a place for the one that comes next.</summary>
[Template("BuJiZhanUI")]
public sealed partial class BuJiZhanUI : UIWindow
{
    public const int ROW_COUNT = 3;

    private List<BuJiZhanRowItem>? m_rows;

    private static BuJiZhanDataMgr Station => BuJiZhanDataMgr.Instance;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>Enough for the crates and the one that comes next, but no more than a full station needs.</summary>
    public static int RowsFor(int crates, int room) => Math.Min((room + ROW_COUNT - 1) / ROW_COUNT, crates / ROW_COUNT + 1);

    public void RefreshUI()
    {
        // With room for 9, 2 crates need 1 row and 3 need 2, as the next one wants a place; 9
        // would ask for 4 rows but are held at 3.
        AdjustIconNum(ref m_rows, RowsFor(Station.NowSupplyCnt, (int)Station.MaxSupplyCnt), m_tfRowContent, m_itemRow);
        for (var i = 0; i < m_rows.Count; i++)
            m_rows[i].SetData(i * ROW_COUNT);
        m_btnGetAll.IsPromising = Station.GetBuJiZhanRedAll();
        m_textBuJiTips.text = G.R(Texts.Events.SupplyProgress, Station.NowSupplyCnt, Station.MaxSupplyCnt);
    }

    protected override void RegisterEvent() => AddUIEvent(IBuJiZhanUI_Event.UpdateInfo, RefreshUI);

    protected override void OnCreate()
    {
        CreateWidgetByType<CurrencyDisplayBlock>(m_rectCurrencyParent);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.UIBuJiZhanOpen);
        RefreshUI();
    }

    private void OnClickGetAllBtn() => BuJiZhanNetMgr.Instance.SendGetSupplyReq(0);

    private void OnClickCloseBtn() => Close();
}

[Template("BuJiZhanUI/m_itemRow")]
public sealed partial class BuJiZhanRowItem : UIWindowWidget
{
    private List<BuJiZhanItem>? m_slots;

    public void SetData(int firstIndex)
    {
        AdjustIconNum(ref m_slots, BuJiZhanUI.ROW_COUNT, m_tfBuJiNode, m_itemBuJi);
        // Past the end of DataList a place gets null, not an exception.
        for (var i = 0; i < m_slots.Count; i++)
            m_slots[i].SetData(firstIndex + i, BuJiZhanDataMgr.Instance.DataList.ElementAtOrDefault(firstIndex + i));
    }
}

[Template("BuJiZhanUI/m_itemRow/m_itemBuJi")]
public sealed partial class BuJiZhanItem : UIEventItem<BuJiZhanItem>
{
    private BuJiZhanData? m_data;

    public void SetData(int index, BuJiZhanData? data)
    {
        m_data = data;
        var station = BuJiZhanDataMgr.Instance;
        sceneObject.name = data == null ? "next" : "crate";
        // Crates fill the places from 0, so the index equal to their count is the waiting place:
        // with 4 crates, place 4 waits and place 5 is hidden.
        Show(data != null || index == station.NowSupplyCnt);
        m_goCrate.SetActive(data != null);
        m_goWaiting.SetActive(data == null);
        m_imgIcon.sceneObject.SetActive(data?.Cfg != null);
        UICommonCfg.SetSprite(m_imgIcon, data?.Cfg?.Icon);
        // Shows the amount of the first award, or 0 when the kind is unknown or has no awards.
        m_textCount.text = $"×{(data?.Cfg?.AwardList is { AwardItemCnt: > 0 } awards ? awards.AwardItem[0].AwardItemCnt : 0)}";
        m_textTime.RunTo(data?.Data?.ExpiredTime ?? station.NextSupplyTime, null, Write);

        static string Write(int left) => left > 0 ? TimeUtil.GetFormatTime(left, FormatTimeType.DayHourMinType_1, " : ") : "";
    }

    protected override void BindMemberProperty() =>
        BindClickEvent(_ =>
        {
            // The waiting place has no crate and must send nothing, since a request with 0 takes
            // all crates.
            if (m_data != null)
                BuJiZhanNetMgr.Instance.SendGetSupplyReq(m_data.GID);
        });
}
