namespace Holm.Game;

internal static class DayLooks
{
    /// <summary>The ground of a day: pale once it is taken, golden while it waits.</summary>
    public static void Paint(SceneObject day, bool isTaken, bool isDue) =>
        UICommonCfg.SetSprite(
            day.GetComponent<Image>(),
            isTaken ? "row-done"
                : isDue ? "row-self"
                : "row"
        );
}

/// <summary>A day of a calendar of gifts. While it is due, a tap anywhere on it claims; else its rewards explain themselves.</summary>
[Template("DayCard")]
public abstract partial class DayCard : UIEventItem<DayCard>
{
    private List<OrderSingleItem>? m_cells;
    private bool m_isDue;

    protected abstract void OnClaim();

    protected void ShowDay(long day, string title, IEnumerable<CSBootyAwardItem> awards, bool isTaken, bool isDue)
    {
        m_isDue = isDue;
        sceneObject.name = $"day{day}";
        m_textDay.text = title;
        m_goCanGet.SetActive(isDue);
        DayLooks.Paint(m_go, isTaken, isDue);
        this.Fill(ref m_cells, awards.ToList(), m_tfAwards, ShowCell, m_itemAward);

        void ShowCell(OrderSingleItem cell, CSBootyAwardItem award)
        {
            cell.InitData(award, isDue ? OnClaim : null);
            cell.SetGetState(isDue, isTaken);
        }
    }

    protected override void BindMemberProperty() =>
        BindClickEvent(_ =>
        {
            if (m_isDue)
                OnClaim();
        });
}
