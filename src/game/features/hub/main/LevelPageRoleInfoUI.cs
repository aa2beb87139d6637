/*
 * Fills the role's strip from PlayerData.Current. UpdateUI rewrites all of it, on creation and on
 * each event in s_events, while a change of team power goes straight to ShowFight and touches one
 * text. A tap on the head opens the person settings.
 */
namespace Holm.Game;

/// <summary>The role's strip: picture, level, name, power and experience.</summary>
[Template("LevelPageRoleInfoUI")]
public sealed partial class LevelPageRoleInfoUI : UIWindowWidget
{
    private static readonly int[] s_events =
    [
        ICommUI_Event.OnRoleDataUpdate,
        IHeadSettingUI_Event.HeadInfoChange,
        IHeadSettingUI_Event.UpdateHeadInfo,
        IHeadSettingUI_Event.UpdataPlayerTitleInfo,
    ];

    private PlayerHeadItem m_playerHeadItem = null!;

    public void UpdateUI()
    {
        if (PlayerData.Current is not { } player)
            return;
        m_textplayerName.text = player.roleName;
        m_textLv.text = G.R(TextDefine.ID_LABEL_COMM_LV_EN, player.Level);
        ShowFight(player.TeamFightVal);
        var (exp, needed) = (
            player.GetMoney(CurrencyType.CURRENCY_EXP),
            PlayerExpConfigMgr.Instance.GetPlayerExpConfigSafely(player.Level)?.Exp
        );
        // The cast comes before the division, so 50 of 200 gives 0.25 and not 0. Without a config
        // row needed is null, the comparison is false as it is for 0, and the bar is full with no
        // text.
        m_sliderExp.value = needed > 0 ? (float)exp / needed.Value : 1;
        m_textExp.text = needed > 0 ? G.R(Texts.Hub.ExpOf, exp, needed.Value) : "";
        m_playerHeadItem.SetSelfValue();
        ShowDot(m_goRed, () => HeadDataMgr.Instance.HaveCanActiveAny() || PersonSettingDataMgr.Instance.CheckPersonSettingRedPoint());
    }

    protected override void BindMemberProperty()
    {
        // UpdateUI uses this widget without a null check, so it must be created before the first
        // update.
        m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHeadIcon)!;
        m_playerHeadItem.BinkAction(OnClickRoleBtn);
    }

    protected override void RegisterEvent()
    {
        foreach (var id in s_events)
            AddUIEvent(id, UpdateUI);
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnShowTeamFightValChange, (_, now) => ShowFight(now));
    }

    protected override void OnCreate() => UpdateUI();

    private void ShowFight(ulong power) => m_textFight.text = Amounts.Short(power);

    private void OnClickRoleBtn() => GameEvent.Get<IHeadSettingUI>().ShowPersonSettingUI();
}
