namespace Holm.Game;

/// <summary>Chooses the player's guards. Its buttons save them, once every open slot is filled; the back key leaves them as they were.</summary>
[Template("VirtualFightPlanUI")]
public sealed partial class VirtualFightPlanUI : ModeDialog
{
    private readonly List<VirFightSlotData> m_curSlotDataList = Duels.Data.GetMySlotDataList().ConvertAll(static slot => slot.Clone());
    private List<VirtualFightMonsterItem>? m_slotItems;
    private List<VirFightDefUnitItem>? m_unitItems;
    private TabRow<ChipTab> m_tabs = null!;

    protected override void RegisterEvent()
    {
        AddUIEvent<int, int>(IChallenge_Event.OnSelectDefUnit, Place);
        AddUIEvent<int, int>(IChallenge_Event.OnUnSelectDefUnit, (slotId, _) => Empty(slotId));
        AddUIEvent<int>(IChallenge_Event.OnUnLockSlot, Empty);
        AddUIEvent<int>(IChallenge_Event.OnUnLockUnit, _ => RefreshSlotPage());
    }

    protected override void OnCreate()
    {
        m_tabs = TabRow.Create<ChipTab>(
            this,
            m_tfKinds,
            [G.R(Texts.Codex.Common), G.R(Texts.Codex.Elites), G.R(Texts.Codex.Bosses)],
            _ => RefreshSlotPage(),
            -1
        );
        m_tabs.Choose(0);
    }

    private static List<VirtualFightDefUnitConfig> UnitsOf(int type) =>
        VirtualFightCfgMgr.Instance.GetDefUnitCfgListByUnitType((byte)type) ?? [];

    private void RefreshSlotPage()
    {
        this.Fill(ref m_slotItems, m_curSlotDataList, m_tfSlots, static (item, slot) => item.Init(slot, true));
        var units = UnitsOf(m_tabs.Current + 1)
            .ConvertAll(row => new VirFightUnitData(row, m_curSlotDataList.Find(slot => slot.UnitId == row.UnitID)?.SlotId ?? 0));
        this.Fill(ref m_unitItems, units, m_tfRows, static (item, unit) => item.Init(unit));
        m_tabs.Refresh(static i => Duels.Data.CheckUnitCanUnLockCurType(i + 1));
    }

    private void Place(int unitId, int unitType)
    {
        if (m_curSlotDataList.Find(slot => slot.SlotType == unitType && slot.CanPlanFight()) is { } free)
            free.UnitId = unitId;
        else
            UIManager.ShowTipMsg(Texts.Duel.SlotsFull);
        RefreshSlotPage();
    }

    private void Empty(int slotId)
    {
        m_curSlotDataList.Find(slot => slot.SlotId == slotId)?.UpdateSlotData(0, true);
        RefreshSlotPage();
    }

    /// <summary>The latest units of each kind are the best.</summary>
    private void OnClickOneKeyBtn()
    {
        foreach (var kind in m_curSlotDataList.Where(static slot => slot.IsUnLock).GroupBy(static slot => slot.SlotType))
        {
            var best = UnitsOf(kind.Key)
                .Where(unit => unit.UnitID <= Duels.Data.GetMaxUnitIdCurUnLockUnitType(kind.Key))
                .Reverse()
                .ToList();
            foreach (var (i, slot) in kind.Index())
                slot.UnitId = (int)(best.ElementAtOrDefault(i)?.UnitID ?? 0);
        }
        RefreshSlotPage();
    }

    private void OnClickSaveBtn()
    {
        if (m_curSlotDataList.Exists(static slot => slot.CanPlanFight()))
        {
            UIManager.ShowTipMsg(Texts.Duel.SlotsEmpty);
            return;
        }
        if (m_curSlotDataList.Count > 0)
            VirtualFightNetMgr.Instance.VirtualFightSetSlotReq(m_curSlotDataList.Where(static slot => slot.IsUnLock));
        Close();
    }

    private void OnClickCloseBtn() => OnClickSaveBtn();
}

/// <summary>The card of a guard, or of a slot that has none.</summary>
[Template("DuelGuard")]
public partial class DuelGuard : UIEventItem<DuelGuard>
{
    /// <param name="fightsNeeded">For what is locked and the player's to unlock.</param>
    protected void Draw(byte type, VirtualFightDefUnitConfig? unit, bool isLocked, int? fightsNeeded)
    {
        var quality = (VirtualFightSlotType)type switch
        {
            VirtualFightSlotType.VIRTUAL_FIGHT_SLOT_TYPE_BOSS => "slot-6-red",
            VirtualFightSlotType.VIRTUAL_FIGHT_SLOT_TYPE_ELITE => "slot-4-purple",
            _ => "slot-3-blue",
        };
        UICommonCfg.SetSprite(m_imgFrame, quality);
        m_imgIcon.sceneObject.SetActive(unit != null);
        if (unit != null)
            UICommonCfg.SetSprite(m_imgIcon, unit.Icon);
        m_imgIcon.color = isLocked ? Color.Parse(UICommonCfg.Ink) : Color.white;
        m_goLock.SetActive(isLocked);
        m_textName.text = isLocked ? KeyText(fightsNeeded) : NameOf(unit);
        m_textName.horizontalOverflow = isLocked ? HorizontalOverflow.Wrap : HorizontalOverflow.Shrink;
    }

    private static string NameOf(VirtualFightDefUnitConfig? unit) =>
        unit == null ? "" : TuJianConfigMgr.Instance.GetMonsterCfg((uint)unit.TuJianID)?.NameID ?? "";

    private static string KeyText(int? fightsNeeded)
    {
        if (fightsNeeded == null)
            return "";
        var fights = Duels.Data.TotalChangeCnt;
        return fights >= fightsNeeded ? G.R(Texts.Duel.TapToUnlock) : G.R(Texts.Duel.UnlockAfter, fights, fightsNeeded);
    }
}

public sealed class VirtualFightMonsterItem : DuelGuard
{
    public void Init(VirFightSlotData slot, bool isSelf)
    {
        var unit = slot.UnitId == 0 ? null : VirtualFightCfgMgr.Instance.GetUnitCfgById((uint)slot.UnitId);
        m_go.name = $"slot-{slot.SlotId}";
        Draw(slot.SlotType, unit, !slot.IsUnLock, isSelf ? slot.Cfg.UnlockParam : null);
        m_goAdd.SetActive(isSelf && slot.CanPlanFight());
        ShowDot(m_goRed, () => isSelf && (slot.CanUnLock() || slot.CanPlanFight()));
        BindClickEvent(_ =>
        {
            if (isSelf && slot.CanUnLock())
                VirtualFightNetMgr.Instance.VirtualFightUnlockSlotReq(slot.SlotId);
            else if (unit != null)
                GameEvent.Get<ITuJianUI>().ShowMonsterTuJianTipsUI(unit.TuJianID, false);
            else if (isSelf && !slot.IsUnLock)
                UIManager.ShowTipMsg(Texts.Duel.MoreFights, slot.Cfg.UnlockParam - Duels.Data.TotalChangeCnt);
            else if (isSelf && OwnerWindow is not VirtualFightPlanUI)
                UISys.Mgr.ShowWindowAsync<VirtualFightPlanUI>();
        });
    }
}

public sealed class VirFightDefUnitItem : DuelGuard
{
    public void Init(VirFightUnitData unit)
    {
        m_go.name = $"unit-{unit.UnitId}";
        Draw(unit.Cfg.UnitType, unit.Cfg, !unit.IsUnLock(), unit.Cfg.UnlockParam);
        m_goSelect.SetActive(unit.SlotId != 0);
        ShowDot(m_goRed, unit.CanUnLock);
        BindClickEvent(_ =>
        {
            if (unit.CanUnLock())
                VirtualFightNetMgr.Instance.VirtualFightUnlockUnitReq(unit.Cfg.UnitType);
            else if (!unit.IsUnLock())
                UIManager.ShowTipMsg(Texts.Duel.MoreFights, unit.Cfg.UnlockParam - Duels.Data.TotalChangeCnt);
            else if (unit.SlotId != 0)
                GameEvent.Get<IChallenge>().OnUnSelectDefUnit(unit.SlotId, unit.UnitId);
            else
                GameEvent.Get<IChallenge>().OnSelectDefUnit(unit.UnitId, unit.Cfg.UnitType);
        });
    }
}
