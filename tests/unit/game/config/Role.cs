using System.Reflection;

namespace Holm.Game.Tests.Config;

/// <summary>A logged-in player for the tables to ask.</summary>
internal sealed class Role : IRoleQueries
{
    public RoleBodyType BodyType { get; init; }
    public uint Level { get; init; }
    public uint StmaLimitBonus { get; init; }
    public int StarChallengeLibID { get; init; }
    public uint Stma { get; init; }
    public uint LastAddStmaTime { get; init; }
    public Dictionary<CurrencyType, uint> Money { get; } = [];
    public Dictionary<uint, uint> Items { get; } = [];
    public Dictionary<int, List<IGemStack>> Gems { get; } = [];

    public uint GetMoney(CurrencyType type) => type == CurrencyType.CURRENCY_STMA ? Stma : Money.GetValueOrDefault(type);

    public uint GetItemCount(uint itemId) => Items.GetValueOrDefault(itemId);

    public Dictionary<int, List<IGemStack>> GetGems(int quality) => Gems;
}

internal sealed record Stack(uint ItemID, uint CanOperateGemNum) : IGemStack;

/// <summary>Has a manager built anew, from the tables of this test, and again after it.</summary>
internal sealed class FreshSingleton<T> : IDisposable
    where T : class, new()
{
    public FreshSingleton() => Forget();

    public void Dispose() => Forget();

    private static void Forget() =>
        typeof(Singleton<T>).GetField("sInstance", BindingFlags.NonPublic | BindingFlags.Static)!.SetValue(null, null);
}
