/*
 * Fills a tip window for one battle piece. Init first sets every part for the kind of piece, then
 * branches: a super weapon is looked up by its LinkID, any other piece by its merge row, and a
 * bullet gets only a description. Both weapon paths collect listed values and pass them to
 * ShowValues, which has Describe turn them into battle numbers from the player's current
 * attributes. WeaponSkillItem draws the cells for skills and for super weapons, and a tap on the
 * latter unfolds the recipe.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Explains a piece of the merge bag in the middle of a battle: a weapon, a super weapon or the gun's bullet.</summary>
[Template("BagWeaponTipUI")]
public sealed partial class BagWeaponTipUI : UIWindow
{
    /// <summary>The column CalculateType: how a merge level's value joins the weapon's own.</summary>
    private const int Added = 1,
        Multiplied = 2;

    private SuperWeaponPicture m_picture = null!;
    private SuperWeaponRecipe m_recipe = null!;
    /// <summary>
    /// Null until the first Fill, which takes each list by reference and so can store the cells it
    /// makes for the next call.
    /// </summary>
    private List<BagWeaponDetailAttrItem>? m_BagWeaponAttrs;
    private List<WeaponSkillItem>? m_weaponSkillItems,
        m_superWeaponSkillItems;

    private static BagWeaponConfigMgr Tables => BagWeaponConfigMgr.Instance;
    /// <summary>
    /// Looked up anew at each use and null when there is no battle player; the callers then fall
    /// back to level 0, star 0 and unlearned skills.
    /// </summary>
    private static BattlePlayer? Player => BattleCoreSys.Instance.GetCurBattlePlayer();

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    public void Init(BattleBagItemData itemData)
    {
        if (BattleBagCfgMgr.Instance.GetBagItemCfg(itemData.ItemID) is not { } piece)
            return;
        var isSuper = itemData.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_SUPER_WEAPON;
        var isBullet = itemData.Type == BattleBagItemType.BATTLE_BAG_ITEM_TYPE_BULLET;
        // The wallet takes the path of an ordinary weapon but stops after its values: it has no
        // skills, element or super weapons to show.
        var isWallet = itemData.ItemID == Params.Int(ResDef.FuncIdDef.WalletItemID);
        m_textTitle.text = piece.Name;
        m_textLv.text = isSuper ? "" : G.R(Texts.Battle.WeaponLevel, itemData.MergeLv);
        m_textAttr.text = "";
        m_textAbout.SetActive(false);
        m_picture.Show(isSuper);
        m_imgBagWeaponIcon.sceneObject.SetActive(!isSuper);
        m_goGunAttrDecNode.SetActive(isBullet);
        m_tfAttrNode.sceneObject.SetActive(!isBullet);
        m_goSkillNode.SetActive(!isBullet && !isWallet);
        m_goSuperWeaponNode.SetActive(!isBullet && !isWallet && !isSuper);
        m_recipe.Show(false);
        // The element, the recipe and the text about the skill start hidden, because the branches
        // below turn them on only when they find a weapon, or on a tap. Without this a piece that
        // lacks one could show what an earlier Init left.
        m_goElement.SetActive(false);

        if (isSuper)
            RefreshSuperWeaponTipUI(itemData, (uint)piece.LinkID);
        else if (Tables.GetItemMergeCfg(itemData.ItemID, itemData.MergeLv) is { } merge)
        {
            UICommonCfg.SetSprite(m_imgBagWeaponIcon, BagItemLooks.GetIcon(itemData.ItemID, itemData.MergeLv));
            if (isBullet)
                m_textDec.text = SkillConfigMgr.Instance.GetBuildConfig(merge.BuildID)?.Desc ?? "";
            else
                RefreshEquipTipUI(itemData, merge, isWallet);
        }
    }

    protected override void BindMemberProperty()
    {
        m_picture = CreateWidget<SuperWeaponPicture>(m_itemSuperWeapon)!;
        m_recipe = CreateWidget<SuperWeaponRecipe>(m_itemSuperWeaponInfo)!;
    }

    /// <summary>The values of the merge level, joined with those of the weapon's level, and then the latter's remaining ones.</summary>
    private static List<(int Type, float Value)> Join(BattleBagItemMergeCfg merge, List<BagWeaponShowAttrData> ofLevel)
    {
        // With 10 from the weapon's level and 3 in the merge row, Added gives 13, Multiplied gives
        // 30, and any other CalculateType gives 3. If the level has no value of that type it
        // counts as 0, so Multiplied gives 0 and ShowValues leaves the row out.
        List<(int, float)> values = [];
        foreach (var entry in merge.ShowAttrData.Where(static entry => entry.ShowType > 0))
        {
            var own = ofLevel.Find(other => other.ShowType == entry.ShowType);
            // The matched entry is taken out of the caller's list, so that the last line appends
            // only the types the merge row didn't mention and none appears twice.
            if (own != null)
                ofLevel.Remove(own);
            var value = entry.CalculateType switch
            {
                Added => (own?.ShowTypeParam ?? 0) + entry.ShowTypeParam,
                Multiplied => (own?.ShowTypeParam ?? 0) * entry.ShowTypeParam,
                _ => entry.ShowTypeParam,
            };
            values.Add((entry.ShowType, value));
        }
        return [.. values, .. ofLevel.Select(static entry => (entry.ShowType, entry.ShowTypeParam))];
    }

    /// <summary>Reckoned as the battle does, from the attributes that the piece has there.</summary>
    private static string Describe(ItemShowType type, float listed, ActorAttrData piece, float starsTimes, FP petRatio)
    {
        var merged = FP.One + piece.MergeLvRatio;
        // With ratio 1.2, attack 100, fixed value 30, a merge ratio of 0.5 and no pet, a hit is
        // (120 + 30) * 1.5 = 225. The fixed value is added before the merge and pet ratios, so
        // both raise it too.
        var hit = (piece.OutsideDamageRatio * piece.Atk + piece.WeaponLvUpFixedValue) * merged * petRatio;
        var health = (piece.MaxHp * piece.BagWeaponAddHPRatio + piece.BagWeaponHP) * merged;
        var help = health * (FP.One + piece.CasterDamageRatio);
        // Only these types are reckoned from attributes. The ten-second value multiplies the hit
        // by the listed number and the stars: a hit of 225 listed as 4 with stars 1.5 gives 1350.
        // The pet ratio counts for hits and shields, but not for health or its recovery.
        FP? value = type switch
        {
            ItemShowType.AttackType => hit,
            ItemShowType.TenSecondsType => hit * FP.FromFloat(listed * starsTimes),
            ItemShowType.RecoverHPPercentType => piece.RecoverHpRatio * help + piece.RecoverHp,
            ItemShowType.RecoverShieldPercentType => (piece.RecoverShiledRatio * help + piece.RecoverShiled) * petRatio,
            ItemShowType.HPRatioType => health,
            _ => (FP?)null,
        };
        // Types that aren't reckoned keep the listed value in the table's own wording. Reckoned
        // ones become whole numbers of at least 1, so a tiny effect isn't shown as 0.
        return value == null ? Tables.GetBagWeaponPreviewDecs(type, listed) : $"{Math.Max(value.Value.AsInt, 1)}";
    }

    private void ShowElement(uint magicType)
    {
        m_goElement.SetActive(true);
        UICommonCfg.SetSprite(m_imgElement, UICommonCfg.GetMagicTypeIcon(magicType));
    }

    private void ShowAbout(int skillId)
    {
        m_textAbout.text = SkillConfigMgr.Instance.GetSkillBaseConfig((uint)skillId)?.SkillDesc ?? "";
        m_textAbout.SetActive(true);
    }

    private void RefreshEquipTipUI(BattleBagItemData piece, BattleBagItemMergeCfg merge, bool isWallet)
    {
        var level = (int)(Player?.GetPickWeaponLv((uint)piece.ItemID) ?? 0);
        // Comes before the check for a weapon, so that the wallet, and a piece without a weapon
        // row, still show their values.
        ShowValues(piece, Join(merge, Tables.GetBagWeaponShowAttrDataList(piece.ItemID, level) ?? []));
        if (isWallet || Tables.GetBagWeaponConfig(piece.ItemID) is not { } weapon)
            return;

        m_imgStage.color = WeaponLooks.StageColor(weapon.Quality);
        m_textAttr.text = weapon.Title[0];
        ShowElement(weapon.MagicType);
        ShowAbout(weapon.SkillID);
        // A default skill is shown as owned even if its build isn't counted among the player's;
        // the others need a count above 0. Without a player the comparison with null is false.
        this.Fill(
            ref m_weaponSkillItems,
            Tables.GetSkillUnlockCfgList(piece.ItemID) ?? [],
            m_tfSkills,
            static (cell, row) => cell.ShowBuild((uint)row.BuildID, Player?.GetHadBuildCnt((uint)row.BuildID) > 0, row.IsDefaultGet == 1)
        );
        ShowSuperWeapon(piece.ItemID);
    }

    private void RefreshSuperWeaponTipUI(BattleBagItemData piece, uint id)
    {
        if (Tables.GetSuperWeaponBaseConfig(id) is not { } weapon)
            return;
        m_imgStage.color = WeaponLooks.StageColor(weapon.Quality);
        m_textAttr.text = weapon.Title[0];
        ShowElement(weapon.MagicType);
        ShowAbout(weapon.SkillID);
        m_picture.Init(weapon);

        var star = Player?.m_mergeBagMgr.GetBattleSuperWeaponEntry(id)?.Star ?? 0;
        // A super weapon has no merge row to join, so its values for this star are used as they
        // are listed.
        ShowValues(
            piece,
            Tables.GetSuperWeaponShowAttrDataList(id, star)?.ConvertAll(static entry => (entry.ShowType, entry.ShowTypeParam)) ?? []
        );
        this.Fill(
            ref m_weaponSkillItems,
            Tables.GetSuperWeaponSkillUnlockCfgs(id) ?? [],
            m_tfSkills,
            static (cell, row) => cell.ShowBuild((uint)row.BuildID, Player?.GetHadBuildCnt((uint)row.BuildID) > 0, isDefault: false)
        );
    }

    private void ShowValues(BattleBagItemData piece, List<(int Type, float Value)> values)
    {
        // The attributes belong to this very piece with its merge level. Without them nothing can
        // be reckoned, and the value cells are left as they are.
        if (Player?.GetTempOutBagItemAttr(piece) is not { } attributes)
            return;
        var star = (int)(Player.m_createParam.PickWeaponData.Find(weapon => weapon.weaponId == piece.ItemID)?.Star ?? 0);
        var starsTimes = Tables.GetStarsTimes(piece.ItemID, star);
        // Searched by Uid rather than ItemID, since two pieces of the same kind may lie in
        // different pets' bags. A piece that no pet carries gets ratio 1, which changes nothing.
        var carrier = Player.GetPetBagDatas().Find(slot => slot.PetBagWeaponList.Exists(weapon => weapon.Uid == piece.uid));
        var petRatio = carrier == null ? FP.One : Player.GetPetRatio(carrier.PetID);
        this.Fill(
            ref m_BagWeaponAttrs,
            values.FindAll(static entry => entry.Value > 0),
            m_tfAttrNode,
            (cell, entry) =>
                cell.Show((ItemShowType)entry.Type, Describe((ItemShowType)entry.Type, entry.Value, attributes, starsTimes, petRatio))
        );
    }

    /// <summary>The activated super weapons that the weapon is a part of; a tap unfolds the recipe.</summary>
    private void ShowSuperWeapon(int weaponId)
    {
        var made = SuperWeaponDataMgr.Instance.GetSuperWeaponData(true).FindAll(weapon => weapon.CheckContainWeaponID(weaponId));
        // The hint for an empty list depends on the activated super weapons alone, not on whether
        // their other parts were taken along.
        m_goEmpty.SetActive(made.Count == 0);
        this.Fill(
            ref m_superWeaponSkillItems,
            made,
            m_tfSuperWeapons,
            (cell, weapon) => cell.ShowSuperWeapon(weapon.Config, () => ShowSuperWeaponMerge(weapon.Config))
        );
    }

    private void ShowSuperWeaponMerge(SuperWeaponBaseConfig weapon)
    {
        m_recipe.Show(true);
        // The test is true for a part the player didn't pick. It is true for all parts when there
        // is no player, because null isn't equal to true.
        m_recipe.Init(weapon, static part => Player?.CheckIsPickWeaponItem(part) != true);
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A skill or a super weapon with its name, grey while this battle doesn't have it.</summary>
[Template("WeaponSkillItem")]
public sealed partial class WeaponSkillItem : UIEventItem<WeaponSkillItem>
{
    private static readonly Color s_had = UICommonCfg.ParseColor("2582C9"),
        s_lacking = UICommonCfg.ParseColor("606787");

    private SkillItem m_skill = null!;

    /// <summary>
    /// An unknown build leaves the cell as it was. A default skill has the colour of an owned one
    /// whatever isLearned says, and also gets its own mark.
    /// </summary>
    public void ShowBuild(uint buildId, bool isLearned, bool isDefault)
    {
        if (SkillConfigMgr.Instance.GetBuildConfig(buildId) is not { } build)
            return;
        m_skill.InitItem(build);
        ShowName(build.Name, isLearned || isDefault);
        m_goDefaultGet.SetActive(isDefault);
        BindClickEvent(_ => WeaponSkillTipUI.Show(build, m_skill.transform));
    }

    public void ShowSuperWeapon(SuperWeaponBaseConfig weapon, Action unfold)
    {
        m_skill.InitItem(WeaponLooks.PieceIcon(weapon.LinkBagItemId), (ColorQuality)weapon.Quality);
        // Coloured by whether the super weapon can be activated in battle, which is asked of
        // SuperWeaponDataMgr and not of the merge bag.
        ShowName(weapon.Name, SuperWeaponDataMgr.Instance.CheckCanActiveBattle(weapon.SuperWeaponID));
        BindClickEvent(_ => unfold());
    }

    protected override void BindMemberProperty() => m_skill = CreateWidget<SkillItem>(m_itemSkill)!;

    /// <summary>
    /// Colour and grey picture are set together in both directions, so a cell that Fill uses again
    /// for another row doesn't keep its old state.
    /// </summary>
    private void ShowName(string title, bool isHad)
    {
        m_textName.text = title;
        m_textName.color = isHad ? s_had : s_lacking;
        m_skill.SetGray(!isHad);
    }
}
