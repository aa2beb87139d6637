namespace Holm.Game;

/// <summary>Celebrates new weapons one after the other, once the window of the rewards that brought them has closed.</summary>
public sealed class BagWeaponProgressController : BaseLogicSys<BagWeaponProgressController>
{
    private readonly HashSet<int> m_showIDList = [];
    private readonly Queue<int> m_waitToShowQueue = [];
    private bool m_isCanShow;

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
        m_isCanShow = false;
    }

    private void SetIsCanShow() => m_isCanShow = true;

    private void UpdateBagWeaponData()
    {
        if (!m_isCanShow || BagWeaponDataMgr.Current is not { } weapons)
            return;
        var waiting = m_waitToShowQueue.Count;
        foreach (var weapon in weapons.BagWeaponDataList)
        {
            if (!weapon.IsNew || !m_showIDList.Add(weapon.WeaponID))
                continue;
            m_waitToShowQueue.Enqueue(weapon.WeaponID);
            weapon.IsNew = false;
        }
        if (m_waitToShowQueue.Count > waiting)
            ShowActiveUI();
    }

    private void ShowActiveUI() => GameEvent.Get<IBagWeaponUI>().ShowActiveUI(m_waitToShowQueue.Dequeue());

    private void OnCloseActiveUI()
    {
        // The logout closes all windows before it reaches this system.
        if (m_waitToShowQueue.Count > 0 && PlayerData.Current != null)
            ShowActiveUI();
        else
            m_isCanShow = false;
    }
}
