namespace Holm.Game;

/// <summary>Turns goods that the server has cleared into an order, and that into a payment. Only a payment that went through is ever heard of.</summary>
public sealed class ChargeMgr
{
    private const string PayPageAppId = "1000";

    // Seconds. No sign tells that the game waits, so the player presses again, and two late answers would be paid for twice.
    private const int OrderTimeout = 3;

    public ChargeMgr() => Net.On<CSNotifyKJSucc>(OnNotifyChargeSucc);

    private static PlatformInfo? Platform => PlatformConfigMgr.Instance.m_currPlatInfo;

    public void StartCharge(uint goodsId)
    {
        if (Platform?.CreateOrderPath is not { } address)
        {
            DLogger.Error("platform create order url is null");
            return;
        }
        var center = DataCenterSys.Instance;
        var account = center.AuthMgr.CurrAuthAccount;
        var url = new HttpRequestUrl(address)
            .AddParam("statistics_name", DZavLib.GetStatisticsName())
            .AddParam("uin", $"{account?.uin}")
            .AddParam("goodid", $"{goodsId}")
            .AddParam("sdk_goodid", $"{goodsId}")
            .AddParam("platformid", $"{account?.channeltype}")
            .AddParam("worldid", $"{center.DirMgr.LoginWorldId}")
            .AddParam("channel", account?.channelname)
            .AddParam("device_id", DZavLib.GetDeviceID())
            .AddParam("real_channel", DZavLib.GetChannelName())
            .AddParam("pid", $"{DZavLib.GetPackageID()}")
            .AddParam("roleid", $"{PlayerData.Current?.roleid}")
            .AddParam("loginkey", account?.loginkey);
        DHttpRequest.Request(url.UrlFullPath, OnCreateOrder, OrderTimeout, false);
    }

    public void OnCreateOrder(CSMsgResult result, string? response)
    {
        if (result != CSMsgResult.NoError)
        {
            UIManager.ShowTipMsg(Texts.Shop.OrderNoAnswer, result);
            return;
        }
        if (ReadOrder(response ?? "") is not { } order)
            return;
        var goodsId = (uint)order.GetIntDataByKey("goodid");
        if (ShopDataMgr.Instance.GetGoodInfo(goodsId) is not { } goods)
        {
            UIManager.ShowTipMsg(Texts.Shop.GoodsUnknown, goodsId);
            return;
        }

        var orderId = order.GetStringDataByKey("OrderID")!;
        if (order.GetStringDataByKey("newItemID") is { Length: > 0 } page)
            OpenPayPage(page, goodsId, orderId);
        else if (DPlatform.IsPcOrEditorPlatform())
            AskToPretend(goods, order.GetIntDataByKey("purse"), () => SimulatorPPP(goods.Price, orderId));
        else if (DZavLib.IsSDKVersion())
            PayOnPlatform(goods, orderId);
    }

    /// <summary>Tells the order service that the money has arrived, as a platform would.</summary>
    public void SimulatorPPP(float price, string orderId)
    {
        if (Platform?.PPPPath is not { } address)
        {
            DLogger.Error("platform pay url is null");
            return;
        }
        var url = new HttpRequestUrl(address)
            .AddParam("order_id", $"{Guid.NewGuid()}")
            .AddParam("app_order_id", orderId)
            .AddParam("amount", price.ToString(CultureInfo.InvariantCulture))
            .AddParam("uin", $"{AccountAuthMgr.CurrentUin}")
            .AddParam("loginkey", AccountAuthMgr.CurrentKey);
        DHttpRequest.Request(url.UrlFullPath, OnPaid, 0, false);
    }

    // How it went is told by the server's push, which can't come when nothing could be saved.
    private static void OnPaid(CSMsgResult result, string? response)
    {
        if (result == CSMsgResult.NoError && DJson.Deserialize(response ?? "")?.GetStringDataByKey("info") is { } why)
            UIManager.ShowTipMsg(why);
    }

    /// <summary>Says that no real money is taken and how much play money there is, and pays only when the player agrees.</summary>
    public static void AskToPretend(CSGoodsInfoEntry goods, int purse, Action pay)
    {
        var price = Offers.PriceText(goods.Price, goods.ShowPrice1, goods.ShowPrice2);
        var question = Questions.Of(G.R(Texts.Shop.Pretend, NameOf(goods), price, purse), pay);
        question.m_title = G.R(Texts.Shop.PretendTitle);
        question.ForToday().Show();
        // What he presses now, he means.
        ShopNetMgr.Instance.AllowNextPayment();
    }

    /// <summary>What the player reads on the pack that he has chosen: several are sold as the same goods.</summary>
    private static string NameOf(CSGoodsInfoEntry goods)
    {
        var gift = TargetGiftDataMgr.Instance.GetTargetGiftEntry(ShopNetMgr.Instance.LastMoneyBuyGiftID);
        return gift?.GoodID == goods.GoodsID ? gift.Name : goods.Name;
    }

    /// <summary>Null when the answer holds no order; the player or the log is told why.</summary>
    private static DJsonData? ReadOrder(string response)
    {
        if (DJson.Deserialize(response) is not { } json)
        {
            DLogger.Error("parse json failed: {0}", response);
            UIManager.ShowTipMsg(Texts.Shop.OrderUnreadable);
        }
        else if (!json.ContainsKey("ret"))
            DLogger.Error("parse json failed no ret key {0}", response);
        else if (json.GetIntDataByKey("ret") is not 0 and var refusal)
            UIManager.ShowTipMsg(json.GetStringDataByKey("info") ?? G.R(Texts.Shop.OrderRefused, refusal));
        else if (!json.ContainsKey("OrderID"))
            DLogger.Error("parse json failed no OrderID key {0}", response);
        else if (string.IsNullOrEmpty(json.GetStringDataByKey("OrderID")))
            UIManager.ShowTipMsg(Texts.Shop.OrderEmpty, 0);
        else
            return json;
        return null;
    }

    private static void OpenPayPage(string page, uint goodsId, string orderId)
    {
        var url = new HttpRequestUrl(page)
            .AddParam("productid", $"{goodsId}")
            .AddParam("app_order_id", orderId)
            .AddParam("appid", PayPageAppId);
        if (!Application.OpenAddress(url.UrlFullPath))
            UIManager.ShowTipMsg(Texts.Shop.OrderUnreadable);
    }

    private static void PayOnPlatform(CSGoodsInfoEntry goods, string orderId)
    {
        var product = goods.PlatformID[Math.Clamp(DZavLib.GetPackageID(), 0, goods.PlatformID.Length - 1)];
        var extra = LocalizationManager.Instance.NeedTranslate ? DJson.Of(("PlatformID", product), ("OrderID", orderId)) : orderId;
        DZavLib.PPP($"{goods.GoodsID}", product, goods.Name, Platform?.PPPPath ?? "", 1, goods.Price, extra);
    }

    private static void OnNotifyChargeSucc(CSNotifyKJSucc paid)
    {
        if (Net.IsRefused(paid.Result))
            return;
        ShopDataMgr.Instance.m_KJReturn = true;
        if (ZavPlatform.IsSDKVersion && ShopDataMgr.Instance.GetGoodInfo(paid.GoodID) is { } goods)
            Report(paid, goods);
        GameEvent.Get<IShopLogicEvent>().OnChargeSucc(paid);
    }

    private static void Report(CSNotifyKJSucc paid, CSGoodsInfoEntry goods)
    {
        var report = DJson.Of(
            ("GoodID", $"{goods.GoodsID}"),
            ("Price", $"{goods.Price}"),
            ("OrderID", $"{paid.OrderNo}"),
            ("GoodName", paid.GoodName),
            ("Money", $"{paid.Money}"),
            ("Currency", paid.CurrencyType),
            ("PayType", $"{paid.PPPType}")
        );
        if (!ShopDataMgr.Instance.CheckIsYHaveCharge())
            DZavLib.DealMessage(PlatformReport.FirstPayment, report);
        if (paid.OrderNo != 0)
            DZavLib.DealMessage(PlatformReport.Payment, report);
    }
}
