[assembly: TemplateElement("Cost", typeof(Holm.Game.CostButton))]

namespace Holm.Game;

/// <summary>A button with a price. A shortage colours the number, not the button; a free one is green, one for an advert violet.</summary>
public sealed class CostButton : UIButton
{
    private static readonly Color s_short = Color.Parse("#FF8A7A");

    private Sprite? m_ownSprite;
    private Func<string?>? m_findPrice;
    private bool m_hearsOfPrices;
    private (CurrencyType Type, uint Amount)? m_cost;
    private bool m_hearsOfMoney;

    public Text Caption { get; set; } = null!;
    public Image Plate { get; set; } = null!;
    public Image Icon { get; set; } = null!;
    public Text Amount { get; set; } = null!;

    /// <summary>Whether the player has what it costs; of items, whether he had it when that was set.</summary>
    public bool IsEnough { get; private set; } = true;

    public void SetCaption(string caption)
    {
        Caption.text = caption;
        Arrange();
    }

    /// <summary>Paid with a currency. Who was short of gold, diamonds or stamina and gets some sees that he can pay.</summary>
    public void SetCost(CurrencyType type, uint amount)
    {
        if (amount == 0)
        {
            SetFree();
            return;
        }
        SetCost(UICommonCfg.GetCurrencyIconName(type), Amounts.Short(amount), PlayerData.Current?.GetMoney(type) >= amount);
        m_cost = (type, amount);
        if (!m_hearsOfMoney)
            m_hearsOfMoney = GameEvent.AddListener<CurrencyType, uint, uint>(
                IActorLogicEvent_Event.OnMainPlayerCurrencyChange,
                OnMoneyChanged
            );
    }

    /// <summary>Paid with items: shows how many the player has, of how many it takes.</summary>
    public void SetItemCost(uint itemId, uint amount)
    {
        var owned = PlayerData.Current?.GetItemCount(itemId) ?? 0;
        SetCost(BootyHelper.GetBaseShowData(itemId, 0).Icon, $"{Amounts.Short(owned)}/{Amounts.Short(amount)}", owned >= amount);
    }

    public void SetCost(string? icon, string amount, bool isEnough = true) => Show(null, icon, amount, isEnough);

    /// <summary>Paid with money: "$2.99".</summary>
    public void SetPrice(string price) => Show(null, null, price, true);

    /// <summary>
    /// Paid with money, and grey without a price. Those come a while after the login, and may change: it is looked up each time, until the
    /// button shows something else.
    /// </summary>
    public void SetPrice(Func<string?> find)
    {
        if (find() is { } price)
            SetPrice(price);
        else
            SetCost(null, G.R(Texts.Common.NotOnSale), false);
        m_findPrice = find;
        if (!m_hearsOfPrices)
            m_hearsOfPrices = GameEvent.AddListener(IShopLogicEvent_Event.OnShopDataChange, OnPricesChanged);
    }

    public void SetFree() => Show("btn-confirm", null, G.R(Texts.Kit.Free), true);

    /// <summary>Paid by watching; the words may say how often: "2/3".</summary>
    public void SetAdvert(string? words = null) => Show("btn-advert", "actions/advert", words ?? G.R(Texts.Kit.Free), true);

    /// <summary>Only its caption.</summary>
    public void SetNoCost() => Show(null, null, "", true);

    /// <summary>Grey and without a price, as at the highest level; it still takes taps, to say why.</summary>
    public void SetUnavailable(string caption)
    {
        Caption.text = caption;
        Show(DisabledLook, null, "", false);
    }

    protected override void OnDestroy()
    {
        if (m_hearsOfPrices)
            GameEvent.RemoveListener(IShopLogicEvent_Event.OnShopDataChange, OnPricesChanged);
        if (m_hearsOfMoney)
            GameEvent.RemoveListener(IActorLogicEvent_Event.OnMainPlayerCurrencyChange, OnMoneyChanged);
        base.OnDestroy();
    }

    // A price that is still the same leaves the button as it is: its window may have made it grey.
    private void OnPricesChanged()
    {
        if (m_findPrice is { } find && find() != Amount.text)
            SetPrice(find);
    }

    private void OnMoneyChanged(CurrencyType type, uint before, uint now)
    {
        if (m_cost is { } cost && cost.Type == type)
            ShowShortage(now >= cost.Amount);
    }

    private void ShowShortage(bool isEnough) => (IsEnough, Amount.color) = (isEnough, isEnough ? Color.white : s_short);

    private void Show(string? look, string? icon, string amount, bool isEnough)
    {
        m_findPrice = null;
        m_cost = null;
        var face = targetImage!;
        if (m_ownSprite == null)
            m_ownSprite = face.sprite;
        face.sprite = look == null ? m_ownSprite : DResources.FindSprite(look);

        Icon.sceneObject.SetActive(!string.IsNullOrEmpty(icon));
        UICommonCfg.SetSprite(Icon, icon);
        Amount.text = amount;
        ShowShortage(isEnough);
        Arrange();
    }

    /// <summary>Only a price under a word lies on a plate.</summary>
    private void Arrange()
    {
        Caption.sceneObject.SetActive(Caption.text != "");
        Plate.sceneObject.SetActive(Amount.text != "");
        UICommonCfg.SetAlpha(Plate, Caption.text != "");
    }
}
