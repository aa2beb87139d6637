namespace Holm.Game;

public static class Amounts
{
    /// <summary>An amount as all windows write it: large ones shortened, with at most two decimals.</summary>
    public static string Short(ulong amount) => TextConfigMgr.Instance.Numdispose(amount, "{0:0.00}", false);

    /// <summary>Never less than 0.</summary>
    public static string Short(long amount) => Short((ulong)Math.Max(amount, 0));
}
