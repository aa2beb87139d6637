/*
 * Keeps one SuperWeaponData for each configured weapon, and a sorted list of those that aren't
 * hidden. SuperWeaponNetMgr passes notifications to UpdateSuperWeaponData, which fills the entries
 * and rebuilds the list; changes of bag, money or weapons rebuild it through OnBagDataChange. Both
 * ways end with the UpdateSuperWeaponData event, so windows read a finished list. A logout empties
 * the entries but keeps the objects.
 */
namespace Holm.Game;

/// <summary>All super weapons, and the sorted list of those that the player knows of.</summary>
public sealed class SuperWeaponDataMgr : BaseLogicSys<SuperWeaponDataMgr>
{
    private readonly Dictionary<uint, SuperWeaponData> m_superWeaponData = [];
    private readonly List<SuperWeaponData> m_showList = [];
    private bool m_Init;

    public IReadOnlyList<SuperWeaponData> SuperWeaponDataList => m_showList;

    public override bool OnInit()
    {
        GameEvent.AddListener(IActorLogicEvent_Event.OnMainPlayerBagDataChange, OnBagDataChange);
        // Money changes neither the list nor its order, but the event that follows lets windows
        // ask again what can be paid.
        GameEvent.AddListener<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => OnBagDataChange());
        GameEvent.AddListener(IBagWeaponUI_Event.UpdateBagWeaponData, OnBagDataChange); // levels decide what can be activated

        foreach (var row in BagWeaponConfigMgr.Instance.GetAllSuperWeaponCfgList())
            m_superWeaponData[row.SuperWeaponID] = new SuperWeaponData(row);
        UpdateShowList();
        return true;
    }

    public override void OnRoleLogout()
    {
        // The next notification counts as the first of a login again.
        m_Init = false;
        foreach (var weapon in m_superWeaponData.Values)
            weapon.UpdateData(null);
    }

    public SuperWeaponData? GetSuperWeaponData(uint id) => m_superWeaponData.GetValueOrDefault(id);

    public List<SuperWeaponData> GetSuperWeaponData(bool isActive) => m_showList.FindAll(weapon => weapon.IsActive == isActive);

    /// <summary>Negative for one that isn't shown.</summary>
    public int GetSuperWeaponDataIndex(SuperWeaponData? data) => data == null ? -1 : m_showList.IndexOf(data);

    /// <summary>Whether the player took its whole recipe into the running battle.</summary>
    public bool CheckCanActiveBattle(uint superWeaponId) =>
        BattleCoreSys.Instance.GetCurBattlePlayer() is { } player
        && SuperWeaponData.RecipeOf(superWeaponId) is { Count: > 0 } recipe
        && recipe.TrueForAll(part => player.CheckIsPickWeaponItem(part.ID));

    /// <summary>
    /// The shown list is enough to search, since only active weapons can rise and an active one is
    /// never hidden.
    /// </summary>
    public bool HasCanStarUp() =>
        FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SUPER_WEAPON, false)
        && m_showList.Exists(static weapon => weapon.IsCanUpStar);

    /// <summary>What the first message of a login brings was there before; each one activated later is celebrated.</summary>
    public void UpdateSuperWeaponData(CSNotifySuperWeaponData data)
    {
        // Read before the flag is set. If the first message brings three weapons, none is
        // celebrated; if a later one brings these and a fourth, only the fourth is.
        var isLogin = !m_Init;
        m_Init = true;
        foreach (var entry in data.SuperWeaponList.Take((int)data.SuperWeaponCnt))
        {
            if (GetSuperWeaponData((uint)entry.SuperWeaponID) is not { } weapon)
                continue;
            // Must be asked before UpdateData, which makes the weapon active.
            var isNew = !isLogin && !weapon.IsActive;
            weapon.UpdateData(ProtoUtil.Clone(entry));
            if (isNew)
                GameEvent.Get<IBagWeaponUI>().ShowSuperWeaponActiveUI(weapon.WeaponId);
        }
        UpdateShowList();
    }

    public void UpdateShowList()
    {
        // The list is refilled in place because SuperWeaponDataList hands out this very object.
        // Don't rebuild while looping over it.
        m_showList.Clear();
        m_showList.AddRange(m_superWeaponData.Values.Where(static weapon => !weapon.NeedHide));
        // Has to run before the sort, which ranks by the stored MeetActivePre. Active weapons come
        // first, then those that are ready, then the rest, each group by ID.
        m_showList.ForEach(static weapon => weapon.OnUpdateShowList());
        m_showList.Sort();
    }

    public void OnBagDataChange()
    {
        UpdateShowList();
        GameEvent.Get<IBagWeaponUI>().UpdateSuperWeaponData();
    }
}

public sealed class SuperWeaponNetMgr : DataCenterModule<SuperWeaponNetMgr>
{
    public override void Init() => Net.On<CSNotifySuperWeaponData>(NotifySuperWeaponData);

    /// <summary>
    /// The reply needs no handler: the activated weapon arrives by notification, which also opens
    /// its window.
    /// </summary>
    public static void ActiveSuperWeaponReq(int id) => Net.Ask<CSSuperWeaponActiveRes>(new CSSuperWeaponActiveReq { SuperWeaponID = id });

    public static void SuperWeaponStarUpReq(int id) =>
        Net.Ask<CSSuperWeaponUpStarRes>(
            new CSSuperWeaponUpStarReq { SuperWeaponID = id },
            static _ => GameEvent.Get<IBagWeaponUI>().OnSuperWeaponStarUp()
        );

    private static void NotifySuperWeaponData(CSNotifySuperWeaponData data)
    {
        SuperWeaponDataMgr.Instance.UpdateSuperWeaponData(data);
        GameEvent.Get<IBagWeaponUI>().UpdateSuperWeaponData();
    }
}
