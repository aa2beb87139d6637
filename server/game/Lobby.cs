/*
 * Takes in each request that a GameConnection has unpacked and leads it by its command number to a
 * handler. An account logs in first, then creates a role or logs in with the one it has; only then
 * does the connection hold a Role, on which the handlers for chapters depend. The lobby remembers
 * which connection an account is on, so that a newer one can take over, and which accounts may
 * resume without a new role login. Leave is the counterpart that a connection calls when it is
 * disposed.
 */
using System.Text;

namespace Holm.Server;

/// <summary>Answers game clients: lets accounts in, and keeps their roles.</summary>
internal sealed partial class Lobby
{
    public const int WorldId = 1;

    /// <summary>
    /// Answers go out under the request's number plus one here too. ActLogout + 1 is also pushed
    /// unasked, when another device takes over.
    /// </summary>
    private const int ActLogin = 2001,
        RoleCreate = 2003,
        RoleLogin = 2005,
        ActLogout = 2007,
        HeatBeat = 2009,
        QueryRandName = 2014,
        NotifyRoleDataDirty = 2021,
        FinGuide = 2024;
    private const int NotifySvrTime = 2028,
        NotifyCurrencyData = 2039,
        NotifyWeaponBagData = 4400;
    private const int AnotherDevice = 1,
        AsAsked = 6;

    // Texts that say why not.
    private const int ErrFailed = 1001,
        ErrNameTaken = 1017,
        ErrBadName = 1018,
        ErrLoginExpired = 1031;

    // Roles have ids above those of the players that the game makes up.
    private const ulong FirstRoleId = 1UL << 32;

    private readonly Accounts m_accounts;
    private readonly RoleStore m_roles;
    private readonly Rewards m_rewards;
    private readonly List<ChapterConfig> m_chapters;
    /// <summary>
    /// Read through Param, which gives 0 for what the tables lack.
    /// </summary>
    private readonly Dictionary<int, float> m_params;
    private readonly Dictionary<int, Action<GameConnection, CSPkg>> m_answers;
    /// <summary>
    /// One connection for each account: the one that logged in last.
    /// </summary>
    private readonly Dictionary<uint, GameConnection> m_online = [];

    // Those who lost their connection without saying goodbye.
    private readonly HashSet<uint> m_resumable = [];
    private readonly uint m_openTime = Now;

    public Lobby(Tables tables, Accounts accounts, RoleStore roles, BattleReplay replay)
    {
        (m_tables, m_replay) = (tables, replay);
        (m_accounts, m_roles, m_rewards, m_chapters) = (accounts, roles, new Rewards(tables), tables.All<ChapterConfig>());
        // Two rows with the same FuncID would make this throw, and the lobby would not start.
        m_params = tables.All<FuncParamConfig>().ToDictionary(static row => row.FuncID, static row => row.FuncVal);
        m_answers = new()
        {
            [ActLogin] = OnActLogin,
            [RoleCreate] = OnRoleCreate,
            [RoleLogin] = OnRoleLogin,
            [ActLogout] = OnActLogout,
            [HeatBeat] = static (client, request) =>
                client.Reply(request, HeatBeat + 1, body => body.HeatBeatRes.HeatEchoTime = request.Body.HeatBeatReq.HeatEchoTime),
            [QueryRandName] = (client, request) =>
                client.Reply(request, QueryRandName + 1, body => body.QueryRandNameRes.Name = Names.Make(m_roles.IsNameTaken)),
            [FinGuide] = OnFinGuide,
            [StartChapter] = OnStartChapter,
            [FinStage] = OnFinStage,
            [OpenNextStage] = OnOpenNextStage,
            [Relive] = OnRelive,
            [ContinueChapter] = OnContinueChapter,
            [RefuseContinueChapter] = OnRefuseContinueChapter,
            [BattleFreqLimit] = OnBattleFreqLimit,
            [QueryUnFinishLevel] = static (client, request) =>
                client.Reply(
                    request,
                    QueryUnFinishLevel + 1,
                    body => body.QueryUnFinishLevelRes.HaveUnFinishLevel = (byte)(client.Role?.Campaign == null ? 0 : 1)
                ),
            [ForceEnterStage] = OnForceEnterStage,
        };
    }

    /// <summary>
    /// Seconds since 1970 in UTC, the unit of the role's times and of the stamina interval.
    /// </summary>
    private static uint Now => (uint)DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>False when the client has no business here. What this server doesn't know stays unanswered.</summary>
    public bool Answer(GameConnection client, CSPkg request)
    {
        // Before an account is in, its login is the only request allowed. False makes
        // GameConnection.Read return -1.
        if (client.Uin == 0 && request.Head.Cmd != ActLogin)
            return false;
        if (m_answers.TryGetValue(request.Head.Cmd, out var answer))
            answer(client, request);
        return true;
    }

    /// <summary>
    /// Takes the connection off the list and notes the time on its role. m_resumable is left alone,
    /// so that a lost connection can be resumed.
    /// </summary>
    public void Leave(GameConnection client)
    {
        // After a takeover the entry belongs to the newer connection and must stay.
        if (m_online.GetValueOrDefault(client.Uin) == client)
            m_online.Remove(client.Uin);
        // OnActLogin has taken the role from a connection that was replaced, so its late end
        // doesn't write a logout time for someone still playing.
        if (client.Role is not { } role)
            return;
        role.LastLogoutTime = Now;
        m_roles.Save(role);
    }

    /// <summary>
    /// Fractions are cut off, so 2.9 gives 2.
    /// </summary>
    private int Param(FuncIdDef id) => (int)m_params.GetValueOrDefault((int)id);

    /// <summary>
    /// Checks the login key, moves the account over to this connection, and gives it its role at
    /// once if it resumes. Otherwise the role has to wait for OnRoleLogin.
    /// </summary>
    private void OnActLogin(GameConnection client, CSPkg request)
    {
        var login = request.Body.ActLoginReq;
        if (login.SvrID != WorldId || !m_accounts.CheckLoginKey(login.Uin, login.LoginKey))
        {
            client.Reply(request, ActLogin + 1, static body => body.ActLoginRes.Result.Ret = ErrLoginExpired);
            return;
        }
        // The older connection loses its account and role. Answer then refuses its requests until
        // a new login, and Leave passes over both. It is told the reason only when this isn't a
        // reconnect.
        if (m_online.TryGetValue(login.Uin, out var before) && before != client)
        {
            if (login.Reconnect == 0)
                before.Push(ActLogout + 1, static body => body.ActLogoutRes.GameReason = AnotherDevice);
            (before.Uin, before.Role) = (0, null);
        }
        m_online[client.Uin = login.Uin] = client;
        var role = m_roles.Find(login.Uin);
        // Takes both the client's wish and a role login since this lobby began that no logout has
        // ended. The set lives in memory alone, so after a restart the role has to log in anew.
        var isResumed = login.Reconnect == 1 && m_resumable.Contains(login.Uin);
        // LastReport is kept on this path, so a stage report sent again after a lost connection
        // still finds its answer.
        if (isResumed)
            client.Role = role;
        client.Reply(
            request,
            ActLogin + 1,
            body =>
            {
                var reply = body.ActLoginRes;
                reply.UinInfo.Uin = login.Uin;
                if (role != null)
                    RoleRecords.Fill(reply.UinInfo, role);
                (reply.SvrTime, reply.SvrOpenTime, reply.SimpleEncKey) = (Now, m_openTime, client.SimpleKey);
                (reply.IsHaveRole, reply.Reconnect) = ((byte)(role != null ? 1 : 0), (byte)(isResumed ? 1 : 0));
            }
        );
        // Only after the reply, which brings the client the key. PushTime is the first message
        // under it.
        client.UseSimpleKey();
        PushTime(client);
    }

    private void OnRoleCreate(GameConnection client, CSPkg request)
    {
        var wish = request.Body.RoleCreateReq;
        // The first problem found is the one reported. An account has one role at most, so having
        // one already comes before any question of the name.
        var problem =
            m_roles.Find(client.Uin) != null ? ErrFailed
            : !IsGoodName(wish.RoleName) ? ErrBadName
            : m_roles.IsNameTaken(wish.RoleName) ? ErrNameTaken
            : 0;
        if (problem != 0)
        {
            client.Reply(request, RoleCreate + 1, body => body.RoleCreateRes.Result.Ret = problem);
            return;
        }
        var role = new Role
        {
            Id = FirstRoleId + client.Uin,
            Uin = client.Uin,
            Name = wish.RoleName,
            BodyType = wish.BodyType,
            CreateTime = Now,
            StaminaTime = Now,
        };
        // Must come before the first booty: this sets the amount, and would wipe out stamina that
        // the booty had added.
        role.Money[CurrencyType.CURRENCY_STMA] = m_rewards.GetMaxStamina(role);
        m_rewards.Give(role, (uint)Param(FuncIdDef.PlayerInitBooty));
        m_roles.Save(role);
        client.Reply(
            request,
            RoleCreate + 1,
            body =>
                (body.RoleCreateRes.RoleID, body.RoleCreateRes.CreateTime, body.RoleCreateRes.RoleName) = (
                    role.Id,
                    role.CreateTime,
                    role.Name
                )
        );
    }

    // As many letters as the game lets one type; a Chinese one counts for two.
    private bool IsGoodName(string name) =>
        name.Trim() == name
        && name != ""
        && !name.Any(char.IsControl)
        && name.Sum(static letter => letter < 128 ? 1 : 2) <= Param(FuncIdDef.RoleNameMaxLen)
        && Encoding.UTF8.GetByteCount(name) < 64;

    /// <summary>
    /// Binds the account's role to the connection and sends all that the client shows of it.
    /// LastReport is cleared, so that a report from before the login can't pass for a repeat of a
    /// new one.
    /// </summary>
    private void OnRoleLogin(GameConnection client, CSPkg request)
    {
        // The id must be that of the account's own role; another player's gets the same answer as
        // a missing one.
        if (m_roles.Find(client.Uin) is not { } role || role.Id != request.Body.RoleLoginReq.RoleID)
        {
            client.Reply(request, RoleLogin + 1, static body => body.RoleLoginRes.Result.Ret = ErrFailed);
            return;
        }
        (client.Role, role.LastReport) = (role, null);
        // From here until OnActLogout the account may come back with Reconnect and skip this step.
        m_resumable.Add(client.Uin);
        // Done before the role is sent, so the client sees the stamina that came back while it was
        // away.
        Rest(role);
        role.LastLoginTime = Now;
        m_roles.Save(role);
        client.Reply(
            request,
            RoleLogin + 1,
            body =>
            {
                RoleRecords.Fill(body.RoleLoginRes.UinInfo, role);
                body.RoleLoginRes.LastLogoutTime = role.LastLogoutTime;
                RoleRecords.FillAll(body.RoleLoginRes.RoleData, role, m_chapters);
            }
        );
        PushTime(client);
        client.Push(NotifyCurrencyData, body => RoleRecords.FillMoney(body.NotifyCurrencyData, role));
        client.Push(NotifyWeaponBagData, body => RoleRecords.FillWeapons(body.NotifyWeaponBagData, role));
        // Offers to go on with an unfinished chapter. Before the guide is done nothing is offered,
        // since OnStartChapter takes up the first battle by itself.
        if (role is { IsGuideDone: true, Campaign: { } campaign })
            client.Push(
                NotifyUnFinishLevelData,
                body =>
                {
                    Name(body.NotifyUnFinishLevelData.Chapter, campaign);
                    body.NotifyUnFinishLevelData.Stage = campaign.Stage;
                }
            );
    }

    private void OnActLogout(GameConnection client, CSPkg request)
    {
        // After a proper goodbye, the next login has to go through OnRoleLogin again.
        m_resumable.Remove(client.Uin);
        client.Reply(request, ActLogout + 1, static body => body.ActLogoutRes.GameReason = AsAsked);
    }

    private void OnFinGuide(GameConnection client, CSPkg request)
    {
        if (client.Role is not { } role)
            return;
        // EndChapter sets the same mark when the guide's chapter ends, so this may find it set.
        role.IsGuideDone = true;
        m_roles.Save(role);
        client.Reply(request, FinGuide + 1, static _ => { });
        client.Push(NotifyRoleDataDirty, body => RoleRecords.FillBase(body.NotifyRoleDataDirty.RoleData, role));
    }

    /// <summary>Stamina comes back by the clock until it is full.</summary>
    private void Rest(Role role)
    {
        var (has, most, interval) = (
            role.GetMoney(CurrencyType.CURRENCY_STMA),
            m_rewards.GetMaxStamina(role),
            (uint)Param(FuncIdDef.StmaRecoveryInterval)
        );
        // A role can hold more than the maximum through rewards, and isn't cut down to it. The
        // clock starts anew, so that time spent full earns nothing later. An interval of 0 turns
        // recovery off and would otherwise divide by zero.
        if (has >= most || interval == 0)
        {
            role.StaminaTime = Now;
            return;
        }
        // Whole points only. Min keeps the unsigned difference from wrapping to a huge number if
        // the clock has been set back.
        var points = (Now - Math.Min(Now, role.StaminaTime)) / interval;
        role.Money[CurrencyType.CURRENCY_STMA] = Math.Min(most, has + points);
        // Moves on by the time that was paid out, not to Now, so the rest isn't lost. With an
        // interval of 300 and 700 seconds gone, 2 points come, the time moves by 600, and 100
        // seconds count towards the next.
        role.StaminaTime += points * interval;
    }

    /// <summary>
    /// The zone goes out in seconds and is positive east of UTC, whatever the field's name says:
    /// UTC+1 gives 3600.
    /// </summary>
    private static void PushTime(GameConnection client) =>
        client.Push(
            NotifySvrTime,
            static body =>
                (body.NotifySvrTime.SvrTime, body.NotifySvrTime.tz_minuteswest) = (
                    Now,
                    (int)TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow).TotalSeconds
                )
        );
}
