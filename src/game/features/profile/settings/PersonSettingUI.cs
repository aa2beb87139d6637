/*
 * Hosts PersonInfoPage and PersonSetPage as two tabs and opens on the first. OnCreate binds the
 * pages before it creates the tabs.
 */
namespace Holm.Game;

/// <summary>
/// The values serve as page ids and as indices into s_names, so both must keep the same order.
/// </summary>
public enum PersonPageType
{
    PersonInfoPage,
    PersonSetPage,
}

/// <summary>The player's profile and settings.</summary>
[Template("PersonSettingUI")]
public sealed partial class PersonSettingUI : UIWindow
{
    private static readonly TextDefine[] s_names = [TextDefine.ID_LABEL_SETTING_INFO_PAGE_NAME, TextDefine.ID_LABEL_SETTING_SET_PAGE_NAME];

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
        var pages = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        pages.BindChildPage<PersonInfoPage>((int)PersonPageType.PersonInfoPage, s_names[0]);
        pages.BindChildPage<PersonSetPage>((int)PersonPageType.PersonSetPage, s_names[1]);
        // Added before CreatTab, so it is in place when the first page is chosen.
        pages.AddSwitchAction((_, page) => m_textTitle.text = G.R(s_names[page]));
        pages.CreatTab<FootTab>((int)PersonPageType.PersonInfoPage);
    }

    private void OnClickCloseBtn() => Close();
}
