namespace Holm.Game;

/// <summary>What the unlockable functions are called and when they open.</summary>
public sealed class FuncOpenCfgMgr : Singleton<FuncOpenCfgMgr>
{
    private readonly ResDictionary<uint, FuncOpenConfig> m_dicFuncOpenCfg = new(row => row.FuncID);

    public FuncOpenConfig? GetFuncOpenCfg(uint funcType) => m_dicFuncOpenCfg.Get(funcType);
}
