/*
 * Creates a short effect that follows the owning actor when its skill animation index changes to
 * anything but 0. Awake chooses the effect path by gun skin and registers the listener; each later
 * event builds a fresh position and plays that path.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Lets the gun flash with each shot. A gun's skin may have a flash of its own.</summary>
public sealed class MuzzleFlashCmpt : ActorCmpt
{
    private const string Flash = "Effect/Battle/muzzle";
    private const float FlashTime = 0.6f;

    private static readonly SkillDummyParam s_muzzle = new() { m_pos = DummyPoint.DM_FIRE };

    private string m_path = Flash;

    public override void Awake()
    {
        // Chosen once: a skin that changes later doesn't alter the path.
        m_path = WorldObjects.GetVariant(Flash, (OwnActor as GamePlayerActor)?.GunSkin);
        AddEntityEventListener(EntityVisualEvent.ACTOR_SKILL_ANIM_ID_CHANGE, OnSkillAnimChanged);
    }

    private void OnSkillAnimChanged(EntityVisualEvent eventId)
    {
        // Index 0 plays nothing.
        if (Entity!.VisualRuntime.SkillAnimIndex == 0)
            return;
        var muzzle = new EffectPos();
        muzzle.Init(OwnActor, s_muzzle);
        EffectSys.Instance.CreateFollowingEffect(
            m_path,
            muzzle,
            Quaternion.identity,
            Vector3.one,
            FlashTime,
            0,
            false,
            (int)SkillEffectSortlayer.SORTLAYER_PLAYER_ACTOR_TOP,
            new EffectNumLimitParam(EffectNumLimitType.OtherSpecialEffects)
        );
    }
}
