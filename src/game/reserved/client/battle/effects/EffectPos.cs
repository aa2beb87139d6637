/*
 * Gets only the world position: GetWorldPosRot does the work and decides success.
 */
namespace Holm.Game;

public partial struct EffectPos
{
    public readonly bool GetWorldPos(out Vector3 worldPos) => GetWorldPosRot(out worldPos, out _);
}
