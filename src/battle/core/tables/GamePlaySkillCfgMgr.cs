/*
 * Finds gameplay skills by id in a table read at the first lookup or earlier through Preload.
 */
namespace Holm.Battle;

public sealed class GamePlaySkillCfgMgr : FSingleton<GamePlaySkillCfgMgr>
{
    private readonly ResDictionary<uint, GamePlaySkillCfg> m_dicSkillCfg = new(row => row.GPSkillId);

    public void Preload() => _ = m_dicSkillCfg.Data;

    public GamePlaySkillCfg? GetGamePlaySkillCfg(uint skillId) => m_dicSkillCfg.Find(skillId);
}
