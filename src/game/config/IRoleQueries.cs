namespace Holm.Game;

/// <summary>A pile of equal gems in the player's bag.</summary>
public interface IGemStack
{
    uint ItemID { get; }

    /// <summary>How many of them may be used up.</summary>
    uint CanOperateGemNum { get; }
}

/// <summary>What tables and shared windows need to know about the logged-in player.</summary>
public interface IRoleQueries
{
    RoleBodyType BodyType { get; }
    uint Level { get; }

    /// <summary>What a privilege adds to the most stamina.</summary>
    uint StmaLimitBonus { get; }

    /// <summary>The library of star challenge chapters that the server chose; 0 before it did.</summary>
    int StarChallengeLibID { get; }

    uint GetMoney(CurrencyType type);

    /// <summary>How many of an item lie in the bag.</summary>
    uint GetItemCount(uint itemId);

    /// <summary>Server seconds at which the last point of stamina came back.</summary>
    uint LastAddStmaTime { get; }

    /// <summary>The gems of a quality by the equipment slot that they fit.</summary>
    Dictionary<int, List<IGemStack>> GetGems(int quality);
}

/// <summary>The logged-in player as they see him; the player's data registers itself here.</summary>
public sealed class DRole : BaseClsTemplate<IRoleQueries>
{
    /// <summary>Null while nobody is logged in.</summary>
    public static IRoleQueries? Current => m_imp;
}
