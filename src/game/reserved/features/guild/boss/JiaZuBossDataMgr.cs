/*
 * Tells whether a reward was taken by looking its process value up in the personal or family
 * claims.
 */
namespace Holm.Game;

public sealed partial class JiaZuBossDataMgr
{
    public bool HasGetPersonReward(uint process) => PersonClaims.Contains(process);

    public bool HasGetFamilyReward(uint process) => FamilyClaims.Contains(process);
}
