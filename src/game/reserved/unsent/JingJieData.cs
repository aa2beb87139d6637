/*
 * Holds the realm state that the server pushes, together with the table rows derived from it.
 * JingJieSysNetMgr.Init registers the handlers; a data push goes to JingJieSysDataMgr, whose
 * JingJieData looks up its rows before the interface is told. Practice and breakthrough replies
 * change nothing in that store.
 */
namespace Holm.Game;

/// <summary>The player's realm. The game keeps what a server says of it, and shows it nowhere.</summary>
public sealed class JingJieData
{
    public uint JingJieID { get; private set; }
    public uint Exp { get; private set; }
    public byte StateId { get; private set; }
    public uint Level { get; private set; }
    public JingJieExpConfig? ExpCfg { get; private set; }
    public DuJieConfig? ThroughCfg { get; private set; }
    public JingJieStateConfig? JingJieStateCfg { get; private set; }

    /// <summary>A level that the tables don't know belongs to no realm.</summary>
    public void Update(uint exp, byte stateId, uint level)
    {
        Exp = exp;
        StateId = stateId;
        Level = level;

        var tables = JingJieConfigMgr.Instance;
        ExpCfg = tables.GetExpConfigByLevel((int)level);
        // The realm comes from the level's row, not from the message, so that row is fetched
        // first. Without one the ID is 0 and both lookups below are skipped.
        JingJieID = (uint)(ExpCfg?.JingJieID ?? 0);
        ThroughCfg = ExpCfg == null ? null : tables.GetDuJieConfigById(JingJieID);
        JingJieStateCfg = ExpCfg == null ? null : tables.GetStateConfigById(JingJieID, stateId);
    }
}

public sealed class JingJieSysDataMgr : DataCenterModule<JingJieSysDataMgr>
{
    public JingJieData JingJieData { get; private set; } = new();

    /// <summary>
    /// Replaces the object, so a reference taken before logout still shows the old role's values.
    /// </summary>
    public override void OnRoleLogout() => JingJieData = new JingJieData();

    public void UpdateJingJieData(CSJingJieDataNotify data)
    {
        JingJieData.Update(data.Exp, data.State, data.Level);
        GameEvent.Get<IJingJieUI>().UpdateJingJieData();
    }
}

public sealed class JingJieSysNetMgr : DataCenterModule<JingJieSysNetMgr>
{
    public override void Init()
    {
        Net.On<CSJingJieDataNotify>(JingJieSysDataMgr.Instance.UpdateJingJieData);
        Net.On<CSJingJiePracticeRes>(static reply => Net.IsRefused(reply.Result));
        Net.On<CSJingJiePojingRes>(OnBreakthrough);
    }

    /// <summary>
    /// An accepted reply can still report a failed attempt: IsSucc 1 passes true, any other value
    /// false. A refused reply raises no event.
    /// </summary>
    private static void OnBreakthrough(CSJingJiePojingRes reply)
    {
        if (!Net.IsRefused(reply.Result))
            GameEvent.Get<IJingJieUI>().ThroughCoupleBack(reply.IsSucc == 1);
    }
}
