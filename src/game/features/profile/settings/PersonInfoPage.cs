/*
 * Shows the player's figure, name, power and chapter progress, and leads on to the windows and
 * requests of his account. OnCreate makes the child widgets first, because UpdateHeadInfo and
 * ShowPersonInfo draw into them. Later the events registered in RegisterEvent redraw the page:
 * head and title changes run UpdateHeadInfo, which ends in ShowPersonInfo, and customer service
 * changes run RefreshContact. Several buttons take another path in a mini-game, in an SDK build or
 * elsewhere. OnDestroy takes back the club button and the touch subscription that OnCreate asked
 * of the host.
 */
namespace Holm.Game;

/// <summary>Who the player is, gift codes, and the buttons of his account.</summary>
[Template("PersonInfoPage")]
public sealed partial class PersonInfoPage : ChildPageBase
{
    /// <summary>
    /// Limits the input field and is checked again before sending: 29 letters pass, 30 are refused.
    /// </summary>
    private const int MostCodeLetters = 29;
    private const float ClubButtonX = 0.15f,
        ClubButtonY = 0.2f;
    private const int CustomMessage = 1000;
    /// <summary>
    /// Compared with the statistics name in RefreshContact; on this channel the contact button
    /// stays hidden.
    /// </summary>
    private const string NoContactChannel = "douyin";

    private PlayerHeadItem m_playerHeadItem = null!;
    private PlayerTitleItem m_titleItem = null!;
    private UIActorWidget m_figure = null!;

    public void ShowPersonInfo()
    {
        // Without a current player the page keeps what it last showed.
        if (PlayerData.Current is not { } player)
            return;
        m_textName.text = player.roleName;
        UICommonCfg.SetSprite(m_imgSex, UICommonCfg.GetSexIcon(player.BodyType));
        m_textId.text = $"{player.roleid}";
        m_textPower.text = $"{player.FightVal}";
        m_figure.UpdateMainPlayerModel();

        var normal = LevelDifficultType.DifficultNormal;
        // The chapter is the furthest one unlocked at normal difficulty. With 3 of its 10 stages
        // passed, the text is its name followed by "3/10". If no config is found, the old text
        // stays.
        if (LevelCfgMgr.Instance.GetChapterCfg(ActorHelper.GetCurUnlockChapterID(normal, ChapterType.CHAPTER_TYPE_NORMAL)) is { } chapter)
            m_textChapter.text = $"{chapter.Name} {ActorHelper.GetMaxPassStage(chapter.ChapterID, normal)}/{chapter.StageCount}";
    }

    public void UpdateHeadInfo()
    {
        m_playerHeadItem.SetValue(PlayerData.Current?.HeadInfo ?? new PlayerHeadInfo());
        var title = HeadConfigMgr.Instance.DicTitleFrameCfg.Find(HeadDataMgr.Instance.GetWearTitleID);
        // SetTitle ignores null, so hiding the widget is what keeps an old title from showing
        // after it is taken off.
        m_titleItem.Show(title != null);
        m_titleItem.SetTitle(title);
        ShowPersonInfo();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerNameChange, ShowPersonInfo);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerSignDataChange, ShowPersonInfo);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerLevelChange, ShowPersonInfo);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerExpChange, (_, _) => ShowPersonInfo());
        // Takes the new power from the event itself and spares the redraw of the figure that
        // ShowPersonInfo would bring.
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnShowFigthChange, (_, now) => m_textPower.text = $"{now}");
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerSexDataChange, OnSexChange);
        AddUIEvent(IHeadSettingUI_Event.UpdataPlayerTitleInfo, UpdateHeadInfo);
        AddUIEvent(IHeadSettingUI_Event.UpdateHeadInfo, UpdateHeadInfo);
        AddUIEvent<bool>(IHeadSettingUI_Event.ShowGameClubButton, ShowGameClubButton);
        AddUIEvent(IPersonalServiceUI_Event.RefreshServiceBtn, RefreshContact);
        AddUIEvent(IPersonalServiceUI_Event.CountRecordTime, RefreshContact);
    }

    protected override void OnCreate()
    {
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;
        m_playerHeadItem.BinkAction(OnClickHead);
        m_titleItem = CreateWidgetByType<PlayerTitleItem>(m_tfTitle)!;
        m_figure = CreateWidgetByType<UIActorWidget>(m_tfFigure)!;
        UpdateHeadInfo();
        RefreshContact();
        m_playerHeadItem.SetRedPoint(HeadDataMgr.Instance.HaveCanActiveAny);
        ShowDot(m_goBindRed, BindPhoneDataMgr.Instance.CheckRedPoint);
        // Lit only while the name has never been changed and the window of changes has never been
        // opened. With ChangeNameCnt at 0, opening ChangePlayerInfoUI once is enough to put it
        // out.
        ShowDot(m_goNameRed, () => PersonSettingDataMgr.Instance is { ChangeNameCnt: 0 } settings && settings.CheckPersonSettingSaveData());

        // This and the two buttons after it are decided once, here; an activity that opens later
        // does not bring the exchange group up on a page already made.
        m_goExchange.SetActive(ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_CHANNEL_GIFT));
        m_btnCloseAccount.sceneObject.SetActive(
            PlatformConfigMgr.Instance.m_currPlatInfo?.CanCloseAccount(DZavLib.GetStatisticsName()) == true
        );
        m_btnCopy.sceneObject.SetActive(!MiniGameLib.IsDyGame());
        m_inputCode.characterLimit = MostCodeLetters;
        m_inputCode.onValueChanged.AddListener(KeepLettersAndDigits);
        m_inputCode.onSubmit.AddListener(_ => OnClickExchangeBtn());

        ShowGameClubButton(true);
        // OnTouch is a named method and no lambda, so that OnDestroy can hand the same one to
        // OffTouchSubscribe.
        if (MiniGameLib.IsMiniGame())
            MiniGameLib.OnTouchSubscribe(
                OnTouch,
                (int)(MiniGameLib.IsDyGame() ? SubscribeType.Dy_PersonSetting : SubscribeType.PersonSetting)
            );
    }

    protected override void OnDestroy()
    {
        ShowGameClubButton(false);
        MiniGameLib.OffTouchSubscribe(OnTouch);
    }

    private static void OnTouch(long timeStamp, int subscribeType)
    {
        if (MiniGameLib.IsDyGame())
            DYSubscribeDataMgr.Instance.OnDYTouch(timeStamp, subscribeType);
        else
            QRVSubscribeDataMgr.Instance.OnWXTouch(timeStamp, subscribeType);
    }

    // The host draws it, over all windows of the game.
    private static void ShowGameClubButton(bool isShow)
    {
        if (!MiniGameLib.IsMiniGame() || !ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_QRV_GAME_CIRCLE))
            return;
        if (isShow)
            MiniGameLib.CreateGameClubButton(ClubButtonX, ClubButtonY);
        else
            MiniGameLib.HideGameClubButton();
    }

    private void RefreshContact()
    {
        // All three conditions must hold. The first two can change while the page is open, which
        // is why the customer service events lead back here.
        m_btnContact.sceneObject.SetActive(
            FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_CUSTOMER_SERVICE, false)
                && ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_CUSTOMER_SERVICE)
                && DZavLib.GetStatisticsName() != NoContactChannel
        );
        // Only copying the number in our own window is recorded: with any other contact the dot could never go.
        var canCopy = ServiceDataMgr.Instance.NotifyVipCfg.UseQQ == 1 && !MiniGameLib.IsMiniGame() && !ZavPlatform.IsSDKVersion;
        // canCopy is fixed at this call, while RedDot and IsServerHaveRecorded are read whenever
        // the function runs. A change of config therefore has to come through RefreshContact to
        // reach the dot.
        ShowDot(m_goContactRed, () => canCopy && ServiceDataMgr.Instance is { RedDot: true, IsServerHaveRecorded: false });
    }

    private void KeepLettersAndDigits(string code)
    {
        // Cleans pasted text as well as typed: "AB-12 c" becomes "AB12c". Setting it without
        // notice keeps this handler from calling itself.
        if (!code.All(char.IsAsciiLetterOrDigit))
            m_inputCode.SetTextWithoutNotify(string.Concat(code.Where(char.IsAsciiLetterOrDigit)));
    }

    private void OnSexChange()
    {
        // The head info is asked for anew, while the sign and the figure are redrawn at once from
        // PlayerData without waiting for the reply.
        HeadNetMgr.Instance.SendHeadInfoReq();
        ShowPersonInfo();
    }

    private static void OnClickHead()
    {
        if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_HEAD_CHAT_BOX, false))
            GameEvent.Get<IHeadSettingUI>().ShowHeadSettingUI();
        else
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_SETTING_HEAD_NOT_OPEN);
    }

    private void OnClickSexBtn() =>
        UISys.Mgr.ShowWindowAsync<ChangePlayerInfoUI>(static window => window.Init(ChangeInfoType.ChangeBodyType));

    private void OnClickNameBtn() => UISys.Mgr.ShowWindowAsync<ChangePlayerInfoUI>(static window => window.Init(ChangeInfoType.ChangeName));

    private void OnClickCopyBtn()
    {
        MiniGameLib.Copy(m_textId.text);
        if (!MiniGameLib.IsMiniGame())
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_SETTING_COPY);
    }

    private void OnClickExchangeBtn()
    {
        if (m_inputCode.text == "")
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_SETTING_EXCODE_EMPTY);
        else if (m_inputCode.text.Length > MostCodeLetters)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_SETTING_EXCHANGE_GIFT_TOO_LONG);
        else
            PersonSettingNetMgr.Instance.ExchangeGiftReq(m_inputCode.text);
    }

    private void OnClickBindPhoneBtn()
    {
        UISys.Mgr.ShowWindowAsync<BindPhoneInputUI>();
        // The flag falls on the press, whether or not a phone gets bound afterwards.
        BindPhoneDataMgr.Instance.IsShowRedDot = false;
        RedDots.MarkAllDue();
    }

    private void OnClickFeedBackBtn() => UISys.Mgr.ShowWindowAsync<FeedBackUI>();

    private void OnClickContactBtn()
    {
        // The mini-game is tested before the SDK build. Only the last branch opens
        // PersonalServiceUI, where copying the number is recorded, and RefreshContact's canCopy
        // rules out the other two for that reason.
        if (MiniGameLib.IsMiniGame())
            SurveyProgram.Open();
        else if (ZavPlatform.IsSDKVersion)
            DZavLib.DealMessage(CustomMessage, """{"CustomDataType":"ShowKeFuView"}""");
        else
            GameEvent.Get<IPersonalServiceUI>().ShowPersonalServiceUI();
    }

    private void OnClickCloseAccountBtn() => new CommonButtonTipUIParam().Show();

    /// <summary>
    /// LogoutToSelectServer is handed over without being called, so opening the window does not log
    /// the player out by itself.
    /// </summary>
    private void OnClickSelectServerBtn() =>
        UISys.Mgr.ShowWindowAsync<ServerSelectorUI>(static window => window.Init(DataCenterSys.Instance.AuthMgr.LogoutToSelectServer));

    private void OnClickLogoutBtn()
    {
        // In a mini-game the server window comes first and receives Logout as its action;
        // elsewhere Logout runs at once.
        if (MiniGameLib.IsMiniGame())
            UISys.Mgr.ShowWindowAsync<ServerSelectorUI>(static window => window.Init(Logout));
        else
            Logout();
    }

    private static void Logout()
    {
        // The order matters: the mini-game screen is tested first, so it goes to the server choice
        // even if IsSDKVersion holds too. Only what is left falls to OnPlatformLogout.
        if (ZavPlatform.IsMiniGameScreen())
            DataCenterSys.Instance.AuthMgr.LogoutToSelectServer();
        else if (ZavPlatform.IsSDKVersion)
            DZavLib.GameToPlatformLogout();
        else
            DataCenterSys.Instance.AuthMgr.OnPlatformLogout();
    }
}
