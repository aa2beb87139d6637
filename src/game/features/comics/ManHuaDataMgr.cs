/*
 * Turns the two comic pushes, which ManHuaNetMgr routes here, into the state that the comic
 * windows and red dots read. A push of comics updates m_manhuaDatas first, and the skill list and
 * the shelf groups are then derived from it at once. The store is worked out later by a timer,
 * which walks the series in the order of their config rows. A push of slots replaces
 * ManhuaBattleDatas and carries it over to the IsEquip flags of the books. Listeners are told
 * through IManHuaUI after the data has changed, so they can read it straight from here.
 */
namespace Holm.Game;

/// <summary>The role's comics: the shelf, the store, and the two slots for their skills.</summary>
public sealed class ManHuaDataMgr : DataCenterModule<ManHuaDataMgr>
{
    public const int BooksInRow = 3;

    // News come in bursts; the store is worked out once, so long after the last of them.
    private const float StoreDelay = 0.2f;

    private readonly OrderedDictionary<int, ManHuaBookData> m_manhuaDatas = [];
    /// <summary>
    /// Filled in the order of the config rows. DoRefreshManHuaBookStore needs that order, because a
    /// series looks at the counts of those before it.
    /// </summary>
    private readonly OrderedDictionary<int, ManHuaBookStoreSeriesData> m_manHuaStoreSeriesDataDic = [];
    /// <summary>
    /// Comic ids by quality, derived from m_manhuaDatas. RefreshBookShelfData rebuilds it and
    /// SortQualityDic orders its lists in place.
    /// </summary>
    private readonly Dictionary<int, List<int>> m_dicQuaList = [];
    /// <summary>
    /// False until a push of comics has been handled, and again at the start of a whole list. While
    /// it is false, new comics are not announced.
    /// </summary>
    private bool m_isInit;
    private GameTimer? m_refreshManHuaBookStoreTimer;

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<int> ManHuaIds => m_manhuaDatas.Keys;
    public List<int> ManhuaStoreSeriesIds => [.. m_manHuaStoreSeriesDataDic.Keys.Order()];
    public uint FightVal { get; private set; }

    /// <summary>The series at which the store opens.</summary>
    public int MaxUnlockSeriesId { get; private set; }

    /// <summary>The filled slots, left before right.</summary>
    public List<CSManhuaBattleDataEntry> ManhuaBattleDatas { get; } = [];

    /// <summary>The comics that have a skill at their level.</summary>
    public List<ManHuaBookData> ActivateSkillDataList { get; } = [];

    private static IManHuaUI Events => GameEvent.Get<IManHuaUI>();

    /// <summary>The player level at which a slot opens.</summary>
    public static int GetUnlockLevel(MANHUA_SKILL_POS pos) =>
        Params.Int(pos == MANHUA_SKILL_POS.MANHUA_SKILL_POS_LEFT ? FuncIdDef.ManHuaSkillUunlockLvPos1 : FuncIdDef.ManHuaSkillUunlockLvPos2);

    /// <summary>
    /// With no player loaded the level counts as 1.
    /// </summary>
    public static bool IsSlotOpen(MANHUA_SKILL_POS pos) => (PlayerData.Current?.Level ?? 1) >= GetUnlockLevel(pos);

    /// <summary>The cover, with the plate for the level on it.</summary>
    public static string GetBookNameQuailtyBg(int Quailty) => $"comic-cover-{Drawn(Quailty)}";

    public static string GetQuailtyTileName(int Quailty) => $"comic-sign-{Drawn(Quailty)}";

    /// <summary>
    /// A number outside the named qualities, such as the 0 passed for a missing comic, reads as
    /// Common.
    /// </summary>
    public static string GetQuailtyTitleText(int Quailty) =>
        G.R(
            (ManHuaQuailty)Quailty switch
            {
                ManHuaQuailty.Bule => Texts.Comics.Rare,
                ManHuaQuailty.Purple => Texts.Comics.Epic,
                ManHuaQuailty.Orange => Texts.Comics.Legendary,
                ManHuaQuailty.Red => Texts.Comics.Mythic,
                ManHuaQuailty.Color => Texts.Comics.Rainbow,
                _ => Texts.Comics.Common,
            }
        );

    public override void Init() => InitStoreSeriesDatas();

    public override void OnRoleLogout()
    {
        // A refresh still pending would otherwise run after the role has gone.
        DestroyRefreshMHBS();
        m_isInit = false;
        MaxUnlockSeriesId = 0;
        m_manhuaDatas.Clear();
        ManhuaBattleDatas.Clear();
        ActivateSkillDataList.Clear();
        m_dicQuaList.Clear();
        // Must be emptied before InitStoreSeriesDatas, which returns at once while it holds
        // anything. The rebuilt series start with no comic owned.
        m_manHuaStoreSeriesDataDic.Clear();
        InitStoreSeriesDatas();
    }

    /// <summary>Of several new comics the last one is announced; those of a whole list are no news.</summary>
    public void UpdateNotifyManHuaData(CSNotifyManhuaData data)
    {
        if (data.IsAll == 1)
        {
            // Makes the check near the end treat this push like the first one, so a full list
            // brings no celebration.
            m_isInit = false;
            m_manhuaDatas.Clear();
        }
        ManHuaBookData? newest = null;
        // ManhuaCount says how many entries are used; those beyond it are ignored.
        foreach (var entry in data.ManhuaList.Take(data.ManhuaCount))
        {
            if (!m_manhuaDatas.TryGetValue(entry.ManhuaID, out var book))
            {
                book = newest = new ManHuaBookData(entry.ManhuaID);
                m_manhuaDatas.Add(entry.ManhuaID, book);
            }
            book.Updata(ProtoUtil.Clone(entry));
        }
        // Only schedules the work, so the store still shows its former states when the events
        // below are raised. It raises RefreshManHuaBookStore itself when done.
        RefreshManHuaBookStore();
        RefreshSkillIdList();
        RefreshBookShelfData();
        FightVal = data.FightVal;

        if (m_isInit && newest != null)
            Events.ActiveManHuaSuccessResult(newest.ManHuaId);
        Events.UpdateNotifyManHuaData();
        // Set after the check above, so the first push stays silent and a later one can announce.
        m_isInit = true;
    }

    public void UpdateNotifyManHuaBattleData(CSNotifyManhuaBattleData data)
    {
        // Has to run while the old slots are still listed, since it finds the books to unmark
        // through them. Marking follows once the new slots are in.
        CLearEquipList();
        ManhuaBattleDatas.AddRange(
            data.ManhuaBattleList.Take(data.ManhuaBattleCount).Select(ProtoUtil.Clone).OrderBy(static slot => slot.Pos)
        );
        AddEquipList();
        Events.UpdateNotifyManHuaBattleData();
    }

    /// <summary>
    /// Null means that the role doesn't have the comic; the store decides by this whether it is
    /// taken.
    /// </summary>
    public ManHuaBookData? GetManHuaDataEntry(int id) => m_manhuaDatas.GetValueOrDefault(id);

    public ManHuaBookStoreSeriesData? GetManHuaBookStoreSeriesData(int seriesId) => m_manHuaStoreSeriesDataDic.GetValueOrDefault(seriesId);

    /// <summary>
    /// An entry whose ManhuaID is 0 counts as an empty slot and gives null.
    /// </summary>
    public CSManhuaBattleDataEntry? GetSlot(MANHUA_SKILL_POS pos) =>
        ManhuaBattleDatas.Find(slot => slot.Pos == (int)pos && slot.ManhuaID != 0);

    /// <summary>
    /// Each call drops the pending timer and starts a new one. With calls at 0 and 0.1 seconds the
    /// store is worked out once, at about 0.3.
    /// </summary>
    public void RefreshManHuaBookStore()
    {
        DestroyRefreshMHBS();
        m_refreshManHuaBookStoreTimer = GameTimerMgr.Instance.CreateOnceTimer(
            "ManHuaDataMgr_RefreshManHuaBookStore",
            StoreDelay,
            DoRefreshManHuaBookStore
        );
    }

    /// <summary>
    /// Updates every series, then raises MaxUnlockSeriesId, which falls back only at logout. A
    /// partly owned series above the mark moves it, an untouched one doesn't, and a complete one
    /// does only if no partly owned one has moved it in this pass. Starting from 0, with 1
    /// complete, 2 partly owned and 3 complete, it goes to 1, then 2, and stays there.
    /// </summary>
    public void DoRefreshManHuaBookStore()
    {
        InitStoreSeriesDatas();
        var hasBegunOne = false;
        foreach (var (id, series) in m_manHuaStoreSeriesDataDic)
        {
            // Comes before the skip below, so that series under the mark get fresh states too. It
            // reads the ActiveCnt of earlier series, which this same pass has already renewed.
            series.Update();
            if (id <= MaxUnlockSeriesId || (series.IsActiveAll ? hasBegunOne : series.ActiveCnt == 0))
                continue;
            MaxUnlockSeriesId = id;
            hasBegunOne |= !series.IsActiveAll;
        }
        m_refreshManHuaBookStoreTimer = null;
        Events.RefreshManHuaBookStore();
        RedDots.MarkAllDue();
    }

    public void DestroyRefreshMHBS()
    {
        GameTimerMgr.Instance.DestroyTimer(m_refreshManHuaBookStoreTimer);
        m_refreshManHuaBookStoreTimer = null;
    }

    /// <summary>The best quality first. Each begins a row of its own: 0 stands for the gaps.</summary>
    public List<int> GetBookShelfList()
    {
        // Sorted on every call, because IsEquip may have changed since the groups were built.
        SortQualityDic();
        List<int> shelf = [];
        for (var quality = (int)ManHuaQuailty.Color; quality > 0; quality--)
        {
            // With three in a row, four comics of one quality and one of the next give four ids,
            // two zeros, one id and two zeros. A quality without comics adds nothing, as the row
            // is already full.
            shelf.AddRange(m_dicQuaList.GetValueOrDefault(quality) ?? []);
            while (shelf.Count % BooksInRow != 0)
                shelf.Add(0);
        }
        return shelf;
    }

    /// <summary>
    /// Goes by the present order of the group, so it matches the shelf once GetBookShelfList has
    /// sorted it. A quality with no group gives false.
    /// </summary>
    public bool CheckIsFisrtItem(int quality, int muaHaId) =>
        m_dicQuaList.GetValueOrDefault(quality) is [var first, ..] && first == muaHaId;

    public void RefreshBookShelfData()
    {
        m_dicQuaList.Clear();
        foreach (var group in m_manhuaDatas.Values.GroupBy(static book => book.Quality, static book => book.ManHuaId))
            m_dicQuaList[group.Key] = [.. group];
    }

    public void SortQualityDic()
    {
        foreach (var ids in m_dicQuaList.Values)
            ids.Sort(SortQualityList);
    }

    /// <summary>Those in a slot first, then by id.</summary>
    public int SortQualityList(int a, int b)
    {
        if (GetManHuaDataEntry(a) is not { } first || GetManHuaDataEntry(b) is not { } second)
            return b - a;
        // Comparing second with first puts true before false: 7 in a slot comes before 3 outside
        // one. If both or neither are in a slot, the lower id leads.
        return first.IsEquip != second.IsEquip ? second.IsEquip.CompareTo(first.IsEquip) : a - b;
    }

    /// <summary>
    /// Has to follow a change of level, since UpCfg is the row that decides. A book without such a
    /// row is left out.
    /// </summary>
    public void RefreshSkillIdList()
    {
        ActivateSkillDataList.Clear();
        ActivateSkillDataList.AddRange(m_manhuaDatas.Values.Where(static book => book.UpCfg is { SkillID: not 0 }));
    }

    public void CLearEquipList()
    {
        // The flags go first, because the list that leads to the books is emptied next. A slot
        // whose comic isn't held is passed over.
        foreach (var slot in ManhuaBattleDatas)
            GetManHuaDataEntry(slot.ManhuaID)?.IsEquip = false;
        ManhuaBattleDatas.Clear();
    }

    public void AddEquipList()
    {
        foreach (var slot in ManhuaBattleDatas)
            GetManHuaDataEntry(slot.ManhuaID)?.IsEquip = true;
    }

    /// <summary>What all comics bring together, by attribute. Summed as decimals, so that ten tenths are one.</summary>
    public List<ResAttrImpactData> GetManHuaAllAttrImpactDatas() =>
        [
            .. m_manhuaDatas
                .Values.SelectMany(static book => ManHuaBookData.BonusesOf(book.UpCfg))
                .GroupBy(static bonus => bonus.DataType)
                .OrderBy(static group => group.Key)
                .Select(static group => new ResAttrImpactData
                {
                    DataType = group.Key,
                    AddType = group.Last().AddType,
                    Value = (float)group.Sum(static bonus => (decimal)bonus.Value),
                }),
        ];

    public bool CheckAllRed() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_MANHUA, false) && (CheckBookShelf() || CheckBookStore() || CheckBookSkill());

    public bool CheckBookShelf() => m_manhuaDatas.Keys.Any(CheckBookShelfCanUp);

    /// <summary>
    /// CanPayLevel must stay on the left: it is true only when both the entry and its NextUpCfg
    /// exist, which the right side relies on. Without a player the level comparison is false.
    /// </summary>
    public bool CheckBookShelfCanUp(int manHuaId) =>
        CanPayLevel(manHuaId) && PlayerData.Current?.Level >= GetManHuaDataEntry(manHuaId)!.NextUpCfg!.MinRoleLevel;

    /// <summary>
    /// The price stands in the row of the present level, not the next. An item or money type of 0
    /// costs nothing, and a comic with no next level gives false.
    /// </summary>
    public bool CanPayLevel(int manHuaId) =>
        GetManHuaDataEntry(manHuaId) is { UpCfg: { } row, NextUpCfg: not null }
        && (row.UpItemID == 0 || Owned.Has((uint)row.UpItemID, row.UpItemCnt))
        && (row.UpMoneyType == 0 || Owned.Has((CurrencyType)row.UpMoneyType, row.UpMoneyCnt));

    /// <summary>
    /// A series that is complete is skipped before its states are searched.
    /// </summary>
    public bool CheckBookStore() =>
        m_manHuaStoreSeriesDataDic.Values.Any(static series => !series.IsActiveAll && series.GetHaveCanActivate());

    /// <summary>Whether a skill waits while an open slot is empty.</summary>
    public bool CheckBookSkill() =>
        ActivateSkillDataList.Exists(static book => !book.IsEquip)
        && Enum.GetValues<MANHUA_SKILL_POS>().Any(pos => IsSlotOpen(pos) && GetSlot(pos) == null);

    /// <summary>
    /// Pictures exist under a number, so one out of range falls back to Bule; a blank cover with
    /// quality 0 gets that one.
    /// </summary>
    private static int Drawn(int quality) =>
        quality is >= (int)ManHuaQuailty.Bule and <= (int)ManHuaQuailty.Color ? quality : (int)ManHuaQuailty.Bule;

    /// <summary>
    /// Builds the series only while there are none, so later refreshes keep the same objects and
    /// their states.
    /// </summary>
    private void InitStoreSeriesDatas()
    {
        if (m_manHuaStoreSeriesDataDic.Count > 0)
            return;
        var before = 0;
        foreach (var row in ManHuaConfigMgr.Instance.GetManHuaStoreConfigList())
            if (m_manHuaStoreSeriesDataDic.TryAdd(row.ManhuaSeriesID, new(row, before)))
                before = row.ManhuaSeriesID;
    }
}
