/*
 * Updates the display by passing a currency type to Refresh; each method but UpdateOtherCurrency
 * fixes the type, and goods go in as 0.
 */
namespace Holm.Game;

public sealed partial class CurrencyDisplayBlock
{
    public void UpdatePower() => Refresh(CurrencyType.CURRENCY_STMA);

    public void UpdateGold() => Refresh(CurrencyType.CURRENCY_GOLD);

    public void UpdateDiamond() => Refresh(CurrencyType.CURRENCY_DIAMOND);

    public void UpdateOtherCurrency(CurrencyType type) => Refresh(type);

    public void UpdateGoods() => Refresh(0);
}
