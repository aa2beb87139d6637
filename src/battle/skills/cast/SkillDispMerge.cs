/*
 * Builds the timeline a skill plays once sub-skills have been added. CloneSkillDisp copies the
 * skill's own elements into a new SkillDispData, then one MergeDispData call for each sub-skill
 * appends copies of that sub-skill's elements to the same object. Both ways end in Clone, which
 * draws a number from the BattleContext, so the order of calls and arrays decides which element
 * gets which number.
 */
namespace Holm.Battle;

/// <summary>Makes a timeline of a skill's own elements and those of its sub-skills. Each gets a number of its own, in this order.</summary>
public static class SkillDispMerge
{
    /// <summary>A copy, which may get other looks for its main bullet and its effects.</summary>
    public static SkillDispData CloneSkillDisp(
        SkillDispData src,
        BattleContext context,
        string mainBulletPath = "",
        string mainHitPath = ""
    )
    {
        var dispData = CloneElements(src, context);
        if (mainBulletPath != "")
            SetBulletPath(dispData.m_allElemBullet, mainBulletPath);
        // Unlike the bullet path, this goes to all effects in the copy. Effects merged in later
        // from sub-skills keep their own path.
        if (mainHitPath != "")
            SetHitEffectPath(dispData.m_allElemEffect, mainHitPath);
        return dispData;
    }

    /// <summary>Only the first bullet changes. For copies: the loaded timelines belong to all.</summary>
    public static void SetBulletPath(SkillElemBullet[]? listBullet, string bulletPath)
    {
        // The pattern needs at least one bullet, so a null or empty array is left alone.
        if (listBullet is [var main, ..])
            main.m_bulletData.m_bulletEffect.m_templatePath = bulletPath;
    }

    public static void SetHitEffectPath(SkillElemEffect[]? listEffect, string hitEffectPath)
    {
        foreach (var effect in listEffect ?? [])
            effect.m_effectInfo.m_templatePath = hitEffectPath;
    }

    /// <summary>Appends the elements of a sub-skill. It brings no animation: that is the skill's.</summary>
    public static void MergeDispData(SkillDispData dispData, uint subSkillId, BattleContext context)
    {
        // The timeline is found through the sub-skill's config, hence two lookups. When either
        // fails, dispData stays as it was, and a caller merging several sub-skills can go on with
        // the next.
        if (SkillConfigMgr.Instance.GetSubSkillConfig(subSkillId) is not { } config)
        {
            BLogger.EditorFatal("合并子技能失败，找不到子技能配置，技能ID：{0}", subSkillId);
            return;
        }
        if (SkillDispConfigMgr.Instance.GetSkillDispData(config.SkillDispID) is not { } src)
        {
            BLogger.EditorFatal("合并子技能失败，找不到子技能表现数据，技能ID：{0}，技能表现ID：{1}", subSkillId, config.SkillDispID);
            return;
        }
        MergeSkillDisp(dispData, src, subSkillId, context);
    }

    public static void MergeSkillDisp(SkillDispData dispData, SkillDispData src, uint subSkillId, BattleContext context)
    {
        // The fields go by ref because an array can't grow: MergeArray builds a longer one and
        // puts it in the field. Moving one of these lines changes the numbers its elements draw.
        MergeArray(subSkillId, src.m_allRuleEvent, ref dispData.m_allRuleEvent, context);
        MergeArray(subSkillId, src.m_allElemEffect, ref dispData.m_allElemEffect, context);
        MergeArray(subSkillId, src.m_allElemShootPoint, ref dispData.m_allElemShootPoint, context);
        MergeArray(subSkillId, src.m_allElemBullet, ref dispData.m_allElemBullet, context);
        MergeArray(subSkillId, src.m_allElemLineEffect, ref dispData.m_allElemLineEffect, context);
        MergeArray(subSkillId, src.m_allElemLightChain, ref dispData.m_allElemLightChain, context);
        MergeArray(subSkillId, src.m_allElemTranslate, ref dispData.m_allElemTranslate, context);
        MergeArray(subSkillId, src.m_allElemBuff, ref dispData.m_allElemBuff, context);
        MergeArray(subSkillId, src.m_allElemClear, ref dispData.m_allElemClear, context);
        MergeArray(subSkillId, src.m_allElemShakeCamera, ref dispData.m_allElemShakeCamera, context);
        MergeArray(subSkillId, src.m_allElemSound, ref dispData.m_allElemSound, context);
        MergeArray(subSkillId, src.m_allElemSummonNpc, ref dispData.m_allElemSummonNpc, context);
        MergeArray(subSkillId, src.m_allElemSummonDropItem, ref dispData.m_allElemSummonDropItem, context);
        MergeArray(subSkillId, src.m_allElemRotate, ref dispData.m_allElemRotate, context);
        MergeArray(subSkillId, src.m_AllElemHideObj, ref dispData.m_AllElemHideObj, context);
    }

    /// <summary>
    /// An initializer assigns from top to bottom, so numbers are drawn in the order written here.
    /// With two animations, no rule events and three effects, the animations draw the first two
    /// numbers and the effects the next three.
    /// </summary>
    private static SkillDispData CloneElements(SkillDispData src, BattleContext context) =>
        new()
        {
            m_allElemAnimation = CloneArray(src.m_allElemAnimation, context),
            m_allRuleEvent = CloneArray(src.m_allRuleEvent, context),
            m_allElemEffect = CloneArray(src.m_allElemEffect, context),
            m_allElemShootPoint = CloneArray(src.m_allElemShootPoint, context),
            m_allElemBullet = CloneArray(src.m_allElemBullet, context),
            m_allElemLineEffect = CloneArray(src.m_allElemLineEffect, context),
            m_allElemLightChain = CloneArray(src.m_allElemLightChain, context),
            m_allElemTranslate = CloneArray(src.m_allElemTranslate, context),
            m_allElemBuff = CloneArray(src.m_allElemBuff, context),
            m_allElemClear = CloneArray(src.m_allElemClear, context),
            m_allElemShakeCamera = CloneArray(src.m_allElemShakeCamera, context),
            m_allElemSound = CloneArray(src.m_allElemSound, context),
            m_allElemSummonNpc = CloneArray(src.m_allElemSummonNpc, context),
            m_allElemSummonDropItem = CloneArray(src.m_allElemSummonDropItem, context),
            m_AllElemHideObj = CloneArray(src.m_AllElemHideObj, context),
            m_allElemRotate = CloneArray(src.m_allElemRotate, context),
        };

    /// <summary>
    /// Null and empty sources both give null, so readers of the copy have to allow for null arrays.
    /// </summary>
    private static T[]? CloneArray<T>(T[]? src, BattleContext context)
        where T : SkillElemData, new()
    {
        if (src is not { Length: > 0 })
            return null;
        var copies = new T[src.Length];
        for (var i = 0; i < src.Length; i++)
        {
            copies[i] = Clone(src[i], context);
            // Set after the copying, so that no value from src can replace it. Elements from
            // sub-skills get m_subSkillID instead.
            copies[i].m_isMasterElement = true;
        }
        return copies;
    }

    /// <summary>
    /// Leaves dest alone when src has no elements. Otherwise dest becomes a new array, old elements
    /// first, then the copies in source order. With two in dest and three in src, one of which has
    /// m_elemIndex 0, the result has four.
    /// </summary>
    private static void MergeArray<T>(uint subSkillId, T[]? src, ref T[]? dest, BattleContext context)
        where T : SkillElemData, new()
    {
        if (src is not { Length: > 0 })
            return;
        var merged = new List<T>(dest ?? []);
        foreach (var element in src)
        {
            // These stay with their own skill.
            if (element.m_elemIndex >= 0)
                continue;
            var copy = Clone(element, context);
            copy.m_subSkillID = subSkillId;
            merged.Add(copy);
        }
        dest = [.. merged];
    }

    private static T Clone<T>(T src, BattleContext context)
        where T : SkillElemData, new()
    {
        var copy = new T();
        copy.Clone(src);
        // Drawn after the copying, so the new number stands even if Clone carries over the one
        // from src. Elements that MergeArray skips draw none.
        copy.m_gid = context.AllocNextSkillElemDataGID();
        return copy;
    }
}
