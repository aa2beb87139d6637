/*
 * Shows the wishes with their grades and one fight figure. The page keeps a StarWishItem for each
 * of three WishUpGradeType values; RefreshUI runs when the page is shown and when wish or bag data
 * changes, and hands each option from StarWishDataMgr to the item of its type. An item keeps the
 * entry it was given, and its button opens StarWishUpGradePop for that entry's type.
 */
namespace Holm.Game;

/// <summary>The three wishes, each on its lantern.</summary>
[Template("StarWishUpGradePage")]
public sealed partial class StarWishUpGradePage : ChildPageBase
{
    private readonly Dictionary<WishUpGradeType, StarWishItem> m_wishes = [];

    public override void OnPageShowed(int oldShowType, int newShowType) => RefreshUI();

    public void RefreshUI()
    {
        m_textFight.text = $"{StarWishDataMgr.Instance.Fight}";
        // An option whose type has no item here is passed over.
        foreach (var option in StarWishDataMgr.Instance.Options)
            m_wishes.GetValueOrDefault((WishUpGradeType)option.OptionType)?.InitItem(option);
    }

    protected override void BindMemberProperty()
    {
        m_wishes[WishUpGradeType.Gold] = CreateWidget<StarWishItem>(m_itemGold)!;
        m_wishes[WishUpGradeType.Refresh] = CreateWidget<StarWishItem>(m_itemRefresh)!;
        m_wishes[WishUpGradeType.Grid] = CreateWidget<StarWishItem>(m_itemGrid)!;
    }

    protected override void RegisterEvent()
    {
        AddUIEvent(IStarWishUI_Event.StarWishDataChange, RefreshUI);
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshUI);
    }

    private void OnClickHelpBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(TextDefine.LabelId20470002));
}

/// <summary>One wish with its grade.</summary>
[Template("StarWishItem")]
public sealed partial class StarWishItem : UIWindowWidget
{
    private CSStarWishOptionEntry? m_entryData;

    /// <summary>
    /// Takes the bare number of the type. Gold has no arm of its own: it falls to the last one, as
    /// does any type not named here.
    /// </summary>
    public static (string Icon, TextDefine Name, TextDefine About) LookOf(uint type) =>
        (WishUpGradeType)type switch
        {
            WishUpGradeType.Grid => ("items/chest-gift", Texts.StarWish.Surprise, TextDefine.LabelId20470013),
            WishUpGradeType.Refresh => ("items/lucky-clover", Texts.StarWish.Draws, TextDefine.LabelId20470012),
            _ => ("items/money-bag", Texts.StarWish.Coins, TextDefine.LabelId20470011),
        };

    public void InitItem(CSStarWishOptionEntry entry)
    {
        m_entryData = entry;
        var look = LookOf(entry.OptionType);
        UICommonCfg.SetSprite(m_imgIcon, look.Icon);
        m_textName.text = G.R(look.Name);
        m_textGrade.text = G.R(TextDefine.LabelId20470003, entry.JieJi);
        // The dot's test keeps the entry of this call, so each refresh has to set it again with
        // the new one.
        ShowDot(m_goRed, () => StarWishDataMgr.Instance.CheckSingleGradeRed(entry.OptionType, 0));
    }

    private void OnClickUpgradeBtn()
    {
        // Before the first InitItem there is no entry, and a click does nothing.
        if (m_entryData is { } entry)
            UISys.Mgr.ShowWindowAsync<StarWishUpGradePop>(window => window.InitData(entry.OptionType));
    }
}
