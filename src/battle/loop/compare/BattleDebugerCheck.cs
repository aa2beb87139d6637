/*
 * Compares the state of two battles step by step and stops at the first mismatch, which it logs
 * and returns as a result code. CheckBattleSync is the way in: it goes through bullets, then each
 * pair of players with their task data, then the actors. Lists are matched by position, so the
 * same entries in another order count as a difference. The Check methods return a code, while the
 * private Differ helpers return true for a mismatch, and nothing here changes either battle.
 */
using static Holm.Battle.BattleDebugerCheckResult;

namespace Holm.Battle;

/// <summary>Compares two battles that should be alike, and names the first difference.</summary>
public static class BattleDebugerCheck
{
    /// <summary>
    /// The frame id is read from the first battle and serves only the log lines. Both battles
    /// should have run the same frame before this is called, or differences in progress will show
    /// up as mismatches.
    /// </summary>
    public static BattleDebugerCheckResult CheckBattleSync(Battle battle1, Battle battle2)
    {
        var (context1, context2) = (battle1.Context, battle2.Context);
        var frameId = battle1.BattleStep.CurrFrameId;
        // Bullets are checked first, so when both a bullet and a player differ, the caller gets
        // the bullet's code.
        var result = CheckBulletMgr(context1.bulletMgr, context2.bulletMgr);
        if (result != CheckOK)
        {
            BLogger.Warning("CheckBulletMgr failed: {0}, frameId is {1}", result, frameId);
            return result;
        }
        var (players1, players2) = (context1.playerMgr.m_listBattlePlayer, context2.playerMgr.m_listBattlePlayer);
        // Equal counts are needed before the loop, which uses one index for both lists.
        if (players1.Count != players2.Count)
        {
            BLogger.Fatal("invalid player count: {0},{1}, frameDi is {2}", players1.Count, players2.Count, frameId);
            return PlayerCountError;
        }
        for (var i = 0; i < players1.Count; i++)
        {
            var (player1, player2) = (players1[i], players2[i]);
            // Report hands the result back unchanged, so it can log a failure and still leave the
            // decision to stop here.
            result = Report(nameof(CheckPlayerMatch), CheckPlayerMatch(player1, player2), frameId);
            if (result != CheckOK)
                return result;
            result = Report(nameof(CheckPlayerTaskData), CheckPlayerTaskData(player1.m_taskEventData, player2.m_taskEventData), frameId);
            if (result != CheckOK)
                return result;
        }
        // Reached only when bullets and all players agree, so its result is that of the whole
        // check.
        return Report(nameof(CheckActorMgr), CheckActorMgr(context1.actorMgr, context2.actorMgr), frameId);
    }

    public static BattleDebugerCheckResult CheckBulletMgr(BulletMgr mgr1, BulletMgr mgr2)
    {
        var (bullets1, bullets2) = (mgr1.m_listBullet, mgr2.m_listBullet);
        // Besides being a difference in itself, an unequal count would make the paired loop below
        // run past the shorter list.
        if (bullets1.Count != bullets2.Count)
        {
            BLogger.Warning("listBullet1Cnt {0} vs {1} not match ret:{2}", bullets1.Count, bullets2.Count, BulletCnt);
            // The two lists of skill ids show which bullet is extra: 7|12| beside 7| points to a
            // bullet of skill 12.
            BLogger.Warning("bulletList1:[{0}]", SkillIds(bullets1));
            BLogger.Warning("bulletList2:[{0}]", SkillIds(bullets2));
            return BulletCnt;
        }
        for (var i = 0; i < bullets1.Count; i++)
        {
            var result = CheckBullet(bullets1[i], bullets2[i]);
            if (result == CheckOK)
                continue;
            BLogger.Warning("actor {0} vs {1} not match ret:{2}", bullets1[i]?.name, bullets2[i]?.name, result);
            return result;
        }
        return CheckOK;
    }

    public static BattleDebugerCheckResult CheckBullet(Bullet? bullet1, Bullet? bullet2)
    {
        // Two nulls are alike, and one null beside a bullet gives BulletIsNull. Below this both
        // are present and can be read freely.
        if (bullet1 == null || bullet2 == null)
            return bullet1 == bullet2 ? CheckOK : BulletIsNull;
        if (bullet1.m_skillId != bullet2.m_skillId)
        {
            BLogger.Warning("bullet skillId err: {0}, {1}", bullet1.m_skillId, bullet2.m_skillId);
            return BulletSkill;
        }
        var (transform1, transform2) = (bullet1.transform, bullet2.transform);
        // Position and forward are compared directly with no tolerance added here, as the two
        // battles should arrive at the same values.
        if (transform1.position != transform2.position)
        {
            BLogger.Warning("bullet pos err: {0}, {1}. skillId:{2}", transform1.position, transform2.position, bullet1.m_skillId);
            return BulletPos;
        }
        if (transform1.forward != transform2.forward)
        {
            BLogger.Warning("bullet forward err: {0}, {1}. skillId:{2}", transform1.forward, transform2.forward, bullet1.m_skillId);
            return BulletForward;
        }
        return CheckOK;
    }

    /// <summary>
    /// The order of the tests decides the code: if hp and Exp both differ, the result is PlayerHP
    /// and Exp is not looked at. PlayerID, side and maximum hp share PlayerParam, so only the log
    /// line tells them apart.
    /// </summary>
    public static BattleDebugerCheckResult CheckPlayerMatch(BattlePlayer player1, BattlePlayer player2)
    {
        if (Differ("Shield", player1.Shield, player2.Shield))
            return PlayerShield;
        if (Differ("hp", player1.m_hp, player2.m_hp))
            return PlayerHP;
        if (Differ("PlayerID", player1.PlayerID, player2.PlayerID))
            return PlayerParam;
        if (Differ("m_side", player1.m_side, player2.m_side))
            return PlayerParam;
        if (Differ("MaxHP", player1.m_maxHp, player2.m_maxHp))
            return PlayerParam;
        if (Differ("Exp", player1.Exp, player2.Exp))
            return ActorExp;
        if (Differ("Level", player1.Level, player2.Level))
            return ActorLevel;
        if (Differ("Mana", player1.Mana, player2.Mana))
            return PlayerMana;
        if (Differ("MaxMana", player1.MaxMana, player2.MaxMana))
            return PlayerMaxMana;
        // Affixes are tested first, and skills only if the affixes agree. Both give
        // AffixDataError; the name in the log, such as manHuaSkillEntryList.Count, shows which it
        // was.
        return DifferInAffixes(player1, player2) || DifferInSkills(player1, player2) ? AffixDataError : CheckOK;
    }

    /// <summary>
    /// Weapons are compared entry by entry and the kill lists by their length: 4 kills beside 5
    /// give KillMonsterData.
    /// </summary>
    public static BattleDebugerCheckResult CheckPlayerTaskData(TaskEventData taskData1, TaskEventData taskData2)
    {
        const string title = "CheckPlayerTaskData failed. ";
        var (weapons1, weapons2) = (taskData1.WeaponComposeDatas, taskData2.WeaponComposeDatas);
        if (weapons1.Count != weapons2.Count)
        {
            BLogger.Warning(title + "WeaponComposeDatas.count:{0},{1}", weapons1.Count, weapons2.Count);
            return BattleDebugerCheckResult.WeaponComposeData;
        }
        for (var i = 0; i < weapons1.Count; i++)
        {
            // An entry matches only if both item and level agree, so the same weapon at levels 2
            // and 3 ends the check.
            if (weapons1[i].WeaponItemId == weapons2[i].WeaponItemId && weapons1[i].WeaponItemLv == weapons2[i].WeaponItemLv)
                continue;
            BLogger.Warning(title + "WeaponComposeDatas");
            return BattleDebugerCheckResult.WeaponComposeData;
        }
        if (taskData1.KillMonsterIds.Count == taskData2.KillMonsterIds.Count)
            return CheckOK;
        BLogger.Warning(title + "KillMonsterIds.count:{0},{1}", taskData1.KillMonsterIds.Count, taskData2.KillMonsterIds.Count);
        return KillMonsterData;
    }

    /// <summary>
    /// Compares the number of actors and logs nothing itself; the message comes from Report in
    /// CheckBattleSync.
    /// </summary>
    public static BattleDebugerCheckResult CheckActorMgr(ActorEntityMgr mgr1, ActorEntityMgr mgr2) =>
        mgr1.m_listActor.Count == mgr2.m_listActor.Count ? CheckOK : ActorMgrActorCnt;

    /// <summary>
    /// True means a difference, which Differ has already logged. The counts of affixes and of each
    /// affix's effects are compared before their loops, since both sides are read with the same
    /// index.
    /// </summary>
    private static bool DifferInAffixes(BattlePlayer player1, BattlePlayer player2)
    {
        var (affixes1, affixes2) = (player1.m_affixDataMgr.m_listAllAffixDatas, player2.m_affixDataMgr.m_listAllAffixDatas);
        if (Differ("allAffixEffectData.Count", affixes1.Count, affixes2.Count))
            return true;
        for (var i = 0; i < affixes1.Count; i++)
        {
            var (affix1, affix2) = (affixes1[i], affixes2[i]);
            if (Differ("data1.AffixID", affix1.AffixID, affix2.AffixID))
                return true;
            if (Differ("data1.ThisActorIdOnly", affix1.ThisActorIdOnly, affix2.ThisActorIdOnly))
                return true;
            if (Differ("data1.EffectList.Count", affix1.EffectList.Count, affix2.EffectList.Count))
                return true;
            for (var j = 0; j < affix1.EffectList.Count; j++)
            {
                var (effect1, effect2) = (affix1.EffectList[j], affix2.EffectList[j]);
                if (Differ($"data1.EffectList[{j}].EffectType", effect1.EffectType, effect2.EffectType))
                    return true;
                if (Differ($"data1.EffectList[{j}].GPSkillId", effect1.GPSkillId, effect2.GPSkillId))
                    return true;
                if (Differ($"data1.EffectList[{j}].SkillEffectId", effect1.SkillEffectId, effect2.SkillEffectId))
                    return true;
            }
        }
        return false;
    }

    private static bool DifferInSkills(BattlePlayer player1, BattlePlayer player2)
    {
        // A missing list is treated as an empty one. Null beside an empty list is no difference,
        // while null beside two entries is logged as 0,2.
        var (skills1, skills2) = (player1.GetManHuaSkillEntryList() ?? [], player2.GetManHuaSkillEntryList() ?? []);
        if (Differ("manHuaSkillEntryList.Count", skills1.Count, skills2.Count))
            return true;
        for (var i = 0; i < skills1.Count; i++)
        {
            if (Differ("ManHuaSkillEntry.Pos", skills1[i].Pos, skills2[i].Pos))
                return true;
            if (Differ("ManHuaSkillEntry.SkillID", skills1[i].SkillID, skills2[i].SkillID))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Returns true when the values are not equal, so callers can return at once. The default
    /// comparer uses the type's own typed equality where it has one. The log prefix is fixed, so
    /// the name passed in is what identifies the value, also for affixes and skills.
    /// </summary>
    private static bool Differ<T>(string what, T value1, T value2)
    {
        if (EqualityComparer<T>.Default.Equals(value1, value2))
            return false;
        BLogger.Warning("CheckPlayerMatch failed. {0}:{1},{2}", what, value1, value2);
        return true;
    }

    /// <summary>
    /// Logs failures as fatal with the frame id. The bullet check in CheckBattleSync does not come
    /// through here and is logged as a warning instead.
    /// </summary>
    private static BattleDebugerCheckResult Report(string check, BattleDebugerCheckResult result, uint frameId)
    {
        if (result != CheckOK)
            BLogger.Fatal(check + " failed: {0}, frameId is {1}", result, frameId);
        return result;
    }

    /// <summary>
    /// Puts a bar after each id, the last included, so ids 7 and 12 become 7|12|.
    /// </summary>
    private static string SkillIds(List<Bullet> bullets) => string.Concat(bullets.Select(bullet => bullet.m_skillId + "|"));
}
