namespace Holm.Game;

/// <summary>One buff with what it does and shows at each stack count.</summary>
public sealed class BuffConfigClient(BuffConfig buffConfig)
{
    public readonly BuffConfig buffConfig = buffConfig;

    /// <summary>In ascending stack counts; never empty for a buff that the manager hands out.</summary>
    public readonly List<BuffAttrConfig> listAttrConfig = [];

    /// <summary>The visuals of the stack counts, then the one for all of them.</summary>
    public readonly List<BuffVisualConfig> listVisualConfig = [];

    /// <summary>The row of the highest stack count up to this one, or the first row.</summary>
    public BuffAttrConfig? FindAttr(int stackNum) =>
        listAttrConfig.FindLast(row => row.StackNum <= stackNum) ?? listAttrConfig.FirstOrDefault();

    public BuffVisualConfig? FindVisual(int stackNum)
    {
        if (buffConfig.BuffVisualID > 0)
            return listVisualConfig.FirstOrDefault();
        var effectID = FindAttr(stackNum)?.EffectID;
        return listVisualConfig.Find(visual => visual.BuffVisualID == effectID);
    }
}
