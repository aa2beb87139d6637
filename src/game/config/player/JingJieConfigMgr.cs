/*
 * Levels and breakthroughs are found by a single number, while a state needs the realm and the
 * status together, packed into one 64-bit key.
 */
namespace Holm.Game;

/// <summary>The realms: their levels, breakthroughs and states.</summary>
public sealed class JingJieConfigMgr : Singleton<JingJieConfigMgr>
{
    private readonly ResDictionary<int, JingJieExpConfig> m_dicExpResDictionary = new(row => row.Level);
    /// <summary>
    /// The key is the plain realm id widened to ulong, not one packed by Make64Key.
    /// </summary>
    private readonly ResDictionary<ulong, DuJieConfig> m_dicDuJieResDictionary = new(row => row.JingJieID);
    private readonly ResDictionary<ulong, JingJieStateConfig> m_dicJingJieStateDictionary = new(row =>
        ResBinUtil.Make64Key(row.JingJieID, row.StatusID)
    );

    public JingJieExpConfig? GetExpConfigByLevel(int lv) => m_dicExpResDictionary.Get(lv);

    public DuJieConfig? GetDuJieConfigById(uint id) => m_dicDuJieResDictionary.Get(id);

    /// <summary>
    /// The realm goes first and the status second, as in the dictionary's key function; swapped,
    /// they would name another state.
    /// </summary>
    public JingJieStateConfig? GetStateConfigById(uint id, uint statusId) =>
        m_dicJingJieStateDictionary.Get(ResBinUtil.Make64Key(id, statusId));
}
