/*
 * Runs the glow effects and the neighbour badge of a bag piece. RefreshDisplay in the other part
 * of the class triggers the element flash, the super weapon glow and the material hints, while
 * SetData updates the badge. When the widget gets another piece, SetData first calls
 * DestroyAllEffect, which also resets the remembered count and cell that keep effects from
 * replaying at each refresh. Passing effects end through a delayed tween on their own node, so a
 * new start cancels the pending one first.
 */
namespace Holm.Game;

using Holm.Battle;

// How a piece glows: on a cell of its element, beside neighbours that strengthen it, as a super weapon, or as a part of one.
public sealed partial class BattleMergeBagUIItem
{
    private const float BadgeTime = 1,
        MagicTime = 1,
        PowerActTime = 0.5f;

    // By magic type.
    private static readonly CommonEffectID[] s_magicEffects =
    [
        CommonEffectID.EffectNone,
        CommonEffectID.BattleBagWeaponMagicUP_WuLi,
        CommonEffectID.BattleBagWeaponMagicUP_Bing,
        CommonEffectID.BattleBagWeaponMagicUP_Huo,
        CommonEffectID.BattleBagWeaponMagicUP_Du,
        CommonEffectID.BattleBagWeaponMagicUP_Dian,
        CommonEffectID.BattleBagWeaponMagicUP_Dun,
    ];

    private readonly List<UIEffectGo> m_superWeaponHints = [];
    private UIEffectGo? m_effectMagic,
        m_powerUpEffGo,
        m_badgeEffGo,
        m_onPowerActEffGo,
        m_effectBackGo,
        m_effectFrontGo;
    /// <summary>
    /// What was last shown: the neighbour count, and the cell for which the element flash was last
    /// considered. -1 means none yet.
    /// </summary>
    private int m_powerUpValidCnt,
        m_oldGrid = -1;

    private static BattlePlayer? Player => BattleCoreSys.Instance.GetCurBattlePlayer();

    /// <summary>Shows for a moment how many neighbours it strengthens, or is strengthened by, when that has changed.</summary>
    public void UpdatePowerUpShow(bool isForce)
    {
        var count = Player?.GetGridEffectLinkCnt(Data.uid) ?? 0;
        // An unchanged count leaves a running badge and its timer alone. Force skips this, to show
        // the same number again.
        if (count == m_powerUpValidCnt && !isForce)
            return;
        SetPowerUpValidCnt(count);
        HidePowerUpEffectShow(true);
    }

    public void SetPowerUpValidCnt(int count)
    {
        m_powerUpValidCnt = count;
        // A hide still pending from the last change would cut the new badge short: after a change
        // from 1 to 2 halfway through BadgeTime, the 2 would vanish after half its time.
        Tween.Cancel(m_goSelfTowerUpEffect);
        m_goSelfTowerUpEffect.SetActive(count > 0);
        m_textSelfTowerCnt.text = count.ToString();
        this.Switch(ref m_badgeEffGo, CommonEffectID.BagItemPowerUpArrowEff_New, m_tfTowerUpEffectNode, count > 0);
    }

    public void HidePowerUpEffectShow(bool isDelay)
    {
        Tween.Cancel(m_goSelfTowerUpEffect);
        // A badge that is already off, as with a count of 0, needs no timer.
        if (isDelay && m_goSelfTowerUpEffect.activeSelf)
            Tween.Call(m_goSelfTowerUpEffect, BadgeTime, () => m_goSelfTowerUpEffect.SetActive(false));
        else
            m_goSelfTowerUpEffect.SetActive(false);
    }

    /// <summary>It will be strengthened by what is held over the bag.</summary>
    public void OnSetPowerUpEffGoOn(bool isOn)
    {
        m_goPowerUp.SetActive(isOn);
        this.Switch(ref m_powerUpEffGo, CommonEffectID.BagItemPowerUpArrowEff, m_tfEffect, isOn);
    }

    public void OnSetPowerActEffGoOn()
    {
        this.Replay(ref m_onPowerActEffGo, CommonEffectID.BagItemPowerActEff, m_tfEffect);
        // Played again within PowerActTime, the effect must not be switched off by the timer of
        // the earlier run.
        Tween.Cancel(m_tfEffect.sceneObject);
        Tween.Call(
            m_tfEffect.sceneObject,
            PowerActTime,
            () => this.Switch(ref m_onPowerActEffGo, CommonEffectID.BagItemPowerActEff, m_tfEffect, false)
        );
        // Forced, because the number of neighbours has usually not changed when they take effect,
        // and the badge should still appear.
        UpdatePowerUpShow(true);
        Pop(1.15f);
    }

    /// <summary>Whether it is a material of a super weapon that can be made now.</summary>
    public bool CheckCanMergeSuperWeapon() =>
        !Data.CurLockByAd
        && Player?.m_mergeBagMgr is { } bag
        && bag.m_battleSuperWeaponEntryList.Exists(entry =>
            bag.GetSuperWeaponMergeDataList(entry.SuperWeaponId)?.Exists(part => part.ItemID == Data.ItemID && part.Level <= Data.MergeLv)
                == true
            && bag.CheckSuperWeaonMerge(entry.SuperWeaponId)
        );

    private void SetCanMergeSuperWeaponEff()
    {
        var isMaterial = CheckCanMergeSuperWeapon();
        // The number of hints serves as the record of what is shown. A material of 3 cells needs
        // 3, anything else 0; if that already fits, nothing is rebuilt. Should an effect fail to
        // be created, the count falls short and the next refresh tries again.
        if (m_superWeaponHints.Count == (isMaterial ? m_shape.Cells.Count : 0))
            return;
        DestroyAllMergeEff();
        if (!isMaterial)
            return;
        foreach (var cell in m_shape.Cells)
        {
            if (CreateUIEffect(CommonEffectID.BattleSuperWeaponMerge, m_tfEffect) is not { } hint)
                continue;
            // Cell coordinates are relative to the middle of the shape's look, so each hint lies
            // on one filled cell.
            hint.localPosition = new Vector3(cell.x, cell.y, 0);
            m_superWeaponHints.Add(hint);
        }
    }

    private void DestroyAllMergeEff()
    {
        m_superWeaponHints.ForEach(DestroyUIEffect);
        m_superWeaponHints.Clear();
    }

    /// <summary>It flashes when it has come to a cell where its element counts.</summary>
    private void ShowMagicEffect()
    {
        if (m_oldGrid == Data.GridIdx)
            return;
        // Noted before the element is checked, so a cell that doesn't count isn't tried again at
        // each refresh. The flash comes back only after a move or a reset.
        m_oldGrid = Data.GridIdx;
        var node = m_tfMagicEffect.sceneObject;
        // A magic type beyond the table gives the enum's zero value instead of an exception.
        var id = s_magicEffects.ElementAtOrDefault((int)BattleMergeBagDataHelper.GetWeaponMagicType(Data));
        Tween.Cancel(node);
        node.SetActive(id != CommonEffectID.EffectNone && Player?.CheckIsActiveMagicBuildByItem(Data.uid) == true);
        // The node was just switched by the condition above, so its state tells whether there is
        // anything to play.
        if (!node.activeSelf)
            return;
        this.Replay(ref m_effectMagic, id, m_tfMagicEffect);
        Tween.Call(node, MagicTime, () => node.SetActive(false));
    }

    private void ShowSuperWeaponEffect()
    {
        // Needs at least two effect ids, both above 0: the first goes in front of the piece, the
        // second behind it.
        if (BagItemLooks.GetSuperWeapon(Data.ItemID) is not { EffectIDs: [> 0 and var front, > 0 and var back, ..] })
            return;
        // In a star challenge the glow shows only while the piece lies outside the grid, where its
        // cell index is negative.
        var isShown = !BagItemLooks.IsStarChallenge || Data.GridIdx < 0;
        this.Switch(ref m_effectFrontGo, (CommonEffectID)front, m_tfEffect, isShown);
        this.Switch(ref m_effectBackGo, (CommonEffectID)back, m_tfBackEffect, isShown);
    }

    /// <summary>The widget goes on to show another piece.</summary>
    private void DestroyAllEffect()
    {
        DestroyAllMergeEff();
        DestroyUIEffect(m_effectMagic);
        DestroyUIEffect(m_effectFrontGo);
        DestroyUIEffect(m_effectBackGo);
        m_tfMagicEffect.sceneObject.SetActive(false);
        // Lets the next piece flash even if it lies on the same cell as the last one.
        m_oldGrid = -1;
        OnSetPowerUpEffGoOn(false);
        SetPowerUpValidCnt(0);
    }
}
