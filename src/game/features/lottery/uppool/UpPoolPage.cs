/*
 * Gives the pages of the featured week their common frame. UpPoolUI passes each page its activity
 * and title through the style parameter, from which Purpose reads them. The derived page calls
 * ShowLook once it has its own configuration, which also sets where the research button leads.
 */
namespace Holm.Game;

/// <summary>What the pages of the featured week share: a banner in the week's look, the time left, rules, a list, and the way to the research.</summary>
[Template("UpPoolPage")]
public abstract partial class UpPoolPage(TextDefine rules) : ScrollChildPageBase
{
    /// <summary>
    /// Stays 0 until ShowLook has run with a target; until then the button does nothing.
    /// </summary>
    private uint m_jumpId;

    protected static UpPoolDataMgr Data => UpPoolDataMgr.Instance;
    protected ActivityType Activity => Purpose.Activity;

    /// <summary>
    /// The cast works only on a boxed tuple of exactly this shape, which UpPoolUI.Bind creates;
    /// change both together.
    /// </summary>
    private (ActivityType Activity, string Title) Purpose => ((ActivityType, string))m_scrollChildPageStyle!.m_shareParam!;

    protected override void BindMemberProperty()
    {
        m_textTitle.text = Purpose.Title;
        m_scrollList.passesSideways = true;
    }

    protected void ShowLook(string scene, string emblem, string timeBed, string timeColour, string goButton, uint jumpId)
    {
        UICommonCfg.SetSprite(m_imgBanner, scene);
        UICommonCfg.SetSprite(m_imgEmblem, emblem);
        // The picture behind the time belongs to the text's parent, which therefore needs an
        // Image.
        UICommonCfg.SetSprite(m_textTime.transform.parent!.GetComponent<Image>(), timeBed);
        UICommonCfg.SetSprite(m_btnGoSommon.targetImage, goButton);
        m_textTime.color = Color.Parse("#" + timeColour);
        m_jumpId = jumpId;
    }

    /// <summary>The weapon whose stars an activity rewards.</summary>
    protected static BagWeaponConfig? WeaponOf(ActivityType activity) =>
        Data.GetHeroUpStarActCfgByType(activity) is { } cfg ? BagWeaponConfigMgr.Instance.GetBagWeaponConfig((int)cfg.WeaponID) : null;

    /// <summary>
    /// Empty here, so a page that has no use for these two buttons need not override their
    /// handlers.
    /// </summary>
    protected virtual void OnClickOneKeyGetBtn() { }

    protected virtual void OnClickActiveSuperWelfareBtn() { }

    private void OnClickRuleBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(rules));

    private void OnClickGoSommonBtn()
    {
        if (m_jumpId == 0)
            return;
        UISys.Mgr.CloseWindow<UpPoolUI>();
        UIJumpMgr.Instance.JumpUI(m_jumpId);
    }
}
