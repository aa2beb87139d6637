/*
 * Collects fashions into lists for callers. The methods with a ref list make it when it is null
 * and otherwise append, so a reused list must be emptied first. GetAllLockFashionInfo gives out
 * the stored list itself.
 */
using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

public sealed partial class PlayerFashionData
{
    /// <summary>Appends them to a list.</summary>
    public void GetFashionInfosByFashionType([NotNull] ref List<FashionInfo>? ret, FashionType type, bool isActive) =>
        (ret ??= []).AddRange(GetFashions(type, isActive));

    public void GetAllFashionInfo([NotNull] ref List<FashionInfo>? ret, bool isActive, FashionType type) =>
        GetFashionInfosByFashionType(ref ret, type, isActive);

    /// <summary>
    /// Filters the given source, not the player's own fashions.
    /// </summary>
    public void GetActiveFashionInfo([NotNull] ref List<FashionInfo>? ret, List<FashionInfo> source) =>
        (ret ??= []).AddRange(source.Where(static info => info.IsActive));

    /// <summary>Those that were locked when first seen; they stay in it once activated.</summary>
    public List<FashionInfo> GetAllLockFashionInfo() => m_lockFashionInfo;

    /// <summary>
    /// Compares FashionID alone; two different objects with the same id match.
    /// </summary>
    public bool CheckHasSameFashion(List<FashionInfo> list, FashionInfo info) => list.Exists(other => other.FashionID == info.FashionID);
}
