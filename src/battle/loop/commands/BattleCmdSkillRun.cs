/*
 * Runs a chain of checks on player, entity, skill and mana, and drops the command silently at the
 * first that fails. A cooldown alone is reported, by a visual event.
 */
namespace Holm.Battle;

/// <summary>Casts one of the skills that the player has brought along, for mana.</summary>
public sealed class BattleCmdSkillRun : BattleCmdRunTemplate<BattleCmdSkillRun, FrameCmdSkill>
{
    public override void OnRun(BattlePlayer? player)
    {
        if (player == null || player.PlayerEntity == null || player.PlayerEntity.IsDied)
            return;
        if (player.PlayerEntity.SkillCaster is not { } caster)
            return;
        var skillId = m_data.SkillID;
        if (!HasSkill(player, skillId) || !player.CanUseSkill(skillId))
            return;
        // Mana is only compared here, so exactly CostMana is enough.
        if (SkillConfigMgr.Instance.GetSkillBaseConfig(skillId) is not { } skill || player.Mana < skill.CostMana)
            return;

        // Comes last, so the cooldown event is sent only for a skill that could otherwise be cast.
        if (caster.IsSkillInCD(skillId))
        {
            Context.logic.SendVisualEvent(EntityVisualEvent.ACTOR_SKILL_CD_TRIGGER, player.PlayerID);
            return;
        }
        caster.PlaySkill(skillId, forceCaster: true, checkCd: true, isZhaoShi: true, buildSkill: false);
    }

    /// <summary>
    /// A player without a list has no skills.
    /// </summary>
    private static bool HasSkill(BattlePlayer player, uint skillId) =>
        player.GetManHuaSkillEntryList()?.Exists(entry => (uint)entry.SkillID == skillId) ?? false;
}
