namespace Holm.Proto;

/// <summary>What a parameter of the treasure wheel means.</summary>
public enum TreasureWheelParam : uint
{
    CostMoneyType = 100,
    OneCostMoneyCnt = 101,
    MultipCostMoneyCnt = 102,
    FreeInterval = 103,
    MultipTurnCnt = 107,
    GuaranteedCnt = 108,
    CostItemId = 109,
    BuyItemMoneyType = 110,
    ItemPrice = 111,
}
