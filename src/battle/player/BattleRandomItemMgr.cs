namespace Holm.Battle;

/// <summary>Draws bag items from their libraries.</summary>
public sealed class BattleRandomItemMgr
{
    /// <summary>The list belongs to the manager, which refills it at its next draw.</summary>
    public List<BattleBagItemRandomLibCfg>? RandomItem(uint libID, uint randomNum) => throw new NotImplementedException();
    public void SnapGroupRandomCntData(ref List<GroupRandomCntData>? list) => throw new NotImplementedException();
    public void SnapLimitNumItemCntData(ref List<LimitNumItemCntData>? list) => throw new NotImplementedException();
}
