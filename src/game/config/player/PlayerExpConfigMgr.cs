namespace Holm.Game;

/// <summary>What each player level takes and allows.</summary>
public sealed class PlayerExpConfigMgr : Singleton<PlayerExpConfigMgr>
{
    private readonly ResDictionary<uint, PlayerExpConfig> m_dicExpConfig = new(row => row.Level);

    public PlayerExpConfig? GetPlayerExpConfig(uint level)
    {
        var row = m_dicExpConfig.Find(level);
        if (row == null) DLogger.Error("get player exp config failed, lv {0}", level);
        return row;
    }

    /// <summary>The row of the level, or of the highest one below it.</summary>
    public PlayerExpConfig? GetPlayerExpConfigSafely(uint level)
    {
        if (level == 0) return null;
        return m_dicExpConfig.Find(level) ?? m_dicExpConfig.RawList.Where(row => row.Level >= 1 && row.Level < level).MaxBy(row => row.Level);
    }

    public bool IsHeroStmaMax()
    {
        if (DRole.Current is not { } role) return false;
        if (GetPlayerExpConfigSafely(role.Level) is not { } row) return true;
        return role.GetMoney(CurrencyType.CURRENCY_STMA) >= row.MaxStma + role.StmaLimitBonus;
    }
}
