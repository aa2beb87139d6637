/*
 * Builds the settings page from the two sound rows and one SettingTooleItem for each entry in
 * s_switches. An item draws its toggle from the shared SystemSaveData, and OnToggleBtnChange acts
 * on what the player presses. The damage switch is applied and saved on the spot, while the invite
 * switch is a request to the server.
 */
namespace Holm.Game;

public enum SettingTooleType
{
    TEAM_INVITE,
    HURT_VIBRATE_OFF,
    BATTLE_HERO_COMPOSE_LV_OFF,
    CLOSE_BATTLE_DAMAGETIPS,
}

/// <summary>Sound, the game's switches, and whom the game has to thank.</summary>
[Template("PersonSetPage")]
public sealed partial class PersonSetPage : ChildPageBase
{
    /// <summary>
    /// The order here is the order of the rows. A type added here also needs a branch in SetType,
    /// or its row stays undrawn, and one in OnToggleBtnChange, or pressing it does nothing.
    /// </summary>
    private static readonly SettingTooleType[] s_switches = [SettingTooleType.TEAM_INVITE, SettingTooleType.CLOSE_BATTLE_DAMAGETIPS];

    private List<SettingTooleItem>? m_toolsItemList;

    public void ShowOtherSetting()
    {
        this.Fill(ref m_toolsItemList, s_switches, m_tfItems, (item, type) => item.SetType(type), m_itemSwitch);
    }

    protected override void OnCreate()
    {
        SoundRow.ShowMusicInfo(this, m_tfSound);
        ShowOtherSetting();
    }
}

/// <summary>One of the game's switches.</summary>
[Template("PersonSetPage/m_itemSwitch")]
public sealed partial class SettingTooleItem : UIEventItem<SettingTooleItem>
{
    private SettingTooleType m_type;

    private static SystemSaveData Saved => ClientSaveData.Instance.GetSaveData<SystemSaveData>();

    public void SetType(SettingTooleType type)
    {
        m_type = type;
        if (type == SettingTooleType.TEAM_INVITE)
            Draw(TextDefine.ID_LABEL_SETTING_TEAM_INVITE, SystemSaveData.RefuseStrangersInvites);
        else if (type == SettingTooleType.CLOSE_BATTLE_DAMAGETIPS)
            Draw(Texts.Settings.HideDamage, SystemSaveData.ShowDamageNumbers);
    }

    // A change may have got lost with the line; when that is back, the server says how things stand.
    protected override void RegisterEvent() => AddUIEvent(ITeamUI_Event.OnUpdateInviteFromOthersUI, () => SetType(m_type));

    protected override void OnCreate() => m_toggleBtn.onValueChanged.AddListener(OnToggleBtnChange);

    private void Draw(TextDefine label, int slot)
    {
        m_textValue.text = G.R(label);
        // Any value above 0 shows as on. Without notice, because a plain set could run
        // OnToggleBtnChange and send or save a change the player never made.
        m_toggleBtn.SetIsOnWithoutNotify(Saved.settingParams[slot] > 0);
    }

    private void OnToggleBtnChange(bool isOn)
    {
        // Nothing is sent when NotAcceptInvite already equals the toggle. The request carries the
        // toggle's opposite, and saving is left to its callback; this method does not write the
        // invite slot.
        if (m_type == SettingTooleType.TEAM_INVITE && TeamSys.Instance.NotAcceptInvite != isOn)
            TeamworkNetMgr.Instance.SendNotAcptNotFrdInviteReq(!isOn, static _ => Saved.Save());
        if (m_type != SettingTooleType.CLOSE_BATTLE_DAMAGETIPS)
            return;
        DamageTipsMgr.Instance.SetShowBattleDamageTips(isOn);
        Saved.settingParams[SystemSaveData.ShowDamageNumbers] = isOn ? 1 : 0;
        Saved.Save();
    }
}
