namespace Holm.Game;

/// <summary>
/// Celebrates new weapons one after the other: what a battle has brought when its turn comes on the main screen, all others once the window of
/// the rewards that brought them has closed.
/// </summary>
public sealed class BagWeaponProgressController : BaseLogicSys<BagWeaponProgressController>
{
    private readonly HashSet<int> m_showIDList = [];
    private readonly Queue<int> m_waitToShowQueue = [];
    private HashSet<int>? m_ownedAtLogin;
    private bool m_isCanShow;
    private bool m_isShowing;
    private Action? m_onEnd;

    // A battle or a logout has closed the last one: the others wait for the main screen.
    private bool IsNextDue => m_waitToShowQueue.Count > 0 && PlayerData.Current != null && UnlockUIController.InMainUI();

    public override bool OnInit()
    {
        GameEvent.AddListener(IBagWeaponUI_Event.UpdateBagWeaponData, SetIsCanShow);
        GameEvent.AddListener(IBagWeaponUI_Event.OnCloseActiveUI, OnCloseActiveUI);
        GameEvent.AddListener(ICommUI_Event.ShowActiveWeaponUI, UpdateBagWeaponData);
        return true;
    }

    public override void OnRoleLogout()
    {
        m_showIDList.Clear();
        m_waitToShowQueue.Clear();
        m_ownedAtLogin = null;
        m_isCanShow = m_isShowing = false;
        m_onEnd = null;
    }

    /// <summary>Celebrates what has come since the login. False when there is nothing; otherwise the last window's closing calls back.</summary>
    public bool CelebrateNews(Action onEnd)
    {
        if (!m_isShowing)
            Celebrate(weapon => m_ownedAtLogin?.Contains(weapon.WeaponID) == false);
        m_onEnd = m_isShowing ? onEnd : null;
        return m_isShowing;
    }

    private void SetIsCanShow()
    {
        m_isCanShow = true;
        if (m_ownedAtLogin == null && BagWeaponDataMgr.Current?.GetAcitveBagWeaponList() is { Count: > 0 } owned)
            m_ownedAtLogin = [.. owned.Select(static weapon => weapon.WeaponID)];
    }

    private void UpdateBagWeaponData() => Celebrate(static _ => true);

    private void Celebrate(Func<BagWeaponData, bool> isMeant)
    {
        if (!m_isCanShow || BagWeaponDataMgr.Current is not { } weapons)
            return;
        foreach (var weapon in weapons.BagWeaponDataList)
        {
            if (!weapon.IsNew || !isMeant(weapon) || !m_showIDList.Add(weapon.WeaponID))
                continue;
            m_waitToShowQueue.Enqueue(weapon.WeaponID);
            weapon.IsNew = false;
        }
        if (!m_isShowing && IsNextDue)
            ShowActiveUI();
    }

    private void ShowActiveUI()
    {
        m_isShowing = true;
        GameEvent.Get<IBagWeaponUI>().ShowActiveUI(m_waitToShowQueue.Dequeue());
    }

    private void OnCloseActiveUI()
    {
        if (IsNextDue)
        {
            ShowActiveUI();
            return;
        }
        (m_isCanShow, m_isShowing) = (m_waitToShowQueue.Count > 0, false);
        var onEnd = m_onEnd;
        m_onEnd = null;
        onEnd?.Invoke();
    }
}
