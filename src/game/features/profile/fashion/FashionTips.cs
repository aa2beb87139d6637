/*
 * Holds three small windows: a skill tip placed at a tap, a preview of a bag skin, and the
 * exchange of spare fashion tokens. Each is opened first and then filled by a call to SetValue or
 * Init, which the opener passes as a callback. The first two only display config data. The last
 * one remembers the item and its count, and on confirmation sends them through EquipNetMgr.
 */
namespace Holm.Game;

/// <summary>Names and describes a skill over the place where it was tapped.</summary>
[Template("FashionSkillDetailUI")]
public sealed partial class FashionSkillDetailUI : UIWindow
{
    private const float Margin = 12,
        Lift = 56;

    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    // The tips of items show skills too.
    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    /// <summary>
    /// Without a star row the texts and the position stay as they were.
    /// </summary>
    public void SetValue(FashionUpStarConfig? UpStarConfig, Vector2 screenPosition)
    {
        if (UpStarConfig != null)
            Draw(UpStarConfig.EffectNameDesc, UpStarConfig.EffectDesc, screenPosition);
    }

    public void SetValue(BuildConfig buildConfig, Vector2 screenPosition) => Draw(buildConfig.Name, buildConfig.Desc, screenPosition);

    private void Draw(string name, string words, Vector2 screenPosition)
    {
        m_textName.text = name;
        m_textDesc.text = words;
        // The window itself may be growing just now.
        var screen = (RectTransform)m_transform.parent!;
        // Taking away the centre measures the tap from the middle of the parent, wherever its
        // pivot lies.
        var at = Canvas.ScreenToLocal(screen, screenPosition, UISys.Mgr.Camera) - screen.rect.center;
        // Room is how far the panel may move sideways and still keep its margin: a parent 1000
        // wide and a panel of 400 leave 600 / 2 - 12 = 288. A panel too wide would make this
        // negative, and Math.Clamp throws when its minimum exceeds its maximum, hence the floor of
        // 0.
        var room = Math.Max((screen.rect.width - m_rectPanel.rect.width) / 2 - Margin, 0);
        var x = Math.Clamp(at.x, -room, room);
        m_rectPanel.anchoredPosition = new Vector2(x, at.y + Lift);
        // The arrow makes up for what the clamp took away. With a room of 288, a tap at 400 puts
        // the panel at 288 and the arrow at 112, still under the finger.
        m_rectArrow.anchoredPosition = m_rectArrow.anchoredPosition with { x = at.x - x };
    }
}

/// <summary>What a bag skin makes of the bag in a battle.</summary>
[Template("BagFashionTipUI")]
public sealed partial class BagFashionTipUI : UIWindow
{
    private const int GRID_COUNT_MAX = 9;

    private BagSkinFrame? m_frame;
    private List<BagFashionTip>? m_cells;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(uint fashionID)
    {
        // A fashion without a bag relation leaves the window unfilled.
        if (FashionConfigMgr.Instance.GetBagRelationConfig(fashionID) is not { } skin)
            return;
        (m_frame ??= CreateWidgetByType<BagSkinFrame>(m_tfFrame)!).Wear(skin);
        // The cells are kept in the field and reused by a later Init; their number doesn't depend
        // on the skin.
        AdjustIconNum(ref m_cells, GRID_COUNT_MAX, m_tfCells, m_itemCell);
        m_cells.ForEach(cell => cell.SetValue(skin.OpenGridColor));
    }

    private void OnClickCloseBtn() => Close();
}

public sealed class BagFashionTip : UIWindowWidget
{
    public void SetValue(string colorString) => m_go.GetComponent<Image>()!.color = UICommonCfg.ParseColor(colorString);
}

/// <summary>Turns all spare tokens of a fashion that has all its stars into something of use.</summary>
[Template("FashionDecomposeUI")]
public sealed partial class FashionDecomposeUI : UIWindow
{
    /// <summary>
    /// Stays null if Init turned the item down, and confirming then only closes the window.
    /// </summary>
    private ItemInfo? m_itemInfo;
    private int m_itemCnt;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public void Init(ItemInfo? itemInfo)
    {
        if (itemInfo == null || ItemConfigMgr.Instance.GetGoodsConfig((int)itemInfo.ItemID) is not { } goods)
            return;
        m_itemInfo = itemInfo;
        // Counted once here, so the number shown, the reward and the request agree.
        m_itemCnt = (int)ActorHelper.GetItemCountByItemId(itemInfo.ItemID);
        // The widgets below are created on each Init, so those of an earlier call must go first.
        DestroyAllChild();
        if (ActorHelper.GetPlayerFashionData()?.GetFashionInfoByID(goods.ActiveFashionID) is { } fashion)
        {
            var tokens = CreateWidgetByType<FashionItem>(m_tfFashion)!;
            tokens.InitItem(fashion);
            tokens.SetNum(m_itemCnt, true);
        }
        // Four tokens worth 10 thread each give 40 thread. If the player has all stars and a
        // thread is worth 5 coins, RewardFor turns that into 200 coins; without a config row for
        // the thread it stays thread.
        CreateWidgetByType<RewardItem>(m_tfReward)!.InitItem(RewardFor(goods.DecomposeItemID, m_itemCnt * (int)goods.DecomposeItemCnt));
        m_textTip.text = G.R(Texts.Fashion.DecomposeTip, goods.NameText);
    }

    /// <summary>Thread, or the money that comes in its place once no fashion lacks a star.</summary>
    private static BootyBaseShowData RewardFor(uint thread, int count) =>
        ActorHelper.GetPlayerFashionData()?.HasAllStars == true && ItemConfigMgr.Instance.GetGoodsConfig((int)thread) is { } row
            ? BootyHelper.GetCurrencyBaseShowData((CurrencyType)row.DecomposeMoneyType, count * (int)row.DecomposeMoneyCnt)
            : BootyHelper.GetBaseShowData(thread, count);

    private void OnClickConfirmBtn()
    {
        if (m_itemInfo != null)
            EquipNetMgr.Instance.ItemDecomposeReq(m_itemCnt, m_itemInfo.ItemGID);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
