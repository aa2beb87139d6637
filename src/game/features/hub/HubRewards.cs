using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

/// <summary>Fills a row or a grid with rewards.</summary>
internal static class HubRewards
{
    /// <summary>Those of a row of the rewards' table; false when it has none.</summary>
    public static bool ShowBooty(this UIWindowBase owner, [NotNull] ref List<RewardItem>? cells, int bootyId, Transform parent)
    {
        var rows = bootyId == 0 ? [] : BootyConfigMgr.Instance.GetBootyConfigByBootyID(bootyId) ?? [];
        owner.Fill(ref cells, rows, parent, (cell, row) => cell.InitItem(row));
        return rows.Count > 0;
    }

    public static void ShowAwards(this UIWindowBase owner, [NotNull] ref List<RewardItem>? cells, CSBootyAwardList awards, Transform parent)
    {
        owner.AdjustIconNum(ref cells, awards.AwardItemCnt, parent);
        for (var i = 0; i < awards.AwardItemCnt; i++)
            cells[i].InitItem(awards.AwardItem[i]);
    }
}
