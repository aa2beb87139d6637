using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Holm.Game;

/// <summary>All that the game holds about the player, value by value, so that two moments can be held against each other.</summary>
internal sealed partial class Holdings
{
    // Seconds. Some times are told as of now, and the two moments lie apart.
    private const long Moment = 600;
    private const int MostOfAField = 4;
    private const string Nothing = "nothing";

    // What is complete was so at the latest when it was told: that it has a time is all that this says.
    private const string TimeOfCompletion = "CompleteTime";

    // The only one that is told as a span.
    private const string SecondsLeft = "FreeResetTime";

    private const BindingFlags OwnFields = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    // They hold what happens on the screen and in battle, and boards, which are asked for each time.
    private static readonly HashSet<Type> s_others =
    [
        typeof(BehaviourSingleSystem),
        typeof(CameraFirstLateUpdate),
        typeof(DebugSys),
        typeof(UISys),
        typeof(DataCenterSys),
        typeof(AudioSys),
        typeof(EffectSys),
        typeof(ActorManager),
        typeof(InPutSys),
        typeof(BattleSys),
        typeof(BattleCoreSys),
        typeof(DropItemMgr),
        typeof(FrameSpriteManager),
        typeof(BattleMergeBagUICtrl),
        typeof(UnlockUIController),
        typeof(ForceGuideCtrl),
        typeof(PlayerRankDataMgr),
    ];

    // What passes, and so differs without a fault.
    private static readonly HashSet<string> s_passing =
    [
        // Others go on with their lives, and whoever spoke is shown as he was then.
        "CSChatItemData.RoleBaseData",
        "CSRoleBaseShowData.LastLogoutTime",
        "CSVirtualFightBattleRecordEntry.AtkPlayerData",
        "CSVirtualFightBattleRecordEntry.DefPlayerData",
        "ChatData.receiverData",
        "ChatData.senderData",
        "ContactsData.HaveBuyYueKa",
        "ContactsData.HeadFrame",
        "ContactsData.IsInBattle",
        "ContactsData.LastLogoutTime",
        "ContactsData.Stma",
        "ContactsData.fightVal",
        "ContactsData.head",
        "ContactsData.isOnline",
        "ContactsData.level",
        "ContactsData.teamFightVal",
        "FriendMgr.m_recommendFriendList",
        "JiaZuDataMgr.SuzerainData",
        "JiaZuDataMgr.SuzerainInfo",
        "LeagueApplyEntry.Online",
        "LeagueApplyEntry.RoleBaseData",
        "LeagueMemberEntry.LastOnlineTime",
        "LeagueMemberEntry.Online",
        "LeagueMemberEntry.RoleBaseData",
        // Its window asks for them whenever it opens or hears of the hunt.
        "GoldMatchDataMgr.m_dicGoldMatchChapterData",
        // Made when a window asks.
        "BagWeaponDataMgr.m_dictAttrMgr",
        "BagWeaponDataMgr.m_needRefreshAttr",
        "ShopDataMgr.m_dictSvrBootyCfg",
        // They stay in this list when they are unlocked.
        "PlayerFashionData.m_lockFashionInfo",
        // It is told with the gear, and whether gear has opened is asked of the level.
        "EquipData.IsUnLockGameMainUIEquip",
        // What the player has seen, chosen and done since the login.
        "AdDataMgr.m_dictAdLastTime",
        "AdDataMgr.m_isExplained",
        "BagWeaponProgressController.m_isCanShow",
        "BagWeaponProgressController.m_ownedAtLogin",
        "BagWeaponProgressController.m_showIDList",
        "BeginnerGuideDataMgr.Clicked",
        "BoxNetMgr.isNeedShowLevelUpUI",
        "CSChatItemData.IsRead",
        "CSNotifyBagWeaponResearchData.IsNew",
        "CSNotifyTargetGiftData.IsLogIn",
        "ChatData.IsCurTeamCardInvalid",
        "ChatData.IsTranslated",
        "ChatData.chatId",
        "ChatData.chatType",
        "ChatData.isPrivateRead",
        "ChatData.translateText",
        "ChatSys.IsReadRecruitRedNode",
        "ChatSys.OtherPlayerData",
        "ChatSys.curChatChannel",
        "ChatSys.m_chatIdSet",
        "ChatSys.m_lastInfoList",
        "ChatSys.m_realtimeChatList",
        "ChatSys.m_unanswered",
        "ChatSys.m_unReadChatDic",
        "EquipData.IsCheckedUpQaCurLogin",
        "EquipData.m_isCheckDay",
        "EquipData.m_isCheckSameDay",
        "FriendMgr.todayThisGetLitiVal",
        "ItemInfo.IsNewGoods",
        "JiaZuBossDataMgr.IsLookMainUi",
        "JiaZuDataMgr.m_flagsCfgs",
        "JiaZuDataMgr.m_isClickDaDian",
        "JiaZuDataMgr.m_oldTotalDiscount",
        "JiaZuDataMgr.m_recordChange",
        "JiaZuDataMgr.m_totemCfgs",
        "LuckWheelDataMgr.m_bootyAwardList",
        "MailDataMgr.m_mailData",
        "PlayerData.OldLevel",
        "QuestionnaireDataMgr.IsShow",
        "SelectChapterDataMgr.CurSelectChapterId",
        "SelectChapterDataMgr.m_curChapterIsLock",
        "ShopDataMgr.IsFirstLookGift",
        "ShopDataMgr.m_KJReturn",
        "ShopNetMgr.LastMoneyBuyGiftID",
        "ShopNetMgr.m_lastRequestTime",
        "TargetGiftDataMgr.m_hasNews",
        "TargetGiftDataMgr.m_maxReachTime",
        "TargetGiftDataMgr.m_seen",
        "TargetGiftDataMgr.m_targetGiftUIToBeShow",
        "TeamSys.IsLastHasOthers",
        "TeamSys.m_allInviteListEntry",
        "TeamSys.m_canInvitePlayerList",
        "TeamSys.m_curSelectCpInfo",
        "TeamSys.m_curTeamPlayerDatas",
        "TeamSys.m_invited",
        "TeamSys.m_mate",
        "VirtualFightDataMgr.m_tempSlotDataList",
        "WeaponCenterDataMgr.IsShowPop",
        "WeaponCenterDataMgr.m_isFirstLogin",
        "WelfareDataMgr.m_welfareClickFlag",
        "YongPanDataMgr.IsTurning",
    ];

    private readonly SortedDictionary<string, string> m_values = new(StringComparer.Ordinal);

    // What the value in hand lies in.
    private readonly HashSet<object> m_above;

    private Holdings()
    {
        List<object> roots =
        [
            .. Registry.Modules.Select(static module => module()).Where(static module => !IsLeftBehind(module)),
            .. Registry.Systems.Select(static system => system()).Where(static system => !s_others.Contains(system.GetType())),
            PlayerData.Current!,
            ActivityDataMgr.Instance,
            AdDataMgr.Instance,
            RedNodeDataMgr.Instance,
            ShareDataMgr.Instance,
        ];
        m_above = new(roots, ReferenceEqualityComparer.Instance);
        foreach (var root in roots)
            AddMembers(root.GetType().Name, root);
    }

    public static Holdings Take() => new();

    /// <summary>Every value that a login brings otherwise; of many in one place the first few.</summary>
    /// <param name="hasNewDay">An event may have ended since the last login. What it leaves behind is behind a shut door.</param>
    public IEnumerable<string> DifferencesTo(Holdings fresh, bool hasNewDay)
    {
        var brings = fresh.m_values.Keys.Select(EntryOf).ToHashSet();
        return from name in m_values.Keys.Union(fresh.m_values.Keys).Order(StringComparer.Ordinal)
            let held = m_values.GetValueOrDefault(name, Nothing)
            let brought = fresh.m_values.GetValueOrDefault(name, Nothing)
            where held != brought && !IsSameMoment(name, held, brought)
            where brings.Contains(EntryOf(name)) || !hasNewDay && !IsKeptLonger(name)
            group $"{name}: the game has {held}, a login brings {brought}" by Field().Match(name).Value into differences
            from line in differences.Count() > MostOfAField
                ? differences.Take(MostOfAField).Append($"{differences.Key}: {differences.Count() - MostOfAField} more")
                : differences
            select line;
    }

    // The game keeps more lines of a channel than the server.
    private static bool IsKeptLonger(string name) => name.StartsWith($"{nameof(ChatSys)}.", StringComparison.Ordinal);

    private static bool IsSameMoment(string name, string a, string b) =>
        long.TryParse(a, out var first)
        && long.TryParse(b, out var second)
        && Math.Abs(first - second) < Moment
        && (name.EndsWith(SecondsLeft, StringComparison.Ordinal) || Math.Abs(first - TimeUtil.GetServerSeconds()) < 366 * 86400L);

    /// <summary>A guild that is gone leaves its data behind, and nobody can see it.</summary>
    private static bool IsLeftBehind(IDataCenterModule module) =>
        module is JiaZuDataMgr or JiaZuBossDataMgr && JiaZuDataMgr.Instance.JiaZuID == 0;

    private void Add(string name, object? value)
    {
        switch (value)
        {
            case null or "" or false or Delegate or Type or GameTimer or TeamCountdown or UIWindowBase or EngineObject:
                return;
            case string or bool or IFormattable:
                var text = Convert.ToString(value, CultureInfo.InvariantCulture)!;
                if (text != "0")
                    m_values[name] = name.EndsWith(TimeOfCompletion, StringComparison.Ordinal) ? "some time" : text;
                return;
        }
        var isShared = !value.GetType().IsValueType;
        if (isShared && !m_above.Add(value))
            return;
        switch (value)
        {
            case IDictionary map:
                foreach (DictionaryEntry entry in map)
                    Add($"{name}[{entry.Key}]", entry.Value);
                break;
            case IEnumerable items:
                AddList(name, [.. items.Cast<object?>()]);
                break;
            default:
                AddMembers(name, value);
                break;
        }
        m_above.Remove(value);
    }

    /// <summary>Elements are named by their ids, if they have any: no order is meant then.</summary>
    private void AddList(string name, List<object?> items)
    {
        var ids = items.ConvertAll(IdOf);
        var hasIds = !ids.Contains(null) && ids.Distinct().Count() == ids.Count;
        foreach (var (i, item) in items.Index())
            Add($"{name}[{(hasIds ? ids[i] : i)}]", item);
    }

    private static string? IdOf(object? item)
    {
        if (item is null or IEnumerable)
            return null;
        if (item is ChatData line)
            return $"{line.time} {line.chatText}";
        if (item is LeagueMemberEntry member)
            return $"{member.RoleBaseData.RoleID}";
        if (item is IFormattable)
            return $"{item}";
        var (type, shown) = (item.GetType(), BindingFlags.Public | BindingFlags.Instance);
        return Array.Find(type.GetFields(shown), static field => IsId(field.Name, field.FieldType)) is { } field
                ? $"{field.Name} {field.GetValue(item)}"
            : Array.Find(type.GetProperties(shown), static property => IsId(property.Name, property.PropertyType)) is { } property
                ? $"{property.Name} {property.GetValue(item)}"
            : null;

        static bool IsId(string name, Type type) => type.IsPrimitive && name.EndsWith("ID", StringComparison.OrdinalIgnoreCase);
    }

    private void AddMembers(string name, object owner)
    {
        for (var type = owner.GetType(); type != null; type = type.BaseType)
        {
            var fields = type.GetFields(OwnFields);
            // A list tells by itself how long it is.
            var counters = fields.Select(static field => field.GetCustomAttribute<CountedAttribute>()?.Count).ToHashSet();
            foreach (var field in fields)
                if (!counters.Contains(field.Name) && !s_passing.Contains($"{type.Name}.{NameOf(field)}"))
                    Add($"{name}.{NameOf(field)}", ValueOf(field, owner));
        }
    }

    // Beyond its count lies what earlier messages have left.
    private static object? ValueOf(FieldInfo field, object owner) =>
        field.GetValue(owner) is Array list && field.GetCustomAttribute<CountedAttribute>() is { Count: var counter }
            ? list.Cast<object?>()
                .Take(Convert.ToInt32(field.DeclaringType!.GetField(counter)!.GetValue(owner), CultureInfo.InvariantCulture))
            : field.GetValue(owner);

    private static string NameOf(FieldInfo field) =>
        PropertyName().Match(field.Name) is { Success: true, Value: var name } ? name : field.Name;

    /// <summary>A field, or the entry of a list or map that the value belongs to.</summary>
    private static string EntryOf(string name) => Entry().Match(name).Value;

    [GeneratedRegex(@"^\w+\.\w+")]
    private static partial Regex Field();

    [GeneratedRegex(@"^\w+\.\w+([\w.]*(\[[^\]]*\])+)?")]
    private static partial Regex Entry();

    [GeneratedRegex(@"(?<=^<)\w+(?=>)")]
    private static partial Regex PropertyName();
}
