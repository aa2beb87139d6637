/*
 * Lets the player pick a wish, shows what came of it, and holds the rules that tell whether a wish
 * can be made. UpdateUI fills the options, Choose sends the wish, and the result returns as an
 * event to OnSelectWishPoolResult, which swaps the options for the result and lets a coin fly if
 * it is gold. WishPool reads the state of the current player for both this window and the well
 * beside the bag.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>The wishing well: the player chooses what to wish for, and sees what it gives. The battle goes on meanwhile.</summary>
[Template("BattleWishPoolUI")]
public sealed partial class BattleWishPoolUI : UIWindow
{
    /// <summary>
    /// CoinSpread is the furthest the coin starts from the middle of the result, along each axis.
    /// </summary>
    private const int MostOptions = 3,
        CoinSpread = 40;
    private const float OpenTime = 0.2f,
        CloseDelay = 2.5f,
        CoinTime = 0.5f;

    private List<BattleWishPoolUIOptionItem>? m_itemList;
    private BattleWishPoolUIOptionItem m_resultItem = null!;
    /// <summary>
    /// Does two jobs: it closes the window, and while it is set Choose takes no further press.
    /// </summary>
    private GameTimer? m_closeTimer;
    private Tween m_flyEffectMove;
    private int m_needEnergy;

    public override ModalType GetModalType() => ModalType.NoneType;

    /// <summary>
    /// Back to choosing: dropping the timer keeps the window open and lets Choose work again.
    /// </summary>
    public void UpdateUI()
    {
        GameTimerMgr.Instance.DestroyTimer(m_closeTimer);
        m_closeTimer = null;
        m_goOption.SetActive(true);
        m_goResult.SetActive(false);
        // Without a pool the texts and options stay as they were.
        if (WishPool.Current is not { } pool)
            return;
        m_needEnergy = pool.WishEnergy;
        m_textWish.text = pool.WishDesc;
        // Options beyond the third are left out; with fewer, the row has just as many items.
        AdjustIconNum(ref m_itemList, Math.Min(pool.OptionID.Length, MostOptions), m_goOption.transform);
        foreach (var (item, option) in m_itemList.Zip(pool.OptionID))
        {
            item.UpdateItem(option);
            item.BindClickEvent(_ => Choose(option));
        }
    }

    protected override void BindMemberProperty() => m_resultItem = CreateWidgetByType<BattleWishPoolUIOptionItem>(m_goResult.transform)!;

    protected override void RegisterEvent() =>
        AddUIEvent<WishPoolRandomResult>(IBattleUI_Event.OnSelectWishPoolResult, OnSelectWishPoolResult);

    protected override void OnCreate()
    {
        Tween.Scale(m_goNode, Vector3.one, OpenTime).SetEase(Ease.OutBack);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundWishOpen);
    }

    protected override void OnDestroy()
    {
        Tween.Cancel(m_goNode);
        Tween.Cancel(m_flyEffectMove.id);
        GameTimerMgr.Instance.DestroyTimer(m_closeTimer);
    }

    private void OnClickCloseBtn() => Close();

    /// <summary>
    /// The window closes 2.5 seconds after the choice, whether or not a result arrives. A late
    /// answer is therefore seen for a shorter time.
    /// </summary>
    private void Choose(int optionID)
    {
        // In a battle for two the answer takes a moment. A second press would be a second wish.
        if (m_closeTimer != null)
            return;
        // Refused before the timer is set, so the player can choose something else. Without a
        // player the comparison is null == false, which does not hold, and CanWish then stops the
        // wish.
        if (BattleCoreSys.Instance.GetCurBattlePlayer()?.m_mergeBagMgr.m_wishPoolData.CanBeGranted(optionID) == false)
        {
            UIManager.ShowTipMsg(Texts.Battle.NoPlaceForPocket);
            return;
        }
        // Set before the wish is sent, so that the lock already holds if the answer comes at once.
        m_closeTimer = GameTimerMgr.Instance.CreateOnceTimer("CloseWishPool", CloseDelay, Close);
        if (WishPool.CanWish(m_needEnergy))
            BattleCoreSys.Instance.BattleWish(optionID);
    }

    private void OnSelectWishPoolResult(WishPoolRandomResult result)
    {
        m_goOption.SetActive(false);
        m_goResult.SetActive(true);
        m_textWish.text = G.R(Texts.BattleWindows.Granted);
        // Two lookups: the option gives the picture and the kind, the row of its list with the
        // same ID gives the text. If either is missing, only the title changes.
        if (
            LevelCfgMgr.Instance.GetOptionCfg(result.OptionID) is not { } option
            || LevelCfgMgr.Instance.GetOptionCfgList(result.OptionID)?.FindLast(row => row.ID == result.ID) is not { } granted
        )
            return;
        m_resultItem.UpdateResult(granted, option, result.Gold);
        if (WishPool.IsGold(option))
            UISys.Mgr.GetWindowAsync<BattleMainUI>(FlyCoin);
    }

    /// <summary>
    /// The coin starts at the result, slightly scattered, and ends at the gold display of the main
    /// window.
    /// </summary>
    private void FlyCoin(BattleMainUI battle)
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundWishMoney);
        if (CreateUIEffect(CommonEffectID.EffectBagFlyGold, m_tfEffectRoot, forceSync: true)?.m_GoObj is not { } coin)
            return;
        var scatter = new Vector3(
            DEngineUtil.RandomRangeInt(-CoinSpread, CoinSpread),
            DEngineUtil.RandomRangeInt(-CoinSpread, CoinSpread),
            0
        );
        // Both ends are turned into the local space of m_tfEffectRoot, as MoveLocal works in that
        // space.
        coin.transform.localPosition = m_tfEffectRoot.InverseTransformPoint(m_resultItem.transform.position) + scatter;
        m_flyEffectMove = Tween
            .MoveLocal(coin, m_tfEffectRoot.InverseTransformPoint(battle.GetGoldNodePos()), CoinTime)
            .SetEase(Ease.OutQuad)
            .OnComplete(() =>
            {
                coin.SetActive(false);
                // Asks for the main window again, as it may have closed while the coin flew.
                UISys.Mgr.GetWindow<BattleMainUI>()?.PlayGetGoldEffect();
            });
    }
}

/// <summary>Something to wish for, or what a wish has brought.</summary>
[Template("BattleWishPoolUIOptionItem")]
public sealed partial class BattleWishPoolUIOptionItem : UIEventItem<BattleWishPoolUIOptionItem>
{
    /// <summary>
    /// An unknown option hides the item and leaves its old text and picture in place.
    /// </summary>
    public void UpdateItem(int optionID)
    {
        var option = LevelCfgMgr.Instance.GetOptionCfg(optionID);
        Show(option != null);
        if (option == null)
            return;
        m_textDesc.text = option.OptionDesc;
        UICommonCfg.SetSprite(m_imgIcon, option.Icon);
    }

    public void UpdateResult(ResDef.WishPoolOptionLibCfg libCfg, ResDef.WishPoolOptionConfig cfg, int gold)
    {
        // Only the text for gold has the amount filled in.
        m_textDesc.text = WishPool.IsGold(cfg) ? TextFormat.Fill(libCfg.ResultDesc, gold) : libCfg.ResultDesc;
        UICommonCfg.SetSprite(m_imgIcon, cfg.Icon);
    }
}

/// <summary>The wishing well of the player at this screen.</summary>
internal static class WishPool
{
    /// <summary>What the next wish costs and offers; null in a chapter without a well, and when all wishes are made.</summary>
    public static ResDef.WishPoolConfig? Current => BattleSys.Instance.DataMgr.ChapterCfg is { } chapter ? Of(chapter) : null;

    /// <summary>
    /// The row is chosen by the well of the chapter and the level the player has reached there.
    /// Null without a player.
    /// </summary>
    public static ResDef.WishPoolConfig? Of(ChapterConfig chapter) =>
        BattleCoreSys.Instance.GetCurBattlePlayer() is { } player
            ? LevelCfgMgr.Instance.GetWishPoolCfg(chapter.WishPoolID, player.GetWishPoolLevel())
            : null;

    /// <summary>
    /// A free wish counts whatever the energy. Otherwise, at a cost of 100, 99 is too little and
    /// 100 is enough.
    /// </summary>
    public static bool CanWish(int energy) =>
        BattleCoreSys.Instance.GetCurBattlePlayer() is { } player && (player.GetFreeWishCnt() > 0 || player.GetWishPoolEnergy() >= energy);

    public static bool IsGold(ResDef.WishPoolOptionConfig option) => option.Type == (byte)WishPoolOptionType.OPTION_TYPE_GOLD;
}

/// <summary>The well beside the bag: it shows its energy, and shines when a wish can be made.</summary>
[Template("BattleMergeBagUIWidgetWishPoolItem")]
public sealed partial class BattleMergeBagUIWidgetWishPoolItem : UIEventItem<BattleMergeBagUIWidgetWishPoolItem>
{
    private UIEffectGo? m_wishPoolEffect;

    /// <summary>
    /// Without a pool the bar gives way to the sign that the well is used up, and the shine goes
    /// out. Without a player nothing changes.
    /// </summary>
    public void UpdateWishPoolShow(ChapterConfig cfg)
    {
        if (BattleCoreSys.Instance.GetCurBattlePlayer() is not { } player)
            return;
        var pool = WishPool.Of(cfg);
        m_sliderEnergy.sceneObject.SetActive(pool != null);
        m_goWishPoolUseOver.SetActive(pool == null);
        ShowCanWishEffect(pool != null && WishPool.CanWish(pool.WishEnergy));
        if (pool != null)
            m_sliderEnergy.Set(player.GetWishPoolEnergy(), pool.WishEnergy, showsSurplus: true);
    }

    public void ShowCanWishEffect(bool isShow)
    {
        // Made at the first call, even one that hides it, and then only switched on and off.
        m_wishPoolEffect ??= CreateUIEffect(CommonEffectID.EffectHuoDong2, m_tfWishPoolEffectNode);
        m_wishPoolEffect?.SetActive(isShow);
    }
}
