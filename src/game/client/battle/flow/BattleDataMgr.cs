namespace Holm.Game;

using Holm.Battle;

/// <summary>Where the start parameters of a battle come from.</summary>
public interface IBattleParamHandle
{
    /// <summary>Null when there is nothing to start from.</summary>
    StartLevelParam? GenStartLevelParam(BattleDataMgr data);
    BattleParam? GenBattleParam();
    int GetPlayerCnt();
    CSMiniRoleBaseShowData? GetMiniRoleBaseShowData(int idx);
}

/// <summary>The stage that is played: its rows, and whence its players come.</summary>
public sealed class BattleDataMgr
{
    private const int BossWarning = 1,
        EliteWarning = 2;

    private IBattleParamHandle? m_paramHandle;
    private bool? m_isBossWave,
        m_isEliteMonsterWave;

    public ulong BattleGID { get; set; }

    /// <summary>The last pet will raise its weapon: the bag stays a moment to show that.</summary>
    public bool BattlePetWillLvUp { get; set; }
    public uint LevelId { get; private set; }
    public uint MapId { get; private set; }
    public LevelBaseConfig? LevelBaseCfg { get; private set; }
    public LevelMapConfig? LevelMapCfg { get; private set; }
    public ChapterConfig? ChapterCfg { get; private set; }
    public ChapterType ChapterType => (ChapterType?)ChapterCfg?.ChapterType ?? ChapterType.CHAPTER_TYPE_NORMAL;
    public LevelLogicType LevelLogicType => (LevelLogicType?)LevelBaseCfg?.LogicType ?? LevelLogicType.NormalLevelType;

    public int GetCurStage() => LevelBaseCfg?.Stage ?? 0;

    public void Clear()
    {
        m_paramHandle = null;
        GameEvent.Get<IBattleLogicEvent>().OnBattleProcessChg();
    }

    public void SetHandle(IBattleParamHandle handle) => m_paramHandle = handle;

    /// <summary>Looks the rows up. Without one of them no battle can start, so that throws.</summary>
    public void InitBaseInfo(uint levelId, uint mapId)
    {
        (LevelId, MapId) = (levelId, mapId);
        (m_isBossWave, m_isEliteMonsterWave) = (null, null);
        LevelBaseCfg = LevelCfgMgr.Instance.GetLevelBaseCfg(levelId);
        if (LevelBaseCfg == null)
            DLogger.Fatal("[EnterBattle] get levelBaseConfig failed. levelId:{0}", levelId);
        GameEvent.Get<IBattleLogicEvent>().OnBattleProcessChg();
        LevelMapCfg = LevelCfgMgr.Instance.GetMapCfg(mapId);
        if (LevelMapCfg == null)
            DLogger.Fatal("[EnterBattle] get LevelBaseCfg failed. mapId:{0}", mapId);
        ChapterCfg = LevelCfgMgr.Instance.GetChapterCfg(LevelBaseCfg!.ChapterID);
        if (ChapterCfg == null)
            DLogger.Fatal("[EnterBattle] get ChapterCfg failed. ChapterID:{0}", LevelBaseCfg.ChapterID);
    }

    public StartLevelParam? GenStartLevelParam() => m_paramHandle?.GenStartLevelParam(this);

    public BattleParam? GenBattleParam() => m_paramHandle?.GenBattleParam();

    public int GetPlayerCnt() => m_paramHandle?.GetPlayerCnt() ?? 0;

    public CSMiniRoleBaseShowData? GetMiniRoleBaseShowData(int idx) => m_paramHandle?.GetMiniRoleBaseShowData(idx);

    public bool IsBossWave() => m_isBossWave ??= HasWave(BossWarning);

    public bool IsEliteMonsterWave() => m_isEliteMonsterWave ??= HasWave(EliteWarning);

    /// <summary>One of the last third of the chapter's.</summary>
    public bool IsLateWave() => ChapterCfg is { StageCount: > 1 } chapter && GetCurStage() * 3 > chapter.StageCount * 2;

    /// <summary>The monster whose coming is announced: the boss, or else the elite.</summary>
    public MonsterCfg? FindAnnounced(bool isBoss) =>
        FindWave(isBoss ? BossWarning : EliteWarning) is { } wave
        && BattleConfigMgr.Instance.GetMonsterPoolCfgs((uint)wave.MonsterPoolID) is [var monster, ..]
            ? MonsterConfigMgr.Instance.GetMonsterCfg(monster.MonsterID)
            : null;

    private bool HasWave(int warning) => FindWave(warning) != null;

    private LevelWaveConfig? FindWave(int warning) =>
        BattleConfigMgr.Instance.GetLevelWaveCfg(LevelId)?.Find(wave => wave.WaveWarning == warning);
}
