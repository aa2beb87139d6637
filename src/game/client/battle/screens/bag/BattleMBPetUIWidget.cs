/*
 * Keeps a row of pet cards in step with the player's pets and answers what a dragged piece would
 * do over them. RefreshPetInfo rebuilds the cards when the widget is created and on pet bag
 * events. The drag questions go through FindCardBelow, which finds the card under the piece; the
 * pet merge bag then judges whether that slot takes it. Nothing here moves a weapon: callers get a
 * slot id or a yes or no and act on it themselves.
 */
namespace Holm.Game;

/// <summary>The pets on the rim of the sheet. Each has a card that holds one weapon.</summary>
[Template("BattleMBPetUIWidget")]
public sealed partial class BattleMBPetUIWidget : UIWindowWidget
{
    // How a slot says that a piece would merge with its weapon.
    private const int MergesWithIts = 2;

    private List<BattleMBPetUIItem> m_itemList = [];

    /// <summary>
    /// The cast throws under any other parent, so this widget has to sit directly in the merge bag
    /// widget.
    /// </summary>
    private BattleMergeBagUIWidget Bag => (BattleMergeBagUIWidget)Parent!;

    public void RefreshPetInfo()
    {
        // Reset before the early return, so that without a player no old value stays behind.
        BattleSys.Instance.DataMgr.BattlePetWillLvUp = false;
        if (BattleSys.Instance.GetSelfBattlePlayer() is not { } player)
            return;
        var pets = player.GetPetDatas();
        AdjustIconNum(ref m_itemList!, pets.Count, m_rectGrid, m_itemPet);
        foreach (var (card, pet) in m_itemList.Zip(pets))
        {
            // A pet id of 0 makes the card inactive. A pet without a config still counts as
            // active, because null != false is true.
            card.Init(pet, pet.PetID != 0 && player.GetPetBattleCfg(pet.PetID)?.IsActive != false, Bag, this);
            // The last card alone decides whether the bag waits.
            BattleSys.Instance.DataMgr.BattlePetWillLvUp = card.CanLvup;
        }
    }

    /// <summary>Whether a pet takes the piece that is let go, and which.</summary>
    public bool CheckPutPetBagWeapon(BattleMergeBagUIItem item, out byte slotId)
    {
        var card = FindCardBelow(item);
        // The slot is filled in even when the pet refuses, so only the return value tells whether
        // the piece may go there. 0 stands for no card.
        slotId = card?.SlotID ?? 0;
        if (card == null)
            return false;
        // Without a player the comparison with null is false, which ends in the same refusal as a
        // result of 0.
        if (BattleSys.Instance.GetSelfBattlePlayer()?.m_petMergeBagMgr.CheckCanPutIn(slotId, item.Data.ItemID, item.Data.MergeLv) > 0)
            return true;
        UIManager.ShowTipMsg(Texts.Battle.PetCantCarry);
        return false;
    }

    public bool IsOverACard(BattleMergeBagUIItem item) => FindCardBelow(item) != null;

    public bool WillMerge(BattleMergeBagUIItem item) =>
        FindCardBelow(item) is { } card
        && !card.Holds(item.Data.uid)
        && BattleSys.Instance.GetSelfBattlePlayer()?.m_petMergeBagMgr.CheckCanPutIn(card.SlotID, item.Data.ItemID, item.Data.MergeLv)
            == MergesWithIts;

    /// <summary>Whether another pet takes the weapon of this one.</summary>
    public bool CheckExchangePetBagWeapon(BattleMergeBagUIItem item, byte ownSlotId, out byte slotId)
    {
        // With no card below, the own slot is returned, so the result is false. From slot 2, a
        // drop on card 3 gives 3 and true; a drop beside the cards gives 2 and false. Whether the
        // other pet can carry the weapon isn't checked here.
        slotId = FindCardBelow(item)?.SlotID ?? ownSlotId;
        return slotId != ownSlotId;
    }

    /// <summary>Lights the card over which the piece is held.</summary>
    public bool CheckIsInPetBagGrid(BattleMergeBagUIItem item)
    {
        // New cells count as over no card. With null here the loop still runs and sets all cards
        // back to Base, which puts out the one lit before.
        var below = item.IsNewCells ? null : FindCardBelow(item);
        foreach (var card in m_itemList)
            card.UpdateColorType(card == below ? MergeBagGridItemColorType.CanPut : MergeBagGridItemColorType.Base);
        return below != null;
    }

    public void RestoreAllGridColor() => m_itemList.ForEach(static card => card.UpdateColorType(MergeBagGridItemColorType.Base));

    /// <summary>
    /// Zero means that no card holds the weapon; callers can't tell it from a real position.
    /// </summary>
    public Vector3 GetPetItemPos(uint uid) => m_itemList.Find(card => card.Holds(uid))?.SlotPos ?? Vector3.zero;

    public Vector3 GetPetItemPosBySlotID(uint slotId) => m_itemList.Find(card => card.SlotID == slotId)?.SlotPos ?? Vector3.zero;

    protected override void RegisterEvent()
    {
        AddUIEvent(IBattleLogicEvent_Event.OnPetBagOperate, RefreshPetInfo);
        AddUIEvent<uint>(IBattleLogicEvent_Event.OnPetBagWeaponChange, OnPetBagWeaponChange);
        AddUIEvent<bool>(IBattleLogicEvent_Event.OnLevelStageChg, _ => m_itemList.ForEach(static card => card.OnLevelStageChg()));
    }

    protected override void OnCreate() => RefreshPetInfo();

    private void OnPetBagWeaponChange(uint petId)
    {
        // Must come before the search: it hands the pets out to the cards again, and the effect
        // belongs on the card that has this pet now.
        RefreshPetInfo();
        m_itemList.Find(card => card.IsActive && card.PetID == petId)?.ShowLvUpEff();
    }

    private BattleMBPetUIItem? FindCardBelow(BattleMergeBagUIItem item)
    {
        foreach (var card in m_itemList)
            if (card.IsBelow(item))
                return card;
        return null;
    }
}
