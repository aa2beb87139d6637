/*
 * Shows the rewards of one draw as cards and holds the player until they have been seen. InitData
 * builds a card for each reward, then schedules one reveal per quality and, after the last,
 * ShowButtons. Closing stays locked through m_isCanClose until the buttons have faded in. The
 * window is reused: the lottery button calls the action that InitData was given, and the next
 * result comes through InitData again, so it has to reset what the last draw left.
 */
namespace Holm.Game;

/// <summary>What a box gave: the cards lie face down and turn over by quality, the best last. Only then can the player go on.</summary>
[Template("WeapnDevelopGetRewardUI")]
public sealed partial class WeapnDevelopGetRewardUI : UIWindow
{
    private const float RevealTime = 0.5f,
        FadeTime = 1;
    /// <summary>
    /// Three rows of four make 12 places. RowOf counts on no more cards than that.
    /// </summary>
    private const int CardsOfRow = 4,
        MostCards = 3 * CardsOfRow;

    private readonly List<WeaponGetRewardItem> m_rewardItemList = [];
    /// <summary>
    /// Makes the next draw. When it is null, the lottery button does nothing.
    /// </summary>
    private Action? m_callBcakAction;
    private BuyBoxConfig? m_box;
    private int m_draws;
    /// <summary>
    /// False from InitData until the fade in ShowButtons has finished. The close button and the
    /// back key do nothing while it is false.
    /// </summary>
    private bool m_isCanClose;

    public override bool IsFixedUI() => !m_isCanClose;

    public override void OnBackKey() => OnClickCloseBtn();

    /// <param name="draws">So many have brought this, and <paramref name="again"/> makes as many more.</param>
    public void InitData(CSBootyAwardList awardList, BuyBoxConfig? box, int draws, Action? again)
    {
        (m_box, m_draws) = (box, draws);
        m_callBcakAction = again;
        m_isCanClose = false;
        // The loop below finds each card by its index i, so the list must be empty before it
        // starts.
        RemoveUnuseItem(m_rewardItemList, 0);
        var rewards = BootyHelper.GetBaseShowDataList(awardList);
        if (rewards.Count > MostCards)
            rewards = BootyHelper.Merge(rewards);
        foreach (var (i, reward) in rewards.Index())
        {
            // A lone card has a place of its own, outside the three rows.
            var place = rewards.Count == 1 ? m_tfOneReward : RowOf(i, rewards.Count);
            m_rewardItemList.Add(CreateWidgetByType<WeaponGetRewardItem>(place)!);
            m_rewardItemList[i].InitData(reward);
        }
        m_goBtnRoot.SetActive(false);
        RefreshBtn();

        // Reveals of an earlier filling may still be pending on this object, and they hold the old
        // cards. They must go before new ones are scheduled.
        Tween.Cancel(m_tfCards.sceneObject);
        // With two qualities on the table the lower turns at 0.5 s and the higher at 1 s, and the
        // buttons follow at 1.5 s. Cards of equal quality turn together.
        var groups = m_rewardItemList.GroupBy(static card => card.Qua).OrderBy(static group => group.Key).ToList();
        foreach (var (i, group) in groups.Index())
            Tween.Call(m_tfCards.sceneObject, (i + 1) * RevealTime, () => group.ToList().ForEach(static card => card.PlayAnimation()));
        Tween.Call(m_tfCards.sceneObject, (groups.Count + 1) * RevealTime, ShowButtons);
    }

    protected override void OnCreate() => CreateUIEffect(CommonEffectID.WeaponDevelpRewardBg, m_tfEffectRoot);

    protected override void RegisterEvent()
    {
        // Tickets or diamonds may come or go while the window is open, and ShowPrice chooses
        // between the two by what the player holds.
        AddUIEvent<uint, uint>(IActorLogicEvent_Event.OnMainPlayerDiamondChange, (_, _) => RefreshBtn());
        AddUIEvent(IActorLogicEvent_Event.OnMainPlayerBagDataChange, RefreshBtn);
        AddUIEvent(IShopLogicEvent_Event.OnBuyBoxSrvDataChange, RefreshBtn);
    }

    /// <summary>Of a draw that brings the last chips of a weapon the rest comes as gold, on a card of its own.</summary>
    private Transform RowOf(int card, int count)
    {
        // The middle row fills first and the rest is split, with the odd card going below. Ten
        // cards give (10 - 4) / 2 = 3 above, 4 in the middle and 3 below; five give 0, 4 and 1.
        // With fewer than four the difference is negative, so Max keeps it at 0 and they share the
        // middle row.
        var upper = Math.Max(0, (count - CardsOfRow) / 2);
        return card < upper ? m_tfUpperRow
            : card < upper + CardsOfRow ? m_tfMiddleRow
            : m_tfLowerRow;
    }

    private void ShowButtons()
    {
        m_goBtnRoot.SetActive(true);
        // Starts invisible, so that the buttons fade in over one second instead of popping up. The
        // fade ignores the time scale, because closing depends on its end and must also unlock
        // while the game is slowed or halted.
        DEngineUtil.AddBehaviour<CanvasGroup>(m_goBtnRoot).alpha = 0;
        Tween.Alpha(m_goBtnRoot, 1, FadeTime).SetEase(Ease.InOutQuad).SetIgnoreTimeScale().OnComplete(() => m_isCanClose = true);
    }

    private void RefreshBtn()
    {
        if (m_box != null)
            WeaponBoxPage.ShowPrice(m_btnLottery, m_box, m_draws);
    }

    private void OnClickSureBtn()
    {
        Close();
        GameEvent.Get<ICommUI>().ShowActiveWeaponUI();
    }

    // It stays, for he may think better of it. The next draw fills it anew.
    private void OnClickLotteryBtn() => m_callBcakAction?.Invoke();

    /// <summary>
    /// Also the way of the back key. It leaves as the confirm button does, but only once the cards
    /// have been shown.
    /// </summary>
    private void OnClickCloseBtn()
    {
        if (m_isCanClose)
            OnClickSureBtn();
    }
}

/// <summary>A card of a draw.</summary>
[Template("WeaponGetRewardItem")]
public sealed partial class WeaponGetRewardItem : UIEventItem<WeaponGetRewardItem>
{
    private const float HalfTurn = 0.12f;

    /// <summary>
    /// Set by InitData. Qua reads it, so a card can't be grouped by quality before that.
    /// </summary>
    private BootyBaseShowData m_reward = null!;

    public ColorQuality Qua => m_reward.Quality;

    public void InitData(BootyBaseShowData reward)
    {
        m_reward = reward;
        // The first function parameter of a chip is the id of its weapon. A reward without goods
        // data has no weapon, and null matches neither pattern below, so it gets no mark as new.
        var chip = ItemConfigDataMgr.Instance.GetItemConfig(m_reward.ItemId)?.GoodsConfig;
        var weapon = chip == null ? null : BagWeaponDataMgr.Current?.GetBagWeaponData(chip.Func.ArrFuncParam[0]);
        UICommonCfg.SetStage(m_imgQuality, Qua);
        UICommonCfg.SetSprite(m_imgIcon, m_reward.Icon);
        m_textName.text = m_reward.ItemName;
        m_textNum.text = G.R(Texts.Weapons.StarsTimes, m_reward.Num);
        m_goIsNew.SetActive(weapon is { IsActive: false } or { IsNew: true });
    }

    /// <summary>
    /// Squeezes the card to no width in 0.12 s. ShowFace swaps back and front at that moment, when
    /// neither can be seen, and widens it again.
    /// </summary>
    public void PlayAnimation() => Tween.Scale(m_goCard, new Vector3(0, 1, 1), HalfTurn).SetEase(Ease.InQuad).OnComplete(ShowFace);

    private void ShowFace()
    {
        m_goBack.SetActive(false);
        m_imgQuality.sceneObject.SetActive(true);
        // Red and better take 4 * 0.12 = 0.48 s to open, the others 0.24 s.
        Tween.Scale(m_goCard, Vector3.one, HalfTurn * (Qua >= ColorQuality.COLOR_RED ? 4 : 2)).SetEase(Ease.OutBack);
        foreach (
            var effect in (CommonEffectID[])
                [UICommonCfg.GetEffectType(Qua), UICommonCfg.GetEffectBgFlashType(Qua), UICommonCfg.GetEffectBgTurnType(Qua)]
        )
            if (effect != CommonEffectID.EffectNone)
                CreateUIEffect(effect, m_tfEffectRoot);
        // The click is bound only here, so a card that still lies face down doesn't show its
        // details.
        IsClickSound = false;
        BindClickEvent(_ => BootyHelper.CommonClickFunc(m_reward));
    }
}
