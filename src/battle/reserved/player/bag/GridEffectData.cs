/*
 * Reads the effect id out of the configuration it holds.
 */
namespace Holm.Battle;

public sealed partial class GridEffectFuncData
{
    public uint GetGridEffectID() => EffectCfg.EffectID;
}
