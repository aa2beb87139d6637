/*
 * Shows one guild's card and lets a player without a guild apply to it. InitUI has to be called
 * with the guild's data; until then the apply button does nothing. RefreshApply runs at the end of
 * InitUI and again when the player's data changes, so the button follows the outcome of an
 * application while the card stays open.
 */
namespace Holm.Game;

/// <summary>A guild's card: its numbers, its motto and who may join.</summary>
[Template("JiaZuResumeUI")]
public sealed partial class JiaZuResumeUI : UIWindow
{
    private JiaZuFlagTotemItem m_jiaZuItem = null!;
    private LeagueShowData? m_jiaZuData;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void InitUI(LeagueShowData? data)
    {
        // Kept even when null, which also disarms the apply button. The texts then stay as they
        // were, because the method leaves before touching them.
        m_jiaZuData = data;
        if (data is not { JoinCondition: var asked })
            return;
        m_jiaZuItem.Init(data.LeagueFlag, data.LeagueTotem);
        m_textName.text = data.LeagueName;
        m_textCount.ShowMembers(data);
        m_textFighting.text = $"{data.Fight}";
        m_textLv.text = G.R(TextDefine.ID_LABEL_JIAZU_LV_TEXT, data.Level);
        m_textNumber.text = G.R(TextDefine.ID_LABEL_JIAZU_NO_TEXT, data.LeagueID);
        // A guild that wrote nothing gets the default motto.
        m_textManifesto.text = data.LeagueNotice == "" ? G.R(TextDefine.ID_LABEL_JIAZU_XUANYAN_DEFAULT) : data.LeagueNotice;
        m_textLeft.text = G.R(TextDefine.ID_LABEL_JIAZU_RESUME_LEFT_TIP);
        var entry = asked.CheckType != 0 ? TextDefine.ID_LABEL_JIAZU_APPLY_TYPE_YANZHENG : TextDefine.ID_LABEL_JIAZU_APPLY_TYPE_NO;
        m_textRight.text = G.R(TextDefine.ID_LABEL_JIAZU_RESUME_RIGHT_TIP, asked.Level, asked.FightVal, G.R(entry));
        m_textAddTime.ShowJoinWait();
        RefreshApply();
    }

    protected override void BindMemberProperty() => m_jiaZuItem = CreateWidgetByType<JiaZuFlagTotemItem>(m_tfFlag)!;

    protected override void RegisterEvent() => AddUIEvent(IJiaZuUI_Event.UpdateJiaZuPlayerData, RefreshApply);

    private void RefreshApply()
    {
        // A player who has a guild sees no button. Grey marks a guild he has already applied to;
        // with no data, the question is put for id 0.
        m_btnApply.sceneObject.SetActive(JiaZuDataMgr.Instance.JiaZuID == 0);
        UISpriteHelper.Instance.SetGray(m_btnApply.targetImage, JiaZuDataMgr.Instance.CheckJiaZuIsApply(m_jiaZuData?.LeagueID ?? 0));
    }

    private void OnClickApplyBtn()
    {
        if (m_jiaZuData == null)
            return;
        // The wait is tested first, then whether the guild feature is open to the player. Only
        // when both pass does the request go out, with a flag that says if this guild checks its
        // applicants.
        if (JiaZuDataMgr.Instance.GetJoinCD() > 0)
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_IN_JOIN_CD_TEXT);
        else if (FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEAGUE, true))
            JiaZuNetMgr.Instance.OnJiaZuJoinReq(m_jiaZuData.LeagueID, m_jiaZuData.JoinCondition.CheckType != 0);
    }

    private void OnClickCloseBtn() => Close();
}
