/*
 * Takes a role through a chapter: OnStartChapter takes the stamina and makes a Campaign, PushStage
 * sends what the stage is played from, and OnFinStage judges the client's report. A victory is
 * replayed from the same stage data before WinStage gives rewards and packs the state for the next
 * stage; OnOpenNextStage then moves on. EndChapter settles a defeat or the last victory and clears
 * the role's Campaign. The Campaign is the state that these steps share, and the role is saved
 * after each change, before the client hears of its outcome.
 */
using System.Reflection;

namespace Holm.Server;

// Chapters: stages one after the other, each of which is played by the client and checked here.
internal sealed partial class Lobby
{
    /// <summary>
    /// A request is answered under its own number plus one, so 4116 gets 4117. The Notify numbers
    /// are pushed without a request.
    /// </summary>
    private const int StartChapter = 4116,
        NotifyFinChapter = 4118,
        FinStage = 4120,
        OpenNextStage = 4122,
        NotifyEnterStage = 4124,
        NotifyUnFinishLevelData = 4125,
        Relive = 4128;
    private const int ContinueChapter = 4133,
        RefuseContinueChapter = 4135,
        BattleFreqLimit = 4137,
        QueryUnFinishLevel = 4140,
        ForceEnterStage = 4142;
    /// <summary>
    /// These go out in Result.Ret, where 0 means that all went well.
    /// </summary>
    private const int ErrNotOpen = 1002,
        ErrNotEnough = 1009,
        ErrBattleRefused = 1026;

    private const int Won = 1;

    // What a stage ends with is what the next one begins with, under the same names.
    private static readonly (FieldInfo from, FieldInfo to)[] s_carried =
    [
        .. from to in typeof(CSLevelActorRunData).GetFields()
        let source = typeof(CSBattlePlayerRunData).GetField(to.Name)
        where source?.FieldType == to.FieldType
        select (source, to),
    ];

    private readonly Tables m_tables;
    private readonly BattleReplay m_replay;

    private void OnStartChapter(GameConnection client, CSPkg request)
    {
        if (client.Role is not { } role)
            return;
        var wish = request.Body.StartChapterReq.Chapter;
        // The first battle goes on where it was left; nobody has asked whether it shall.
        if (!role.IsGuideDone && role.Campaign?.Chapter == wish.ChapterID)
        {
            client.Reply(request, StartChapter + 1, body => Name(body.StartChapterRes.Chapter, role.Campaign));
            PushStage(client, role);
            return;
        }
        // Stamina that has come back by now must count before it is held against the cost.
        Rest(role);
        var chapter = m_chapters.Find(row => row.ChapterID == wish.ChapterID && row.Difficult == wish.Difficult);
        var stamina = role.GetMoney(CurrencyType.CURRENCY_STMA);
        // The order matters: the null check comes first, so that the later tests can read the
        // chapter. The first test that fails names the problem.
        var problem =
            chapter == null || !IsCampaign(chapter) || !RoleRecords.IsOpen(role, chapter) ? ErrNotOpen
            : stamina < chapter.StartCostStma ? ErrNotEnough
            : 0;
        if (problem != 0)
        {
            client.Reply(
                request,
                StartChapter + 1,
                body =>
                {
                    body.StartChapterRes.Result.Ret = problem;
                    if (problem == ErrNotEnough)
                        (body.StartChapterRes.Result.ParamCnt, body.StartChapterRes.Result.Params[0]) = (
                            1,
                            NameOf(CurrencyType.CURRENCY_STMA)
                        );
                }
            );
            return;
        }
        // This can't wrap below zero, as a role with less than the cost was turned away above.
        // With 30 stamina and a cost of 5, 25 are left.
        role.Money[CurrencyType.CURRENCY_STMA] = stamina - (uint)chapter!.StartCostStma;
        // A campaign that the role still had is replaced without going through EndChapter. The new
        // one starts at stage 1 with no state carried over.
        role.Campaign = new Campaign
        {
            Gid = (ulong)Random.Shared.NextInt64(1, long.MaxValue),
            Chapter = chapter.ChapterID,
            Seed = NewSeed(),
        };
        m_roles.Save(role);
        client.Reply(request, StartChapter + 1, body => Name(body.StartChapterRes.Chapter, role.Campaign));
        client.Push(NotifyRoleDataDirty, body => RoleRecords.FillBase(body.NotifyRoleDataDirty.RoleData, role));
        PushStage(client, role);
    }

    /// <summary>
    /// Judges a report once and keeps the outcome in LastReport, so that a repeated request gets
    /// the same answer without a second reward.
    /// </summary>
    private void OnFinStage(GameConnection client, CSPkg request)
    {
        if (client.Role is not { } role)
            return;
        // The client sends it again until it has heard the answer.
        if (role.LastReport?.Echo == request.Head.Echo)
        {
            AnswerReport(client, request, role.LastReport);
            return;
        }
        // This catches both a role without a campaign and a stage that is won already, so a stage
        // pays out no more than once.
        if (role.Campaign is not { IsStageWon: false } campaign)
        {
            client.Reply(request, FinStage + 1, static body => body.LevelFinStageRes.Result.Ret = ErrBattleRefused);
            return;
        }
        var level = GetLevel(campaign);
        var report = request.Body.LevelFinStageReq.ClientData;
        var isWon = report.PlayerRunCheckData.IsWin == Won;
        var state = isWon ? CheckVictory(role, campaign, level, report) : null;
        // A null state alone would also fit a defeat; only together with a claimed victory does it
        // mean that the replay refused it. The campaign stays as it was, and no report is kept.
        if (isWon && state == null)
        {
            client.Reply(request, FinStage + 1, static body => body.LevelFinStageRes.Result.Ret = ErrBattleRefused);
            return;
        }
        // An end of null means that the chapter goes on. Rewards are given here, before the
        // answer, and AnswerReport only tells of them.
        var end = state != null ? WinStage(role, campaign, level, state) : EndChapter(role, campaign, false);
        // The Echo is the key by which a repeat is known. OnRoleLogin clears the report again.
        role.LastReport = new StageReport(request.Head.Echo, level.MapID, level.LevelID, end);
        m_roles.Save(role);
        AnswerReport(client, request, role.LastReport);
    }

    // A defeat is believed. A victory has to come out again, with no more second lives than were paid for.
    private CSBattlePlayerRunData? CheckVictory(Role role, Campaign campaign, LevelBaseConfig level, CSLevelFinStageClientData report) =>
        m_replay.CheckVictory(FillStage(new CSLevelNotifyEnterStage(), role), level.LogicType, report) is { } state
        && state.TotalReliveNum - state.AutoReliveNum <= campaign.PaidRelives
            ? state
            : null;

    /// <summary>
    /// Serves first and repeated reports alike, so it must not give or change anything. Only a
    /// report that ended the chapter is followed by the chapter's result and the new balances.
    /// </summary>
    private void AnswerReport(GameConnection client, CSPkg request, StageReport report)
    {
        client.Reply(
            request,
            FinStage + 1,
            body =>
                (body.LevelFinStageRes.MapID, body.LevelFinStageRes.LevelID, body.LevelFinStageRes.IsFinChapter) = (
                    report.Map,
                    report.Level,
                    (byte)(report.End == null ? 0 : 1)
                )
        );
        if (report.End == null)
            return;
        client.Push(NotifyFinChapter, body => report.End(body.NotifyFinChapter));
        PushProgress(client);
    }

    /// <summary>Gives what the stage is worth at once. What ends the chapter, if this was its last one; else null.</summary>
    private Action<CSNotifyFinChapter>? WinStage(Role role, Campaign campaign, LevelBaseConfig level, CSBattlePlayerRunData state)
    {
        // An id of 0 is an empty place in the list. The gifts are also noted in the campaign,
        // because EndChapter shows them all together.
        foreach (var booty in level.BootyIdList.Where(static id => id != 0))
            campaign.Rewards.AddRange(m_rewards.Give(role, (uint)booty));
        var run = new CSLevelActorRunData();
        foreach (var (from, to) in s_carried)
            to.SetValue(run, from.GetValue(state));
        // Second lives that are left would count as used up.
        run.TotalReliveNum -= run.AutoReliveNum;
        // Packing has to wait for the subtraction above: 3 lives in total with 1 automatic are
        // kept as 2.
        campaign.SetRun(run);
        // The record is made with the first stage won, so EndChapter can count on it whenever the
        // chapter is won.
        var record = role.Chapters.TryGetValue(campaign.Chapter, out var known)
            ? known
            : role.Chapters[campaign.Chapter] = new ChapterRecord();
        // Playing a chapter again doesn't lower the mark: with a best of 5, winning stage 2 leaves
        // 5.
        record.MaxStage = Math.Max(record.MaxStage, campaign.Stage);
        // Until OnOpenNextStage clears this, OnFinStage takes no new report for the campaign.
        campaign.IsStageWon = true;
        // With a StageCount of 3, stages 1 and 2 return null here, and stage 3 ends the chapter.
        return campaign.Stage >= GetChapter(campaign).StageCount ? EndChapter(role, campaign, true) : null;
    }

    /// <summary>
    /// Changes the role at once, but returns an action that only fills in the result. That action
    /// is kept in the StageReport and may run again for a repeated request, so whatever gives or
    /// counts belongs before the return.
    /// </summary>
    private Action<CSNotifyFinChapter> EndChapter(Role role, Campaign campaign, bool isWon)
    {
        var chapter = GetChapter(campaign);
        // Null when the chapter is lost before a stage of it was ever won; the result then shows a
        // MaxStage of 0.
        var record = role.Chapters.GetValueOrDefault(campaign.Chapter);
        // A FirstPassTime of 0 stands for a chapter not yet passed. WinStage has made the record
        // before it calls with isWon true, which is why it can't be null here.
        var isFirst = isWon && record!.FirstPassTime == 0;
        if (isFirst)
            record!.FirstPassTime = Now;
        // Kept apart from the campaign's rewards, because the result lists these gifts twice:
        // among all the rewards and on their own.
        var first = isFirst && chapter.FirstPassBootyID != 0 ? m_rewards.Give(role, (uint)chapter.FirstPassBootyID) : [];
        // What a defeat gives joins the gifts of the stages won before, so the player sees them in
        // one list.
        if (!isWon && chapter.FailBootyID != 0)
            campaign.Rewards.AddRange(m_rewards.Give(role, (uint)chapter.FailBootyID));
        // The guide counts as done when its chapter ends, whether it was won or lost.
        if (campaign.Chapter == Param(FuncIdDef.FirstGuideChapterID))
            role.IsGuideDone = true;
        // Only the role lets go of the campaign; the returned action still reads it through its
        // own reference.
        role.Campaign = null;
        var run = new CSLevelActorRunData();
        // This is the state after the last stage won. Without one the run stays empty, and a stage
        // that was lost adds nothing to the damage shown.
        campaign.GetRun(run);
        return result =>
        {
            Name(result.Chapter, campaign);
            (result.Stage, result.MaxStage, result.StartStage) = (campaign.Stage, record?.MaxStage ?? 0, 1);
            (result.IsFinChapter, result.IsFirstPass) = ((byte)(isWon ? 1 : 0), (byte)(isFirst ? 1 : 0));
            Rewards.Show(campaign.Rewards.Concat(first), result.BootyAwardList);
            Rewards.Show(first, result.FirstBootyAwardList);
            result.PlayerCount = 1;
            var player = result.PlayerStatDataList[0] ??= new CSFinChapterData();
            RoleRecords.FillShown(player.PlayerShowData, role);
            (player.StatData.WeaponDamageDataCnt, player.StatData.WeaponDamageDataList) = (
                run.WeaponDamageDataCnt,
                run.WeaponDamageDataList
            );
        };
    }

    /// <summary>
    /// Moves a won campaign to its next stage with a new seed. Run stays as WinStage packed it, and
    /// FillFighter begins the stage from it.
    /// </summary>
    private void OnOpenNextStage(GameConnection client, CSPkg request)
    {
        // Answered in every case, even without a role or with nothing to open; whether a stage
        // follows is decided below.
        client.Reply(request, OpenNextStage + 1, static _ => { });
        // Asked twice, the stage is open already.
        if (client.Role is not { Campaign: { IsStageWon: true } campaign } role)
            return;
        (campaign.Stage, campaign.IsStageWon, campaign.Seed) = (campaign.Stage + 1, false, NewSeed());
        // Stage and seed must be kept before the push, since OnFinStage fills the stage from them
        // again to check the victory.
        m_roles.Save(role);
        PushStage(client, role);
    }

    /// <summary>
    /// Sends the current stage afresh from the kept campaign. Without a campaign the client only
    /// hears that nothing is open.
    /// </summary>
    private void OnContinueChapter(GameConnection client, CSPkg request)
    {
        client.Reply(
            request,
            ContinueChapter + 1,
            body => body.ContinueChapterRes.Result.Ret = client.Role?.Campaign == null ? ErrNotOpen : 0
        );
        if (client.Role is { Campaign: not null } role)
            PushStage(client, role);
    }

    /// <summary>
    /// Drops the campaign without EndChapter, so there is no reward for failing and no chapter
    /// result. What the stages gave stays with the role. Without a campaign this changes nothing
    /// and is still answered.
    /// </summary>
    private void OnRefuseContinueChapter(GameConnection client, CSPkg request)
    {
        if (client.Role is { } role)
        {
            role.Campaign = null;
            m_roles.Save(role);
        }
        client.Reply(request, RefuseContinueChapter + 1, static _ => { });
    }

    private void OnForceEnterStage(GameConnection client, CSPkg request)
    {
        client.Reply(request, ForceEnterStage + 1, static _ => { });
        // The Gid ties the request to one campaign. If the role has begun another since, the
        // request is answered but no stage is sent.
        if (client.Role is { Campaign: { } campaign } role && campaign.Gid == request.Body.ForceEnterStageReq.BattleGID)
            PushStage(client, role);
    }

    /// <summary>Standing up costs an item, or else diamonds, more each time. The replay shows whether it was paid for.</summary>
    private void OnRelive(GameConnection client, CSPkg request)
    {
        if (client.Role is not { Campaign: { } campaign } role)
            return;
        var (item, count) = (Param(FuncIdDef.ReliveItemID), (uint)Param(FuncIdDef.ReliveItemCnt));
        var prices = m_tables
            .All<LadderPriceConfig>()
            .Where(row => row.PriceID == Param(FuncIdDef.ReliveLadderPrice))
            .OrderBy(static row => row.Num)
            .ToArray();
        // Takes the first step above the number already paid, and the last step once the ladder is
        // used up. With steps 1, 2 and 3, one paid life leads to step 2, and five paid lives stay
        // at step 3. Null if the ladder has no rows.
        var price = prices.FirstOrDefault(row => row.Num > campaign.PaidRelives) ?? prices.LastOrDefault();
        var problem = 0;
        // The item goes first, and money is only touched when there are too few of it. A count of
        // 0 would let everyone through for nothing, so it leads on to the price instead.
        if (role.Goods.GetValueOrDefault(item) >= count && count > 0)
            role.Goods[item] -= count;
        else if (price != null && role.GetMoney((CurrencyType)price.CurrencyType) >= price.CurrencyNum)
            role.Money[(CurrencyType)price.CurrencyType] -= (uint)price.CurrencyNum;
        else
            problem = ErrNotEnough;
        if (problem == 0)
        {
            // Raises the next price and also the number of second lives that CheckVictory lets
            // pass.
            campaign.PaidRelives++;
            m_roles.Save(role);
        }
        client.Reply(
            request,
            Relive + 1,
            body =>
            {
                body.LevelReliveRes.Result.Ret = problem;
                if (problem != 0)
                    (body.LevelReliveRes.Result.ParamCnt, body.LevelReliveRes.Result.Params[0]) = (
                        1,
                        NameOf(CurrencyType.CURRENCY_DIAMOND)
                    );
            }
        );
        // Sent after a refusal too, so the client shows what the role really has.
        PushProgress(client);
    }

    // The simulation counts along and allows no more than the limits.
    private static void OnBattleFreqLimit(GameConnection client, CSPkg request) =>
        client.Reply(request, BattleFreqLimit + 1, body => body.BattleFreqLimitRes.Key = request.Body.BattleFreqLimitReq.Key);

    /// <summary>
    /// The role must have a campaign, as FillStage reads it without asking.
    /// </summary>
    private void PushStage(GameConnection client, Role role) =>
        client.Push(NotifyEnterStage, body => FillStage(body.LevelNotifyEnterStage, role));

    /// <summary>All that the stage is played from. Made again, it is the same as long as the campaign is.</summary>
    private CSLevelNotifyEnterStage FillStage(CSLevelNotifyEnterStage stage, Role role)
    {
        // CheckVictory replays from a second filling of this message, so nothing drawn at random
        // or read from the clock may go in here. The seed therefore comes from the campaign,
        // otherwise honest victories would fail.
        var campaign = role.Campaign!;
        var level = GetLevel(campaign);
        (stage.PlayerCnt, stage.RandSeed, stage.BattleGID, stage.CaptainRoleID) = (1, campaign.Seed, campaign.Gid, role.Id);
        Name(stage.Chapter, campaign);
        (stage.Stage, stage.MapID, stage.LevelID, stage.GamePlayData.StartStage) = (
            campaign.Stage,
            (int)level.MapID,
            (int)level.LevelID,
            1
        );
        // A row with ChapterType 0 holds for every kind of chapter, other rows only for their own.
        // The count serves as the index of the next free place.
        foreach (
            var limit in m_tables
                .All<BattleParamConfig>()
                .Where(row => row.ChapterType == 0 || row.ChapterType == GetChapter(campaign).ChapterType)
        )
            stage.LevelConfig.FreqLimitCfgList[stage.LevelConfig.FreqLimitCfgCnt++] = new CSFreqLimitCfg
            {
                Key = limit.FuncID,
                MaxValue = limit.TotalCnt,
                AdLimitValue = limit.BattleAdCnt,
                IsBattleTeamOpen = limit.IsBattleTeamOpen,
            };
        var player = stage.PlayerData[0] ??= new CSLevelPlayerData();
        RoleRecords.FillShown(player.PlayerShowData, role);
        FillFighter(player.PlayerBattleData, role, campaign);
        return stage;
    }

    /// <summary>
    /// Writes the values that a fighter starts with, then lays the state of the stages before over
    /// them. Health goes in as it is, but attack is shifted up by 32 bits, so that 1 becomes
    /// 4294967296.
    /// </summary>
    private void FillFighter(CSBattlePlayerData data, Role role, Campaign campaign)
    {
        var own = data.PlayerBaseData;
        (data.RoleID, own.PlayerLevel, own.BodyType) = (role.Id, (int)role.Level, role.BodyType);
        (own.FashionID, own.BagFashionID) = ((uint)Param(FuncIdDef.DefaultClothFashionID), (uint)Param(FuncIdDef.DefaultBagFashionID));
        (own.WallFashionID, own.GunData.GunFashionID) = (
            (uint)Param(FuncIdDef.DefaultWallFashionID),
            (uint)Param(FuncIdDef.DefaultGunFashionID)
        );
        (own.AttrData.MaxHp, own.AttrData.Atk) = (RoleRecords.GetHealth(role), (long)RoleRecords.GetAttack(role) << 32);
        // Weapons beyond the places in the list are left out.
        foreach (var (id, weaponLevel) in role.Weapons.Take(own.WeaponData.WeaponList.Length))
            own.WeaponData.WeaponList[own.WeaponData.WeaponCnt++] = new CSBattleWeaponEntry
            {
                WeaponId = (uint)id,
                Lv = (uint)weaponLevel,
                Star = 1,
            };
        (data.PlayerRunData.HP, data.PlayerRunData.Level) = (RoleRecords.GetHealth(role), 1);
        // This has to come last. In the first stage nothing is kept and full health at level 1
        // stands; later the kept values take their place.
        campaign.GetRun(data.PlayerRunData);
    }

    /// <summary>
    /// Brings the client's view of role, currencies and weapons up to date after a chapter's end or
    /// a second life.
    /// </summary>
    private void PushProgress(GameConnection client)
    {
        if (client.Role is not { } role)
            return;
        client.Push(NotifyRoleDataDirty, body => FillProgress(body.NotifyRoleDataDirty.RoleData, role));
        client.Push(NotifyCurrencyData, body => RoleRecords.FillMoney(body.NotifyCurrencyData, role));
        client.Push(NotifyWeaponBagData, body => RoleRecords.FillWeapons(body.NotifyWeaponBagData, role));
    }

    private void FillProgress(CSRoleData data, Role role)
    {
        RoleRecords.FillBase(data, role);
        RoleRecords.FillProgress(data, role, m_chapters);
        RoleRecords.FillBag(data, role);
    }

    /// <summary>
    /// Expects the tables to hold the campaign's chapter; OnStartChapter only lets in one that it
    /// found there. GetLevel expects the same of each stage.
    /// </summary>
    private ChapterConfig GetChapter(Campaign campaign) => m_chapters.Find(row => row.ChapterID == campaign.Chapter)!;

    private LevelBaseConfig GetLevel(Campaign campaign) =>
        m_tables.All<LevelBaseConfig>().Find(row => row.ChapterID == campaign.Chapter && row.Stage == campaign.Stage)!;

    /// <summary>
    /// Gives the empty text if the tables don't name the currency.
    /// </summary>
    private string NameOf(CurrencyType type) =>
        m_tables.All<CurrencyTypeConfig>().Find(row => row.CurrencyType == (uint)type)?.CurrencyText ?? "";

    /// <summary>
    /// OnStartChapter turns every other kind of chapter away as not open.
    /// </summary>
    public static bool IsCampaign(ChapterConfig chapter) =>
        (ChapterType)chapter.ChapterType is ChapterType.CHAPTER_TYPE_NORMAL or ChapterType.CHAPTER_TYPE_DIFFICULTY;

    /// <summary>
    /// The upper bound is left out, so seeds run from 1 to int.MaxValue - 1 and are never 0.
    /// </summary>
    private static int NewSeed() => Random.Shared.Next(1, int.MaxValue);

    /// <summary>
    /// The campaign keeps only the chapter's id, so the difficulty is looked up again.
    /// </summary>
    private void Name(ChapterInfo info, Campaign campaign) =>
        (info.ChapterID, info.Difficult) = (campaign.Chapter, GetChapter(campaign).Difficult);
}

/// <summary>A stage's report as it was answered, and what ended the chapter, if it did.</summary>
internal sealed record StageReport(uint Echo, uint Map, uint Level, Action<CSNotifyFinChapter>? End);
