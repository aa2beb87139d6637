namespace Holm.Battle;

/// <summary>A buff with its rows in ascending stack number.</summary>
public sealed class BuffConfigClient(BuffConfig buffConfig, List<BuffAttrConfig> listAttrConfig)
{
    public BuffConfig buffConfig { get; } = buffConfig;
    public List<BuffAttrConfig> listAttrConfig { get; } = listAttrConfig;

    /// <summary>The row for that many stacks: the last that doesn't ask for more, else the first.</summary>
    public BuffAttrConfig? FindAttr(int stackNum)
    {
        for (var i = listAttrConfig.Count - 1; i >= 0; i--)
            if (listAttrConfig[i].StackNum <= stackNum || i == 0)
                return listAttrConfig[i];
        return null;
    }

    public int GetBuffMaxStackNum() => listAttrConfig.Count == 0 ? 0 : listAttrConfig[^1].StackNum;
}
