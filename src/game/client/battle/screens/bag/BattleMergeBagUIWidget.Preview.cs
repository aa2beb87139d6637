/*
 * Lights up, while a piece is held over the bag, the cells its effects cover and the pieces they
 * are meant for. CheckBagItemHasFuncChgAreaColor fills m_reachedCells and m_tmpNeedPowerUpUid
 * afresh for the held position, and ClearPreview walks the same two lists to put the lights out
 * again. On release, RestoreAllRoundAreaGridState plays the closing effects from these lists
 * before it clears them. An effect on a dropped piece itself can also come later, when the battle
 * reports the uid that is being waited for.
 */
namespace Holm.Game;

using Holm.Battle;

// Some pieces strengthen their neighbours, or themselves for each of them. While one is held over the bag, it shows whom it would reach.
public sealed partial class BattleMergeBagUIWidget
{
    private const int ReachesOthers = 1,
        CountsOthers = 2;

    /// <summary>
    /// The area id is kept with the cell, so that several effects can share this list and still
    /// find their own cells. A cell covered by two areas stands here twice.
    /// </summary>
    private readonly List<(int cell, uint area)> m_reachedCells = [];
    private readonly List<uint> m_tmpNeedPowerUpUid = [];
    private readonly List<uint> m_countedUid = [];
    private bool m_isConfirmEndEditBagMode;

    public void CheckBagItemHasFuncChgAreaColor(BattleMergeBagUIItem item)
    {
        // Comes before the early returns, so that a position where nothing can be reached also
        // loses the lights of the last one.
        ClearPreview();
        m_isConfirmEndEditBagMode = false;
        if (m_haveInvalidGrid)
        {
            item.HidePowerUpEffectShow(false);
            return;
        }
        if (Player is not { } player || player.GetGridEffectByCurBagItem(item.Data.uid) is not { } effects)
            return;
        GetBagGridXAndGridY(false, item, out var gridX, out var gridY);
        if (Ctrl.GridCalcHelper.GetIdxByGridPos(gridX, gridY) < 0)
            return;
        foreach (var effect in effects)
            CollectCells(effect, gridX, gridY);
        foreach (var (cell, _) in m_reachedCells)
            GetGridItem(cell)?.UpdateEffectBgActive(true);
        foreach (var effect in effects)
            if (effect.EffectCfg.TargetType == ReachesOthers)
                PointAtTargets(player, effect, item);
            else if (effect.EffectCfg.TargetType == CountsOthers)
                item.SetPowerUpValidCnt(CountTargets(player, effect, item));
    }

    /// <summary>The cells of the area around the piece's first cell, as far as they are open.</summary>
    private void CollectCells(GridEffectFuncData effect, int gridX, int gridY)
    {
        if (!effect.GetGridAreaGraphData(out var area, out var startIdx))
            return;
        // The start is counted row by row: in an area of 3 by 3, index 4 is (1, 1). With the piece
        // at (5, 2), the area's corner (0, 0) then falls on (4, 1). A start outside the area is
        // taken as (0, 0).
        var (startX, startY) = startIdx >= 0 && startIdx < area.W * area.H ? (startIdx % area.W, startIdx / area.W) : (0, 0);
        for (var x = 0; x < area.W; x++)
        for (var y = 0; y < area.H; y++)
        {
            var cell = area.CheckIsFill(x, y) ? Ctrl.GridCalcHelper.GetIdxByGridPos(gridX + x - startX, gridY + y - startY) : -1;
            if (cell >= 0 && Ctrl.CheckIsUnlock(cell))
                m_reachedCells.Add((cell, effect.GetAreaCfgID()));
        }
    }

    private void PointAtTargets(BattlePlayer player, GridEffectFuncData effect, BattleMergeBagUIItem item)
    {
        foreach (var (cell, area) in m_reachedCells)
        {
            // The held piece is no target of its own, even if the data still has it on a reached
            // cell.
            if (area != effect.GetAreaCfgID() || player.GetBagItemDataByGridIdx(cell) is not { } other || other == item.Data)
                continue;
            if (!IsMeant(effect.EffectCfg, other) || GetBagItem(other.uid) is not { } target)
                continue;
            target.OnSetPowerUpEffGoOn(true);
            // A piece that covers several reached cells turns up once for each of them, but is
            // noted once.
            if (!m_tmpNeedPowerUpUid.Contains(other.uid))
                m_tmpNeedPowerUpUid.Add(other.uid);
        }
    }

    private int CountTargets(BattlePlayer player, GridEffectFuncData effect, BattleMergeBagUIItem item)
    {
        // Emptied for each effect, so that counts don't run together. A neighbour that fills three
        // reached cells adds 1, not 3.
        m_countedUid.Clear();
        foreach (var (cell, area) in m_reachedCells)
            if (
                area == effect.GetAreaCfgID()
                && player.GetBagItemDataByGridIdx(cell) is { } other
                && other != item.Data
                && IsMeant(effect.EffectCfg, other)
                && !m_countedUid.Contains(other.uid)
            )
                m_countedUid.Add(other.uid);
        return m_countedUid.Count;
    }

    /// <summary>
    /// Trigger type 0 takes any piece, 1 to 3 compare one property with the first parameter, and
    /// other types take none. For 1 to 3 TriggerParam needs at least one entry.
    /// </summary>
    private static bool IsMeant(Holm.Battle.Tables.BattleBagGridEffectCfg effect, BattleBagItemData item) =>
        (int)effect.TriggerType switch
        {
            0 => true,
            1 => BattleMergeBagDataHelper.GetWeaponMagicType(item) == effect.TriggerParam[0],
            2 => BattleMergeBagDataHelper.GetWeaponDamageType(item) == effect.TriggerParam[0],
            3 => item.ItemID == effect.TriggerParam[0],
            _ => false,
        };

    private void ClearPreview()
    {
        foreach (var (cell, _) in m_reachedCells)
            GetGridItem(cell)?.UpdateEffectBgActive(false);
        foreach (var uid in m_tmpNeedPowerUpUid)
            GetBagItem(uid)?.OnSetPowerUpEffGoOn(false);
        m_reachedCells.Clear();
        m_tmpNeedPowerUpUid.Clear();
    }

    /// <summary>The piece was let go: whom it reaches shows that.</summary>
    private void RestoreAllRoundAreaGridState()
    {
        var held = GetBagItem(m_curDragItemUid);
        // Has to run before ClearPreview, because it reads both lists.
        if (!m_isConfirmEndEditBagMode && held != null)
            OnEndDragTriggerBagItemEffectAct(held);
        ClearPreview();
        held?.HidePowerUpEffectShow(true);
    }

    private void OnEndDragTriggerBagItemEffectAct(BattleMergeBagUIItem held)
    {
        // Whom it lands on is merged or pushed out.
        var cell = GetCurBagUIItemGridx(held);
        var below = cell < 0 ? null : Player?.GetBagItemDataByGridIdx(cell);
        foreach (var uid in m_tmpNeedPowerUpUid)
            if (uid != below?.uid)
                GetBagItem(uid)?.OnSetPowerActEffGoOn();

        // Back on its own cell nothing changes, so the battle won't tell.
        var weapon = Player?.GetBagEntityByUid(held.Data.uid);
        var isStrengthened = weapon != null && weapon.CheckIsCurHasGridEffect();
        // Needs an empty reach, a strengthened weapon and a drop on the very cell its data names.
        if (m_reachedCells.Count == 0 && isStrengthened && cell >= 0 && cell == held.Data.GridIdx)
            held.OnSetPowerActEffGoOn();
    }

    private void OnTriggerBagItemEffectActFromBattle(uint itemUid)
    {
        if (itemUid != m_curDragItemUidForEffect)
            return;
        // Set to 0 first, so that a second report for the same piece does nothing.
        m_curDragItemUidForEffect = 0;
        if (!m_isConfirmEndEditBagMode)
            GetBagItem(itemUid)?.OnSetPowerActEffGoOn();
    }
}
