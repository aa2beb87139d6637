namespace Holm.Game;

/// <summary>How much the player has of a currency or of an item. Stamina also shows how full it is, and when the next point comes.</summary>
[Template("CurrencyDisplayBlockItem")]
public sealed partial class CurrencyDisplayBlockItem : UIEventItem<CurrencyDisplayBlockItem>
{
    private const float CountTime = 0.5f,
        BumpScale = 1.12f,
        BumpTime = 0.08f;

    private GameTimer? m_gameTimer;
    private int m_counting;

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
        SetVal(Type == 0 ? DRole.Current?.GetItemCount(ItemID) ?? 0 : DRole.Current?.GetMoney(Type) ?? 0);
        if (Type == CurrencyType.CURRENCY_STMA)
            RefreshRecovery();
    }

    /// <summary>Counts up to what the player has, with a little jump.</summary>
    public void CountUp(uint from, float delay)
    {
        var to = DRole.Current?.GetMoney(Type) ?? 0;
        SetVal(from);
        m_counting = Tween
            .Value(m_go, 0, 1, CountTime, way => SetVal((uint)(from + (to - from) * (double)way)))
            .SetDelay(delay)
            .SetIgnoreTimeScale()
            .id;
        Tween.Scale(m_go, Vector3.one * BumpScale, BumpTime).SetDelay(delay).SetPingPong(2).SetIgnoreTimeScale();
    }

    public void ShowRedNode(bool isShow) => m_goRed.SetActive(isShow);

    protected override void OnDestroy() => GameTimerMgr.Instance.DestroyTimer(m_gameTimer);

    private void Init(CurrencyType type, uint itemID, string icon)
    {
        (Type, ItemID) = (type, itemID);
        UICommonCfg.SetSprite(m_imgIcon, icon);
        m_imgCanBuy.sceneObject.SetActive(IsCanBuyType(type));
        m_slider.sceneObject.SetActive(type == CurrencyType.CURRENCY_STMA);
        m_textTime.text = "";
        ShowRedNode(false);
        Refresh();
    }

    private void SetVal(uint amount)
    {
        var text = TextConfigMgr.Instance.Numdispose((ulong)amount, "{0:0.00}", false);
        if (Type != CurrencyType.CURRENCY_STMA)
        {
            m_textVal.text = text;
            return;
        }
        var max = PlayerExpConfigMgr.Instance.GetHeroMaxStma();
        m_textVal.text = $"{text}/{max}";
        m_slider.normalizedValue = max == 0 ? 0 : Math.Min(1, (float)amount / max);
    }

    private void RefreshRecovery()
    {
        var next = (DRole.Current?.LastAddStmaTime ?? 0) + ParamConfigMgr.Instance.GetIntParam((int)FuncIdDef.StmaRecoveryInterval);
        var left = next - TimeUtil.GetServerSeconds();
        var isComing = DRole.Current != null && left > 0 && !PlayerExpConfigMgr.Instance.IsHeroStmaMax();
        m_textTime.text = isComing ? TimeUtil.GetFormatTime(left, FormatTimeType.MinSecType, ":") : "";
        if (!isComing)
            GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        else if (GameTimer.IsNull(m_gameTimer))
            m_gameTimer = GameTimerMgr.Instance.CreateLoopTimer(nameof(CurrencyDisplayBlockItem), 1, RefreshRecovery);
    }
}
