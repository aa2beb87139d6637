/*
 * Shows the tip for one weapon of the codex. TuJianEquipTipsUI looks up the config row, finds the
 * template that fits the weapon's shape, creates a TuJianEquipTipsItem from it and fills in the
 * texts. With isBlackMask set, the picture is a silhouette on the lowest colour, and the texts
 * give only a hint about the reward.
 */
namespace Holm.Game;

/// <summary>A weapon's picture on the colour of its merge level.</summary>
[Template("TuJianEquipTipsItem")]
public sealed partial class TuJianEquipTipsItem : UIWindowWidget
{
    public void Init(BagWeaponTuJianConfig cfg, bool isBlackMask)
    {
        UICommonCfg.SetSprite(m_imgWeapon, BattleBagCfgMgr.Instance.GetBagItemIcon(cfg.RelationBagWeaponID, cfg.MergeLv));
        m_imgWeapon.color = CodexLook.Tint(isBlackMask);
        // The merge level is added to COLOR_BAI, so level 2 gives the colour two steps above it. A
        // masked weapon stays at COLOR_BAI, which keeps its level from showing.
        UICommonCfg.SetStage(m_imgGround, ColorQuality.COLOR_BAI + (isBlackMask ? 0 : cfg.MergeLv));
    }
}

/// <summary>Tells of a weapon at one merge level, or of the reward for making it.</summary>
[Template("TuJianEquipTipsUI")]
public sealed partial class TuJianEquipTipsUI : UIWindow
{
    /// <summary>
    /// The piece now shown; null until the first Init.
    /// </summary>
    private TuJianEquipTipsItem? m_piece;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// Turns the weapon's shape into its footprint and looks for the child of that name. The
    /// template must hold one for every footprint in the config, as the result is used without a
    /// null check.
    /// </summary>
    public SceneObject GetEquipItem(string graphTypeData) =>
        m_tfShapes.Find($"m_itemLv_{TuJianWeaponPage.FootprintOf(graphTypeData)}")!.sceneObject;

    public void Init(int id, bool isBlackMask)
    {
        // Without a config row there is nothing to tell, so the window closes again at once.
        if (TuJianConfigMgr.Instance.GetWeaponCfg((uint)id) is not { } row)
        {
            Close();
            return;
        }
        // The template depends on the shape, so the old piece can't be reused; left in place, it
        // would lie under the new one.
        m_piece?.Destroy();
        m_piece = CreateWidgetByTemplate<TuJianEquipTipsItem>(
            GetEquipItem(BattleBagCfgMgr.Instance.GetBagItemGraphData(row.RelationBagWeaponID)),
            m_tfPiece
        )!;
        m_piece.Init(row, isBlackMask);
        m_textName.text = isBlackMask ? CodexLook.Unknown : row.NameID;
        m_textDesc.text = isBlackMask ? CodexLook.Hint(row.CurrencyType, row.CurrencyCnt) : row.DescID;
    }

    protected override void OnCreate() => AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundCommonTips);

    private void OnClickCloseBtn() => Close();
}
