/*
 * Opens the profile windows on UI events and runs the one in which the look is chosen.
 * RegUIMessage ties event ids to windows. HeadSettingUI asks the server for the player's pieces,
 * binds a page to each tab and lets HeadDataMgr decide on the red dots; listing and sending are
 * left to the pages. HeadUIType values serve as tab ids, so a new kind needs its value, page, dot
 * and heading together.
 */
namespace Holm.Game;

/// <summary>Opens the windows of the player's profile.</summary>
public sealed class HeadSettingUIController : IUiController
{
    public void RegUIMessage()
    {
        Open<HeadSettingUI>(IHeadSettingUI_Event.ShowHeadSettingUI);
        Open<PlayerChooseLocalPhotoUI>(IHeadSettingUI_Event.ShowPlayerChooseLocalPhotoUI);
        Open<PersonSettingUI>(IHeadSettingUI_Event.ShowPersonSettingUI);
        Open<SoundSettingUI>(IHeadSettingUI_Event.ShowSoundSettingUI);
        // Does not go through Open, as this window must be told by Init which change it is for.
        GameEvent.AddListener(
            ICommUI_Event.ShowChangeNameUI,
            static () => UISys.Mgr.ShowWindowAsync<ChangePlayerInfoUI>(static window => window.Init(ChangeInfoType.ChangeName))
        );
        GameEvent.AddListener(ICommUI_Event.CloseChangeNameUI, static () => UISys.Mgr.CloseWindow<ChangePlayerInfoUI>());
    }

    private static void Open<T>(int eventId)
        where T : UIWindow, new() => GameEvent.AddListener(eventId, static () => UISys.Mgr.ShowWindowAsync<T>());
}

/// <summary>Where the player chooses head, frame, chat bubble and title.</summary>
[Template("HeadSettingUI")]
public sealed partial class HeadSettingUI : UIWindow
{
    private SwitchPageMgr m_switchPageMgr = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        // Pages can draw what is listed already. The answer goes to HeadDataMgr, whose event makes
        // them refresh.
        HeadNetMgr.Instance.SendHeadInfoReq();
        m_switchPageMgr = new SwitchPageMgr(m_tfTabs, m_tfPages, this);
        m_switchPageMgr.BindChildPage<HeadSettingPage>((int)HeadUIType.Head_IconPage, TextDefine.ID_LABEL_HEAD_ICON);
        m_switchPageMgr.BindChildPage<FrameSettingPage>((int)HeadUIType.head_BorderPage, TextDefine.ID_LABEL_HEAD_FRAME);
        m_switchPageMgr.BindChildPage<ChatSettingPage>((int)HeadUIType.Chat_IconPage, TextDefine.ID_LABEL_HEAD_CHAT_FRAME);
        // Checked once, on creation, so a function that opens later gets its tab when the window
        // is next created.
        if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_TITLE, false))
            m_switchPageMgr.BindChildPage<TitleSettingPage>((int)HeadUIType.Title_IconPage, TextDefine.ID_LABEL_HEAD_TITLE_FRAME);
        m_switchPageMgr.AddSwitchAction(OnSwitch);
        m_switchPageMgr.CreatTab<FootTab>((int)HeadUIType.Head_IconPage);

        var pieces = HeadDataMgr.Instance;
        // The methods are passed, not their results, so a dot can be asked again after pieces or
        // currency have changed.
        m_switchPageMgr.SetTabRedNode((int)HeadUIType.Head_IconPage, pieces.HaveCanActiveIcon);
        m_switchPageMgr.SetTabRedNode((int)HeadUIType.head_BorderPage, pieces.HaveCanActiveFrame);
        m_switchPageMgr.SetTabRedNode((int)HeadUIType.Chat_IconPage, pieces.HaveCanActiveChatIcon);
        m_switchPageMgr.SetTabRedNode((int)HeadUIType.Title_IconPage, pieces.HaveCanActiveTitleFrame);
    }

    protected override void OnDestroy() => GameEvent.Get<IHeadSettingUI>().ShowGameClubButton(true);

    /// <summary>
    /// The page id is cast back to HeadUIType; one without a heading clears the text.
    /// </summary>
    private void OnSwitch(int old, int page) =>
        m_textTitle.text = (HeadUIType)page switch
        {
            HeadUIType.Head_IconPage => G.R(Texts.Look.Heads),
            HeadUIType.head_BorderPage => G.R(Texts.Look.Frames),
            HeadUIType.Chat_IconPage => G.R(Texts.Look.Bubbles),
            HeadUIType.Title_IconPage => G.R(Texts.Look.Titles),
            _ => "",
        };

    private void OnClickCloseBtn() => Close();
}
