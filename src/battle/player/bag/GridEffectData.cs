namespace Holm.Battle;

/// <summary>An effect that all placed items of one kind have.</summary>
public sealed partial class GridEffectFuncData(uint uid, int ownerItemId, BattleBagGridAreaCfg areaCfg, BattleBagGridEffectCfg effectCfg)
{
    public readonly uint Uid = uid;
    public readonly int ownerItemId = ownerItemId;
    public readonly BattleBagGridAreaCfg AreaCfg = areaCfg;
    public readonly GridGraphData AreaGraphData = new(areaCfg.GraphData);
    public readonly BattleBagGridEffectCfg EffectCfg = effectCfg;

    public uint GetAreaCfgID() => AreaCfg.AreaID;

    /// <summary>The area's shape, and the cell of it that lies on the item's first one.</summary>
    public bool GetGridAreaGraphData(out GridGraphData data, out int startIdx)
    {
        (data, startIdx) = (AreaGraphData, AreaCfg.LinkGraphStartIdx);
        return true;
    }
}

/// <summary>What one effect of one placed item reaches.</summary>
public sealed class GridEffectItemLinkData(uint sourceItemUid, GridEffectFuncData effectData)
{
    public readonly uint SourceItemUid = sourceItemUid;
    public readonly GridEffectFuncData EffectData = effectData;
    public readonly List<uint> TargetItemUids = [];

    /// <summary>The cells around the item, whatever lies there.</summary>
    public readonly List<int> TargetGridIdxs = [];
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
        if (MaxActiveNum == Unknown)
            MaxActiveNum = BattleBagCfgMgr.Instance.GetBagGridEffectCfg(EffectId)?.MaxActiveNum ?? Never;
        return MaxActiveNum == 0 || CurAddCnt < MaxActiveNum;
    }

    public void AddCnt() => CurAddCnt++;

    public void InitFromPool()
    {
        EffectId = 0;
        CurAddCnt = 0;
        MaxActiveNum = Unknown;
    }

    public void Destroy() { }
}
