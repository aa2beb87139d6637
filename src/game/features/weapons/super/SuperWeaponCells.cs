namespace Holm.Game;

/// <summary>A weapon of a recipe at the merge level that it needs. A tap explains it.</summary>
[Template("SuperWeaponUIMergeItem")]
public sealed partial class SuperWeaponUIMergeItem : UIEventItem<SuperWeaponUIMergeItem>
{
    /// <param name="showAdd">A plus sign stands before it.</param>
    public void Init(SuperWeaponMergeItem cfg, bool showAdd, bool isGray = false)
    {
        if (BagWeaponConfigMgr.Instance.GetBagWeaponConfig(cfg.ID) is not { } weapon)
            return;
        WeaponLooks.SetFrame(m_imgQuality, weapon.Quality);
        UICommonCfg.SetSprite(m_imgIcon, WeaponLooks.PieceIcon(weapon.LinkBagItemId, cfg.Level));
        UISpriteHelper.Instance.SetGray(m_imgQuality.sceneObject, isGray);
        m_textNum.text = G.R(Texts.Battle.WeaponLevel, cfg.Level);
        m_goImage.SetActive(showAdd);
        BindClickEvent(_ => WeaponLooks.ShowChipTip(cfg.ID));
    }
}

/// <summary>A super weapon in its frame. A tap explains it.</summary>
[Template("SuperWeaponMergeTargetItem")]
public sealed partial class SuperWeaponMergeTargetItem : UIEventItem<SuperWeaponMergeTargetItem>
{
    /// <summary>The tip of its blueprint tells all about it.</summary>
    public static void ShowTips(SuperWeaponBaseConfig cfg) => BootyHelper.SimpleClickFunc((uint)cfg.CostItemID);

    public void InitItem(uint superWeaponID) => Init(BagWeaponConfigMgr.Instance.GetSuperWeaponBaseConfig(superWeaponID));

    public void Init(SuperWeaponBaseConfig? cfg)
    {
        if (cfg == null)
            return;
        WeaponLooks.SetFrame(m_imgQuality, cfg.Quality);
        UICommonCfg.SetSprite(m_imgIcon, WeaponLooks.PieceIcon(cfg.LinkBagItemId));
        BindClickEvent(_ => ShowTips(cfg));
    }
}

/// <summary>A whole recipe in a row: its weapons, the last one first, and the super weapon that they make.</summary>
[Template("SuperWeaponRecipe")]
public sealed partial class SuperWeaponRecipe : UIWindowWidget
{
    private SuperWeaponMergeTargetItem m_targetItem = null!;
    private List<SuperWeaponUIMergeItem>? m_mergeList;

    /// <param name="isLacking">Which weapons are drawn grey.</param>
    public void Init(SuperWeaponBaseConfig cfg, Func<int, bool>? isLacking = null)
    {
        var parts = SuperWeaponData.RecipeOf(cfg.SuperWeaponID);
        parts.Reverse();
        m_targetItem.Init(cfg);
        this.Fill(
            ref m_mergeList,
            parts,
            m_rectMergeNode,
            (cell, part) => cell.Init(part, part != parts[0], isLacking?.Invoke(part.ID) == true)
        );
    }

    protected override void BindMemberProperty() => m_targetItem = CreateWidget<SuperWeaponMergeTargetItem>(m_itemTargetWeapon)!;
}

/// <summary>A skill of a super weapon, grey with the star that it needs until that is reached. A tap explains it.</summary>
[Template("SuperWeaponUISkillItem")]
public sealed partial class SuperWeaponUISkillItem : UIEventItem<SuperWeaponUISkillItem>
{
    private SkillItem m_skill = null!;

    public BuildConfig? BuildConfig { get; private set; }

    public void InitInfo(SuperWeaponSkillUnlockCfg cfg, bool isLock)
    {
        BuildConfig = SkillConfigMgr.Instance.GetBuildConfig((uint)cfg.BuildID);
        m_skill.InitItem(BuildConfig);
        m_skill.SetGray(isLock);
        m_goLock.SetActive(isLock);
        m_goUnlock.SetActive(!isLock);
        m_textName.text = G.R(Texts.Weapons.StarsTimes, cfg.UnlockStar);
    }

    internal static void ShowAll(
        UIWindowBase owner,
        ref List<SuperWeaponUISkillItem>? cells,
        uint superWeaponId,
        int star,
        Transform parent
    ) =>
        owner.Fill(
            ref cells,
            BagWeaponConfigMgr.Instance.GetSuperWeaponSkillUnlockCfgs(superWeaponId) ?? [],
            parent,
            (cell, row) => cell.InitInfo(row, star < row.UnlockStar)
        );

    protected override void BindMemberProperty()
    {
        m_skill = CreateWidget<SkillItem>(m_itemSkill)!;
        BindClickEvent(_ => WeaponSkillTipUI.Show(BuildConfig, m_transform));
    }
}

/// <summary>A super weapon large and floating, between its two effects.</summary>
[Template("SuperWeaponPicture")]
public sealed partial class SuperWeaponPicture : UIWindowWidget
{
    private SuperWeaponBaseConfig? m_shown;

    public void Init(SuperWeaponBaseConfig cfg)
    {
        if (cfg == m_shown)
            return;
        m_shown = cfg;
        UICommonCfg.SetSprite(m_imgIcon, cfg.WeaponResearchIcon);
        m_imgIcon.transform.localRotation = Quaternion.Euler(0, 0, cfg.BigWeaponRotate);
        DestroyEffect();
        foreach (var (effect, node) in cfg.EffectIDs.Zip([m_tfEffFront, m_tfEffBack]))
            if (effect != 0)
                CreateUIEffect((uint)effect, node);
    }
}
