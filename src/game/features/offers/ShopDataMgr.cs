/*
 * Holds what the server last sent about goods, shelves, chests, prices and wishes, and answers
 * lookups from memory. Login asks for goods and shelves through ShopNetMgr, and a change in the
 * open functions asks for the shelves again. Replies come in through the update methods, most of
 * which raise an IShopLogicEvent once the data is stored, so that listeners read the new state.
 * Some messages replace what is held, others merge by key, and two carry an IsAll flag that
 * decides between the ways.
 */
namespace Holm.Game;

/// <summary>All that the server says about selling: goods for money, the shops' shelves, chests, prices and wishes.</summary>
public sealed partial class ShopDataMgr : DataCenterModule<ShopDataMgr>
{
    private const string VideoDiamondsIcon = "diamonds-1";

    /// <summary>
    /// Goods of whatever kind, by GoodsID. Gift bags, diamonds and target gifts are filed a second
    /// time, under the same ID, in the dictionaries for their kind.
    /// </summary>
    private readonly Dictionary<uint, CSGoodsInfoEntry> m_svrGoodsInfo = [];
    private readonly List<CSGetShopItemRes> m_srvShopItemDatas = [];
    private readonly Dictionary<byte, CSShopRefreshItemNumNotify> m_refreshNumDataDic = [];
    private readonly Dictionary<uint, GiftBagData> m_disGiftBagDatas = [];
    private readonly Dictionary<uint, DiamondGoodsData> m_disDiamondGoodsDatas = [];
    private readonly Dictionary<uint, GiftBagData> m_listTargetGiftGoodsDatas = [];
    private readonly Dictionary<uint, QuickBuyItemData> m_quickBuyItemDataDic = [];
    private readonly Dictionary<ulong, CSLadderPriceCfgEntry> m_dicLadderPriceCfg = [];
    /// <summary>
    /// The highest Num among the price steps of a PriceID.
    /// </summary>
    private readonly Dictionary<int, int> m_dicMaxNum = [];
    private readonly Dictionary<CurrencyType, List<CsGoldShopItemData>> m_shopCurrencyDic = [];
    private readonly Dictionary<uint, CSGetBootyCfgRes> m_dictSvrBootyCfg = [];
    private readonly Dictionary<int, CSBuyBoxWishSelectEntry> m_wishSelectDataDic = [];
    private CSKJDataRes m_srvKJData = new();
    private CSBuyBoxData m_srvBuyBoxData = new();

    /// <summary>The shop's page hasn't chosen yet which gift it shows first.</summary>
    public bool IsFirstLookGift { get; set; } = true;

    /// <summary>A payment went through since the login.</summary>
    public bool m_KJReturn { get; set; }

    public List<CSBuyBoxWishSelectWeaponEntry> WishWeaponList { get; private set; } = [];

    private static IShopLogicEvent Tell => GameEvent.Get<IShopLogicEvent>();
    private static PlayerData? Player => PlayerData.Current;

    /// <summary>
    /// The list of changed functions is ignored and the shelves are asked for anew, since a shop's
    /// own FuncID may be among those just opened.
    /// </summary>
    public override void Init() =>
        GameEvent.AddListener<FuncOpenTypeList>(IFuncOpenLogic_Event.OnFuncOpenDataChange, _ => GetShopItemReq());

    public void OnLoginData()
    {
        ReqUpdateGoodsInfoFromSrv();
        GetShopItemReq();
    }

    public override void OnRoleLogout()
    {
        m_svrGoodsInfo.Clear();
        m_srvKJData = new();
        m_srvShopItemDatas.Clear();
        m_disGiftBagDatas.Clear();
        m_disDiamondGoodsDatas.Clear();
        m_KJReturn = false;
        m_refreshNumDataDic.Clear();
        m_dicLadderPriceCfg.Clear();
        m_dicMaxNum.Clear();
        m_dictSvrBootyCfg.Clear();
        m_wishSelectDataDic.Clear();
        WishWeaponList.Clear();
        IsFirstLookGift = true;
    }

    public void ReqUpdateGoodsInfoFromSrv() => ShopNetMgr.Instance.QueryGoodsInfoReq();

    /// <summary>Asks for the shelves of every shop that is open.</summary>
    public void GetShopItemReq()
    {
        if (!FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_SHOP, false))
            return;
        // A FuncID of 0 ties the shop to no function of its own, so the check above is enough for
        // it.
        foreach (var shop in ShopConfigMgr.Instance.GetShopAllType())
            if (shop.FuncID == 0 || FuncOpenMgr.Instance.CheckFuncOpen((FuncType)shop.FuncID, false))
                ShopNetMgr.Instance.GetShopItemReq((byte)shop.ShopType);
    }

    public void UpdateGoodsInfo(CSQueryGoodsInfoRes reply)
    {
        // With IsAll at 1 the reply is the full set, and goods missing from it must go. Otherwise
        // it is merged, and goods it doesn't name stay as they are.
        if (reply.IsAll == 1)
        {
            m_disGiftBagDatas.Clear();
            m_disDiamondGoodsDatas.Clear();
            m_svrGoodsInfo.Clear();
            m_listTargetGiftGoodsDatas.Clear();
        }
        foreach (var goods in reply.GoodsList.Take((int)reply.GoodsCount))
            Keep(goods);
        Tell.OnShopDataChange();
    }

    /// <summary>
    /// Tells "no goods received yet" from "this one isn't sold": OfferLooks.SetGoods shows its
    /// placeholder only while this is false.
    /// </summary>
    public bool CheckGoodsData() => m_svrGoodsInfo.Count > 0;

    public CSGoodsInfoEntry? GetGoodInfo(uint goodsId) => m_svrGoodsInfo.GetValueOrDefault(goodsId);

    /// <summary>The packs in their order, after the one for a video while one is left.</summary>
    public List<DiamondGoodsData> GetCurDiamondGoodsDatas()
    {
        List<DiamondGoodsData> packs = [];
        if (AdDataMgr.Instance.IsCanWatchAD(AdType.AD_TYPE_DIAMOND) && AdDataMgr.Instance.GetAdCfg(AdType.AD_TYPE_DIAMOND) is { } video)
            packs.Add(
                new()
                {
                    DiamondNum = video.BootyParam[1],
                    Name = G.R(Texts.Shop.FreeDiamonds),
                    IconName = VideoDiamondsIcon,
                    isFromAd = true,
                }
            );
        // The video entry sets no SortVal. OrderBy is stable, so having been added first it stays
        // ahead of packs with an equal value.
        return [.. packs.Concat(m_disDiamondGoodsDatas.Values).OrderBy(pack => pack.SortVal)];
    }

    public void UpdateChargeData(CSKJDataRes push)
    {
        m_srvKJData = ProtoUtil.Clone(push);
        Tell.OnChargeDataChange();
    }

    public CSKJDataEntry? GetChargeDataEntry(int goodsId) =>
        m_srvKJData.KJData.Take(m_srvKJData.DataNum).FirstOrDefault(entry => entry.GoodID == goodsId);

    /// <summary>
    /// Goods without an entry count as never bought, which includes the time before the charge data
    /// has arrived.
    /// </summary>
    public bool IsFirstBuy(int goodsId) => (GetChargeDataEntry(goodsId)?.BuyNum ?? 0) == 0;

    /// <summary>
    /// ChargeMgr sends its first-payment report only while this is false, so when the charge data
    /// gets updated matters there.
    /// </summary>
    public bool CheckIsYHaveCharge() => m_srvKJData.Rmb > 0;

    public void UpdateShopItemData(CSGetShopItemRes reply)
    {
        var shop = GetShopItemDataByShoptype(reply.ShopType);
        // The new shelf joins the list before it is filled, and the variable isn't written back
        // after the copy. This relies on Copy filling the object that it is given.
        if (shop == null)
            m_srvShopItemDatas.Add(shop = new());
        ProtoUtil.Copy(reply, ref shop);
        Tell.OnShopItemChange(shop);
    }

    public CSGetShopItemRes? GetShopItemDataByShoptype(byte shopType) => m_srvShopItemDatas.Find(shop => shop.ShopType == shopType);

    /// <summary>
    /// Free means a price below 1 and not bought yet. A shop whose shelf hasn't arrived has none.
    /// </summary>
    public bool CheckShopHasFreeGoods(ShopType type) =>
        GetShopItemDataByShoptype((byte)type) is { } shop
        && shop.ShopItemList.Take(shop.ShopItemCount).Any(item => item.CurrencyNum < 1 && item.IsBuy == 0);

    /// <summary>
    /// Raises no event; whoever shows the number has to read it through GetRefreshItemNum.
    /// </summary>
    public void ShopRefreshItemNumNotify(CSShopRefreshItemNumNotify push) => m_refreshNumDataDic[push.ShopType] = ProtoUtil.Clone(push);

    public CSShopRefreshItemNumNotify? GetRefreshItemNum(byte shopType) => m_refreshNumDataDic.GetValueOrDefault(shopType);

    public void HandShopGoldDatas(CSNotifyGoldShopData push)
    {
        // The inner lists are emptied but kept, so a caller that holds one sees the new packs in
        // it. A currency that has lost its packs then gives an empty list, not null.
        foreach (var packs in m_shopCurrencyDic.Values)
            packs.Clear();
        foreach (var pack in ProtoUtil.CloneAll(push.ShopItemList, push.ShopItemCount))
        {
            // The currency comes from the config row, so a pack without a row can't be filed and
            // is skipped.
            if (ShopConfigMgr.Instance.GetShopConfig((int)pack.GoldID) is not { } row)
                continue;
            m_shopCurrencyDic.TryAdd((CurrencyType)row.ShopCurrencyType, []);
            m_shopCurrencyDic[(CurrencyType)row.ShopCurrencyType].Add(pack);
        }
        Tell.OnNotifyShopCurrency();
    }

    public List<CsGoldShopItemData>? GetGoldShopItemDatas(CurrencyType type) => m_shopCurrencyDic.GetValueOrDefault(type);

    public CsGoldShopItemData? GetGoldShopItemData(CurrencyType type, uint goldId) =>
        GetGoldShopItemDatas(type)?.Find(pack => pack.GoldID == goldId);

    public void UpdateBuyBoxData(CSBuyBoxData data)
    {
        m_srvBuyBoxData = ProtoUtil.Clone(data);
        Tell.OnBuyBoxSrvDataChange();
    }

    public CSBuyBoxEntry? GetBoxSrvData(byte boxType) =>
        m_srvBuyBoxData.BuyBoxDataList.Take(m_srvBuyBoxData.BuyBoxDataCount).FirstOrDefault(box => box.BoxType == boxType);

    /// <summary>0 when no such box is offered at the player's level.</summary>
    public int GetBoxId(byte boxType) => GetBuyBoxConfig((BuyBoxType)boxType)?.BoxID ?? 0;

    public BuyBoxConfig? GetBuyBoxConfig(BuyBoxType type) =>
        Player is { } player ? ShopConfigMgr.Instance.GetBuyBoxConfigByLv((byte)type, (uint)player.Level) : null;

    /// <summary>
    /// A box with CostItemID 0 takes no key and gives false, as does a missing player, because a
    /// comparison with null is false. With a CostItemCount of 2, ten draws need 20 items.
    /// </summary>
    public bool HaveBoxKey(int boxId, int drawCnt) =>
        ShopConfigMgr.Instance.GetBuyBoxConfig(boxId) is { CostItemID: not 0 } box
        && Player?.GetItemCount((uint)box.CostItemID) >= drawCnt * box.CostItemCount;

    public void UpdateQuickBuyCfg(CSQuickBuyConfigNotify push)
    {
        // Config and bought counts come in separate messages. Whichever is first creates the item,
        // and the other completes it.
        foreach (var entry in push.ConfigList.Take((int)push.CfgNum))
            QuickBuyItem(entry.ItemID).UpdateItemData(entry);
    }

    public void UpdateQuickBuyData(CSQuickBuyData push)
    {
        // Counts go back to 0 first, so an item that the push doesn't name ends up as not bought.
        // The items themselves stay, since they carry the config too.
        ClearQuickBuyData();
        foreach (var entry in push.BuyedItemList.Take((int)push.Num))
            QuickBuyItem(entry.ItemID).UpdateBuyedCnt(entry.BuyedCnt);
        Tell.OnQuickShopBuyItemChange();
    }

    public void ClearQuickBuyData()
    {
        foreach (var item in m_quickBuyItemDataDic.Values)
            item.UpdateBuyedCnt(0);
    }

    public QuickBuyItemData? GetQuickBuyItemData(uint itemId) => m_quickBuyItemDataDic.GetValueOrDefault(itemId);

    public void UpdateLadderPriceConfig(CSNotifyLadderPriceConfig push)
    {
        m_dicLadderPriceCfg.Clear();
        m_dicMaxNum.Clear();
        foreach (var step in ProtoUtil.CloneAll(push.List, push.Cnt))
        {
            // The default is the step's own Num, so the first step of a PriceID sets the maximum.
            // Steps 1, 5, 3 leave it at 1, 5, 5.
            m_dicMaxNum[step.PriceID] = Math.Max(step.Num, m_dicMaxNum.GetValueOrDefault(step.PriceID, step.Num));
            // The key joins PriceID and Num, so a step is found by both together. A repeated pair
            // overwrites the earlier step.
            m_dicLadderPriceCfg[ResBinUtil.Make64Key((uint)step.PriceID, (uint)step.Num)] = step;
        }
    }

    public void UpdateSvrBootyCfgEntry(CSGetBootyCfgRes reply)
    {
        // The whole reply is filed under the BootyID of its first entry, and only that ID finds it
        // again. An empty reply has no first entry and changes nothing.
        if (reply.BootyCfgCnt != 0)
            m_dictSvrBootyCfg[reply.BootyConfigList[0].BootyID] = reply;
    }

    public CSGetBootyCfgRes? GetSvrBootyCfgEntryList(uint bootyId) => m_dictSvrBootyCfg.GetValueOrDefault(bootyId);

    public void UpdateWishSelectData(CSNotifyWishSelectData push)
    {
        if (push.IsAll == 1)
            m_wishSelectDataDic.Clear();
        foreach (var meter in push.WishSelectDataList.Take(push.WishSelectDataCount))
        {
            // Null for a BoxType not seen before. Copy takes the variable by ref, so the result is
            // written back below whether the meter is new or known.
            var own = m_wishSelectDataDic.GetValueOrDefault(meter.BoxType);
            ProtoUtil.Copy(meter, ref own);
            m_wishSelectDataDic[meter.BoxType] = own;
        }
        Tell.UpdateWishSelectData();
    }

    public CSBuyBoxWishSelectEntry? GetWishSelectEntry(BuyBoxType type) => m_wishSelectDataDic.GetValueOrDefault((int)type);

    public void UpdateWishSelectWeaponData(CSNotifyWishSelectWeaponData push)
    {
        // A new list takes the old one's place, so a window that kept the old one must fetch it
        // again on the event.
        WishWeaponList = ProtoUtil.CloneAll(push.WeaponList, push.WeaponCount);
        Tell.UpdateWishSelectWeaponData();
    }

    // What is held already is refilled, so that a window which holds it stays true.
    private void Keep(CSGoodsInfoEntry goods)
    {
        var id = goods.GoodsID;
        var own = GetGoodInfo(id);
        ProtoUtil.Copy(goods, ref own);
        m_svrGoodsInfo[id] = own;

        // Goods of other kinds stay in m_svrGoodsInfo only. The kind decides which display data is
        // filled besides.
        switch ((GoodsKind)goods.GoodType)
        {
            // The guard looks up a held bag and refills it; when there is none, the next case
            // creates it.
            case GoodsKind.GiftBag when m_disGiftBagDatas.TryGetValue(id, out var bag):
                bag.Copy(goods);
                break;
            case GoodsKind.GiftBag:
                m_disGiftBagDatas[id] = new(goods);
                break;
            case GoodsKind.TargetGift:
                m_listTargetGiftGoodsDatas[id] = new(goods);
                break;
            case GoodsKind.Diamonds:
                // The empty pack is added only for a new ID, and then new and held packs alike are
                // filled by the same Copy.
                m_disDiamondGoodsDatas.TryAdd(id, new());
                m_disDiamondGoodsDatas[id].Copy(goods);
                break;
        }
    }

    private QuickBuyItemData QuickBuyItem(uint itemId)
    {
        // The ID is set on creation, so an item known only from a bought count already carries it.
        m_quickBuyItemDataDic.TryAdd(itemId, new() { m_itemID = itemId });
        return m_quickBuyItemDataDic[itemId];
    }
}
