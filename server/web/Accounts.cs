using System.Security.Cryptography;
using System.Text;

namespace Holm.Server;

internal sealed class Account
{
    public string Name = "";
    public byte[] Salt = [],
        Hash = [];
    public uint CreateTime;

    /// <summary>The account's role in each world.</summary>
    public Dictionary<int, ulong> Roles = [];
}

/// <summary>Who may play. A name that nobody has yet becomes a new account; its key in the store is its uin.</summary>
internal sealed class Accounts : Feature
{
    private const int HashRounds = 100_000,
        HashSize = 32,
        MostLetters = 128,
        WrongPassword = 1;

    // Above those of the made-up players.
    private const uint FirstUin = 100_000;

    public override void Route(Routes routes) => routes.Web("/auth", LogIn);

    public bool CheckLoginKey(uint uin, string key) =>
        Store.Find<Ticket>(uin) is { } ticket
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(ticket.LoginKey), Encoding.UTF8.GetBytes(key));

    private object LogIn(WebCall call)
    {
        // Only the developers' pretend platform logs in this way; its token is a password like any other.
        var isOfPlatform = World.Options.IsDeveloper && call["open_id"] != "";
        var (name, password) = isOfPlatform ? (call["open_id"], call["token"]) : (call["uuid"], call["passwd"]);
        if (name.Length is 0 or > MostLetters || FindOrMake(name, password) is not { } uin)
            return new { ret = WrongPassword, info = "wrong password" };

        var ticket = Store.Get<Ticket>(uin);
        ticket.LoginKey = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        return new
        {
            ret = 0,
            info = "",
            uin,
            authtime = Clock.Now,
            loginkey = ticket.LoginKey,
            channelname = "local",
            channeltype = 0,
            accountname = $"{uin}",
            createtime = $"{Store.Get<Account>(uin).CreateTime}",
            is_bind_guest = 0,
            regionid = 0,
        };
    }

    /// <summary>Null when the password is wrong.</summary>
    private ulong? FindOrMake(string name, string password)
    {
        foreach (var known in Store.Keys<Account>())
            if (Store.Get<Account>(known) is var account && account.Name == name)
                return CryptographicOperations.FixedTimeEquals(Hash(password, account.Salt), account.Hash) ? known : null;

        var (uin, salt) = (FirstUin + Store.NextId<Account>(), RandomNumberGenerator.GetBytes(16));
        var made = new Account
        {
            Name = name,
            Salt = salt,
            Hash = Hash(password, salt),
            CreateTime = Clock.Now,
        };
        Store.Put(uin, made);
        return uin;
    }

    private static byte[] Hash(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, HashRounds, HashAlgorithmName.SHA256, HashSize);

    /// <summary>What an account shows the game server. The next one takes its place.</summary>
    [Unsaved]
    private sealed class Ticket
    {
        public string LoginKey = "";
    }
}
