/*
 * Draws one super weapon in one of three states: active, ready to activate, or still waiting for
 * something. InitBagItem stores the data and UpdateItem works out the state, then shows either the
 * progress to the next star or the cost of activation. A click goes through Open, which picks the
 * window by the same data.
 */
namespace Holm.Game;

/// <summary>A super weapon in a list. It opens its window, or what it still waits for, unless its owner binds another click.</summary>
[Template("BagWeaponSuperPageItem")]
public sealed partial class BagWeaponSuperPageItem : UIEventItem<BagWeaponSuperPageItem>
{
    private BagWeaponStar m_starItem = null!;
    private SuperWeaponData? m_data;
    private bool m_isInbag;

    /// <param name="isInbag">Whether it tells that the super weapon can grow.</param>
    public void InitBagItem(SuperWeaponData data, bool isInbag)
    {
        (m_data, m_isInbag) = (data, isInbag);
        m_go.name = $"super-{data.WeaponId}";
        UICommonCfg.SetSprite(m_imgBoxShape, data.Config.BoxShape);
        UICommonCfg.SetSprite(m_imgIcon, WeaponLooks.PieceIcon(data.Config.LinkBagItemId));
        m_textName.text = m_textTitle.text = data.Config.Name;
        UpdateItem();
    }

    /// <summary>
    /// Reads the state from the stored data each time, so it can serve as an event handler; before
    /// InitBagItem it does nothing.
    /// </summary>
    public void UpdateItem()
    {
        if (m_data is not { } weapon)
            return;
        // A super weapon that could be activated now already gets its own frame and loses the
        // veil, though the lock stays until it is active.
        var isOpen = weapon.IsActive || IsReady(weapon);
        WeaponLooks.SetFrame(m_imgUnlockBG, isOpen ? weapon.Config.Quality : (long)ColorQuality.COLOR_BAI);
        m_goLock.SetActive(!weapon.IsActive);
        m_goVeil.SetActive(!isOpen);
        // Exactly one of the two shows: the cost once the preconditions are met, otherwise the
        // note that they are not.
        m_goActiveCost.SetActive(weapon.MeetActivePre);
        m_goNeedPre.SetActive(!weapon.MeetActivePre);
        m_starItem.UpdateStar(weapon.Star);
        SetSliderActive(weapon.IsActive && m_isInbag);
        SetUpLvActive(m_isInbag && weapon.IsCanUpStar);
        // The two costs use different widgets: the slider for stars, the icon and number for
        // activation.
        if (weapon.IsActive)
            UpdateCost(weapon);
        else
            UpdateActiveCost(weapon);
    }

    /// <summary>Veils it while a plan lacks a part of its recipe.</summary>
    public void SetMergeState(bool isLacking) => m_goMerge.SetActive(isLacking);

    public void SetUpLvActive(bool isShow) => m_goUpLv.SetActive(isShow);

    public void SetSliderActive(bool isShow) => m_sliderUP.sceneObject.SetActive(isShow);

    public void SetNameActive(bool isShow) => m_textName.SetActive(isShow);

    /// <summary>A large card has room for its name above the stars.</summary>
    public void ShowTitle() => m_textTitle.SetActive(true);

    protected override void BindMemberProperty()
    {
        m_starItem = CreateWidget<BagWeaponStar>(m_itemStar)!;
        // The default click, bound at creation; an owner that binds its own afterwards, as
        // SuperWeaponMergeFormulaItem does, takes its place.
        BindClickEvent(_ => Open());
    }

    /// <summary>
    /// Both are needed: preconditions met and the activation affordable.
    /// </summary>
    private static bool IsReady(SuperWeaponData weapon) => weapon.MeetActivePre && weapon.CanPayActivation;

    private void Open()
    {
        if (m_data is not { } weapon || !FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SUPER_WEAPON, true))
            return;
        // Meeting the preconditions is enough for the full window, even if the player can't pay
        // yet; otherwise a smaller window opens for what is missing.
        if (weapon.IsActive || weapon.MeetActivePre)
            UISys.Mgr.ShowFullWindowAsync<SuperWeaponUI>(window => window.Init(weapon));
        else
            UISys.Mgr.ShowWindowAsync<SuperWeaponPreUI>(window => window.Init(weapon));
    }

    /// <summary>
    /// The price shows even when the player can't pay; only the text beneath it tells whether all
    /// is ready.
    /// </summary>
    private void UpdateActiveCost(SuperWeaponData weapon)
    {
        var cost = weapon.MainActivationCost;
        UICommonCfg.SetSprite(m_imgActiveIcon, cost.Icon);
        m_textActiveCost.text = $"{cost.Num}";
        m_textLockTips.text = G.R(IsReady(weapon) ? Texts.Weapons.SuperReady : TextDefine.ID_LABEL_COMM_LOCKED);
    }

    private void UpdateCost(SuperWeaponData weapon)
    {
        // Without a row for the present star, the slider keeps its former value and text.
        if (weapon.StarCfg is not { } row)
            return;
        var held = ActorHelper.GetItemCountByItemId((uint)row.CostItemID);
        var isTop = weapon.NextStarCfg == null;
        // Holding 4 of 10 gives 0.4, with the cast preventing whole-number division. At the top
        // star, or when a star costs nothing, the bar is full; a weapon's bar in
        // BagWeaponPageBagItem stays empty at no cost.
        m_sliderUP.value = isTop || row.CostItemCnt < 1 ? 1 : (float)held / row.CostItemCnt;
        m_textSlider.text = isTop ? G.R(TextDefine.ID_LABEL_BAG_WEAPON_MAX_LEVEL_TIP) : $"{held}/{row.CostItemCnt}";
    }
}
