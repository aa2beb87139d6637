namespace Holm.Game;

/// <summary>Joins the three buff tables, once. A buff without attributes is an error that nothing is built upon.</summary>
public sealed class BuffConfigMgr : Singleton<BuffConfigMgr>
{
    private const int MaxStackNum = 100;

    private readonly Dictionary<int, BuffVisualConfig> m_dictBuffVisualConfig = [];
    private readonly Dictionary<ulong, BuffAttrConfig> m_allBuffAttrConfig = [];
    private readonly Dictionary<int, BuffConfigClient> m_dictBuffConfig = [];

    public BuffConfigMgr()
    {
        ResBinUtil.ReadResBinDict(m_dictBuffVisualConfig, row => row.BuffVisualID);
        ResBinUtil.ReadResBinDict(m_allBuffAttrConfig, row => AttrKey(row.BuffID, row.StackNum));
        foreach (var row in ResBinUtil.ReadResBin<BuffConfig>() ?? [])
        {
            var buff = new BuffConfigClient(row);
            GatherAttributes(buff);
            if (buff.listAttrConfig.Count == 0)
            {
                DLogger.Fatal("Inalid buff config, no attr config, BuffID[{0}]", row.BuffID);
                return;
            }
            AddVisual(buff, row.BuffVisualID);
            m_dictBuffConfig.Add(row.BuffID, buff);
        }
    }

    public BuffConfigClient? GetBuffConfig(int buffID) => m_dictBuffConfig.GetValueOrDefault(buffID);

    /// <summary>What the buff shows at this stack count, if anything.</summary>
    public BuffVisualConfig? GetBuffVisualConfig(int buffId, int stackNum) => GetBuffConfig(buffId)?.FindVisual(stackNum);

    // A buff that adds its attributes again with each application has one row, at any stack count; others have theirs from 1 without gaps.
    private void GatherAttributes(BuffConfigClient buff)
    {
        var isRepeated =
            (BuffReplaceType)buff.buffConfig.ReplaceType
            is BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR
                or BuffReplaceType.BUFF_REPLACE_REPEAT_ADD_ATTR_RESET_TIME;
        for (var stackNum = 1; !isRepeated || stackNum <= MaxStackNum; stackNum++)
        {
            var isFound = m_allBuffAttrConfig.TryGetValue(AttrKey(buff.buffConfig.BuffID, stackNum), out var row);
            if (isFound)
            {
                buff.listAttrConfig.Add(row!);
                AddVisual(buff, row!.EffectID);
            }
            if (isFound == isRepeated)
                return;
        }
    }

    private void AddVisual(BuffConfigClient buff, int visualID)
    {
        if (visualID > 0 && m_dictBuffVisualConfig.TryGetValue(visualID, out var visual))
            buff.listVisualConfig.Add(visual);
    }

    private static ulong AttrKey(int buffID, int stackNum) => ResBinUtil.Make64Key((uint)buffID, (uint)stackNum);
}
