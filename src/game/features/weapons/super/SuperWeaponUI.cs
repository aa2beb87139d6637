/*
 * Shows one weapon of SuperWeaponDataMgr's list and lets the player step through its neighbours.
 * Every change goes through Init, whether it comes from the arrows by way of SelectIndex or from
 * an event that shows the current weapon afresh. Init hands the data on to the child widgets,
 * which BindMemberProperty must have created by then.
 */
namespace Holm.Game;

/// <summary>One super weapon: its recipe and skills, and below them the page on which it is activated and gains stars.</summary>
[Template("SuperWeaponUI")]
public sealed partial class SuperWeaponUI : UIWindow
{
    private SuperWeaponPicture m_picture = null!;
    private SuperWeaponRecipe m_recipe = null!;
    private SuperWeaponStarUpPage m_page = null!;
    private WeaponTitles m_titles = null!;
    private List<SuperWeaponUISkillItem>? m_skillList;
    private SuperWeaponData? m_curData;
    private UIEffectGo? m_effStarUp;

    public override bool IsFullScreen => true;

    /// <summary>The place in the list of shown super weapons. One outside of it closes the window.</summary>
    public int SelectIndex
    {
        get => SuperWeaponDataMgr.Instance.GetSuperWeaponDataIndex(m_curData);
        set => Init(SuperWeaponDataMgr.Instance.SuperWeaponDataList.ElementAtOrDefault(value));
    }

    public void Init(SuperWeaponData? data)
    {
        // Has to come first, since SelectIndex looks up m_curData. A weapon that is no longer in
        // the list gives a negative index and closes the window.
        m_curData = data;
        if (data == null || SelectIndex < 0)
        {
            Close();
            return;
        }
        var following = SuperWeaponDataMgr.Instance.SuperWeaponDataList.ElementAtOrDefault(SelectIndex + 1);
        m_btnLeft.sceneObject.SetActive(SelectIndex > 0);
        // Behind the last weapon following is null, which matches neither pattern, so the button
        // is hidden. Otherwise the next weapon must be active or meet its activation's
        // precondition.
        m_btnRight.sceneObject.SetActive(following is { IsActive: true } or { MeetActivePre: true });

        m_textTitle.text = data.Config.Name;
        UICommonCfg.SetSprite(m_imgBoxShape, data.Config.BoxShapeMiddle);
        m_titles.Init(data.Config.Title);
        m_picture.Init(data.Config);
        m_recipe.Init(data.Config);
        SuperWeaponUISkillItem.ShowAll(this, ref m_skillList, data.WeaponId, data.Star, m_rectSkillItemNode);
        m_page.InitUI(data);
    }

    protected override void BindMemberProperty()
    {
        m_picture = CreateWidget<SuperWeaponPicture>(m_itemPicture)!;
        m_recipe = CreateWidget<SuperWeaponRecipe>(m_itemRecipe)!;
        m_titles = CreateWidget<WeaponTitles>(m_itemTitles)!;
        m_page = CreateWidget<SuperWeaponStarUpPage>(m_itemPage)!;
        CreateWidgetByType<CurrencyDisplayBlock>(m_tfCurrency)!.SetShowType(CurrencyType.CURRENCY_GOLD, CurrencyType.CURRENCY_DIAMOND);
    }

    protected override void RegisterEvent()
    {
        // Passes the same weapon again, which also recomputes the arrows and the cost the player
        // can pay.
        AddUIEvent(IBagWeaponUI_Event.UpdateSuperWeaponData, () => Init(m_curData)); // also told of items and money
        AddUIEvent(IActorLogicEvent_Event.OnPlayerAttrChange, () => Init(m_curData));
        AddUIEvent(IBagWeaponUI_Event.OnSuperWeaponStarUp, PlayStarUp);
        AddUIEvent<ShopSubPageType, int>(IShopLogicEvent_Event.JumpMainShop, (_, _) => Close());
    }

    private void PlayStarUp()
    {
        AudioSys.PlayGrown();
        // The former effect goes first, so that star-ups in quick succession don't pile up under
        // the node.
        DestroyUIEffect(m_effStarUp);
        m_effStarUp = CreateUIEffect(CommonEffectID.SuperWeaponStarUp, m_tfEffectNode);
    }

    /// <summary>
    /// Reads the index and sets it one lower, which runs Init. From index 0 that would be -1 and
    /// close the window, but the button is hidden there.
    /// </summary>
    private void OnClickLeftBtn() => SelectIndex--;

    private void OnClickRightBtn() => SelectIndex++;

    private void OnClickCloseBtn() => Close();
}
