/*
 * Sends the shop's requests and routes replies and pushes to ShopDataMgr, the reward windows and
 * game events; Init registers the handlers for the pushes. A purchase for money enters at
 * ChargeCheckReq, which may first query whether the goods give diamonds, and goes on to
 * DoChargeCheckReq, which either spends coupons or asks for the server's check and then hands the
 * goods to the charge manager. A target gift for money first tells the server which gift is meant
 * and then joins that path. The time of the last payment and the flag of a running gift request
 * are shared by these steps and reset at logout.
 */
namespace Holm.Game;

/// <summary>Sends every purchase, be it for a currency or for money, and hears the shop's pushes.</summary>
public sealed class ShopNetMgr : DataCenterModule<ShopNetMgr>
{
    private const float SecondsBetweenPayments = 2;

    /// <summary>
    /// Filled by the first charge of the goods whose query succeeds. A stored false is an answer,
    /// too, which is why ChargeCheckReq tests for the key and not for the value.
    /// </summary>
    private readonly Dictionary<uint, bool> m_goodsHasDiamond = [];
    /// <summary>
    /// Negative infinity makes the time elapsed infinite, so the first payment passes; with 0, one
    /// within two seconds of the start would be turned away.
    /// </summary>
    private float m_lastRequestTime = float.NegativeInfinity;
    private bool m_IstargetGiftReqProcessing;

    /// <summary>
    /// The count, not the length of the array, says how many goods to read, as ChargeCheckReq does
    /// with Take. The array is null after a failure.
    /// </summary>
    public delegate void GoodsInfoCallback(uint goodsId, uint count, CSGoodsInfoEntry[]? goods, bool isAll);

    /// <summary>The target gift whose purchase for money was started last.</summary>
    public uint LastMoneyBuyGiftID { get; private set; }

    private static ShopDataMgr Data => ShopDataMgr.Instance;

    public override void Init()
    {
        // OnGranted keeps a refused reply from overwriting stored data. GetShopItemReq passes no
        // callback of its own, so its answer is stored through this handler, as that of the
        // catalogue query is through the one for CSQueryGoodsInfoRes.
        OnGranted<CSGetShopItemRes>(Data.UpdateShopItemData);
        Net.On<CSKJDataRes>(OnChargeData);
        OnGranted<CSQueryGoodsInfoRes>(Data.UpdateGoodsInfo);
        Net.On<CSNotifyGoldShopData>(Data.HandShopGoldDatas);
        Net.On<CSShopRefreshItemNumNotify>(static push =>
        {
            // Stored before the event is raised, so that listeners read the new numbers.
            Data.ShopRefreshItemNumNotify(push);
            GameEvent.Get<IShopLogicEvent>().OnRefreshDataChange();
        });
        Net.On<CSQuickBuyData>(Data.UpdateQuickBuyData);
        Net.On<CSQuickBuyConfigNotify>(Data.UpdateQuickBuyCfg);
        Net.On<CSNotifyLadderPriceConfig>(Data.UpdateLadderPriceConfig);
        Net.On<CSNotifyWishSelectData>(Data.UpdateWishSelectData);
        Net.On<CSNotifyWishSelectWeaponData>(Data.UpdateWishSelectWeaponData);
    }

    /// <summary>
    /// The gift flag has to fall here as well: left standing after a reply that never came, it
    /// would make BuyTargetGiftForMoney turn away the next role's gifts.
    /// </summary>
    public override void OnRoleLogout()
    {
        m_lastRequestTime = float.NegativeInfinity;
        LastMoneyBuyGiftID = 0;
        m_IstargetGiftReqProcessing = false;
    }

    public void GetShopItemReq(byte shopType) => Net.Ask<CSGetShopItemRes>(new CSGetShopItemReq { ShopType = shopType });

    public void ReflashShopItemReq(byte shopType) =>
        Net.Ask<CSShopRefreshItemRes>(
            new CSShopRefreshItemReq { ShopType = shopType },
            static _ => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundFanYe)
        );

    public void BuyShopItemReq(int shopId) =>
        Net.Ask<CSBuyShopItemRes>(
            new CSBuyShopItemReq { ShopID = shopId },
            reply =>
            {
                GameEvent.Get<IShopLogicEvent>().OnBuyShopItemSucc(shopId);
                BootyHelper.ShowRewards(reply.BootyList);
            }
        );

    public void BuyGoldReq(int goldId) =>
        Net.Ask<CSBuyGoldRes>(new CSBuyGoldReq { GoldID = goldId }, static reply => BootyHelper.ShowRewards(reply.BootyList));

    public void QuickBuyGoldReq(int diamonds, Action? onSuccess) =>
        Net.Ask<CSQuickBuyGoldRes>(
            new CSQuickBuyGoldReq { Diamond = diamonds },
            _ =>
            {
                GameEvent.Get<ICommUI>().ShowCurrencyGetEffectUI(true, false);
                onSuccess?.Invoke();
            }
        );

    public void BuyStmaReq() =>
        Net.Ask<CSBuyStmaRes>(
            new CSBuyStmaReq(),
            static _ =>
            {
                // The list shown is built here from the BuyStmaNum parameter, not read from the
                // reply. Writing to AwardItem[0] relies on a new message having that slot already.
                var stamina = new CSBootyAwardList { AwardItemCnt = 1 };
                stamina.AwardItem[0].AwardItemType = (int)BootyItemType.BOOTY_ITEM_TYPE_STMA;
                stamina.AwardItem[0].AwardItemCnt = Params.Int(FuncIdDef.BuyStmaNum);
                BootyHelper.ShowRewards(stamina);
            }
        );

    public void QuickBuyReq(uint itemId, uint count) =>
        Net.Ask<CSQuickBuyRes>(
            new CSQuickBuyReq { ItemID = itemId, Cnt = count },
            static reply => BootyHelper.ShowRewards(reply.BootyList)
        );

    /// <summary>
    /// The paramCnt must not exceed the length of param, or AsSpan throws, and it must fit into
    /// request.Param, as TryCopyTo copies nothing when the target is too short. With param null the
    /// copying is left out.
    /// </summary>
    public void ItemUseReq(uint itemGid, uint count, uint itemId, uint paramCnt = 0, int[]? param = null)
    {
        var request = new CSItemUseReq
        {
            ItemGID = itemGid,
            ItemNum = count,
            ItemID = itemId,
            ParamCnt = paramCnt,
        };
        param?.AsSpan(0, (int)paramCnt).TryCopyTo(request.Param);
        Net.Ask<CSItemUseRes>(
            request,
            static reply =>
            {
                GameEvent.Get<IShopUI>().UseItemSuccessRes();
                BootyHelper.ShowRewards(reply.BootyAwardList);
            }
        );
    }

    public void GetBootyCfgReq(uint bootyId) =>
        Net.Ask<CSGetBootyCfgRes>(
            new CSGetBootyCfgReq { BootyID = bootyId },
            static reply =>
            {
                // One clone goes to both the store and the event, so neither depends on the reply
                // once this handler has returned.
                var own = ProtoUtil.Clone(reply);
                Data.UpdateSvrBootyCfgEntry(own);
                GameEvent.Get<ICommUI>().GetBootyCfgInfo(own);
            }
        );

    public void BuyBoxReq(int boxId, byte isTen) => Net.Ask<CSBuyBoxRes>(new CSBuyBoxReq { BoxID = boxId, IsTen = isTen }, OnBoxOpened);

    public void BuyBoxByBoxTypeReq(int boxType, byte isTen) =>
        Net.Ask<CSBuyBoxByTypeRes>(
            new CSBuyBoxByTypeReq { BoxType = boxType, IsTen = isTen },
            static reply => GameEvent.Get<IWeaponCenterUI>().OnTopDevelopSucssce(reply.BootyList)
        );

    public void SendDrawWishSelectWeaponReq(int weaponId) =>
        Net.Ask<CSDrawWishSelectWeaponRes>(
            new CSDrawWishSelectWeaponReq { WeaponID = weaponId },
            static reply => BootyHelper.ShowRewards(reply.BootyList)
        );

    /// <summary>Asks for the whole catalogue.</summary>
    public void QueryGoodsInfoReq() => Net.Send(new CSQueryGoodsInfoReq());

    /// <summary>The callback runs whatever the answer, with no goods after a failure.</summary>
    public void QueryGoodsInfoReq(uint goodsId, GoodsInfoCallback callback) =>
        Net.Ask<CSQueryGoodsInfoRes>(
            new CSQueryGoodsInfoReq { GoodsID = goodsId },
            reply => callback(reply.GoodsID, reply.GoodsCount, reply.GoodsList, reply.IsAll == 1),
            failed: () => callback(0, 0, null, false)
        );

    /// <summary>Where every purchase for money begins. How it ends is told by the server's pushes alone.</summary>
    public void ChargeCheckReq(uint goodsId, bool canUseCoupon)
    {
        // Returns without a word when the last payment is too recent: after 1.5 seconds the call
        // ends here, after 2 it goes on. DoChargeCheckReq sets the time.
        if (GameTime.realtimeSinceStartup - m_lastRequestTime < SecondsBetweenPayments)
            return;
        if (m_goodsHasDiamond.ContainsKey(goodsId))
        {
            DoChargeCheckReq(goodsId, canUseCoupon);
            return;
        }
        QueryGoodsInfoReq(
            goodsId,
            (_, count, goods, _) =>
            {
                // A failed query stores nothing, so the next charge asks again, yet the payment
                // goes on either way. TryAdd keeps the first answer where Add would throw if two
                // queries overlapped.
                if (goods != null)
                    m_goodsHasDiamond.TryAdd(goodsId, goods.Take((int)count).Any(GivesDiamonds));
                DoChargeCheckReq(goodsId, canUseCoupon);
            }
        );
    }

    public void CouponBuyGoodsReq(uint goodsId) =>
        Net.Ask<CSUseCouponBuyGoodsRes>(
            new CSUseCouponBuyGoodsReq { GoodsID = goodsId },
            static reply => UIManager.ShowTipMsg(Texts.Shop.VouchersUsed, reply.CostCoupon)
        );

    /// <summary>The pause after a payment keeps a second tap from being one more; a question in between does so, too.</summary>
    public void AllowNextPayment() => m_lastRequestTime = float.NegativeInfinity;

    public void RequestCharge(uint goodsId) => DataCenterSys.Instance.ChargeMgr.StartCharge(goodsId);

    /// <summary>
    /// False also means that the goods haven't been asked about yet, since only ChargeCheckReq
    /// fills the dictionary.
    /// </summary>
    public bool GetGoodsHasDiamond(uint goodsId) => m_goodsHasDiamond.GetValueOrDefault(goodsId);

    public void BuyTargetGiftReq(CSTargetGiftEntry? gift)
    {
        // A GoodID means money and wins over a currency. With GoodID 0 and a CurrencyType other
        // than 0 the server sells the gift directly; null, or both at 0, does nothing.
        if (gift is { GoodID: not 0 })
            BuyTargetGiftForMoney(gift.GiftID, gift.GoodID);
        else if (gift is { CurrencyType: not 0 })
            Net.Ask<CSBuyTargetGiftRes>(
                new CSBuyTargetGiftReq { GiftID = gift.GiftID },
                static reply => BootyHelper.ShowRewards(reply.BootyList)
            );
    }

    // Several gifts are sold as the same goods, so the server is told first which one is meant.
    private void BuyTargetGiftForMoney(uint giftId, uint goodsId)
    {
        // A second gift during the request would replace LastMoneyBuyGiftID and the server's
        // choice while the first is still on its way to payment.
        if (m_IstargetGiftReqProcessing)
            return;
        m_IstargetGiftReqProcessing = true;
        LastMoneyBuyGiftID = giftId;
        Net.Ask<CSSetTargetGiftRes>(
            new CSSetTargetGiftReq { GiftID = giftId },
            _ =>
            {
                // From here on the pause in ChargeCheckReq guards the payment, not this flag.
                // LastMoneyBuyGiftID stays set, as the purchase is only beginning.
                m_IstargetGiftReqProcessing = false;
                ChargeCheckReq(goodsId, true);
            },
            failed: () =>
            {
                m_IstargetGiftReqProcessing = false;
                // Nothing was started, so no gift may be named as the last one.
                LastMoneyBuyGiftID = 0;
            }
        );
    }

    private void DoChargeCheckReq(uint goodsId, bool canUseCoupon)
    {
        // Coupons that cover the goods replace the payment altogether. This branch leaves before
        // the time is set, so it doesn't start the pause.
        if (canUseCoupon && HasCouponsFor(goodsId))
        {
            CouponBuyGoodsReq(goodsId);
            return;
        }
        m_lastRequestTime = GameTime.realtimeSinceStartup;
        // The charge starts with the goods named in the reply, not with those of the request.
        Net.Ask<CSKJCheckRes>(new CSKJCheckReq { GoodId = goodsId }, reply => RequestCharge(reply.GoodId));
    }

    /// <summary>
    /// Needs the coupon activity open, goods known to ShopDataMgr and enough coupons: 30 held
    /// against a Coupon of 30 will do, 29 won't. Without a current player the count is null, and
    /// comparing null with a number gives false.
    /// </summary>
    private static bool HasCouponsFor(uint goodsId) =>
        ActivityDataMgr.Instance.IsActivtyOpen(ActivityType.ACTIVITY_TYPE_COUPON)
        && Data.GetGoodInfo(goodsId) is { } goods
        && PlayerData.Current?.GetItemCount(Params.UInt(FuncIdDef.CouponItemID)) >= goods.Coupon;

    /// <summary>
    /// AwardItemCnt marks where the list ends; slots of the array beyond it must not be read as
    /// awards.
    /// </summary>
    private static bool GivesDiamonds(CSGoodsInfoEntry goods) =>
        goods
            .BootyList.AwardItem.Take(goods.BootyList.AwardItemCnt)
            .Any(item => item.AwardItemType == (int)BootyItemType.BOOTY_ITEM_TYPE_DIAMOND);

    /// <summary>
    /// The result is checked here once, so the handlers in ShopDataMgr are called only with replies
    /// that weren't refused.
    /// </summary>
    private static void OnGranted<T>(Action<T> handle)
        where T : IMessage, IReply =>
        Net.On<T>(reply =>
        {
            if (!Net.IsRefused(reply.Result))
                handle(reply);
        });

    private static void OnChargeData(CSKJDataRes push)
    {
        // Has to come before the report, which reads m_KJReturn from the same data.
        Data.UpdateChargeData(push);
        PlatformReport.Send(
            PlatformReport.Custom,
            ("CustomDataType", "TotalCharge"),
            ("Num", $"{push.Rmb}"),
            ("ChargeReturn", Data.m_KJReturn ? "1" : "0")
        );
    }

    private static void OnBoxOpened(CSBuyBoxRes reply)
    {
        // The box decides which window shows the reward. Without settings for the weapon box its
        // BoxID is null, which equals no number, so the choice falls through to the type of the
        // box and at last to the common window.
        if (reply.BoxID == Data.GetBuyBoxConfig(BuyBoxType.BOX_TYPE_BAG_WEAPON)?.BoxID)
            GameEvent.Get<IWeaponCenterUI>().OnTopDevelopSucssce(reply.BootyList);
        else if (ShopConfigMgr.Instance.GetBuyBoxConfig(reply.BoxID)?.BoxType == (byte)BuyBoxType.BOX_TYPE_BAG_WEAPON_UP_POOL)
            GameEvent.Get<IWeaponCenterUI>().OnUpDevelopSucssce(reply.BootyList);
        else
            GameEvent.Get<ICommUI>().ShowGetRewardUI(reply.BootyList, false, true);
    }
}
