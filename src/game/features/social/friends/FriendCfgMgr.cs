namespace Holm.Game;

/// <summary>The limits of friendships and gifts.</summary>
public sealed class FriendCfgMgr : Singleton<FriendCfgMgr>
{
    private readonly ResDictionary<FriendFuncIdDef, FriendParamConfig> m_friendConfigs = new(row => (FriendFuncIdDef)row.FuncID);

    public FriendParamConfig? GetFriendConfig(FriendFuncIdDef def) => m_friendConfigs.Find(def);

    public uint GetFriendMaxLimitCnt() => ValueOf(FriendFuncIdDef.FriendCntLimit);

    /// <summary>Gifts to one friend in a day.</summary>
    public uint GetMaxSendTiLiCnt() => ValueOf(FriendFuncIdDef.SendOnePlayerTiLiLimit);

    /// <summary>Gifts that can be taken in a day.</summary>
    public uint GetMaxGetTiLi() => ValueOf(FriendFuncIdDef.DailyTiLiMaxCnt);

    /// <summary>Stamina in one gift.</summary>
    public uint GetSendTiLiVal() => ValueOf(FriendFuncIdDef.SendTiLiVal);

    /// <summary>Gifts that can be sent in a day.</summary>
    public uint GetSendMaxCnt() => ValueOf(FriendFuncIdDef.DailyTiLiCntLimit);

    private uint ValueOf(FriendFuncIdDef def) => unchecked((uint)(int)(GetFriendConfig(def)?.FuncVal ?? 0));
}
