namespace Holm.Game;

/// <summary>What each player level takes and allows.</summary>
public sealed class PlayerExpConfigMgr : Singleton<PlayerExpConfigMgr>
{
    private readonly ResDictionary<uint, PlayerExpConfig> m_dicExpConfig = new(row => row.Level);

    public PlayerExpConfig? GetPlayerExpConfig(uint level)
    {
        var row = m_dicExpConfig.Find(level);
        if (row == null)
            DLogger.Error("get player exp config failed, lv {0}", level);
        return row;
    }

    /// <summary>The row of the level, or of the highest one below it.</summary>
    public PlayerExpConfig? GetPlayerExpConfigSafely(uint level) => level == 0 ? null : m_dicExpConfig.Find(level) ?? FindLastBelow(level);

    public bool IsHeroStmaMax() => PlayerData.Current is { } role && role.GetMoney(CurrencyType.CURRENCY_STMA) >= GetHeroMaxStma();

    /// <summary>Up to here stamina comes back by itself.</summary>
    public uint GetHeroMaxStma() =>
        PlayerData.Current is { } role && GetPlayerExpConfigSafely(role.Level) is { } row ? row.MaxStma + role.StmaLimitBonus : 0;

    private PlayerExpConfig? FindLastBelow(uint level) =>
        m_dicExpConfig.RawList.Where(row => row.Level >= 1 && row.Level < level).MaxBy(row => row.Level);
}
