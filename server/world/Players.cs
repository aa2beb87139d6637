using System.Globalization;
using System.Text;

namespace Holm.Server;

/// <summary>Everybody who has a role, real or made up.</summary>
internal sealed class Players(World world)
{
    public const ulong FirstRoleId = 1UL << 32,
        FirstNumber = 100_000;

    private const int MostNameBytes = 63;

    // What marks a text up, and letters that show nothing, though they count as some.
    private static readonly int[] s_blanks = ['<', '>', 0xFFFD, 0x034F, 0x115F, 0x1160, 0x2800, 0x3164, 0xFFA0];

    // Made-up players have theirs from the start.
    private readonly NameIndex<Role> m_names = new(world.Store, static role => role.Name, StringComparison.OrdinalIgnoreCase);

    // Those whom this transaction has met.
    private readonly OrderedDictionary<ulong, Player> m_met = [];

    public IEnumerable<Player> Online => world.Store.Keys<Presence>().Select(Get);
    public IEnumerable<Player> Real => world.Store.Keys<Role>().Where(id => !Population.Has(id)).Select(Get);
    public IEnumerable<Player> MadeUp => Population.Ids.Select(Get);

    /// <summary>Null when there is no such role. A made-up player is brought up to today when he is found.</summary>
    public Player? Find(ulong id)
    {
        if (m_met.TryGetValue(id, out var player))
            return player;
        if (!Population.Has(id) && world.Store.Find<Role>(id) == null)
            return null;

        player = m_met[id] = new Player(world, id);
        if (player.IsMadeUp)
            Population.BringUp(player);
        return player;
    }

    /// <summary>Refuses the request when there is no such role.</summary>
    public Player Get(ulong id) => Find(id) ?? throw new Refusal(Why.NoSuchPlayer);

    public Player? FindByNumber(ulong number) => Find(number < FirstNumber ? number : unchecked(number - FirstNumber + FirstRoleId));

    public Player? FindByName(string name) => IdOf(name) is { } id ? Find(id) : null;

    public bool IsNameTaken(string name) => IdOf(name) != null;

    /// <summary>Refuses a name that is taken, or that the game wouldn't let one type. A Chinese letter counts for two.</summary>
    public void CheckName(string name)
    {
        var length = name.Sum(letter => letter < 128 ? 1 : 2);
        var isShort = length <= world.Tables.Param(FuncIdDef.RoleNameMaxLen) && Encoding.UTF8.GetByteCount(name) <= MostNameBytes;
        Refuse.Unless(IsPlain(name) && isShort, Why.BadName);
        Refuse.If(IsNameTaken(name), Why.NameTaken);
    }

    /// <summary>Whether a name can be seen as it was written: nothing in it is invisible, turns the line around or marks a text up.</summary>
    public static bool IsPlain(string name) =>
        name != ""
        && name.Trim() == name
        && name.EnumerateRunes()
            .All(static letter =>
                Rune.GetUnicodeCategory(letter)
                    is not (
                        UnicodeCategory.Control
                        or UnicodeCategory.Format
                        or UnicodeCategory.LineSeparator
                        or UnicodeCategory.ParagraphSeparator
                        or UnicodeCategory.PrivateUse
                        or UnicodeCategory.OtherNotAssigned
                    )
                && !s_blanks.Contains(letter.Value)
            );

    /// <summary>The name must have been checked.</summary>
    public void Rename(Player player, string name)
    {
        player.Role.Name = name;
        m_names.Note(player.Id);
    }

    public Player Create(uint uin, int worldId, string name, byte bodyType)
    {
        CheckName(name);
        var id = FirstRoleId + world.Store.NextId<Role>();
        var role = new Role
        {
            Uin = uin,
            WorldId = worldId,
            Name = name,
            BodyType = bodyType,
            CreateTime = world.Clock.Now,
            Day = world.Clock.Today,
        };
        world.Store.Put(id, role);
        m_names.Note(id);

        var player = Get(id);
        world.Tell(feature => feature.OnCreate(player));
        player.Wallet.Give(CurrencyType.CURRENCY_STMA, player.Wallet.MaxStamina);
        player.Wallet.GiveBooty(world.Tables.Param(FuncIdDef.PlayerInitBooty));
        world.Use<Calendar>().Refresh(player);
        player.Did(BehaviorType.BEHAVIOR_LOGIN);
        player.Reached(BehaviorType.BEHAVIOR_PLAYER_LEVEL, 1);
        player.NoteProgress();
        return player;
    }

    /// <summary>
    /// Whose document that says who he is has been lost gets a new one. All his others are still there, and friends and guilds know him: he goes on under
    /// another name.
    /// </summary>
    public void RemakeLost() => world.Store.Keys<Account>().ForEach(RemakeLost);

    public void RemakeLost(ulong uin)
    {
        foreach (var (worldId, id) in world.Store.Get<Account>(uin).Roles.Where(own => world.Store.Find<Role>(own.Value) == null))
        {
            var role = new Role
            {
                Uin = (uint)uin,
                WorldId = worldId,
                Name = world.Names.Make(world.Draws, IsNameTaken, Multilingual.own),
                BodyType = 1,
                CreateTime = world.Store.Get<Account>(uin).CreateTime,
                IsGuideDone = true,
                Day = world.Clock.Today,
            };
            world.Store.Put(id, role);
            m_names.Note(id);
            role.Level = Math.Max(1, (int)Get(id).Deeds.Exactly(BehaviorType.BEHAVIOR_PLAYER_LEVEL, 0));
        }
    }

    /// <summary>What one player's last pushes do may leave work for another.</summary>
    public void Flush()
    {
        do
        {
            for (var i = 0; i < m_met.Count; i++)
                m_met.GetAt(i).Value.Flush();
        } while (m_met.Values.Any(player => player.HasWorkLeft));
    }

    public void Forget() => m_met.Clear();

    private ulong? IdOf(string name) => Population.IdOf(world, name) ?? m_names.Find(name);
}
