/*
 * Counts a pet slot's weapons; without run data it is 0.
 */
namespace Holm.Battle;

public sealed partial class BattlePetBagMgr
{
    public int GetPetBagWeaponCnt(byte slotID) => GetPetRunData(slotID)?.PetBagWeaponList.Count ?? 0;
}
