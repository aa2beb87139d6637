/*
 * Sums the given attribute changes in a fresh Strength, then weights each total by its row's
 * FightValWeight and rounds the sum.
 */
namespace Holm.Server;

internal static class Power
{
    /// <summary>What these attributes are worth by themselves.</summary>
    public static uint PowerOf(this Tables tables, IEnumerable<ResAttrImpactData> attributes)
    {
        var sum = new Strength();
        sum.Add(attributes);
        return (uint)Math.Round(tables.All<AttrDataConfig>().Sum(row => sum[(ActorAttrDataType)row.AttrID] * row.FightValWeight));
    }
}
