namespace Holm.Game;

/// <summary>The kinds of pieces of a look, and the tabs of the window in which they are chosen.</summary>
public enum HeadUIType
{
    None,
    Head_IconPage,
    head_BorderPage,
    Chat_IconPage,
    Title_IconPage,
    Max,
}

/// <summary>What a piece of a look costs: an amount of a currency, or of an item.</summary>
public readonly record struct LookPrice(bool IsItem, uint Id, uint Count)
{
    /// <summary>No price is shown as free.</summary>
    public static void ShowOn(CostButton button, LookPrice? price)
    {
        if (price is not { } cost)
            button.SetFree();
        else if (cost.IsItem)
            button.SetItemCost(cost.Id, cost.Count);
        else
            button.SetCost((CurrencyType)cost.Id, cost.Count);
    }

    /// <summary>With a tip, a shortage is told or a purchase offered.</summary>
    public bool IsAtHand(bool showTip = false) =>
        IsItem ? ActorHelper.CheckItemEnough(Id, Count, showTip) : ActorHelper.CheckCurrencyEnough((CurrencyType)Id, Count, showTip);
}

/// <summary>One head, frame, chat bubble or title to choose. It has the row of its kind and, once the server has told, the record.</summary>
public sealed class PlayerHeadItemParam(HeadUIType kind, ulong id)
{
    // Of frames and bubbles; titles are for an item, or else granted.
    private const int Free = 0,
        ForCurrency = 1,
        ForItem = 2,
        TitleForItem = 1;
    private const uint Owned = 1,
        Earned = 2;

    public readonly ulong m_id = id;
    public readonly HeadUIType m_headImgSelectPageType = kind;
    public HeadConfig? m_headConfig;
    public HeadFrameConfig? m_headFrameConfig;
    public ChatFrameConfig? m_chatFrameConfig;
    public TitleConfig? m_titleConfig;
    public CSSysHeadEntry? m_headEntry;
    public CSHeadFrameEntry? m_headFrameEntry;
    public CSChatFrameEntry? m_chatFrameEntry;
    public CSTitleEntry? m_titleEntry;

    public string Name => m_headConfig?.Name ?? m_headFrameConfig?.Name ?? m_chatFrameConfig?.Name ?? m_titleConfig?.TitleName ?? "";
    public string Icon => m_headConfig?.Icon ?? m_headFrameConfig?.Icon ?? m_chatFrameConfig?.Icon ?? m_titleConfig?.TitleIcon ?? "";
    public uint SortID => (uint)(m_headConfig?.SortID ?? m_headFrameConfig?.SortID ?? m_chatFrameConfig?.SortID ?? 0);

    public PlayerHeadItemShowType ShowType =>
        (PlayerHeadItemShowType?)(
            m_headConfig?.ShowType ?? m_headFrameConfig?.ShowType ?? m_chatFrameConfig?.ShowType ?? m_titleConfig?.DisplayType
        ) ?? PlayerHeadItemShowType.Hide;

    /// <summary>Owned.</summary>
    public bool IsActive =>
        (m_headEntry?.IsActive ?? m_headFrameEntry?.IsActive ?? m_chatFrameEntry?.IsActive ?? m_titleEntry?.IsUnlock) == Owned
        || m_headConfig?.IsDefault == 1
        || FrameActiveType == Free;

    /// <summary>Whether it may be had at all: some heads wait for their costume.</summary>
    public bool IsUnlock =>
        m_headConfig is not { IsDefault: not 1 } head
        || (HeadUnlockType)head.UnlockType switch
        {
            HeadUnlockType.DEFAULT => true,
            HeadUnlockType.FASHION => ActorHelper.GetPlayerFashionData()?.GetFashionInfoByID(head.FashionID)?.IsActive == true,
            _ => false,
        };

    public bool IsCanActive => !IsActive && IsUnlock && (Price?.IsAtHand() ?? m_titleEntry?.IsUnlock == Earned);

    public bool CanShow =>
        ShowType == PlayerHeadItemShowType.Show || ShowType == PlayerHeadItemShowType.ActiveConditionShow && (IsActive || IsCanActive);

    /// <summary>Null for what isn't for sale.</summary>
    public LookPrice? Price
    {
        get
        {
            if (m_headConfig is { } head)
                return new LookPrice(false, (uint)head.ActiveCostMoneyType, (uint)head.ActiveCostMoneyCnt);
            if (m_titleConfig is { ActiveType: TitleForItem, ActiveParam: var item })
                return new LookPrice(true, (uint)item[0], (uint)item[1]);
            if (FrameActiveType is not (ForCurrency or ForItem))
                return null;
            var cost = (m_headFrameConfig?.ActiveCondition ?? m_chatFrameConfig!.ActiveCondition).ArrConditionParam;
            return new LookPrice(FrameActiveType == ForItem, (uint)cost[0], (uint)cost[1]);
        }
    }

    /// <summary>An owned title whose time is over.</summary>
    public bool OutTime => m_titleConfig is { Duration: > 0 } && IsActive && m_titleEntry!.ExpireTimestamp <= TimeUtil.GetServerSeconds();

    private int? FrameActiveType => m_headFrameConfig?.ActiveType ?? m_chatFrameConfig?.ActiveType;

    public string GetLockedTip() =>
        m_headConfig switch
        {
            null => "",
            { UnlockType: (byte)HeadUnlockType.FASHION } => m_headConfig.Desc,
            _ => G.R(TextDefine.ID_LABEL_SETTING_HERO_UNACTIVE),
        };

    public string GetValidTime() =>
        m_titleConfig switch
        {
            null => "",
            { Duration: < 1 } => G.R(TextDefine.ID_LABEL_HEAD_USE_FOREVER),
            // Of an owned one what is left of it.
            _ when IsActive => TimeUtil.GetFormatTimeAuto(Math.Max(0, (long)m_titleEntry!.ExpireTimestamp - TimeUtil.GetServerSeconds())),
            _ => TimeUtil.GetFormatTimeAuto(m_titleConfig.Duration),
        };
}
