/*
 * Keeps count of a played month and prints it: one line a day, a sheet of sources every ten days
 * and a verdict at the end. Hear takes the server's packets and remembers which request was
 * answered; Watch then compares what the player owns with its last snapshot and books the
 * difference under that request. NoteBattle, NoteChapter, NoteMode and NoteMet add what the
 * replies don't tell. CloseDay holds the day against the curve, prints it and empties the day's
 * counters, so it has to be called once for each day, in order. Faults are only gathered on the
 * way; Judge comes last and throws them all together.
 */
namespace Holm.Game;

using static Holm.Game.MonthHand;

/// <summary>Writes the table of a month, and holds each day against the curve. content/BALANCE.md gives the reasons for the bounds.</summary>
/// <param name="isOnCurve">Whether he is to keep to it; others only have to get on.</param>
internal sealed class MonthDiary(bool isOnCurve)
{
    /// <summary>
    /// Public so that a caller can hand it to NoteMet: nothing in this class notes it, yet Judge
    /// expects it among the deeds.
    /// </summary>
    public const string Road = "hero's road";

    /// <summary>
    /// These serve both as keys and as printed names. Floor is also compared in NoteTrophies, to
    /// keep floors out of the day's news.
    /// </summary>
    private const string Relive = "relive",
        SuperWeapon = "super weapon",
        Floor = "floor";

    /// <summary>
    /// The column widths here have to match the alignments with which CloseDay prints its cells.
    /// </summary>
    private const string Head =
        "day  won lost modes hours tower |  chapters    level  weapons    stars     attack       health |   gold diamonds  exp chips | first met";

    // By then the calendar has shown all that it has.
    private const int DaysForAll = 28;

    // After so many it tells where all has come from and gone to.
    private const int DaysOfSheet = 10;

    // On one of so many days in a row something is new to him: see the trophies.
    private const int DaysUntilNew = 3;

    // From this day on nothing may lie about for which he has no use: more than a week has brought, and more than a handful.
    private const int DaysOfPlenty = 60;
    /// <summary>
    /// Counts closed days. In the first week GainsOf simply finds fewer.
    /// </summary>
    private const int Week = 7;
    private const int Handful = 100;

    // Chapters from this number on are to be close: over many months he loses at most this share of his battles for them. A single month has a
    // dozen, in which chance makes up to two deviations more.
    private const int FirstSerious = 4;
    private const double MostLost = 0.25;
    private const int Deviations = 2;

    // Two in five of them cost him so much of his wall, or all of it: a month without one is no luck any more. One in which it never falls may be.
    private const double CloseCall = 0.5;

    // Lost so many times in a row, a chapter is closed.
    private const string ClosedFor = "xxxx";

    /// <summary>
    /// Judge names as missed whichever of these never came through NoteMode.
    /// </summary>
    private static readonly ChapterType[] s_modes =
    [
        ChapterType.CHAPTER_TYPE_TRIAL,
        ChapterType.CHAPTER_TYPE_TOWER,
        ChapterType.CHAPTER_TYPE_WORLD_BOSS,
        ChapterType.CHAPTER_TYPE_LEAGUE_BOSS,
        ChapterType.CHAPTER_TYPE_STAR_CHALLENGE,
        ChapterType.CHAPTER_TYPE_GOLD_MATCH,
        ChapterType.CHAPTER_TYPE_VIRTUAL_FIGHT,
    ];

    // He has met an event when the server has granted him this.
    private static readonly (Type Reply, string Name)[] s_events =
    [
        (typeof(CSDrawnCarnivalTaskAwardRes), "carnival"),
        (typeof(CSDrawnCarnivalTaskCntAwardRes), "carnival box"),
        (typeof(CSCycleLoginSignRes), "sign-in"),
        (typeof(CSGetSupplyRes), "supplies"),
        (typeof(CSZhanLingRecvAwardRes), "pass"),
        (typeof(CSLeagueBuildRes), "guild"),
        (typeof(CSInviteFriendBattleRes), "teammate"),
        (typeof(CSTurnTableLotteryRes), "lucky wheel"),
        (typeof(CSXianJieActSignAwardRes), "celebration"),
        (typeof(CSXianJieActArcheryAwardRes), "race box"),
        (typeof(CSOneKeyLoginActSignRes), "featured week"),
        (typeof(CSXianJunActTurnRes), "treasure wheel"),
        (typeof(CSSuperLimitGiftBuyRes), "hot offer"),
        (typeof(CSPeakActDrawRes), "layer wheel"),
        (typeof(CSFestivalSignActSignRes), "festival"),
        (typeof(CSFinWatchAdRes), "video"),
        (typeof(CSWeaponInlayRes), "element"),
        (typeof(CSVirtualFightSetSlotRes), "guards"),
    ];

    // No answer of their own tells of these.
    private static readonly string[] s_deeds = [Road, Relive, SuperWeapon];

    // Stamina and experience are spent by themselves, and a duel's coins are lent.
    private static readonly Dictionary<string, CurrencyType> s_moneys = new()
    {
        ["gold"] = CurrencyType.CURRENCY_GOLD,
        ["diamonds"] = CurrencyType.CURRENCY_DIAMOND,
        ["ore"] = CurrencyType.CURRENCY_ORE,
        ["doubloons"] = CurrencyType.CURRENCY_XIANJUN_BAOJIN,
        ["badges"] = CurrencyType.CURRENCY_XIAKE_VALUE,
        ["guild coins"] = CurrencyType.CURRENCY_LEAGUE_GONGXIAN,
        ["hunt coins"] = CurrencyType.CURRENCY_GOLD_MATCH_MONEY,
        ["duel coins"] = CurrencyType.CURRENCY_VIRTUAL_FIGHT_MONEY,
    };

    // What these put into his bag was his before.
    private static readonly string[] s_exchanges = ["WearEquip", "GemInlay", "GemCompose", "WeaponInlay"];

    /// <summary>
    /// Granted replies by type. Refused ones are not counted, so an event whose every request was
    /// refused still counts as never met.
    /// </summary>
    private readonly Dictionary<Type, int> m_granted = [];
    private readonly HashSet<ChapterType> m_modesMet = [];
    /// <summary>
    /// The news lasts for a day and is cleared by CloseDay; the faults pile up until Judge.
    /// </summary>
    private readonly List<string> m_news = [],
        m_faults = [];
    /// <summary>
    /// For each request the net change of gold, diamonds, experience, chips, attack and health, in
    /// the order of the array in Watch. Payments make a sum smaller, even negative.
    /// </summary>
    private readonly Dictionary<string, long[]> m_sources = [];
    /// <summary>
    /// The same six columns as in m_sources, but for today only and with gains alone.
    /// </summary>
    private readonly long[] m_income = new long[6];
    private readonly Dictionary<string, int> m_deeds = [];
    /// <summary>
    /// One letter for each try at a new chapter, oldest first; NoteChapter writes them and
    /// JudgeTries counts them.
    /// </summary>
    private readonly SortedDictionary<int, string> m_tries = [];
    /// <summary>
    /// The highest count yet seen of each trophy.
    /// </summary>
    private readonly Dictionary<string, int> m_trophies = [];
    private readonly List<int> m_daysOfRoutine = [];

    // What has come into his bag on each day, today last.
    private readonly List<Dictionary<string, long>> m_gains = [new()];
    /// <summary>
    /// The bag and the moneys at the last booking. WriteSources judges the piles by this too, so it
    /// sees them as Watch last did.
    /// </summary>
    private Dictionary<string, long> m_materials = [];
    /// <summary>
    /// Null until the first booking, which therefore has nothing to compare with and only sets the
    /// starting point for these six.
    /// </summary>
    private long[]? m_owned;
    /// <summary>
    /// Once true it stays so until NoteBattle clears it, so that a super weapon seen in a single
    /// frame counts for the battle.
    /// </summary>
    private bool m_hasSuperWeapon;
    /// <summary>
    /// An empty source means that no reply waits to be booked.
    /// </summary>
    private string m_source = "",
        m_battle = "battle: normal";
    private int m_day = 1,
        m_newestDay;
    private int m_won,
        m_lost,
        m_modes;

    /// <summary>
    /// Static, so it runs on over all diaries of the process and is never set back here.
    /// </summary>
    public static int Refusals { get; private set; }

    /// <summary>Changes with anything that he gains or pays.</summary>
    public static long Wealth =>
        Enum.GetValues<CurrencyType>().Sum(static currency => Role.GetMoney(currency))
        + Role.EquipData.GetAllBagItemDatas().Sum(static stack => stack.StackCnt)
        + Chips;

    private static long Attack => (long)Role.AttrData.Atk;
    private static long Health => Role.AttrData.MaxHp;
    private static long Chips => Role.BagWeaponDataMgr.BagWeaponDataList.Sum(static weapon => weapon.ChipCnt);

    /// <summary>
    /// Adds the cost of all levels already passed to what he holds now, so that a level-up, which
    /// spends experience, doesn't look like a loss. At level 1 the range is empty; level 0 would
    /// make its count negative and throw, which is why Watch waits for a level above 0.
    /// </summary>
    private static long Experience =>
        Role.GetMoney(CurrencyType.CURRENCY_EXP)
        + Enumerable
            .Range(1, (int)Role.Level - 1)
            .Sum(static level => PlayerExpConfigMgr.Instance.GetPlayerExpConfigSafely((uint)level)!.Exp);

    /// <summary>All in his bag by name; gems are counted in chipped ones.</summary>
    private static Dictionary<string, long> Materials =>
        Role
            .EquipData.GetAllBagItemDatas()
            .Select(MaterialOf)
            .AggregateBy(static stack => stack.Name, 0L, static (sum, stack) => sum + stack.Count)
            .Concat(s_moneys.Select(static money => KeyValuePair.Create(money.Key, (long)Role.GetMoney(money.Value))))
            .ToDictionary();

    /// <summary>What he has won and opened, and what his pets have learnt. All but the floors are told in the day's line.</summary>
    private (string Name, int Count)[] Trophies =>
        [
            (Floor, (int)ClimbTowerDataMgr.MaxPassStage),
            ("chapter", Won(ChapterType.CHAPTER_TYPE_NORMAL)),
            ("hard chapter", Won(ChapterType.CHAPTER_TYPE_DIFFICULTY)),
            ("weapon", Role.BagWeaponDataMgr.GetAcitveBagWeaponList().Count),
            ("super weapon", SuperWeaponDataMgr.Instance.SuperWeaponDataList.Count(static weapon => weapon.IsActive)),
            ("pet", PetDataMgr.Instance.GetActivePetDataList().Count),
            (
                "comic",
                ManHuaDataMgr.Instance.ManHuaIds.Count(static id => ManHuaDataMgr.Instance.GetManHuaDataEntry(id) is { IsActive: true })
            ),
            (
                "costume",
                Enum.GetValues<FashionType>().Sum(static type => Role.FashionData.GetFashions(type).Count(static look => look.IsActive))
            ),
            ("star sign", (int)StarWishDataMgr.Instance.Stage),
            ("set of gear", Role.EquipData.GetEquippedData().Max(static piece => (int?)piece.EquipPinJie) ?? 0),
            (
                "pet skill",
                PetDataMgr.Instance.GetActivePetDataList().Sum(static pet => pet.LockSkillStarList.Count(star => star <= pet.PetStar))
            ),
            ("achievement", m_granted.GetValueOrDefault(typeof(CSAchieveAllAwardRes))),
        ];

    /// <summary>
    /// Stacks that get the same name here are summed up by Materials. Each gem quality counts three
    /// times the one below: two gems of quality 3 make 2 * 9 = 18. An item must not share its name
    /// with a key of s_moneys, since Materials joins both into one dictionary and a double key
    /// would throw.
    /// </summary>
    private static (string Name, long Count) MaterialOf(ItemInfo stack) =>
        stack.ItemType switch
        {
            ItemType.ITEM_EQUIP => ("gear", 1),
            ItemType.ITEM_GEM => ("gems", stack.StackCnt * (long)Math.Pow(3, stack.GetGemBaseConfig!.Quality - 1)),
            ItemType.ITEM_WEAPON_ELEMENT => ("elements", stack.StackCnt),
            _ => (stack.ItemName, stack.StackCnt),
        };

    public bool HasMet<TReply>() => m_granted.ContainsKey(typeof(TReply));

    /// <summary>
    /// Only packets whose body holds a reply matter; all others leave the diary as it was.
    /// </summary>
    public void Hear(CSPkg packet)
    {
        if (packet.Body.Find(packet.Head.Cmd) is not IReply reply)
            return;
        var type = reply.GetType();
        // A refusal doesn't end the run: it becomes a fault that Judge throws later, and the day's
        // line shows it at once.
        if (reply.Result.Ret != 0)
        {
            Refusals++;
            m_faults.Add($"day {m_day}: the server has refused him ({type.Name}): {TextConfigMgr.Instance.GetText(reply.Result)}");
            m_news.Add($"REFUSED {type.Name}");
        }
        else if ((m_granted[type] = m_granted.GetValueOrDefault(type) + 1) == 1)
            m_news.AddRange(s_events.Where(known => known.Reply == type).Select(static known => known.Name));
        // The first reply since the last booking gives its name, and later ones are booked along
        // with it until Watch has emptied the source. The slice takes off "CS" and "Res", so
        // CSWearEquipRes becomes "WearEquip", the form that s_exchanges uses. The end of a stage
        // takes the battle's name instead, to tell the modes apart.
        if (m_source == "" && type.Name.EndsWith("Res", StringComparison.Ordinal))
            m_source = reply is CSLevelFinStageRes ? m_battle : type.Name[2..^3];
    }

    /// <summary>Once in each frame: books what has come in under the request that brought it.</summary>
    public void Watch()
    {
        // Stands before the early return below, as it has to look in every frame of a battle,
        // whether or not a reply is waiting. Without a player or his bag the comparison with true
        // gives false.
        m_hasSuperWeapon |=
            BattleSys.Instance.IsInBattle()
            && BattleCoreSys
                .Instance.GetCurBattlePlayer()
                ?.GetMergeBagData()
                .AllInBagItemDatas.Exists(static piece => piece.Type == Holm.Battle.BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON)
                == true;
        // Leaves the source standing, so the booking is only put off until there is a role with a
        // level and either the main window or a running battle. Nothing gets lost, since the old
        // snapshot stays as well.
        if (
            m_source == ""
            || PlayerData.Current is not { Level: > 0 } role
            || !UISys.Mgr.CheckWindowValid<GameMainUI>() && !BattleSys.Instance.IsRunningBattle
        )
            return;
        // The order is fixed: m_income, the columns in CloseDay and those in WriteSources all go
        // by index.
        long[] owned =
        [
            role.GetMoney(CurrencyType.CURRENCY_GOLD),
            role.GetMoney(CurrencyType.CURRENCY_DIAMOND),
            Experience,
            Chips,
            Attack,
            Health,
        ];
        for (var i = 0; m_owned != null && i < owned.Length; i++)
        {
            if (owned[i] == m_owned[i])
                continue;
            // The day's income ignores payments while the sources keep the net sum. If one request
            // brings 100 gold and the next costs 30, the day shows 100, and the sources show 100
            // and -30.
            m_income[i] += Math.Max(0, owned[i] - m_owned[i]);
            m_sources.TryAdd(m_source, new long[owned.Length]);
            m_sources[m_source][i] += owned[i] - m_owned[i];
        }
        var materials = Materials;
        // After an exchange no gain is counted, but the snapshot below is renewed all the same.
        // Otherwise the pieces that came back into the bag would be booked as gains of the next
        // request.
        foreach (var (name, count) in s_exchanges.Contains(m_source) ? [] : materials)
        {
            // Only what has grown is counted; a stack that shrank or went away takes nothing from
            // the day's gains.
            if (count - m_materials.GetValueOrDefault(name) is > 0 and var gain)
                m_gains[^1][name] = m_gains[^1].GetValueOrDefault(name) + gain;
        }
        (m_owned, m_materials) = (owned, materials);
        // Makes room for the next reply. Whatever changes until then without one is booked under
        // that next reply, as the snapshot is only renewed with a booking.
        m_source = "";
    }

    /// <summary>What the battles bring from now on is booked under this.</summary>
    public void NoteBattle(ChapterType type) => (m_battle, m_hasSuperWeapon) = ($"battle: {NameOf(type)}", false);

    /// <summary>
    /// Has to be called before the next NoteBattle or NoteMode, which clear the sign of a super
    /// weapon.
    /// </summary>
    public void NoteChapter(int chapter, bool isNew, MonthHand hand)
    {
        // Every battle counts for the day's won and lost, also in chapters that aren't new; only
        // new ones go into the tries. The discard is there because a conditional expression can't
        // stand as a statement.
        _ = hand.HasWon ? m_won++ : m_lost++;
        if (hand.HasRelived)
            NoteMet(Relive);
        if (m_hasSuperWeapon)
            NoteMet(SuperWeapon);
        if (isNew && !hand.HasWon)
            m_news.Add($"lost {chapter}");
        // A relive outweighs the state of the wall. Two losses and then a win with a relive read
        // "xxr"; a first try won with 0.4 of the wall left reads "w", and with exactly 0.5 left
        // "W".
        if (isNew)
            m_tries[chapter] =
                m_tries.GetValueOrDefault(chapter)
                + (
                    !hand.HasWon ? 'x'
                    : hand.HasRelived ? 'r'
                    : hand.WallLeft < CloseCall ? 'w'
                    : 'W'
                );
    }

    public void NoteMet(string deed)
    {
        // Counts each time but makes news only of the first.
        if ((m_deeds[deed] = m_deeds.GetValueOrDefault(deed) + 1) == 1)
            m_news.Add(deed);
    }

    public void NoteMode(ChapterType mode)
    {
        NoteBattle(mode);
        m_modes++;
        if (m_modesMet.Add(mode))
            m_news.Add(NameOf(mode));
    }

    public void CloseDay(int day, double secondsFought)
    {
        // The averages below need at least one weapon in the line-up, since the average of none
        // throws.
        var (curve, lineUp) = (CurveAt(day), MonthGrowth.LineUp);
        // Comes before the line is printed, because it adds to the news that ends the line.
        NoteTrophies(day);
        string[] cells =
        [
            Near("chapters won", Won(ChapterType.CHAPTER_TYPE_NORMAL), curve.ChaptersWon, 1.25, 0),
            Near("level", Role.Level, curve.Level, 3, 0.15),
            Near("weapons' level", lineUp.Average(static weapon => weapon.WeaponLevel), curve.WeaponLevel, 3, 0.25),
            Near("weapons' stars", lineUp.Average(static weapon => weapon.StarLv), curve.WeaponStar, 1, 0),
            Near("attack", Attack, curve.Attack, 80, 0.3),
            Near("health", Health, curve.Health, 800, 0.3),
        ];
        // Holds for every player, whether or not he is to keep to the curve.
        if (m_won == 0)
            m_faults.Add($"day {day}: he has won nothing");

        if (day % DaysOfSheet == 1)
            Console.WriteLine($"{Head}\n{"", 32}| his own / the curve's; ! is out of bounds");
        Console.WriteLine(
            $"{day, 3} {m_won, 4} {m_lost, 4} {m_modes, 5} {secondsFought / TimeSpan.SecondsPerHour, 5:0.0} {ClimbTowerDataMgr.MaxPassStage, 5} | "
                + $"{cells[0], 9}{cells[1], 9}{cells[2], 10}{cells[3], 9}{cells[4], 11}{cells[5], 13} |"
                + $"{m_income[0], 7} {m_income[1], 7} {m_income[2], 5} {m_income[3], 5} | {string.Join(", ", m_news.Distinct())}"
        );
        // Hear dates its faults by this, so from here on refusals belong to the next day.
        // WriteSources counts on it as well and takes 1 off.
        m_day = day + 1;
        m_won = 0;
        m_lost = 0;
        m_modes = 0;
        m_news.Clear();
        Array.Clear(m_income);
        // The new, empty day must be there before the sources are written: GainsOf leaves out the
        // last entry, which would otherwise be the day just closed.
        m_gains.Add([]);
        if (day % DaysOfSheet == 0)
            WriteSources(DaysOfSheet);

        // The wider of the two bounds holds. For the level, with a slack of 3 and a share of 0.15,
        // a curve at 10 allows 3 either way and a curve at 40 allows 6. A share of 0 leaves the
        // slack alone. Being too far ahead is a fault just like lagging behind.
        string Near(string what, double own, double expected, double slack, double share)
        {
            var isNear = !isOnCurve || Math.Abs(own - expected) <= Math.Max(slack, expected * share);
            if (!isNear)
                m_faults.Add($"day {day}: {what} {own:0.#}, but the curve has {expected:0.#}");
            return $"{(isNear ? "" : "!")}{Rounded(own)}/{Rounded(expected)}";
        }
    }

    private static int Won(ChapterType type) =>
        LevelCfgMgr
            .Instance.GetDiffcultAllChapterCfgs(LevelDifficultType.DifficultNormal, type)
            .Count(static chapter => ActorHelper.ChapterIsFin(chapter.ChapterID));

    private void NoteTrophies(int day)
    {
        // Only a new highest count is news, so one that falls and comes back is not told again. A
        // new floor counts as something new too, but has its own column in the line.
        foreach (var (name, count) in Trophies.Where(trophy => trophy.Count > m_trophies.GetValueOrDefault(trophy.Name)))
        {
            m_newestDay = day;
            if (name != Floor)
                m_news.Add($"{name} {count}");
            m_trophies[name] = count;
        }
        if (m_newestDay < day)
            m_daysOfRoutine.Add(day);
        // With the last news on day 4, days 5 and 6 are only noted as routine and day 7 is a
        // fault, as is each day after it until something new comes.
        if (day - m_newestDay >= DaysUntilNew)
            m_faults.Add($"day {day}: nothing new since day {m_newestDay}");
    }

    /// <param name="days">So many it has told of.</param>
    public void Judge(int days)
    {
        // Writes the days since the last full sheet: after 34 days the rest is 4. After 30 it is
        // 0, and CloseDay has already written them.
        if ((m_day - 1) % DaysOfSheet is not 0 and var rest)
            WriteSources(rest);
        List<(string Name, int Count)> met =
        [
            .. s_events.Select(known => (known.Name, m_granted.GetValueOrDefault(known.Reply))),
            .. s_deeds.Select(deed => (deed, m_deeds.GetValueOrDefault(deed))),
        ];
        Console.WriteLine($"met: {string.Join(", ", met.Select(static thing => $"{thing.Name} {thing.Count}"))}");
        Console.WriteLine(
            $"tries (x lost, r won with a relive, w with half the wall gone, W won): {string.Join(", ", m_tries.Select(static chapter => $"{chapter.Key} {chapter.Value}"))}"
        );
        Console.WriteLine($"nothing new on days: {string.Join(", ", m_daysOfRoutine)}");
        JudgeTries(days);

        var missed = s_modes
            .Except(m_modesMet)
            .Select(NameOf)
            .Concat(met.Where(static thing => thing.Count == 0).Select(static thing => thing.Name));
        // In a shorter run the calendar may not have shown everything yet, so there a gap is no
        // fault.
        if (days >= DaysForAll)
            m_faults.AddRange(missed.Select(static name => $"he has never met: {name}"));
        // Thrown only now, so that the whole table and the verdict have been printed before the
        // run fails.
        if (m_faults.Count > 0)
            throw new TourException(string.Join("\n  ", ["not all went well", .. m_faults.Distinct()]));
    }

    /// <summary>From the fourth on, new chapters are won or lost, and none stays closed for long.</summary>
    private void JudgeTries(int days)
    {
        // Runs the letters of all these chapters together, so the length is the number of battles.
        // The remainder by 1000 is what counts: 2004 stands as 4 and is taken in, 2003 is not.
        var tries = string.Concat(
            m_tries.Where(static chapter => chapter.Key % 1000 >= FirstSerious).Select(static chapter => chapter.Value)
        );
        var (battles, lost, easy) = (tries.Length, tries.Count('x'), tries.Count('W'));
        var result =
            $"of {battles} battles for new chapters from the fourth on he has lost {lost}, and won {tries.Count('r')} with a relive and {easy} with most of his wall";
        Console.WriteLine(result);
        // The expected losses plus two standard deviations of a binomial count. For 12 battles
        // that is 3 + 2 * 1.5 = 6, so a seventh loss is too many.
        var mostLost = battles * MostLost + Deviations * Math.Sqrt(battles * MostLost * (1 - MostLost));
        // With no such battle at all both counts are 0 and equal, which is a fault as well.
        if (isOnCurve && days >= DaysForAll && (easy == battles || lost > mostLost))
            m_faults.Add(result);
        // Looks at every new chapter, the first three too, and after a run of any length. "xxxW"
        // passes; "xxxxW" does not, although he won in the end.
        if (isOnCurve)
            m_faults.AddRange(
                m_tries
                    .Where(static chapter => chapter.Value.Contains(ClosedFor))
                    .Select(static chapter => $"chapter {chapter.Key} was closed to him: {chapter.Value}")
            );
    }

    private void WriteSources(int days)
    {
        Console.WriteLine(
            $"\n{$"the last {days} days, by request", -28}{"gold", 7} {"diamonds", 8} {"exp", 5} {"chips", 5} a day; {"attack", 6} {"health", 6} in all"
        );
        // The best sources of gold come first. The first four sums are divided by the days in
        // whole numbers, so 95 gold in ten days shows as 9; attack and health stay totals.
        foreach (var (source, sums) in m_sources.OrderByDescending(static source => source.Value[0]))
            Console.WriteLine(
                $"{source, -28}{sums[0] / days, 7} {sums[1] / days, 8} {sums[2] / days, 5} {sums[3] / days, 5} {sums[4], 13} {sums[5], 6}"
            );
        var gains = GainsOf(days).OrderBy(static gain => gain.Key).Select(gain => $"{gain.Key} {Rounded((double)gain.Value / days)}");
        Console.WriteLine($"into his bag, a day: {string.Join(", ", gains)}");
        // Always reaches back a week, even if the sheet covers fewer days, which is why m_gains is
        // not cleared with the sources.
        var week = GainsOf(Week);
        // What he wears counts with them.
        string[] useful = ["gear", "gems", "elements"];
        // How much of each thing he may keep for a purpose; for a coin, that is the price he saves
        // for plus a week's income. A name may come up only once with a count above 0, or building
        // the dictionary throws.
        var gathered = MonthBag
            .Goods.Select(static stack => (stack.ItemName, Count: MonthBag.CountToGather(stack)))
            .Concat(s_moneys.Select(money => (ItemName: money.Key, Count: MostSaved(money.Key, money.Value))))
            .Where(static stack => stack.Count > 0)
            .ToDictionary();
        // The largest of the three limits holds. If 200 are to be gathered and a week brought 150,
        // then 200 are still no pile, but 201 are.
        var piles = m_materials
            .ExceptBy(useful, static stack => stack.Key)
            .Where(stack =>
                stack.Value > Math.Max(Math.Max(Handful, gathered.GetValueOrDefault(stack.Key)), week.GetValueOrDefault(stack.Key))
            )
            .Select(static stack => $"{stack.Key} {stack.Value}")
            .ToList();
        Console.WriteLine($"more than a week has brought: {string.Join(", ", piles)}\n");
        // The day has already moved on, so the sheet written at the close of day 60, when m_day is
        // 61, is the first that can bring these faults.
        if (m_day > DaysOfPlenty)
            m_faults.AddRange(piles.Select(pile => $"day {m_day - 1}: he has no use for {pile}"));
        // The next sheet starts from nothing, as its sums are divided by its own days only.
        m_sources.Clear();

        // Some shops open only at the end of the week.
        long MostSaved(string name, CurrencyType coin) =>
            MonthGrowth.SavedUp(coin) is > 0 and var price ? price + week.GetValueOrDefault(name) : 0;
    }

    /// <summary>What the last days have brought, without the one that begins.</summary>
    private Dictionary<string, long> GainsOf(int days) =>
        m_gains
            .SkipLast(1)
            .TakeLast(days)
            .SelectMany(static day => day)
            .AggregateBy(static gain => gain.Key, 0L, static (sum, gain) => sum + gain.Value)
            .ToDictionary();

    /// <summary>
    /// One decimal below 100, and none if it is zero: 12.34 gives 12.3, 7 gives 7 and 250.4 gives
    /// 250. The invariant culture keeps the point the same on every machine.
    /// </summary>
    private static string Rounded(double value) => value.ToString(value < 100 ? "0.#" : "0", CultureInfo.InvariantCulture);

    /// <summary>
    /// CHAPTER_TYPE_WORLD_BOSS becomes "world boss". The prefix is cut off by length without a
    /// check, so each mode's name has to begin with it.
    /// </summary>
    private static string NameOf(ChapterType mode) => mode.ToString()["CHAPTER_TYPE_".Length..].ToLowerInvariant().Replace('_', ' ');

    /// <summary>
    /// Takes a line through the two rows around the day. The rows have to be in order of their
    /// days, and there must be at least two.
    /// </summary>
    private static CurveConfig CurveAt(int day)
    {
        var rows = ResBinUtil.ReadResBin<CurveConfig>()!;
        // Capping the day at the last row's makes sure that a row is found, and the lower limit of
        // 1 that there is one before it.
        var next = Math.Max(1, rows.FindIndex(row => row.Day >= Math.Min(day, rows[^1].Day)));
        var (from, to) = (rows[next - 1], rows[next]);
        // Past the last row this goes above 1 and Lerp doesn't clamp, so the last slope goes on:
        // with rows for days 10 and 20 at levels 5 and 8, day 30 gives 2 and so level 11.
        var way = (day - from.Day) / (to.Day - from.Day);
        return new CurveConfig
        {
            ChaptersWon = float.Lerp(from.ChaptersWon, to.ChaptersWon, way),
            Level = float.Lerp(from.Level, to.Level, way),
            WeaponLevel = float.Lerp(from.WeaponLevel, to.WeaponLevel, way),
            WeaponStar = float.Lerp(from.WeaponStar, to.WeaponStar, way),
            Attack = float.Lerp(from.Attack, to.Attack, way),
            Health = float.Lerp(from.Health, to.Health, way),
        };
    }
}
