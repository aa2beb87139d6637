namespace Holm.Game;

public sealed partial class SevenDayHappyDataMgr
{
    /// <summary>Seconds until the end.</summary>
    public long GetLastTime() => Math.Max(EndTime - TimeUtil.GetServerSeconds(), 0);
}
