namespace Holm.Battle;

/// <summary>What bag items do to the items beside them.</summary>
public sealed class BagGridEffectDataMgr
{
    public List<GridEffectTargetItemLinkData>? GetTargetItemLinkDataList(uint uid) => throw new NotImplementedException();
    public List<GridEffectFuncData>? GetGridEffectByCurBagItem(uint uid) => throw new NotImplementedException();
    public int GetSourceLinkTargetCnt(uint uid, uint effectUid) => throw new NotImplementedException();
}

public sealed class GridEffectTargetItemLinkData
{
    public GridEffectFuncData? EffectData;
    public uint SourceItemUid;
}

public sealed class GridEffectFuncData
{
    public BattleBagGridEffectCfg? EffectCfg;
    public uint Uid;
}

/// <summary>Counts how often an effect has been given, up to its limit.</summary>
public sealed class GridEffectCntData : FMemPoolObject
{
    public uint EffectId;
    public int CurAddCnt;
    public int MaxActiveNum;

    public bool CheckCanAdd() => throw new NotImplementedException();
    public void AddCnt() => CurAddCnt++;
    public void InitFromPool() => (EffectId, CurAddCnt, MaxActiveNum) = (0, 0, -1);
    public void Destroy() { }
}
