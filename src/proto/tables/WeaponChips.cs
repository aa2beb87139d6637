namespace ResDef;

/// <summary>What becomes of a weapon's chips.</summary>
public static class WeaponChips
{
    /// <summary>So many take it from a level and a star to the last ones, given all its rows.</summary>
    public static int ToTheTop(int level, int star, IEnumerable<BagWeaponUpLevelConfig> levels, IEnumerable<BagWeaponStarConfig> stars) =>
        levels.Where(row => row.Level >= level).Sum(static row => row.CostFragment)
        + stars.Where(row => row.Star > star).Sum(static row => row.CostFragment);
}
