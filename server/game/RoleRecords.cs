/*
 * Copies what is kept of a role into the messages that clients read; the role itself is only read
 * here. FillAll builds the whole role data from base, progress, bag and battle values, while
 * weapons and currencies go into notifications of their own. Lists are filled by writing at the
 * current count and then raising it, so a message that already holds entries gets more behind
 * them. IsOpen holds the rule for which chapters a role may enter, and FillProgress relies on it.
 */
namespace Holm.Server;

/// <summary>A role as the protocol shows it.</summary>
internal static class RoleRecords
{
    /// <summary>
    /// Level 1 has just the base values. Level 10 has 1000 + 40 * 9 = 1360 health and 100 + 4 * 9 =
    /// 136 attack.
    /// </summary>
    private const int BaseHealth = 1000,
        BaseAttack = 100,
        HealthPerLevel = 40,
        AttackPerLevel = 4;

    /// <summary>
    /// The level is cast before 1 is taken off, so level 0 would give 960 and not wrap round as an
    /// unsigned number.
    /// </summary>
    public static int GetHealth(Role role) => BaseHealth + HealthPerLevel * ((int)role.Level - 1);

    public static int GetAttack(Role role) => BaseAttack + AttackPerLevel * ((int)role.Level - 1);

    public static void Fill(UinInfo info, Role role) =>
        (info.Uin, info.RoleID, info.CurrSvrID, info.AreaID) = (role.Uin, role.Id, Lobby.WorldId, 1);

    public static void FillAll(CSRoleData data, Role role, List<ChapterConfig> chapters)
    {
        FillBase(data, role);
        FillProgress(data, role, chapters);
        FillBag(data, role);
        data.HaveAttrData = 1;
        (data.AttrData.MaxHp, data.AttrData.Atk) = (GetHealth(role), GetAttack(role));
    }

    /// <summary>What a battle's result shows.</summary>
    public static void FillShown(CSMiniRoleBaseShowData shown, Role role) =>
        (shown.Uin, shown.RoleID, shown.SvrID, shown.WorldID, shown.Online, shown.RoleName, shown.Sex, shown.HeadSex, shown.Level) = (
            role.Uin,
            role.Id,
            Lobby.WorldId,
            Lobby.WorldId,
            1,
            role.Name,
            role.BodyType,
            role.BodyType,
            role.Level
        );

    /// <summary>
    /// Currencies that the role has no entry for show as 0, through GetMoney.
    /// </summary>
    public static void FillBase(CSRoleData data, Role role)
    {
        data.HaveBaseData = 1;
        var own = data.BaseData;
        (own.RoleID, own.RoleNO, own.Uin, own.RoleName, own.Sex, own.HeadSex) = (
            role.Id,
            role.Uin,
            role.Uin,
            role.Name,
            role.BodyType,
            role.BodyType
        );
        (own.Level, own.Exp, own.Gold) = (
            (ushort)role.Level,
            role.GetMoney(CurrencyType.CURRENCY_EXP),
            role.GetMoney(CurrencyType.CURRENCY_GOLD)
        );
        (own.Diamond, own.Stma, own.LastAddStmaTime) = (
            role.GetMoney(CurrencyType.CURRENCY_DIAMOND),
            role.GetMoney(CurrencyType.CURRENCY_STMA),
            role.StaminaTime
        );
        (own.CreateTime, own.LastLoginTime, own.IsFinGuide, own.WorldID) = (
            role.CreateTime,
            (int)role.LastLoginTime,
            (byte)(role.IsGuideDone ? 1 : 0),
            Lobby.WorldId
        );
    }

    /// <summary>
    /// Tells progress in three ways: the furthest open chapter of each type and difficulty, each
    /// played chapter, and the furthest played one of each type and difficulty.
    /// </summary>
    public static void FillProgress(CSRoleData data, Role role, List<ChapterConfig> chapters)
    {
        data.HaveLevelData = data.HaveBattleRecordData = data.HaveBattleSimpleRecordData = 1;
        foreach (
            var kind in chapters
                .Where(chapter => Lobby.IsCampaign(chapter) && IsOpen(role, chapter))
                .GroupBy(static chapter => (chapter.ChapterType, chapter.Difficult))
        )
        {
            // A group has at least one chapter, so there is a greatest. A kind with nothing open
            // forms no group and gets no entry.
            var last = kind.MaxBy(static chapter => chapter.ChapterID)!;
            // The furthest open chapter may not have been played yet; without a record its stage
            // is 0.
            data.LevelData.UnlockList[data.LevelData.UnlockCount++] = new CSUnLockChapterInfo
            {
                ChapterType = last.ChapterType,
                ChapterID = last.ChapterID,
                Difficult = last.Difficult,
                MaxStage = role.Chapters.GetValueOrDefault(last.ChapterID)?.MaxStage ?? 0,
            };
        }
        // Goes by the configuration: a record whose chapter is no longer listed there is left out,
        // and the lookups below find their key.
        var played = chapters.Where(chapter => role.Chapters.ContainsKey(chapter.ChapterID)).ToArray();
        foreach (var chapter in played)
        {
            var record = role.Chapters[chapter.ChapterID];
            // The entry is the same object that went into the list, so the chapter set on it
            // afterwards arrives there too.
            var entry = data.BattleRecordData.ChapterDataList[data.BattleRecordData.ChapterDataCount++] = new CSChapterDataEntry
            {
                MaxStage = record.MaxStage,
                FirstPassTime = record.FirstPassTime,
            };
            (entry.Chapter.ChapterID, entry.Chapter.Difficult) = (chapter.ChapterID, chapter.Difficult);
        }
        foreach (var kind in played.GroupBy(static chapter => (chapter.ChapterType, chapter.Difficult)))
        {
            // The chapter's number decides, not the stage: with stage 5 in chapter 3 and stage 1
            // in chapter 4, chapter 4 is told with stage 1.
            var best = kind.MaxBy(static chapter => chapter.ChapterID)!;
            data.BattleSimpleRecordData.SimpleChapterDataList[data.BattleSimpleRecordData.SimpleChapterDataCount++] =
                new CSSimpleChapterDataEntry
                {
                    ChapterType = best.ChapterType,
                    Difficult = best.Difficult,
                    ChapterID = best.ChapterID,
                    MaxStage = role.Chapters[best.ChapterID].MaxStage,
                };
        }
    }

    /// <summary>
    /// The unlock level itself is enough. A 0 among the conditions asks for nothing, so a list of
    /// zeros or an empty one passes; for 0 and 7, only chapter 7 must have a first pass time.
    /// </summary>
    public static bool IsOpen(Role role, ChapterConfig chapter) =>
        chapter.IsLocked == 0
        && role.Level >= chapter.UnlockLevel
        && chapter.UnlockChapterCondition.All(before => before == 0 || role.HasPassed(before));

    /// <summary>An item's own id is its row: equal goods lie in one pile.</summary>
    public static void FillBag(CSRoleData data, Role role)
    {
        (data.HaveBagData, data.BagData.IsAll, data.BagData.IsOld) = (1, 1, 1);
        foreach (var (id, count) in role.Goods)
        {
            var item = new CSItemData
            {
                ItemGID = (uint)id,
                ItemID = (uint)id,
                StackCnt = count,
                ItemType = (byte)ItemType.ITEM_GOODS,
                CreateTime = role.CreateTime,
            };
            item.Detail.GoodsDetail = new CSGoodsDetail();
            data.BagData.ItemData[data.BagData.ItemCnt++] = item;
        }
    }

    public static void FillWeapons(CSNotifyWeaponBagData data, Role role)
    {
        data.IsAll = 1;
        foreach (var (id, level) in role.Weapons)
            data.BagWeaponList[data.BagWeaponCnt++] = new CSBagWeaponEntry
            {
                BagWeaponID = id,
                Level = level,
                StarLv = 1,
            };
    }

    /// <summary>
    /// An entry with amount 0 is sent as well; a currency without an entry isn't.
    /// </summary>
    public static void FillMoney(CSNotifyCurrencyData data, Role role)
    {
        foreach (var (type, amount) in role.Money)
            data.CurrencyList[data.CurrencyCnt++] = new CSCurrencyDataEntry { CurrencyType = (uint)type, CurrencyValue = amount };
    }
}
