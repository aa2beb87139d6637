namespace Holm.Game;

/// <summary>What the guide may ask of the bag on the screen: where things are, in the world's space.</summary>
public interface IGuidedBag
{
    /// <summary>Null outside a battle.</summary>
    static IGuidedBag? Shown => UISys.Mgr.GetWindow<BattleMainUI>();

    Vector3 GetOutBagItemByID(int itemID);
    Vector3 GetBagItemByID(int itemID);
    Vector3 GetOutBagAddBagItem();
    Vector3 GetBagPos();
    Vector3 GetMoveGridPosByItemID(int itemID, int gridIndex);
    Vector3 GetLockedCellPos(int gridIndex);
    bool CheckOutBagHasGridItem();
    void HideAllGuideMask();
}
