namespace Holm.Game;

public sealed partial class PlayerData
{
    // What a pack of gold holds and costs while the shop has none for the role's level.
    private const uint GoldPerPack = 250,
        DiamondsPerPack = 30;

    /// <summary>Whether the role can pay. If not, it can be told so, or offered a way to get more.</summary>
    /// <param name="OnBuySuccessRes">Runs when the missing gold was bought.</param>
    public bool CheckCurrencyEnough(CurrencyType currencyType, uint need, bool showTip = true, Action? OnBuySuccessRes = null)
    {
        if (GetMoney(currencyType) >= need)
            return true;
        if (!showTip)
            return false;
        switch (currencyType)
        {
            case CurrencyType.CURRENCY_STMA:
                GameEvent.Get<IShopUI>().ShowBuyPowerUI();
                break;
            case CurrencyType.CURRENCY_DIAMOND:
                GameEvent.Get<IShopUI>().ShowQuickBuyUI();
                break;
            case CurrencyType.CURRENCY_GOLD:
                OfferGold(need, OnBuySuccessRes);
                break;
            default:
                ShowNoEnoughTips(currencyType);
                break;
        }
        return false;
    }

    public void ShowNoEnoughTips(CurrencyType type)
    {
        if (ItemConfigMgr.Instance.GetCurrencyTypeCfg(type) is { } row)
            UIManager.ShowTipMsg(row.NotEnoughText);
    }

    // The offer covers the whole need, not only what is missing.
    private void OfferGold(uint need, Action? bought)
    {
        var (gold, diamonds) = ShopConfigMgr.Instance.GetShopConfigs(CurrencyType.CURRENCY_GOLD, (int)Level) is [var pack, ..]
            ? ((uint)pack.ShopCurrencyNum, (uint)pack.CurrencyNum)
            : (GoldPerPack, DiamondsPerPack);
        var packs = (uint)MathF.Ceiling((float)need / gold);
        var needYB = packs * diamonds;
        Questions.AskForPrice(
            G.R(TextDefine.ID_LABEL_SHOP_GOLD_NOT_ENOUGH),
            G.R(TextDefine.ID_LABEL_SHOP_BUY_GOLD, (long)gold * packs),
            CurrencyType.CURRENCY_DIAMOND,
            needYB,
            () => BuyGold(needYB, bought)
        );
    }

    private void BuyGold(uint diamonds, Action? bought)
    {
        if (CheckCurrencyEnough(CurrencyType.CURRENCY_DIAMOND, diamonds))
            ShopNetMgr.Instance.QuickBuyGoldReq((int)diamonds, bought);
    }
}
