/*
 * Reads the body type from the parameters held by the player.
 */
namespace Holm.Battle;

public sealed partial class BattlePlayer
{
    public int GetBodyType() => m_createParam.bodyType;
}
