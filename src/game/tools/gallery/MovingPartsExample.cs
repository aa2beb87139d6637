/*
 * Shows swiped pages, a carousel that centres and scales its prizes, and a wheel of prizes in one
 * window. OnCreate sets up the three in turn, OnUpdate drives the pages and the carousel each
 * frame, and OnDestroy ends the wheel's helper. The helpers report back through callbacks with an
 * index, which is looked up in the shared Rewards or among the wheel's cells.
 */
namespace Holm.Game;

/// <summary>For developers: the helpers that move things in a window, each as a feature would use it.</summary>
[Template("MovingPartsExample")]
internal sealed partial class MovingPartsExample : UIWindow
{
    private const int Cells = 8;

    private readonly UICenterOnChild m_center = new();
    private readonly UIScrollScale m_scale = new();
    private ScrollSwitchPageMgr m_pages = null!;
    private RouletteUIHelper m_spin = null!;

    [DeveloperScene]
    private static void MovingPartsGallery() => UISys.Mgr.ShowWindowAsync<MovingPartsExample>();

    protected override void OnCreate()
    {
        m_pages = new ScrollSwitchPageMgr(m_scrollPages, m_tfTabs, this);
        foreach (var (id, pet) in FamilyGallery.Pets.Take(3).Index())
            m_pages.BindChildPage<SwipedExample>(
                id,
                new ScrollSwitchTabItemStyle { TabName = $"Page {id + 1}", ShowNoSelectTabNameOnNoSelect = true },
                new ScrollChildPageStyle { m_shareParam = pet }
            );
        // Called after the three pages are bound, with the id of the first.
        m_pages.Flush<ScrollSwitchTabItem>(0);
        CreateCarousel();
        CreateWheel();
        m_textBubble.UpdateLabel("A bubble is as big as its words: two more [icon_items/diamond] for the wheel tonight?");
    }

    protected override void OnUpdate()
    {
        // These helpers are plain objects that the window holds, so it has to pass each frame on
        // to them.
        m_pages.Update();
        m_center.Update();
        m_scale.Update();
    }

    protected override void OnDestroy() => m_spin.Destroy();

    private void CreateCarousel()
    {
        foreach (var prize in FamilyGallery.Rewards)
            CreateWidgetByType<RewardItem>(m_tfPrizes)!.InitItem(prize, false, true);
        m_center.Init(m_scrollCarousel, 40);
        // The prizes were created in the order of Rewards, so a child's index is also the index of
        // its reward.
        m_center.m_callback = index => m_textChosen.text = FamilyGallery.Rewards[index].ItemName;
        m_center.CenterOnChild(3, true);
        m_scale.Init(m_scrollCarousel, 1.3f, 0.8f, 200);
    }

    private void CreateWheel()
    {
        foreach (var prize in FamilyGallery.Rewards.Take(Cells))
        {
            var cell = CreateWidgetByType<RewardItem>(m_wheel.transform)!;
            cell.InitItem(prize);
            cell.transform.localScale = Vector3.one * 0.8f;
        }
        // The cells must have their places before Light copies the position of one of them.
        m_wheel.Reposition();
        Light(0, 0);
        m_spin = RouletteUIHelperFactory.Create(Cells, 0, 5, onMoveAfter: Light, onCompleted: Announce);
    }

    /// <summary>
    /// The light jumps to the cell, so seconds is not needed; it is there to fit the helper's
    /// callback.
    /// </summary>
    private void Light(int cell, float seconds) => m_tfLight.localPosition = m_wheel.transform.GetChild(cell).localPosition;

    private void Announce(int cell) => m_textBubble.UpdateLabel($"Won: {FamilyGallery.Rewards[cell].ItemName}");

    private void OnClickSpinBtn() => m_spin.Start();

    private void OnClickCloseBtn() => Close();
}

[Template("SwipedExample")]
internal sealed partial class SwipedExample : ScrollChildPageBase
{
    protected override void OnCreate()
    {
        // BindChildPage was given the pet's name as the shared parameter, and the cast relies on
        // its being a string.
        m_textPet.text = (string)m_scrollChildPageStyle!.m_shareParam!;
        UICommonCfg.SetSprite(m_imgPet, $"pets/{m_textPet.text}");
    }
}
