using Holm.Core;

namespace ResDef;

/// <summary>One exchange rate between two currencies.</summary>
[Record, TableKey(nameof(GetMoneyType), nameof(CostMoneyType))]
public sealed partial class MoneyExchangeConfig
{
    [References(typeof(CurrencyTypeConfig))]
    public uint GetMoneyType; // Currency obtained

    [References(typeof(CurrencyTypeConfig))]
    public uint CostMoneyType; // Currency paid
    public float Ratio;
}
