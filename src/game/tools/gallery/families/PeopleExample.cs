/*
 * Shows a ranking with three podium places, a recycled list for the ranks below them and a fixed
 * row for the player. The list and the fixed row use the same row class, and ScoreOf gives both
 * podium and rows their scores, so these fit the ranks.
 */
namespace Holm.Game;

[Template("PeopleExample")]
internal sealed partial class PeopleExample : UIWindow
{
    private static readonly string[] s_names = ["Nora", "Sir Pounce", "Juniper", "Big Bertha", "Ottoline", "Mossbeard", "Pip"];

    protected override void OnCreate()
    {
        TabRow.Create<SwitchTabItem>(this, m_tfTabs, ["Chapters", "Power", "Guilds"], static _ => { });
        foreach (var (i, step) in new[] { m_itemFirst, m_itemSecond, m_itemThird }.Index())
        {
            var place = CreateWidget<PodiumPlace>(step)!;
            place.Init(s_names[i], ScoreOf(i + 1));
            FamilyGallery.ShowHead(place.Head, i + 1);
        }
        // The podium has the first three, so item 0 is rank 4 and the last of 997 is rank 1000.
        // Names carry on from the podium, with s_names[3] for item 0, and start over after the
        // seventh.
        CreateWidget<UIRecycleListWidget<PeopleExampleRow>>(m_scrollList.sceneObject)!
            .Init(997, m_itemRow, static (row, i) => row.Init(i + 4, s_names[(i + 3) % s_names.Length], false));
        CreateWidget<PeopleExampleRow>(m_itemSelf)!.Init(42, "Captain Milo", true);
    }

    /// <summary>
    /// Whole-number division that falls with the rank: 1 gives 98,000 and 5 gives 70,000.
    /// </summary>
    internal static string ScoreOf(int rank) => $"{980_000 / (rank + 9):N0}";

    private void OnClickCloseBtn() => Close();
}

[Template("PeopleExample/m_itemRow")]
internal sealed partial class PeopleExampleRow : UILoopItemWidget
{
    public void Init(int rank, string player, bool isSelf)
    {
        m_rank.Set(rank, isSelf);
        FamilyGallery.ShowHead(m_tfHead, rank);
        m_textName.text = player;
        m_textFact.text = "Guild: Wallflowers";
        m_textScore.text = PeopleExample.ScoreOf(rank);
    }
}
