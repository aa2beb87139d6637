/*
 * Ties each button type of the gear tab to the function that unlocks it, a test for its red dot
 * and the action that opens it. Of finds a row by its position, so the rows of s_all have to stay
 * in the numeric order of EquipBtnType. The tests and actions are delegates that ask the managers
 * when called, so the table itself holds no game state.
 */
namespace Holm.Game;

/// <summary>What stands behind a door of the gear tab: its function, when it has a red dot, and how it opens.</summary>
internal sealed record EquipDoor(FuncType Func, Func<PlayerData, bool> HasRed, Action Open)
{
    // By EquipBtnType.
    private static readonly EquipDoor[] s_all =
    [
        new(FuncType.FUNC_TYPE_EQUIP, static player => player.EquipData.CheckCanStronger(), static () => EquipDevelopMainUI.Open()),
        new(FuncType.FUNC_TYPE_FASHION, HasCostumeRed, static () => UIJumpMgr.Instance.JumpUI(JumpKey.Fashion, 1)),
        new(
            FuncType.FUNC_TYPE_GUN,
            static _ => GunDataMgr.Instance.CheckGunSkillLvUpRedPoint() || GunDataMgr.Instance.CheckGunBuildRedPoint(),
            static () => UIJumpMgr.Instance.JumpUI(JumpKey.Gun)
        ),
        new(
            FuncType.FUNC_TYPE_WISH_STAR_LANTERN,
            static _ => StarWishDataMgr.Instance.CheckHaveRed(),
            static () => UIJumpMgr.Instance.JumpUI(JumpKey.StarWish, 1)
        ),
        new(FuncType.FUNC_TYPE_PET, static _ => HasPetRed(PetDataMgr.Instance), static () => UIJumpMgr.Instance.JumpUI(JumpKey.Pets)),
        new(
            FuncType.FUNC_TYPE_CITY_WALL,
            static _ => CityWallDataMgr.Instance.CheckAllRed(),
            static () => GameEvent.Get<IFashionUI>().ShowCityWallFashionUI(CityWallTabType.Upgrade, 0)
        ),
        new(
            FuncType.FUNC_TYPE_MANHUA,
            static _ => ManHuaDataMgr.Instance.CheckAllRed(),
            static () => GameEvent.Get<IManHuaUI>().ShowManHuaUI(1, 0)
        ),
    ];

    /// <summary>
    /// Asked anew at each read, so a function that opens during play needs no change to the table.
    /// </summary>
    public bool IsOpen => FuncOpenMgr.Instance.CheckFuncOpen(Func, false);

    /// <summary>
    /// Null outside the table: its seven rows answer to 0 through 6, while 7 or -1 gives null.
    /// </summary>
    public static EquipDoor? Of(EquipBtnType type) => s_all.ElementAtOrDefault((int)type);

    /// <summary>
    /// Gun fashion counts here; the gun row tests only skills and builds.
    /// </summary>
    private static bool HasCostumeRed(PlayerData player) =>
        player.FashionData.CheckClothFashionRedPoint()
        || player.FashionData.CheckGunFashionRedPoint()
        || player.FashionData.CheckBagFashionRedPoint();

    private static bool HasPetRed(PetDataMgr pets) =>
        pets.CheckCanActive() || pets.CheckCanFight() || pets.CheckCanDevelop() || pets.CheckCanCatchPet();
}
