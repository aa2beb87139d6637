/*
 * Shows who has applied to the guild and sends the decision to the server. The buttons for all and
 * those in the rows share the static Accept and Refuse, so the rules stand in one place. A
 * decision does not touch the list here: RefreshList draws it again when UpdateJiaZuApplyData
 * arrives.
 */
namespace Holm.Game;

/// <summary>Those who wait to be let into the guild.</summary>
[Template("JiaZuShenQingUI")]
public sealed partial class JiaZuShenQingUI : UIWindow
{
    private List<JiaZuShenQingItem>? m_itemList;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>Role 0 stands for all.</summary>
    internal static void Accept(ulong roleId)
    {
        // A full guild is told so here and nothing is sent. Refusing needs no room and skips this
        // test.
        if (JiaZuDataMgr.Instance.CheckIsJiaZuMemberFull())
            UIManager.ShowTipMsg(TextDefine.ID_LABEL_JIAZU_MEMBER_FULL);
        else
            JiaZuNetMgr.Instance.OnJiaZuProcessApplyReq((byte)(roleId == 0 ? 1 : 0), JiaZuNetMgr.Accept, roleId);
    }

    internal static void Refuse(ulong roleId) => JiaZuNetMgr.Instance.OnJiaZuProcessApplyReq(0, JiaZuNetMgr.Refuse, roleId);

    public void RefreshList()
    {
        var applicants = JiaZuDataMgr.Instance.GetApplyList();
        m_goEmpty.SetActive(applicants.Count == 0);
        // Both buttons for all follow whether anybody is waiting.
        m_btnAllApply.IsPromising = m_btnAllRefuse.IsPromising = applicants.Count > 0;
        this.Fill(ref m_itemList, applicants, m_tfRows, (row, applicant) => row.InitCommonData(applicant), m_itemShenQing);
    }

    protected override void RegisterEvent() => AddUIEvent(IJiaZuUI_Event.UpdateJiaZuApplyData, RefreshList);

    protected override void OnCreate() => RefreshList();

    private void OnClickAllApplyBtn() => Accept(0);

    private void OnClickAllRefuseBtn() => Refuse(0);

    private void OnClickCloseBtn() => Close();
}

[Template("JiaZuShenQingUI/m_itemShenQing")]
public sealed partial class JiaZuShenQingItem : UIWindowWidget
{
    private PlayerHeadItem m_playerHeadItem = null!;
    private ulong m_roleId;

    public void InitCommonData(LeagueApplyEntry entry)
    {
        var role = entry.RoleBaseData;
        // Set at every filling, because Fill keeps the rows in m_itemList for the next applicants
        // and the buttons act on this id.
        m_roleId = role.RoleID;
        m_playerHeadItem.SetValue(role);
        m_playerHeadItem.SetSex((RoleBodyType)role.Sex);
        m_textName.text = role.RoleName;
        m_textFact.text = G.R(TextDefine.ID_LABEL_JIAZU_FIGHT, role.FightVal);
    }

    protected override void BindMemberProperty() => m_playerHeadItem = CreateWidgetByType<PlayerHeadItem>(m_tfHead)!;

    private void OnClickApplyBtn() => JiaZuShenQingUI.Accept(m_roleId);

    private void OnClickRefuseBtn() => JiaZuShenQingUI.Refuse(m_roleId);
}
