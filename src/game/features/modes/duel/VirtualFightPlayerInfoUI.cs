namespace Holm.Game;

/// <summary>A duelist with his guards: the player's own, to change them, or a rival's, to attack them.</summary>
[Template("VirtualFightPlayerInfoUI")]
public sealed partial class VirtualFightPlayerInfoUI : ModeDialog, IEventWindow
{
    private VirFightPlayerInfoData m_playerInfoData = null!;
    private List<VirtualFightMonsterItem>? m_lineupList;
    private bool m_isSelf;

    public ActivityType? Event => m_isSelf ? null : VirtualFightDataMgr.Activity;
    public TextDefine News => Texts.Duel.SeasonOver;

    public void Init(VirFightPlayerInfoData data, bool isSelf)
    {
        (m_playerInfoData, m_isSelf) = (data, isSelf);
        CreateWidget<DuelFigure>(m_itemFigure)!.Init(data);
        (m_textTitle.text, m_textHeadline.text) = (data.RoleName, Duels.PlaceText(data.Rank));
        m_textFight.text = Amounts.Short(data.FightVal);
        Duels.ShowIncome(m_imgIncome, m_textIncome, data.Rank);
        m_btnAction.sceneObject.SetActive(isSelf || data.CanChallenge);
        m_textAction.text = isSelf ? G.R(Texts.Duel.Change) : Duels.ActionOn(data);
        Refresh();
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IChallenge_Event.UpdateVirFightData, Refresh);
        AddUIEvent<int>(IChallenge_Event.OnUnLockSlot, _ => Refresh());
        AddUIEvent<int>(IChallenge_Event.OnUnLockUnit, _ => Refresh());
    }

    private void Refresh()
    {
        var slots = m_isSelf ? Duels.Data.GetMySlotDataList() : Duels.Data.GetVirFightUnitDataListByQuery();
        this.Fill(ref m_lineupList, slots, m_tfSlots, (item, slot) => item.Init(slot, m_isSelf));
        ShowDot(m_goRed, () => m_isSelf && (Duels.Data.CheckUnitCanUnLock() || Duels.Data.CheckCanPlanFight()));
    }

    private void OnClickActionBtn()
    {
        if (m_isSelf)
        {
            UISys.Mgr.ShowWindowAsync<VirtualFightPlanUI>();
            return;
        }
        Close();
        Duels.Challenge(m_playerInfoData);
    }

    private void OnClickCloseBtn() => Close();
}
