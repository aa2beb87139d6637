/*
 * A reward id leads to all the rows that share it; an unknown id is logged as an error and gives
 * null, which callers must check for.
 */
namespace Holm.Game;

/// <summary>What a reward id gives.</summary>
public sealed class BootyConfigMgr : Singleton<BootyConfigMgr>
{
    private readonly ResDictionaryList<int, BootyConfig> m_dictBootyConfig = new(row => (int)row.BootyID);

    public List<BootyConfig>? GetBootyConfigByBootyID(int bootyID)
    {
        var rows = m_dictBootyConfig.Find(bootyID);
        if (rows == null)
            DLogger.Error("get config {0} fail id {1}!", typeof(BootyConfig).FullName, bootyID);
        return rows;
    }
}
