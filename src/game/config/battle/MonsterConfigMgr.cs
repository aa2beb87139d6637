namespace Holm.Game;

/// <summary>The monsters, and the bosses among them in file order.</summary>
public sealed class MonsterConfigMgr : Singleton<MonsterConfigMgr>
{
    private const byte Boss = 3;

    private readonly ResDictionary<uint, MonsterCfg> m_dictMonsterCfg = new(row => row.MonsterID);

    public MonsterConfigMgr() => AllBossCfg = m_dictMonsterCfg.RawList.FindAll(row => row.Type == Boss);

    public List<MonsterCfg> AllBossCfg { get; }

    public MonsterCfg? GetMonsterCfg(uint monsterID) => m_dictMonsterCfg.Get(monsterID);
}
