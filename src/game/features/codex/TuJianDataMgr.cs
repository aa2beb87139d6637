/*
 * Holds the codex entries of the role, in one map for monsters and one for weapons, both keyed by
 * the entry's ID. Each push is merged: known entries are updated in place, new ones are created
 * and added, and then the windows are told. TuJianData joins the server's entry with its config
 * row and decides whether a reward waits; the red-dot checks and counts of the manager build on
 * that. An entry goes from complete, with its reward waiting, to received.
 */
namespace Holm.Game;

/// <summary>A monster, or a weapon at one merge level, as the codex knows it.</summary>
public sealed class TuJianData
{
    public CSTuJianEntry TJData { get; private set; } = new();
    /// <summary>
    /// Set only for monsters, as TJWeaponCfg is only for weapons; either is null if the config has
    /// no such row.
    /// </summary>
    public MonsterTuJianConfig? TJMonsterCfg { get; private set; }
    public BagWeaponTuJianConfig? TJWeaponCfg { get; private set; }
    public TuJianType Type => (TuJianType)TJData.Type;
    /// <summary>
    /// 0 for weapons and for monsters without a config row.
    /// </summary>
    public TuJianMonsterType TuJianMonsterType => (TuJianMonsterType)(TJMonsterCfg?.MonsterType ?? 0);

    public static TuJianData Create(CSTuJianEntry entry)
    {
        var data = new TuJianData();
        data.Update(entry);
        return data;
    }

    public void Update(CSTuJianEntry entry)
    {
        // Must come first, because Type in the next line is read from TJData. The clone keeps the
        // entry independent of the message.
        TJData = ProtoUtil.Clone(entry);
        if (Type == TuJianType.TUJIAN_TYPE_MONSTER)
            TJMonsterCfg = TuJianConfigMgr.Instance.GetMonsterCfg((uint)entry.ID);
        else
            TJWeaponCfg = TuJianConfigMgr.Instance.GetWeaponCfg((uint)entry.ID);
    }

    /// <summary>
    /// The server gives a time of completion; 0 means not yet.
    /// </summary>
    public bool IsComplete() => TJData.CompleteTime > 0;

    public bool IsRecv() => TJData.Recv != 0;

    /// <summary>Whether its reward waits.</summary>
    public bool GetRedPoint() => IsComplete() && !IsRecv();
}

/// <summary>The codex: what the role has met, and whose rewards are taken.</summary>
public sealed class TuJianDataMgr : DataCenterModule<TuJianDataMgr>
{
    /// <summary>
    /// Two maps, since a monster and a weapon may have the same ID.
    /// </summary>
    private readonly Dictionary<int, TuJianData> m_monsterTuJianDatas = [],
        m_weaponTuJianDatas = [];

    public override void OnRoleLogout()
    {
        m_monsterTuJianDatas.Clear();
        m_weaponTuJianDatas.Clear();
    }

    public void UpdateNotifyTuJianData(CSNotifyTuJianData datas)
    {
        // Entries not named in the push stay as they are. An entry named twice is added the first
        // time and updated the second, so Add meets no duplicate key.
        foreach (var entry in datas.TuJianList.Take((int)datas.TuJianCnt))
            if (GetTuJianData(entry.ID, entry.Type) is { } known)
                known.Update(entry);
            else
                MapOf(entry.Type).Add(entry.ID, TuJianData.Create(entry));
        GameEvent.Get<ITuJianUI>().UpdateNotifyTuJianData();
    }

    /// <summary>
    /// Null for something the server hasn't reported; callers take that as not collected.
    /// </summary>
    public TuJianData? GetTuJianData(int id, int type) => MapOf(type).GetValueOrDefault(id);

    /// <summary>
    /// An unknown entry gives null, which the comparison turns into false.
    /// </summary>
    public bool HasReward(int id, TuJianType type) => GetTuJianData(id, (int)type)?.GetRedPoint() == true;

    /// <summary>An entry counts once its reward is taken.</summary>
    public int GetOpenTuJianCount(int type, int monsterType) =>
        MapOf(type).Values.Count(entry => (int)entry.TuJianMonsterType == monsterType && entry.IsRecv());

    /// <summary>
    /// While the codex isn't open for the role, waiting rewards light no dot.
    /// </summary>
    public bool CheckAllRed() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_TUJIAN, false) && (CheckMonsterRedPoint() || CheckEquipRedPoint());

    public bool CheckMonsterRedPoint() => m_monsterTuJianDatas.Values.Any(static entry => entry.GetRedPoint());

    public bool CheckEquipRedPoint() => m_weaponTuJianDatas.Values.Any(static entry => entry.GetRedPoint());

    /// <summary>
    /// The dot for one kind of monster, compared by the number from the config row.
    /// </summary>
    public bool ChenkMonsterRedPoint(int type) =>
        m_monsterTuJianDatas.Values.Any(entry => (int)entry.TuJianMonsterType == type && entry.GetRedPoint());

    /// <summary>
    /// Every type other than the monster's leads to the weapons, the same split that
    /// TuJianData.Update makes when it picks the config.
    /// </summary>
    private Dictionary<int, TuJianData> MapOf(int type) =>
        type == (int)TuJianType.TUJIAN_TYPE_MONSTER ? m_monsterTuJianDatas : m_weaponTuJianDatas;
}
