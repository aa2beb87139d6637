/*
 * Sends a name change or a swap to the other body, from two tabs of one window. OnCreate builds
 * the tabs and fills both groups; Init picks the tab and therefore has to run after it. Either
 * change must pass MayChange, which looks at the daily limit and then at the price, both taken
 * from PersonSettingDataMgr. The request then goes out through PersonSettingNetMgr and the window
 * closes without waiting for the reply.
 */
namespace Holm.Game;

/// <summary>
/// The values double as tab indices, so their order must match the tabs array in OnCreate.
/// </summary>
public enum ChangeInfoType
{
    ChangeName,
    ChangeBodyType,
    Max,
}

/// <summary>A new name or the other body. It closes once the request is on its way.</summary>
[Template("ChangePlayerInfoUI")]
public sealed partial class ChangePlayerInfoUI : UIWindow
{
    private TabRow<SwitchTabItem> m_tabList = null!;
    /// <summary>
    /// Read once in OnCreate. OtherSex derives from it, so the request asks for the opposite of the
    /// body the window opened with.
    /// </summary>
    private RoleBodyType m_selectSex;

    private static PersonSettingDataMgr Settings => PersonSettingDataMgr.Instance;
    private RoleBodyType OtherSex =>
        m_selectSex == RoleBodyType.ROLE_BODY_MALE ? RoleBodyType.ROLE_BODY_FEMALE : RoleBodyType.ROLE_BODY_MALE;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(ChangeInfoType type)
    {
        m_tabList.Choose((int)type);
        ShowGroup((int)type);
    }

    public void OnUpdateRandomName(string name) => m_inputName.text = name;

    protected override void RegisterEvent() => AddUIEvent<string>(ILoginUI_Event.UpdateRandomName, OnUpdateRandomName);

    protected override void OnCreate()
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);
        // PersonInfoPage listens to this event. The host draws that button above the game's
        // windows, so it has to go while this one is open; OnDestroy brings it back.
        GameEvent.Get<IHeadSettingUI>().ShowGameClubButton(false);
        string[] tabs = [G.R(TextDefine.ID_LABEL_SETTING_CHANGE_NAME), G.R(TextDefine.ID_LABEL_SETTING_CHANGE_SEX)];
        m_tabList = TabRow.Create<SwitchTabItem>(this, m_tfTabs, tabs, ShowGroup);
        m_selectSex = PlayerData.Current?.BodyType ?? RoleBodyType.ROLE_BODY_MALE;
        MiniGameNested.Instance.Guard(m_inputName);
        m_inputName.text = PlayerData.Current?.roleName ?? "";
        m_inputName.onSubmit.AddListener(_ => AskToChangeName());
        LookPrice.ShowOn(m_btnChangeName, Settings.NamePrice);
        LookPrice.ShowOn(m_btnChangeBodyType, Settings.BodyTypePrice);
        ShowBody(m_selectSex, m_tfNow, m_imgNow, m_textNow);
        ShowBody(OtherSex, m_tfOther, m_imgOther, m_textOther);

        // From here on the code runs only at the first opening. Setting the flag makes
        // CheckPersonSettingSaveData false, which puts out the name dot on PersonInfoPage, and
        // MarkAllDue has the dots looked at anew.
        if (!Settings.CheckPersonSettingSaveData())
            return;
        var visits = ClientSaveData.Instance.GetSaveData<CommAccountSaveData>();
        visits.IsCheckPersonSetting = 1;
        visits.SaveSoon();
        RedDots.MarkAllDue();
    }

    protected override void OnDestroy() => GameEvent.Get<IHeadSettingUI>().ShowGameClubButton(true);

    private void ShowGroup(int type)
    {
        m_goName.SetActive(type == (int)ChangeInfoType.ChangeName);
        m_goBodyType.SetActive(type == (int)ChangeInfoType.ChangeBodyType);
    }

    private void ShowBody(RoleBodyType body, Transform place, Image sign, Text name)
    {
        // Both figures wear what the player wears now, so they differ in body alone. Without
        // fashion data the ids fall back to 0.
        var worn = ActorHelper.GetPlayerFashionData();
        CreateWidgetByType<UIActorWidget>(place)!
            .UpdatePlayerModel(
                body,
                worn?.GetWearingFashionIdByFashionType(FashionType.ClothFashionType) ?? 0,
                worn?.GetWearingFashionIdByFashionType(FashionType.GunFashionType) ?? 0
            );
        UICommonCfg.SetSprite(sign, UICommonCfg.GetSexIcon(body));
        name.text = G.R(body == RoleBodyType.ROLE_BODY_MALE ? TextDefine.ID_LABEL_SETTING_NAN : TextDefine.ID_LABEL_SETTING_NV);
    }

    /// <summary>Tells the player what stands in the way, if anything does.</summary>
    private static bool MayChange(bool isLeftToday, TextDefine limitTip, LookPrice? price)
    {
        // The price is looked at only when the limit leaves room, so a player at his limit gets
        // the limit's tip alone. A null price means the change is free and counts as affordable.
        if (!isLeftToday)
            UIManager.ShowTipMsg(limitTip);
        return isLeftToday && (price?.IsAtHand(showTip: true) ?? true);
    }

    // Who types has no eye for a price on the button; an item for names serves nothing else.
    private void AskToChangeName()
    {
        // Only a price in currency is put as a question first; a free change or one paid with an
        // item goes straight on. OnClickChangeNameBtn checks name, limit and price itself, so
        // agreeing to the question does not bypass them.
        if (Settings.NamePrice is { IsItem: false } price && RoleNames.CheckRoleName(m_inputName.text, true))
            Questions.AskForPrice(
                G.R(TextDefine.ID_LABEL_SETTING_CHANGE_NAME),
                G.R(Texts.Settings.AskName, m_inputName.text),
                (CurrencyType)price.Id,
                price.Count,
                OnClickChangeNameBtn,
                () => IsCreated
            );
        else
            OnClickChangeNameBtn();
    }

    private void OnClickChangeNameBtn()
    {
        if (
            !RoleNames.CheckRoleName(m_inputName.text, true)
            || !MayChange(Settings.CheckCanChangeName(), TextDefine.ID_LABEL_SETTING_CAHNGE_NAME_TIP, Settings.NamePrice)
        )
            return;
        PersonSettingNetMgr.Instance.ChangeRoleNameReq(m_inputName.text);
        Close();
    }

    private void OnClickChangeBodyTypeBtn()
    {
        if (!MayChange(Settings.CheckCanChangeBodyType(), TextDefine.ID_LABEL_SETTING_CAHNGE_SEX_TIP, Settings.BodyTypePrice))
            return;
        PersonSettingNetMgr.Instance.ChangeRoleBodyTypeReq((byte)OtherSex);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
