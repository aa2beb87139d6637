/*
 * Loads the buff table and answers lookups by buff id, and keeps a matrix of how buff states
 * relate. The constructor does the reading in order: stack rows into a map, then state rules, then
 * buffs, each of which collects its stack rows from that map. A buff is stored as a
 * BuffConfigClient holding its own row and its stacks. Lookups only read the results and give null
 * or StateExist for ids they don't know.
 */
namespace Holm.Battle;

/// <summary>How two buff states get along.</summary>
public enum StateRelateType
{
    /// <summary>
    /// Must stay the zero value: a new matrix is all zeros, so each pair that no rule touches reads
    /// as StateExist.
    /// </summary>
    StateExist,
    StateMutex,
    StateReplace,
    StateReplaceAndMutex,
}

/// <summary>Buffs with their stack rows, and the rules of buff states.</summary>
public sealed class BuffConfigMgr : FSingleton<BuffConfigMgr>
{
    private const int StateCount = 40;
    private const int HighestStack = 100;

    private readonly Dictionary<ulong, BuffAttrConfig> m_allBuffAttrConfig = new(UlongEqualityComparer.GridComparer);
    private readonly Dictionary<int, BuffConfigClient> m_dictBuffConfig = [];
    private readonly BuffStateForbidRule?[] m_forbitRule = new BuffStateForbidRule?[StateCount];
    private readonly StateRelateType[,] m_stateMatrix = new StateRelateType[StateCount, StateCount];

    public BuffConfigMgr()
    {
        // Has to come before LoadBuffs, since FindStacks looks up its rows here. The buff id fills
        // the high 32 bits of the key and the stack number the low 32.
        ResBinUtil.ReadResBinDict(m_allBuffAttrConfig, row => ResBinUtil.Make64Key((uint)row.BuffID, (uint)row.StackNum));
        LoadRules();
        LoadBuffs();
    }

    public BuffConfigClient? GetBuffConfig(int buffID) => m_dictBuffConfig.GetValueOrDefault(buffID);

    /// <summary>
    /// The cast turns a negative id into a huge number, so one comparison covers both ends of the
    /// range.
    /// </summary>
    public BuffStateForbidRule? GetBuffForbidRule(int buffStateId) => (uint)buffStateId < StateCount ? m_forbitRule[buffStateId] : null;

    public StateRelateType GetStateRelate(int x, int y) => IsState(x) && IsState(y) ? m_stateMatrix[x, y] : StateRelateType.StateExist;

    /// <summary>
    /// Unlike GetStateRelate this has no range check, so both ids must be from 0 to 39 or the array
    /// access throws.
    /// </summary>
    public void SetMatrix(int x, int y, StateRelateType type) => m_stateMatrix[x, y] = type;

    private static bool IsState(int id) => (uint)id < StateCount;

    private void LoadRules()
    {
        var rules = ResBinUtil.ReadResBin<BuffStateForbidRule>();
        if (rules == null)
            BLogger.Warning("Load BuffVisualProperty config failed");
        foreach (var rule in rules ?? [])
        {
            if (rule.StateID is > 0 and < StateCount)
                m_forbitRule[rule.StateID] = rule;
            else
                BLogger.Warning("Invalid BuffStateId[{0}]", rule.StateID);
        }
        // Runs after all rows are placed: when a state id repeats, the last row wins and only that
        // one sets relations.
        foreach (var rule in m_forbitRule)
            if (rule != null)
                RelateStates(rule);
    }

    private void RelateStates(BuffStateForbidRule rule)
    {
        void Forbid(byte flag, BuffStateID state)
        {
            // The forbidden state is the first index and the rule's state the second. The reverse
            // pair is left as it is, so the order of arguments to GetStateRelate matters.
            if (flag != 0)
                SetMatrix((int)state, rule.StateID, StateRelateType.StateReplaceAndMutex);
        }

        Forbid(rule.StunForbid, BuffStateID.BUFF_STATE_STUN);
        Forbid(rule.ParalysisForbid, BuffStateID.BUFF_STATE_PARALYSIS);
        Forbid(rule.FreezeForbid, BuffStateID.BUFF_STATE_FREEZE);
        Forbid(rule.BurnForbid, BuffStateID.BUFF_STATE_BURN);
        Forbid(rule.FreezeHurtForbid, BuffStateID.BUFF_STATE_FREEZE_HURT);
        Forbid(rule.SlowdownForbid, BuffStateID.BUFF_STATE_SLOWDOWN);
        Forbid(rule.poisoningForbid, BuffStateID.BUFF_STATE_POISONING);
    }

    private void LoadBuffs()
    {
        foreach (var row in ResBinUtil.ReadResBin<BuffConfig>() ?? [])
        {
            var stacks = FindStacks(row);
            if (stacks.Count == 0)
            {
                // Peers agree that the buffs behind a faulty one are unknown.
                BLogger.Fatal("Inalid buff config, no attr config, BuffID[{0}]", row.BuffID);
                return;
            }
            if (!m_dictBuffConfig.TryAdd(row.BuffID, new BuffConfigClient(row, stacks)))
                BLogger.Warning("repeated BuffID[{0}]", row.BuffID);
        }
    }

    /// <summary>The buff's rows from one stack up to the first gap; a buff that repeats has only its lowest row.</summary>
    private List<BuffAttrConfig> FindStacks(BuffConfig buff)
    {
        var repeats = BufferItem.IsRepeating(buff);
        var stacks = new List<BuffAttrConfig>();
        // Without repeats, rows for stacks 1, 2 and 4 give 1 and 2. With repeats, gaps are
        // skipped: rows for 3 and 5 give only 3, and the search gives up empty after 100.
        for (var stackNum = 1u; ; stackNum++)
        {
            if (m_allBuffAttrConfig.TryGetValue(ResBinUtil.Make64Key((uint)buff.BuffID, stackNum), out var row))
                stacks.Add(row);
            else if (!repeats || stackNum == HighestStack)
                return stacks;
            if (repeats && stacks.Count > 0)
                return stacks;
        }
    }
}
