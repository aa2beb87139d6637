namespace Holm.Game;

/// <summary>A page of the window of one weapon.</summary>
public abstract class BagWeaponDetailChildPageBase : ChildPageBase
{
    private bool m_isStale;

    /// <summary>Null until the window has named one.</summary>
    protected BagWeaponData? m_curData { get; private set; }

    /// <summary>Called whenever its tab is chosen or the window turns to another weapon.</summary>
    public void InitPage(int bagWeaponId)
    {
        m_curData = BagWeaponDataMgr.Current?.GetBagWeaponData(bagWeaponId);
        if (m_curData == null)
            return;
        OnWeaponChosen(m_curData);
        RefreshUI(m_curData);
    }

    protected virtual void OnWeaponChosen(BagWeaponData weapon) { }

    protected abstract void RefreshUI(BagWeaponData weapon);

    protected override void RegisterEvent()
    {
        var refresh = Once(Refresh);
        AddUIEvent(IBagWeaponUI_Event.UpdateBagWeaponData, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
        AddUIEvent(IActorLogicEvent_Event.OnPlayerAttrChange, refresh);
        AddUIEvent(IFashionUI_Event.UpdateFashionData, refresh);
        AddUIEvent<CurrencyType, uint, uint>(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, (_, _, _) => refresh());
    }

    // A page isn't told when a window that covered its own goes.
    protected override void OnUpdate()
    {
        if (m_isStale)
            Refresh();
    }

    protected void Refresh()
    {
        m_isStale = !m_go.activeInHierarchy;
        if (m_curData != null && !m_isStale)
            RefreshUI(m_curData);
    }

    protected void SwitchTo(BWDetailTabType tab) => m_curSwitchPageMgr.SwichPage((int)tab);
}
