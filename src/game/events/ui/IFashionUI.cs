/*
 * Events that open the costume windows and report what came of wearing, removing or activating a
 * costume. The result events carry only a fashionId, so a listener has to look up everything else
 * about the costume by that id.
 */
namespace Holm.Game;

/// <summary>Costumes of the player, the wall and the weapons.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IFashionUI
{
    void ShowFashionUpStarUI(uint fashionId);

    [Unraised]
    void ShowStyleUI();

    [Unraised]
    void UpdateStyleFashionSelectState();

    [Unraised]
    void UpdateStyleUIAttrList();

    [Unheard]
    void WearFashionSuccessResult(uint fashionId);

    [Unheard]
    void UnWearFashionSuccessResult(uint fashionId);
    void ActiveFashionSuccessResult(uint fashionId);
    /// <summary>
    /// Activation is split over three events, this one, ActiveFashionSuccessResult and
    /// ActiveWeaponFashionSuccess, so a listener that cares about all of them must handle all
    /// three.
    /// </summary>
    void ActiveCityWallFashionSuccessResult(uint fashionId);
    void ShowCityWallFashionUI(CityWallTabType type, uint fashionId);

    [Unraised]
    void UpdateActorModel();

    [Unraised]
    void UpdateDecorationSelectParam();

    /// <summary>Costumes or skins have come, or were changed.</summary>
    void UpdateFashionData();

    [Unraised]
    void OnFashionNewSkillRedStateChange();
    void ActiveWeaponFashionSuccess(uint fashionId);
    /// <summary>
    /// The page is a plain int, so the compiler does not catch a wrong value here as it would with
    /// an enum.
    /// </summary>
    void ShowFashionUI(int pageType);
    void ShowFashionEquipSkillUI(FashionType type);
    void ShowFashionDecomposeUI(ItemInfo item);
}
