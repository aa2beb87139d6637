using System.Security.Cryptography;
using System.Text;

namespace Holm.Server;

[Saved("Account")]
internal sealed class Account
{
    public string Name = "";
    public byte[] Salt = [],
        Hash = [];

    /// <summary>Of a second password that only this machine's own game knows; empty unless it has lost the first.</summary>
    public byte[] SpareHash = [];
    public uint CreateTime;

    /// <summary>The account's role in each world.</summary>
    public Dictionary<int, ulong> Roles = [];
}

/// <summary>Who may play. A name that nobody has yet becomes a new account; its key in the store is its uin.</summary>
internal sealed class Accounts : Feature
{
    private const int HashRounds = 100_000,
        HashSize = 32,
        SaltSize = 16,
        MostLetters = 128,
        FreeTries = 5,
        FreeTriesOfAddress = 20;

    // Answers that the game has a text for.
    private const int WrongPassword = 1,
        NoNewAccounts = 10,
        TooManyTries = 11,
        NoPassword = 12;

    // Above those of the made-up players.
    private const uint FirstUin = 100_000;

    // Stands for all addresses together.
    private const ulong Anywhere = 0;

    // A new name's salt follows from this, so that two requests which make the account at once agree.
    private readonly byte[] m_saltKey = RandomNumberGenerator.GetBytes(SaltSize);

    private NameIndex<Account> Names => field ??= new(Store, static account => account.Name, StringComparison.Ordinal);

    public override void Route(Routes routes) => routes.WebWithKey("/auth", LogIn);

    public override void OnNewDay(Turn turn)
    {
        Store.Keys<Tries>().ForEach(Store.Delete<Tries>);
        Store.Keys<Newcomers>().ForEach(Store.Delete<Newcomers>);
    }

    public bool CheckLoginKey(uint uin, string key) => FindTicket(uin, key) != null;

    /// <summary>Whoever plays with this key from now on is the only one. Tells which language his game spoke when it signed in.</summary>
    public string Enter(uint uin, string key)
    {
        var ticket = FindTicket(uin, key);
        if (Store.Find<Ticket>(uin) is { } latest && latest == ticket)
            latest.Played = null;
        return ticket?.Language ?? Multilingual.own;
    }

    /// <summary>Whether a web request brings the login key of the account that it names.</summary>
    public bool IsSignedIn(WebCall call) =>
        call.Number("uin") is <= uint.MaxValue and var uin && CheckLoginKey((uint)uin, call["loginkey"]);

    /// <summary>
    /// The account that played last of those whose names begin so, with a new password beside its own; null when none has played. It is for the game in
    /// whose process this server runs, and no request leads here.
    /// </summary>
    public (string Name, string Password)? Reopen(string name)
    {
        var latest = Players
            .Real.OrderByDescending(player => player.Role.LastLoginTime)
            .Select(player => Store.Find<Account>(player.Role.Uin))
            .FirstOrDefault(account => account?.Name.StartsWith(name, StringComparison.Ordinal) == true);
        if (latest == null)
            return null;
        var password = RandomNumberGenerator.GetHexString(32);
        latest.SpareHash = Hash(password, latest.Salt);
        return (latest.Name, password);
    }

    private object LogIn(WebCall call)
    {
        // Only the developers' pretend platform logs in this way; its token is a password like any other.
        var isOfPlatform = World.Options.IsDeveloper && call["open_id"] != "";
        var (name, password) = isOfPlatform ? (call["open_id"], call["token"]) : (call["uuid"], call["passwd"]);
        if (name.Length is 0 or > MostLetters)
            return Refused(WrongPassword, "wrong password");

        var uin = Names.Find(name);
        if (MustWait(call.From, uin))
            return Refused(TooManyTries, "too many wrong passwords");
        if (uin == null && !HasRoomFor(call.From))
            return Refused(NoNewAccounts, "no more new accounts today");
        if (uin == null && password == "")
            return Refused(NoPassword, "a new account needs a password");

        var salt =
            uin == null ? HMACSHA256.HashData(m_saltKey, Encoding.UTF8.GetBytes(name))[..SaltSize] : Store.Get<Account>(uin.Value).Salt;
        return new Errand(() =>
        {
            var hash = Hash(password, salt);
            return () => LetIn(call.From, call.Language, name, salt, hash);
        });
    }

    private static byte[] Hash(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, HashRounds, HashAlgorithmName.SHA256, HashSize);

    private object LetIn(ulong address, string language, string name, byte[] salt, byte[] hash)
    {
        var uin = Names.Find(name) ?? Make(address, name, salt, hash);
        var account = Store.Get<Account>(uin);
        if (
            !CryptographicOperations.FixedTimeEquals(account.Hash, hash)
            && !CryptographicOperations.FixedTimeEquals(account.SpareHash, hash)
        )
        {
            Store.Get<Tries>(address).NoteWrong(Clock.Now);
            Store.Get<Tries>(uin).NoteWrong(Clock.Now);
            return Refused(WrongPassword, "wrong password");
        }

        Store.Delete<Tries>(uin);
        Store.Get<Home>(uin).Address = address;
        var key = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        var latest = Store.Find<Ticket>(uin);
        Store.Put(
            uin,
            new Ticket
            {
                KeyHash = HashOf(key),
                Language = language,
                Played = latest?.Played ?? latest,
            }
        );
        return new
        {
            ret = 0,
            info = "",
            uin,
            authtime = Clock.Now,
            loginkey = key,
            channelname = "local",
            channeltype = 0,
            accountname = $"{uin}",
            createtime = $"{account.CreateTime}",
            is_bind_guest = 0,
            regionid = 0,
        };
    }

    private static object Refused(int ret, string info) => new { ret, info };

    /// <summary>Strangers who try an account's password don't keep its owner out where he has been let in before.</summary>
    private bool MustWait(ulong address, ulong? uin) =>
        Store.Get<Tries>(address).MustWait(Clock.Now, FreeTriesOfAddress)
        || uin is { } known && Store.Get<Home>(known).Address != address && Store.Get<Tries>(known).MustWait(Clock.Now, FreeTries);

    private bool HasRoomFor(ulong address) =>
        Store.Get<Newcomers>(address).Today < World.Options.Limits.NewAccounts
        && Store.Get<Newcomers>(Anywhere).Today < World.Options.Limits.NewAccountsInAll;

    private ulong Make(ulong address, string name, byte[] salt, byte[] hash)
    {
        var uin = FirstUin + Store.NextId<Account>();
        var account = new Account
        {
            Name = name,
            Salt = salt,
            Hash = hash,
            CreateTime = Clock.Now,
        };
        Store.Put(uin, account);
        Names.Note(uin);
        Store.Get<Newcomers>(address).Today++;
        Store.Get<Newcomers>(Anywhere).Today++;
        return uin;
    }

    private Ticket? FindTicket(uint uin, string key)
    {
        var (latest, hash) = (Store.Find<Ticket>(uin), HashOf(key));
        return new[] { latest, latest?.Played }.FirstOrDefault(ticket =>
            ticket != null && CryptographicOperations.FixedTimeEquals(ticket.KeyHash, hash)
        );
    }

    // A key is long and random, so nobody can guess it from this.
    private static byte[] HashOf(string key) => SHA256.HashData(Encoding.UTF8.GetBytes(key));

    /// <summary>By its key an account is known to the game server, also after a restart. The next one takes its place once somebody plays with that.</summary>
    [Saved("Accounts.Ticket")]
    private sealed class Ticket
    {
        public byte[] KeyHash = [];
        public string Language = Multilingual.own;

        /// <summary>That of the game in which the account may still be at play: its line can be taken up while somebody signs in elsewhere.</summary>
        public Ticket? Played;
    }

    /// <summary>Where an account was let in last. A restart must not shut out whoever plays there.</summary>
    [Saved("Accounts.Home")]
    private sealed class Home
    {
        public ulong Address;
    }

    /// <summary>The accounts made today from an address.</summary>
    [Unsaved]
    private sealed class Newcomers
    {
        public int Today;
    }
}
