using System.Security.Cryptography;

namespace Holm.Server;

/// <summary>Who may play. A name that nobody has yet becomes a new account.</summary>
internal sealed class Accounts
{
    private const int HashRounds = 100_000,
        HashSize = 32;
    private const uint FirstUin = 10001;

    private readonly string m_path;
    private readonly List<Account> m_accounts;
    private readonly Dictionary<uint, string> m_loginKeys = [];

    public Accounts(string path)
    {
        m_path = path;
        m_accounts = JsonFiles.Read<List<Account>>(path) ?? [];
    }

    /// <summary>Null when the password is wrong.</summary>
    public Account? LogIn(string name, string password)
    {
        if (m_accounts.Find(account => account.Name == name) is { } known)
            return CryptographicOperations.FixedTimeEquals(Hash(password, known.Salt), known.Hash) ? known : null;
        var salt = RandomNumberGenerator.GetBytes(16);
        var made = new Account
        {
            Uin = FirstUin + (uint)m_accounts.Count,
            Name = name,
            Salt = salt,
            Hash = Hash(password, salt),
            CreateTime = (uint)DateTimeOffset.UtcNow.ToUnixTimeSeconds(),
        };
        m_accounts.Add(made);
        JsonFiles.Write(m_path, m_accounts);
        return made;
    }

    /// <summary>What the account shows the game server. The next one takes its place.</summary>
    public string NewLoginKey(Account account) => m_loginKeys[account.Uin] = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    public bool CheckLoginKey(uint uin, string key) => m_loginKeys.TryGetValue(uin, out var known) && known == key;

    private static byte[] Hash(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, HashRounds, HashAlgorithmName.SHA256, HashSize);
}

internal sealed class Account
{
    public uint Uin;
    public string Name = "";
    public byte[] Salt = [],
        Hash = [];
    public uint CreateTime;
}
