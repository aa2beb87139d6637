/*
 * Stages the birth of a merged super weapon in three steps. OnSuperWeaponMergeSucc notes where the
 * materials lay, BeginSuperWeaponBirth hides the new piece and sends the flight off, and
 * DisplaySuperWeapon shows the piece on a banner when the flight arrives. AddSuperWeaponToOutBag
 * ends the display, whether the banner, the timer, a stage change or the next birth asks for it. A
 * filled m_superWeaponMaterialPos means that a birth is due, and m_displayedSuperWeapon is the one
 * piece being staged.
 */
namespace Holm.Game;

using Holm.Battle;

// A super weapon is born: its materials fly to the middle of the bag, it is admired there, and then it joins the row.
public sealed partial class BattleMergeBagUIWidget
{
    private const float LongestDisplay = 10,
        BornTilt = -45,
        BornScale = 3;

    private readonly List<BattleSuperWeaponEffectCtrl> m_superWeaponEffectCtrls = [];
    private readonly List<Vector3> m_superWeaponMaterialPos = [];
    private SuperWeaponMergeSuccTipWidget? m_superWeaponMergeSuccTipWidget;
    private BattleMergeBagUIItem? m_displayedSuperWeapon;
    private GameTimer? m_displaySuperWeaponTimer;

    private void OnSuperWeaponMergeSucc(List<uint> uids)
    {
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundSuperMerge);
        m_superWeaponMaterialPos.Clear();
        // Materials without a piece in the bag's display are passed over.
        foreach (var item in uids.Select(GetBagItem).OfType<BattleMergeBagUIItem>())
        {
            m_superWeaponMaterialPos.Add(item.GetItemPos());
            foreach (var cell in item.CellPositions)
                if (CreateEffect(CommonEffectID.BattleWeaponDestory) is { } dissolve)
                    dissolve.Position = cell;
        }
        // The pets have given all of it.
        if (m_superWeaponMaterialPos.Count == 0)
            m_superWeaponMaterialPos.Add(m_tfPetRoot.position);
    }

    /// <summary>Keeps a piece out of sight and out of the row, if it is a super weapon that has just been merged.</summary>
    private void BeginSuperWeaponBirth(BattleMergeBagUIItem item)
    {
        // Any other piece, or a super weapon with no merge noted before it, may move to its place
        // at once.
        item.IsSuperWeaponAutoMove =
            item.Data.Type != BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON || m_superWeaponMaterialPos.Count == 0;
        if (item.IsSuperWeaponAutoMove)
            return;
        // Ends a display that is still going on, since only one piece can be staged at a time.
        AddSuperWeaponToOutBag();
        m_displayedSuperWeapon = item;
        item.ItemState = BagItemState.Moving;
        item.Show(false);

        var flight = new BattleSuperWeaponEffectCtrl();
        m_superWeaponEffectCtrls.Add(flight);
        flight.InitEffectNode(m_tfEffectRoot);
        flight.PlaySuperWeaponMergeEffect(m_superWeaponMaterialPos, GetBagPos(), () => DisplaySuperWeapon(item));
        // The birth is used up: the next super weapon gets one only after another merge has been
        // reported.
        m_superWeaponMaterialPos.Clear();
    }

    private void DisplaySuperWeapon(BattleMergeBagUIItem item)
    {
        // The flight may arrive after its piece was already put in the row, or after another took
        // its place. Then there is nothing left to show.
        if (item != m_displayedSuperWeapon)
            return;
        var banner = m_superWeaponMergeSuccTipWidget ??= CreateWidgetByType<SuperWeaponMergeSuccTipWidget>(Parent!.transform)!;
        banner.transform.position = GetBagPos();
        banner.SetActive(true);
        banner.Init((uint)item.Data.ItemID, AddSuperWeaponToOutBag);

        item.Show(true);
        item.SetOffset(false);
        item.transform.SetParent(banner.Stage, false);
        item.transform.localPosition = Vector3.zero;
        item.transform.localEulerAngles = new Vector3(0, 0, BornTilt);
        item.transform.localScale = Vector3.one * BornScale;
        // The set time is divided by the starting scale: 1.5 seconds would give a turn and shrink
        // of 0.5.
        var seconds = Params.Float(ResDef.FuncIdDef.SuperWeaponDisplayTime) / BornScale;
        var tilt = BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfigByLinkID(item.Data.ItemID)?.BigWeaponRotate ?? 0;
        Tween.RotateZ(item.sceneObject, tilt, seconds).SetEase(Ease.OutBack);
        Tween.Scale(item.sceneObject, Vector3.one, seconds).SetEase(Ease.OutBack);
        // Ends the display after 10 seconds if nothing else has done so.
        m_displaySuperWeaponTimer = GameTimerMgr.Instance.CreateOnceTimer(
            nameof(DisplaySuperWeapon),
            LongestDisplay,
            AddSuperWeaponToOutBag
        );
    }

    private void AddSuperWeaponToOutBag()
    {
        GameTimerMgr.Instance.DestroyTimer(m_displaySuperWeaponTimer);
        m_superWeaponMergeSuccTipWidget?.SetActive(false);
        if (m_displayedSuperWeapon is not { } item)
            return;
        // Cleared before the piece is put back, so that a further call finds nothing to do.
        m_displayedSuperWeapon = null;
        item.IsSuperWeaponAutoMove = true;
        item.Show(true);
        // A piece that has gone back to the pool meanwhile must not be laid in the row.
        if (item.ItemState != BagItemState.InPool)
            PutBack(item);
    }

    private void DestroySuperWeaponEffects()
    {
        GameTimerMgr.Instance.DestroyTimer(m_displaySuperWeaponTimer);
        m_superWeaponEffectCtrls.ForEach(static flight => flight.Destroy());
    }
}
