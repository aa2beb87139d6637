/*
 * Works out on each call whether a tab or button of the fashion windows shows a red dot, from the
 * lists that UpdateFashionData fills. The tab checks meet in IsTabRed, which joins activation,
 * star and skill checks behind the function's unlock. The one state kept here is the flag per kind
 * that silences the hint for open slots.
 */
namespace Holm.Game;

// What waits for a tap.
public sealed partial class PlayerFashionData
{
    /// <summary>
    /// A kind without an entry counts as true, so an empty dictionary lets the hint show for every
    /// kind.
    /// </summary>
    private readonly Dictionary<FashionType, bool> m_isCanEquipSkillRedPointDic = [];

    public bool CheckClothFashionRedPoint() => IsTabRed(FuncType.FUNC_TYPE_FASHION, FashionType.ClothFashionType);

    public bool CheckGunFashionRedPoint() => IsTabRed(FuncType.FUNC_TYPE_GUN, FashionType.GunFashionType);

    public bool CheckBagFashionRedPoint() => IsTabRed(FuncType.FUNC_TYPE_BAGWEAPON, FashionType.BagFashionType);

    /// <summary>
    /// The list may still hold a fashion activated since; CanActive turns it down, because it asks
    /// for IsActive to be false.
    /// </summary>
    public bool CheckAllCanActiveFashionByType(FashionType type) =>
        m_lockFashionInfo.Exists(info => info.FashionType == type && info.CanActive());

    public bool CheckFashionCanUpStarByType(FashionType type) => GetFashions(type).Exists(static info => info.IsCanUpStar());

    /// <summary>The dot of a kind's skill button.</summary>
    public bool CheckSkillRedPoint(FashionType type) => CheckFashionNewSkillRedPoint(type) || CheckFashionCanEquipSkillRedPoint(type);

    /// <summary>A skill that the player hasn't seen in the skill window.</summary>
    public bool CheckFashionNewSkillRedPoint(FashionType type)
    {
        var seen = ClientSaveData.Instance.GetSaveData<FashionSaveData>().FasshionIDs;
        var defaultBag = GetDefaultFashionId(FashionType.BagFashionType);
        return GetFashions(type, true).Exists(info => info.IsHaveSkill && info.FashionID != defaultBag && !seen.Contains(info.FashionID));
    }

    /// <summary>An open slot that a skill could fill.</summary>
    public bool CheckFashionCanEquipSkillRedPoint(FashionType type) =>
        GetCanEquipSkillRedPoint(type)
        && ActorHelper.GetPlayerFashionData() is { } own
        && own.FreeSlots(type).Any(slot => own.GetSlotCandidates(slot, type).Count > 0);

    /// <summary>False from a visit to the kind's skill window until the next login.</summary>
    public bool GetCanEquipSkillRedPoint(FashionType type) => m_isCanEquipSkillRedPointDic.GetValueOrDefault(type, true);

    public void SetCanEquipSkillRedPointParam(FashionType type, bool value) => m_isCanEquipSkillRedPointDic[type] = value;

    /// <summary>
    /// &amp;&amp; binds tighter than ||, so only the skill check is skipped for guns, a kind
    /// without skill slots.
    /// </summary>
    private bool IsTabRed(FuncType function, FashionType type) =>
        FuncOpenMgr.Instance.CheckFuncOpen(function, false)
        && (
            CheckAllCanActiveFashionByType(type)
            || CheckFashionCanUpStarByType(type)
            || type != FashionType.GunFashionType && CheckSkillRedPoint(type)
        );
}
