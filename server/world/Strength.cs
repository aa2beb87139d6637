using System.Reflection;

namespace Holm.Server;

/// <summary>
/// The one sum over all that a player has grown: amounts first, then the percentages on top of them.
/// It gives the attributes that windows show, the power number, and the attributes of a battle.
/// </summary>
internal sealed class Strength
{
    // A level's own attributes are this library plus the level.
    private const int LevelLibraries = 50_000;

    private static readonly (ActorAttrDataType Type, FieldInfo Field)[] s_shownFields = FieldsOf<CSActorAttrData>(),
        s_battleFields = FieldsOf<CSActorBattleAttrData>();

    private readonly SortedDictionary<ActorAttrDataType, (double Amount, double Percent, double Factor)> m_sums = [];

    /// <summary>Power for what helps in battle without being one of these attributes.</summary>
    public double MorePower { get; set; }

    public double this[ActorAttrDataType type] => m_sums.TryGetValue(type, out var sum) ? sum.Amount * (1 + sum.Percent) * sum.Factor : 0;

    /// <summary>Sums the player up as he is now.</summary>
    public static Strength Of(Player player)
    {
        var (world, strength) = (player.World, new Strength());
        foreach (var row in world.Tables.Group<CommAttrLibConfig>(LevelLibraries + player.Level))
            strength.Add(row.AttrData);
        world.Tell(feature => feature.AddStrength(player, strength));

        // Made-up players own less than one who has really played; their standing makes up for it.
        if (player.IsMadeUp && Population.StandingOf(world, player.Id) is var standing)
        {
            strength.RaiseTo(ActorAttrDataType.Atk, standing.Attack);
            strength.RaiseTo(ActorAttrDataType.MaxHp, standing.Health);
        }
        return strength;
    }

    /// <summary>Adds the rows of a table, each so many times.</summary>
    public void Add(IEnumerable<ResAttrImpactData> changes, double times = 1)
    {
        foreach (var change in changes.Where(change => change.DataType != 0))
            Add((ActorAttrDataType)change.DataType, (ActorAttrAddType)change.AddType, (double)(decimal)change.Value * times);
    }

    public void Add(ActorAttrDataType type, ActorAttrAddType how, double value)
    {
        var (amount, percent, factor) = m_sums.GetValueOrDefault(type, (0, 0, 1));
        m_sums[type] = how switch
        {
            ActorAttrAddType.ABSOLUTE_VAL => (amount + value, percent, factor),
            ActorAttrAddType.SUM_PERCENT_VAL or ActorAttrAddType.SUM_OTHER_PERCENT_VAL => (amount, percent + value, factor),
            ActorAttrAddType.MUL_PERCENT_VAL => (amount, percent, factor * (1 + value)),
            _ => (amount, percent, factor),
        };
    }

    /// <summary>Without the values that everybody starts with: the battle adds those itself.</summary>
    public void Fill(CSActorBattleAttrData data)
    {
        foreach (var (type, field) in s_battleFields)
            field.SetValue(data, field.FieldType == typeof(int) ? (int)Math.Round(this[type]) : (object)this[type].ToFixed());
    }

    public static uint FightValOf(Player player) => Current(player).FightVal;

    public static void Forget(Player player) => player.World.Store.Delete<Summed>(player.Id);

    /// <summary>Sums again if something has changed that the last sum has read, and has the news pushed.</summary>
    public static void Refresh(Player player) => Current(player);

    /// <summary>With the values that everybody starts with. What fell to 0 is listed too, since the client only overwrites.</summary>
    public static void Fill(Player player, CSRoleData data)
    {
        var (values, kv) = (Current(player).Values, data.KvAttrData);
        var (whole, real) = (new List<CSActorAttrKvItem>(), new List<CSActorAttrKvFloatItem>());
        foreach (var (type, field) in s_shownFields)
        {
            var row = player.World.Tables.Find<AttrDataConfig>((int)type);
            var value = values.GetValueOrDefault(type) + (row?.DefaultValue ?? 0);
            var isWhole = field.FieldType == typeof(int);
            field.SetValue(data.AttrData, isWhole ? (int)Math.Round(value) : (object)value);
            if (value == 0 && !values.ContainsKey(type))
                continue;
            if (isWhole)
                whole.Add(new CSActorAttrKvItem { AttrID = (ushort)type, Value = (int)Math.Round(value) });
            else
                real.Add(new CSActorAttrKvFloatItem { AttrID = (ushort)type, Value = value });
        }
        kv.AttrItemNum = (byte)kv.AttrItem.Fill(whole);
        kv.AttrFloatItemNum = (byte)kv.AttrFloatItem.Fill(real);
    }

    private static Summed Current(Player player)
    {
        var (store, sources) = (player.World.Store, player.World.StrengthSources);
        var summed = player.State<Summed>();
        if (summed.IsMade && !store.HasChanged(player.Id, sources))
            return summed;

        Strength strength = null!;
        store.Watch(sources, () => strength = Of(player));
        var values = summed.Values.Keys.Union(strength.m_sums.Keys).ToDictionary(type => type, type => (float)strength[type]);
        if (
            summed.IsMade
            && (summed.MorePower != strength.MorePower || values.Any(pair => summed.Values.GetValueOrDefault(pair.Key) != pair.Value))
        )
            player.Dirty(RolePart.Base | RolePart.Attributes);

        summed.IsMade = true;
        summed.Values = values;
        summed.MorePower = strength.MorePower;
        summed.FightVal = (uint)
            Math.Max(
                0,
                Math.Round(
                    strength.MorePower
                        + values.Sum(pair => pair.Value * (player.World.Tables.Find<AttrDataConfig>((int)pair.Key)?.FightValWeight ?? 0))
                )
            );
        return summed;
    }

    private void RaiseTo(ActorAttrDataType type, double value)
    {
        if (this[type] < value)
            m_sums[type] = (Math.Round(value), 0, 1);
    }

    private static (ActorAttrDataType, FieldInfo)[] FieldsOf<T>() =>
        [.. typeof(T).GetFields().Select(field => (Enum.Parse<ActorAttrDataType>(field.Name), field))];

    [Unsaved]
    private sealed class Summed
    {
        public bool IsMade;
        public uint FightVal;
        public double MorePower;
        public Dictionary<ActorAttrDataType, float> Values = [];
    }
}
