namespace Holm.Battle;

/// <summary>What bag items do to the items beside them. They do nothing yet.</summary>
public sealed class BagGridEffectDataMgr
{
    public List<GridEffectTargetItemLinkData>? GetTargetItemLinkDataList(uint uid) => null;
    public List<GridEffectFuncData>? GetGridEffectByCurBagItem(uint uid) => null;
    public int GetSourceLinkTargetCnt(uint uid, uint effectUid) => 0;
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
    private const int Unknown = -1;
    private const int Never = -2;

    public uint EffectId;
    public int CurAddCnt;

    /// <summary>0 is no limit.</summary>
    public int MaxActiveNum;

    public bool CheckCanAdd()
    {
        if (MaxActiveNum == Unknown) MaxActiveNum = BattleBagCfgMgr.Instance.GetBagGridEffectCfg(EffectId)?.MaxActiveNum ?? Never;
        return MaxActiveNum == 0 || CurAddCnt < MaxActiveNum;
    }

    public void AddCnt() => CurAddCnt++;
    public void InitFromPool() => (EffectId, CurAddCnt, MaxActiveNum) = (0, 0, Unknown);
    public void Destroy() { }
}
