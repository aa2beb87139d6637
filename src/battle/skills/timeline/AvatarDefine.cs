/*
 * Numbers the attachment points of models in blocks and translates between number and name. The
 * lookup tables are built by CheckInit on first use and belong to one thread each, so both lookups
 * call it before reading them.
 */
using System.Diagnostics.CodeAnalysis;

namespace Holm.Battle;

/// <summary>The named points of models, where things are attached.</summary>
public enum DummyPoint
{
    /// <summary>
    /// Zero, and so also the answer for a name that is not known.
    /// </summary>
    DM_NONE,
    DM_ACTOR_CENTER,
    DM_FIRE,
    DM_ACTOR_S_ROOT,
    DM_ACTOR_S_BREAST,
    DM_ACTOR_S_HEAD,
    DM_ACTOR_ROOT,
    DM_ACTOR_BREAST,
    DM_ACTOR_HEAD,
    DM_ACTOR_L_FOOT,
    DM_ACTOR_R_FOOT,
    DM_ACTOR_L_HAND,
    DM_ACTOR_R_HAND,
    DM_ACTOR_L_WEAPON,
    DM_ACTOR_R_WEAPON,
    DM_ACTOR_WEAPON_TARGET,
    DM_ACTOR_WEAPON_TARGET_BASE,
    DM_ACTOR_SPECIAL1,
    DM_ACTOR_SPECIAL2,
    DM_ACTOR_SPECIAL3,

    /// <summary>
    /// Each block starts at a fixed number, so adding a point at the end of one leaves the later
    /// blocks unchanged.
    /// </summary>
    DM_CORE_S_ROOT = 100,
    DM_CORE_ROOT,
    DM_CORE_FIRE1,
    DM_CORE_FIRE2,
    DM_CORE_L_HAND,
    DM_CORE_R_HAND,
    DM_CORE_TAIL1,
    DM_CORE_TAIL2,
    DM_CORE_TAIL3,
    DM_CORE_TAIL4,
    DM_CORE_TAIL5,
    DM_CORE_HEAD,
    DM_CORE_SPECIAL1,
    DM_CORE_SPECIAL2,
    DM_CORE_SPECIAL3,

    DM_WEAPON_ROOT = 200,
    DM_WEAPON_FIRE1,
    DM_WEAPON_FIRE2,

    DM_WALL_ROOT = 300,
    DM_WALL_SPECIAL1,
    DM_WALL_SPECIAL2,
    DM_WALL_SPECIAL3,

    DM_MECHA_ROOT = 400,
    DM_MECHA_FIRE1,
    DM_MECHA_FIRE2,
    DM_MECHA_FIRE3,
    DM_MECHA_L_HAND,
    DM_MECHA_R_HAND,
    DM_MECHA_TAIL1,
    DM_MECHA_TAIL2,
    DM_MECHA_TAIL3,
    DM_MECHA_HEAD,
    DM_MECHA_BREAST,
    DM_MECHA_L_FOOT,
    DM_MECHA_R_FOOT,
    DM_MECHA_SPECIAL1,
    DM_MECHA_SPECIAL2,
    DM_MECHA_SPECIAL3,
    DM_MECHA_SPECIAL4,
    DM_MECHA_BACK,

    DM_ULTRAWEAPON1_S_ROOT = 500,
    DM_ULTRAWEAPON2_S_ROOT,
    DM_UW_ROOT,
    DM_UW_FIRE1,
    DM_UW_FIRE2,
    DM_UW_L_HAND,
    DM_UW_R_HAND,
    DM_UW_TAIL1,
    DM_UW_TAIL2,
    DM_UW_TAIL3,
    DM_UW_HEAD,
    DM_UW_SPECIAL1,
    DM_UW_SPECIAL2,
    DM_UW_SPECIAL3,
    /// <summary>
    /// One past the last point, here 514. It sizes the tables, so new points must come before it.
    /// </summary>
    DM_MAX,
}

/// <summary>Finds the points of models by name and by number.</summary>
public static class AvatarDefine
{
    /// <summary>
    /// A field initializer would run for one thread only, so each thread fills its own tables in
    /// CheckInit.
    /// </summary>
    [ThreadStatic]
    private static Dictionary<string, DummyPoint>? m_dummyNameMap;

    [ThreadStatic]
    private static Dictionary<int, string>? m_dummyIdxMap;

    [ThreadStatic]
    private static DummyPoint[]? m_allDummyArray;

    /// <summary>Numbers between the blocks are points too, named by their digits.</summary>
    [MemberNotNull(nameof(m_dummyNameMap), nameof(m_dummyIdxMap), nameof(m_allDummyArray))]
    public static void CheckInit()
    {
        if (m_dummyNameMap != null && m_dummyIdxMap != null && m_allDummyArray != null)
            return;
        m_dummyNameMap = [];
        m_dummyIdxMap = [];
        m_allDummyArray = new DummyPoint[(int)DummyPoint.DM_MAX];
        for (var i = 0; i < m_allDummyArray.Length; i++)
        {
            var point = m_allDummyArray[i] = (DummyPoint)i;
            // An unnamed value prints as its number, so 20 is stored under "20".
            m_dummyNameMap[point.ToString()] = point;
            m_dummyIdxMap[i] = point.ToString();
        }
    }

    public static string? GetDummyPointName(DummyPoint point)
    {
        CheckInit();
        // Null for numbers outside the table, such as -1 or DM_MAX.
        return m_dummyIdxMap.GetValueOrDefault((int)point);
    }

    public static DummyPoint GetDummyPointByName(string name)
    {
        CheckInit();
        // Case matters, and an unknown name gives DM_NONE; a null name throws.
        return m_dummyNameMap.GetValueOrDefault(name);
    }
}
