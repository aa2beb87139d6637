/*
 * Opens the example windows as developer scenes and lends them sample data. The windows come back
 * here while they fill themselves: ShowRewards and ShowHead turn a plain number into icons and
 * faces, so a row needs no data beyond its index or rank.
 */
namespace Holm.Game;

/// <summary>For developers: a window of each family, written the way a feature would write it.</summary>
internal static class FamilyGallery
{
    public static readonly string[] Pets = ["penguin", "duck", "hamster", "otter", "unicorn", "lizard", "black-cat", "sauropod"];

    /// <summary>
    /// Built at first use and then kept. The examples share this one list, so they must only read
    /// it.
    /// </summary>
    public static List<BootyBaseShowData> Rewards => field ??= BootyHelper.GetBaseShowDataList(WindowGallery.Awards());

    /// <summary>
    /// The caller keeps the items between calls, so a recycled row can use its icons again. The
    /// samples wrap round: with nine of them, first 7 and count 4 show 7, 8, 0 and 1. An empty
    /// sample list would make the remainder throw.
    /// </summary>
    public static void ShowRewards(UIWindowBase owner, ref List<RewardItem>? items, Transform place, int first, int count)
    {
        owner.AdjustIconNum(ref items, count, place, justHideUnuse: true);
        for (var i = 0; i < count; i++)
            items[i].InitItem(Rewards[(first + i) % Rewards.Count]);
    }

    /// <summary>Stands in for the head of a player.</summary>
    public static void ShowHead(RectTransform place, int number)
    {
        string[] faces = ["avatars/lion", "avatars/panda", "avatars/fox", "avatars/koala", "avatars/tiger", "avatars/rabbit"];
        // A head that is already there only gets a new face. The place must hold no other child
        // before it, as the first one is taken for the head.
        var head = place.childCount > 0 ? place.GetChild(0) : Templates.Create("HeadExample", place).transform;
        UICommonCfg.SetSprite(head.Find("icon")!.GetComponent<Image>(), faces[number % faces.Length]);
    }

    [DeveloperScene]
    private static void GrowthGallery() => UISys.Mgr.ShowWindowAsync<GrowthExample>();

    [DeveloperScene]
    private static void CollectionGallery() => UISys.Mgr.ShowWindowAsync<CollectionExample>();

    [DeveloperScene]
    private static void ShelfGallery() => UISys.Mgr.ShowWindowAsync<ShelfExample>();

    /// <summary>
    /// Windows whose IsFullScreen is true are opened with ShowFullWindowAsync, here and for
    /// PlaceExample.
    /// </summary>
    [DeveloperScene]
    private static void PacksGallery() => UISys.Mgr.ShowFullWindowAsync<PacksExample>();

    [DeveloperScene]
    private static void TrackGallery() => UISys.Mgr.ShowWindowAsync<TrackExample>();

    [DeveloperScene]
    private static void PeopleGallery() => UISys.Mgr.ShowWindowAsync<PeopleExample>();

    [DeveloperScene]
    private static void PlaceGallery() => UISys.Mgr.ShowFullWindowAsync<PlaceExample>();

    /// <summary>
    /// This window stays without its samples until Init is called.
    /// </summary>
    [DeveloperScene]
    private static void CelebrationGallery() => UISys.Mgr.ShowWindowAsync<CelebrationExample>(static window => window.Init());
}
