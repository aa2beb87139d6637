namespace Holm.Battle.Tables;

/// <summary>A wish pool at one level: energy needed and three option ids.</summary>
[BattleRecord]
public sealed partial class WishPoolConfig
{
    public int WishPoolID;
    public int Level;
    public int WishEnergy;

    [Fixed(3)]
    public int[] OptionID;
}

/// <summary>The type of a wish pool option.</summary>
[BattleRecord]
public sealed partial class WishPoolOptionConfig
{
    public int OptionID;
    public byte Type;
}

/// <summary>An entry of a wish pool option library: id, level, weight, two parameters.</summary>
[BattleRecord]
public sealed partial class WishPoolOptionLibCfg
{
    public int OptionID;
    public int ID;
    public int Lv;
    public uint Weight;

    [Fixed(2)]
    public int[] Param;
}

/// <summary>The wish energy ratio of a merge level.</summary>
[BattleRecord]
public sealed partial class WishPoolEnergyConfig
{
    public int MergeLv;
    public int EnergyRatio;
}

/// <summary>Weights of random results by grid count: one to four cells, wallet item, bullet.</summary>
[BattleRecord]
public sealed partial class ComposeRandomChangeCfg
{
    public int GridCnt;
    public int GridOneWeight;
    public int GridTwoWeight;
    public int GridThreeWeight;
    public int GridFourWeight;
    public int WalletItemWeight;
    public int BulletWeight;
}
