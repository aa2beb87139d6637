namespace Holm.Game;

/// <summary>What taking pieces apart will bring.</summary>
public sealed class DecomposeYield
{
    /// <param name="allowance">What is left of the day's limit.</param>
    public DecomposeYield(IEnumerable<ItemInfo> pieces, long allowance)
    {
        foreach (var piece in pieces)
        {
            if (piece.GetInitEquipReforgeConfig is not { } row)
                continue;
            var currency = (CurrencyType)row.MoneyType;
            Plain[currency] = Plain.GetValueOrDefault(currency) + (int)Math.Clamp(allowance - Unlimited, 0, row.DecomposeMoneyNum);
            Unlimited += row.DecomposeMoneyNum;
            Returned += piece.ReforgeReturnQiHun;
        }
        IsOverLimit = Unlimited > allowance;
    }

    /// <summary>What the pieces themselves bring, within the limit.</summary>
    public Dictionary<CurrencyType, int> Plain { get; } = [];

    /// <summary>What they would bring without one.</summary>
    public int Unlimited { get; }

    /// <summary>What comes back of that which went into their quality; it knows no limit.</summary>
    public int Returned { get; }
    public bool IsOverLimit { get; }
}
