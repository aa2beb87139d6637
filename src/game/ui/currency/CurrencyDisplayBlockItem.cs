namespace Holm.Game;

/// <summary>How much the player has of a currency or of an item. Stamina also shows how full it is, and when the next point comes.</summary>
[Template("CurrencyDisplayBlockItem")]
public sealed partial class CurrencyDisplayBlockItem : UIEventItem<CurrencyDisplayBlockItem>
{
    private const float CountTime = 0.5f,
        BumpScale = 1.12f,
        BumpTime = 0.08f;

    private int m_counting;
    private Action<CurrencyType>? m_clickCB;
    private Action<CurrencyType>? m_clickIcon;
    private Action<uint>? m_clickItemCB;

    /// <summary>0 where it shows an item.</summary>
    public CurrencyType Type { get; private set; }
    public uint ItemID { get; private set; }

    public static bool IsCanBuyType(CurrencyType type) =>
        type
            is CurrencyType.CURRENCY_STMA
                or CurrencyType.CURRENCY_GOLD
                or CurrencyType.CURRENCY_DIAMOND
                or CurrencyType.CURRENCY_GOLD_MATCH_CHALLENGE_TICKET;

    public void InitUI(CurrencyType type) =>
        Init(type, ItemConfigMgr.Instance.GetCurrencyTypeCfg(type)?.ItemId ?? 0, UICommonCfg.GetCurrencyIconName(type));

    public void InitUI(uint itemID) => Init(0, itemID, ItemConfigDataMgr.Instance.GetItemConfig(itemID)?.IconName ?? "");

    /// <summary>Shows what the player has now.</summary>
    public void Refresh()
    {
        Tween.Cancel(m_counting);
        SetVal(Type == 0 ? PlayerData.Current?.GetItemCount(ItemID) ?? 0 : PlayerData.Current?.GetMoney(Type) ?? 0);
        if (Type == CurrencyType.CURRENCY_STMA)
            RefreshRecovery();
    }

    /// <summary>Counts up to what the player has, with a little jump.</summary>
    public void CountUp(uint from, float delay)
    {
        var to = PlayerData.Current?.GetMoney(Type) ?? 0;
        SetVal(from);
        // A jump that began within another would end where that one stood.
        Tween.Cancel(m_go);
        m_transform.localScale = Vector3.one;
        m_counting = Tween
            .Value(m_go, 0, 1, CountTime, way => SetVal((uint)(from + (to - from) * (double)way)))
            .SetDelay(delay)
            .SetIgnoreTimeScale()
            .id;
        Tween.Scale(m_go, Vector3.one * BumpScale, BumpTime).SetDelay(delay).SetPingPong(2).SetIgnoreTimeScale();
    }

    /// <summary>Explains a currency.</summary>
    public static void OnClickMoney(CurrencyType type)
    {
        if (PlayerData.Current is { } role)
            BootyHelper.CommonClickFunc(BootyHelper.GetCurrencyBaseShowData(type, (int)role.GetMoney(type)));
    }

    /// <summary>What a tap on an entry does whose currency can be bought, and one on any icon; without the second, both do the first.</summary>
    public void SetCallBack(Action<CurrencyType> cb, Action<CurrencyType>? iconCb = null) => (m_clickCB, m_clickIcon) = (cb, iconCb ?? cb);

    public void SetItemCallBack(Action<uint> cb) => m_clickItemCB = cb;

    public void SetDefaultCallBack() => SetCallBack(OnClickMoney);

    /// <summary>For an owner that counts by itself, in place of Refresh.</summary>
    public void SetVal(string text) => m_textVal.text = text;

    public void SetVal(uint val, uint maxVal)
    {
        SetVal($"{Amounts.Short(val)}/{maxVal}");
        SetPro(val, maxVal);
    }

    public void SetPro(uint val, uint maxVal) => m_slider.normalizedValue = maxVal == 0 ? 0 : Math.Min(1, (float)val / maxVal);

    public void SetTimeVal(string text) => m_textTime.Stop(text);

    public void SetIcon(string spriteName) => UICommonCfg.SetSprite(m_imgIcon, spriteName);

    public void SetCanBuy(bool canBuy) => m_imgCanBuy.sceneObject.SetActive(canBuy);

    public void ShowRedNode(bool isShow) => m_goRed.SetActive(isShow);

    private void Init(CurrencyType type, uint itemID, string icon)
    {
        (Type, ItemID) = (type, itemID);
        SetIcon(icon);
        var canBuy = IsCanBuyType(type) && !Offers.IsShopHidden;
        SetCanBuy(canBuy);
        BindClickEvent(_ => OnClick(canBuy ? m_clickCB : null));
        m_slider.sceneObject.SetActive(type == CurrencyType.CURRENCY_STMA);
        SetTimeVal("");
        ShowRedNode(false);
        Refresh();
    }

    private void OnClickIconBtn() => OnClick(m_clickIcon);

    private void OnClick(Action<CurrencyType>? forCurrency)
    {
        forCurrency?.Invoke(Type);
        if (ItemID > 0)
            m_clickItemCB?.Invoke(ItemID);
    }

    private void SetVal(uint amount)
    {
        if (Type == CurrencyType.CURRENCY_STMA)
            SetVal(amount, (uint)PlayerExpConfigMgr.Instance.GetHeroMaxStma());
        else
            SetVal(Amounts.Short(amount));
    }

    private void RefreshRecovery()
    {
        if (PlayerData.Current is { } role && !PlayerExpConfigMgr.Instance.IsHeroStmaMax())
            m_textTime.RunAsClock(role.LastAddStmaTime + Params.Int(FuncIdDef.StmaRecoveryInterval), withHours: false, RefreshRecovery);
        else
            m_textTime.Stop();
    }
}
