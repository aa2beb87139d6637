namespace Holm.Game;

using Holm.Battle;

/// <summary>A piece of new cells that was set down but not confirmed yet.</summary>
public sealed class CacheAddGridData
{
    public uint itemUid;
    public int targetIdx;

    /// <summary>The locked cells that it will unlock.</summary>
    public List<int> unlockIdxs = [];
}

/// <summary>
/// Stands between the player's merge bag and the widget that shows it: hears what changes in the bag, and keeps what the player has moved
/// but not confirmed yet.
/// </summary>
public sealed class BattleMergeBagUICtrl : BaseLogicSys<BattleMergeBagUICtrl>
{
    private readonly Dictionary<uint, CacheAddGridData> m_cacheAddGridData = [];
    private BattleMergeBagMgr? m_curBattleBagMgr;
    private MergeBagData? m_cacheOriData;
    private int m_cacheOffsetX,
        m_cacheOffsetY;

    /// <summary>From how much gold on a gain is celebrated more.</summary>
    public int GoldNumM { get; private set; } = 10;
    public int GoldNumL { get; private set; } = 20;

    public BattleMergeBagUIWidget? BindUIWidget { get; private set; }
    public Vector2 CellSize { get; set; }
    public Vector2 CellSpacing { get; set; }
    public Vector2 Pitch => CellSize + CellSpacing;
    public GridCalcHelper GridCalcHelper { get; } = new();

    /// <summary>Gold that items brought while the bag was closed: the last gain of each.</summary>
    public Dictionary<uint, PlayerItemAddGoldParam> GoldGains { get; } = [];

    public int MaxX => m_cacheOriData?.MaxX ?? 0;
    public int MaxY => m_cacheOriData?.MaxY ?? 0;

    public override bool OnInit()
    {
        GameEvent.AddListener(IBattleLogicEvent_Event.OnGameplayStart, OnGameplayStart);
        GameEvent.AddListener(IBattleLogicEvent_Event.OnBagItemChg, DoRefreshAll);
        GameEvent.AddListener(IBattleLogicEvent_Event.OnBagGridUnlockChg, DoRefreshAll);
        GameEvent.AddListener<uint, uint>(
            IBattleLogicEvent_Event.OnPetBagWeaponReplace,
            (slot, uid) => Shown?.DoRefreshPetWeaponReplace(slot, uid)
        );
        GameEvent.AddListener<PlayerItemAddGoldParam>(
            IBattleLogicEvent_Event.OnItemAddGold,
            param =>
            {
                if (m_cacheOriData != null)
                    GoldGains[param.ItemUid] = param;
            }
        );
        GameEvent.AddListener<int, Vector3>(
            IBattleLogicEvent_Event.OnItemAddGoldV2,
            (gold, from) => Shown?.ShowItemAddGoldEffect(gold, from)
        );
        GoldNumM = OrAsIs(ResDef.FuncIdDef.AddGoldEffectTypeM, GoldNumM);
        GoldNumL = OrAsIs(ResDef.FuncIdDef.AddGoldEffectTypeL, GoldNumL);
        return true;
    }

    public void OnGameplayStart()
    {
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return;
        SetBag(player.m_mergeBagMgr);
        DoRefreshAll();
    }

    /// <summary>What was not confirmed or not shown yet must not reach the next battle.</summary>
    public void OnLeaveBattle()
    {
        (m_curBattleBagMgr, m_cacheOriData) = (null, null);
        ClearCacheData();
        GoldGains.Clear();
    }

    public void BindUI(BattleMergeBagUIWidget widget)
    {
        BindUIWidget = widget;
        // The battle may have begun before its window was there.
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is { } player)
            SetBag(player.m_mergeBagMgr);
        DoRefreshAll();
    }

    public void UnBindUI(BattleMergeBagUIWidget widget)
    {
        if (BindUIWidget == widget)
            BindUIWidget = null;
    }

    public void DoRefreshAll()
    {
        if (Shown is not { } widget || m_cacheOriData is not { } bag)
            return;
        widget.InitBastData(bag.MaxX, bag.MaxY);
        widget.RefreshGridUnlockState(bag.UnlockGridDataList);
        widget.DoRefreshUIBagItem(bag.AllItemDatas);
        widget.RefreshADBtn();
    }

    /// <summary>Whether a cell is open, as far as the area has been moved by now.</summary>
    public bool CheckIsUnlock(int gridIdx)
    {
        if (m_cacheOriData is not { } bag)
            return false;
        foreach (var cell in bag.UnlockGridDataList)
            if (Moved(cell) == gridIdx)
                return true;
        return false;
    }

    /// <summary>The smallest rectangle around the open cells.</summary>
    public void GetUnlockMaxXY(out int xCnt, out int yCnt, out int minX, out int minY)
    {
        xCnt = 0;
        yCnt = 0;
        minX = MaxX;
        minY = MaxY;
        if (m_cacheOriData is not { } bag)
            return;
        var (maxX, maxY) = (0, 0);
        foreach (var cell in bag.UnlockGridDataList)
        {
            GridCalcHelper.GetGridPosByIdx(cell.GridIdx, out var x, out var y);
            minX = Math.Min(minX, x);
            minY = Math.Min(minY, y);
            maxX = Math.Max(maxX, x);
            maxY = Math.Max(maxY, y);
        }
        (xCnt, yCnt) = (Math.Max(maxX - minX + 1, 1), Math.Max(maxY - minY + 1, 1));
    }

    public void RecordUnlockGrid(uint uid, int targetIdx, List<int> unlockIdx) =>
        m_cacheAddGridData[uid] = new CacheAddGridData
        {
            itemUid = uid,
            targetIdx = targetIdx,
            unlockIdxs = [.. unlockIdx],
        };

    public void RmvRecordUnlockGrid(uint uid) => m_cacheAddGridData.Remove(uid);

    public bool IsSetDown(uint uid) => m_cacheAddGridData.ContainsKey(uid);

    public bool CheckIsRecordUnlockGrid(List<int> newIdxList)
    {
        foreach (var piece in m_cacheAddGridData.Values)
            if (piece.unlockIdxs.Exists(newIdxList.Contains))
                return true;
        return false;
    }

    /// <summary>Whether one of these cells lies beside an open one.</summary>
    public bool CheckGridLink(List<int> unlockIdx) =>
        unlockIdx.Exists(cell =>
        {
            GridCalcHelper.GetGridPosByIdx(cell, out var x, out var y);
            return IsOpen(x - 1, y) || IsOpen(x + 1, y) || IsOpen(x, y - 1) || IsOpen(x, y + 1);
        });

    /// <summary>Whether the open area may lie that many cells from where the bag has it.</summary>
    public bool CheckCanMoveGrid(int moveX, int moveY) =>
        m_curBattleBagMgr?.CheckCanMoveGrid(moveX, moveY, [.. m_cacheAddGridData.Values.SelectMany(static piece => piece.unlockIdxs)], null)
        ?? false;

    /// <summary>Whether new cells of that shape would fit beside the open area, if that lay somewhere else in the bag.</summary>
    public bool CanMakeRoom(GridGraphData shape) => m_curBattleBagMgr?.CanMakeRoom(shape) ?? false;

    public void RecordMoveGrid(int moveX, int moveY) => (m_cacheOffsetX, m_cacheOffsetY) = (moveX, moveY);

    public Vector3 GetUnlockGridRootOffset() => new(Pitch.x * m_cacheOffsetX, Pitch.y * m_cacheOffsetY, 0);

    /// <summary>Sends what was moved: the area first, then the pieces from the area outwards. Returns those that touch nothing.</summary>
    public List<CacheAddGridData> ConfirmEditorBagOper()
    {
        BattleCoreSys.Instance.MoveBagGrid(m_cacheOffsetX, m_cacheOffsetY);
        if (m_cacheOriData is not { } bag)
            return [];
        var reached = bag.UnlockGridDataList.ConvertAll(Moved);
        for (var i = 0; i < reached.Count; i++)
        {
            GridCalcHelper.GetGridPosByIdx(reached[i], out var x, out var y);
            foreach (var (stepX, stepY) in (ReadOnlySpan<(int, int)>)[(0, 1), (0, -1), (-1, 0), (1, 0)])
            {
                var next = GridCalcHelper.GetIdxByGridPos(x + stepX, y + stepY);
                if (next < 0 || reached.Contains(next) || FindPiece(next) is not { } piece)
                    continue;
                BattleCoreSys.Instance.MoveBagItem(piece.itemUid, piece.targetIdx);
                reached.AddRange(piece.unlockIdxs);
                m_cacheAddGridData.Remove(piece.itemUid);
            }
        }
        List<CacheAddGridData> alone = [.. m_cacheAddGridData.Values];
        ClearCacheData();
        return alone;
    }

    public void ClearCacheData()
    {
        m_cacheAddGridData.Clear();
        RecordMoveGrid(0, 0);
    }

    private BattleMergeBagUIWidget? Shown => m_cacheOriData != null ? BindUIWidget : null;

    /// <summary>Each stage has another bag, which numbers its pieces anew: nothing that was begun in the last one holds for it.</summary>
    public void SetBag(BattleMergeBagMgr bag)
    {
        var isNew = bag != m_curBattleBagMgr;
        (m_curBattleBagMgr, m_cacheOriData) = (bag, bag.m_mergeBagData);
        GridCalcHelper.SetBaseData(MaxX, MaxY);
        if (!isNew)
            return;
        ClearCacheData();
        BindUIWidget?.ForgetStage();
    }

    private bool IsOpen(int x, int y) => GridCalcHelper.GetIdxByGridPos(x, y) is >= 0 and var cell && CheckIsUnlock(cell);

    private int Moved(MergeBagUnlockGirdData cell) => cell.GridIdx + m_cacheOffsetX + m_cacheOffsetY * MaxX;

    private CacheAddGridData? FindPiece(int cell)
    {
        foreach (var piece in m_cacheAddGridData.Values)
            if (piece.unlockIdxs.Contains(cell))
                return piece;
        return null;
    }

    private static int OrAsIs(ResDef.FuncIdDef id, int otherwise) => Params.Int(id) is var set and > 0 ? set : otherwise;
}
