/*
 * Shows the three wishes with their grades and opens the upgrade popup for one of them. The page
 * creates one item per wish type and, when it is shown or the star or bag data changes, hands each
 * option from StarWishDataMgr to its item. The item chooses its look by type and keeps the option
 * for clicks.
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
        // An option whose type has no item is skipped, and an item without an option keeps what it
        // showed.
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
        var refresh = Once(RefreshUI);
        AddUIEvent(IStarWishUI_Event.StarWishDataChange, refresh);
        // The bag matters because an upgrade's red dot depends on owning the cost item.
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, refresh);
    }

    private void OnClickHelpBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.StarWish.LanternWords));
}

/// <summary>One wish with its grade.</summary>
[Template("StarWishItem")]
public sealed partial class StarWishItem : UIWindowWidget
{
    private CSStarWishOptionEntry? m_entryData;

    /// <summary>
    /// Gold has no arm of its own: it takes the default, as does any unknown type.
    /// </summary>
    public static (string Icon, TextDefine Name, TextDefine About) LookOf(uint type) =>
        (WishUpGradeType)type switch
        {
            WishUpGradeType.Grid => ("items/chest-gift", Texts.StarWish.Surprise, Texts.StarWish.BiggerSurprise),
            WishUpGradeType.Refresh => ("items/lucky-clover", Texts.StarWish.Draws, Texts.StarWish.BetterPieces),
            _ => ("items/money-bag", Texts.StarWish.Coins, Texts.StarWish.MoreCoins),
        };

    public void InitItem(CSStarWishOptionEntry entry)
    {
        m_entryData = entry;
        var look = LookOf(entry.OptionType);
        UICommonCfg.SetSprite(m_imgIcon, look.Icon);
        m_textName.text = G.R(look.Name);
        m_textGrade.text = G.R(Texts.StarWish.Grade, entry.JieJi);
        // No config for a next grade means that this is the highest one. The item then offers
        // details in place of the upgrade.
        var isAtTheTop = StarWishConfigMgr.Instance.GetNextStarWishUpGradeConfig(entry.OptionType, entry.JieJi) == null;
        m_btnUpgrade.sceneObject.SetActive(!isAtTheTop);
        m_btnDetails.sceneObject.SetActive(isAtTheTop);
        // Grade 0 makes the check look up the current grade each time it runs, so the dot isn't
        // tied to the grade this entry had when it was drawn.
        ShowDot(m_goRed, () => StarWishDataMgr.Instance.CheckSingleGradeRed(entry.OptionType, 0));
    }

    /// <summary>
    /// Both buttons open the same popup; InitItem shows just one of them at a time.
    /// </summary>
    private void OnClickDetailsBtn() => OnClickUpgradeBtn();

    private void OnClickUpgradeBtn()
    {
        // Before the first InitItem there is no entry, and a click does nothing. The popup gets
        // only the type.
        if (m_entryData is { } entry)
            UISys.Mgr.ShowWindowAsync<StarWishUpGradePop>(window => window.InitData(entry.OptionType));
    }
}
