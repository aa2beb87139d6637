/*
 * Draws a pet's star step with its cost, the figures its skills give now, and a ladder of stars
 * with their skills. Refresh compares the pet's star with m_curPetStar: a higher one opens the
 * celebration, and any change redraws skills and ladder. ShowSkills gathers the skills in force,
 * GetShowSkillList turns them into PetUpQualityShowData lines, and PetUpQualityShowItem writes
 * each with its gain. The ladder's cells read m_upStarCfgList and m_petData when they are drawn,
 * so both must be set before the list gets its count.
 */
namespace Holm.Game;

/// <summary>A pet's next star, what its skills give now, and the ladder of those to come.</summary>
[Template("PetUpStarPage")]
public sealed partial class PetUpStarPage : PetDevelopPage
{
    private PetStage m_stage = null!;
    private StepCostItem m_material = null!;
    private UIRecycleListWidget<PetQualitySkillItem> m_ladder = null!;
    private List<PetUpQualityShowItem>? m_effectItems;
    private List<PetUpStarConfig> m_upStarCfgList = [];

    // The star that was last drawn: a higher one is celebrated.
    private uint m_curPetStar = uint.MaxValue;

    private static PetConfigMgr Tables => PetConfigMgr.Instance;

    /// <summary>Adds the lines that a skill has in the panel.</summary>
    public static void GetShowSkillList(PetSkillConfig skill, ref List<PetUpQualityShowData> list)
    {
        var type = (PetSkillType)skill.SkillType;
        // Positions count from 1, so position 2 is SkillParam[1]. Types not listed here give no
        // lines; a new pair of type and position also needs a case in PetUpQualityShowItem.Init,
        // or its texts aren't written.
        int[] shown = type switch
        {
            PetSkillType.PET_CONSUME_ENERGY_UP_lV => [2, 4],
            PetSkillType.PET_ADD_ENERGY_MAX_VALUE => [1],
            PetSkillType.PET_BATTLE => [2],
            _ => [],
        };
        foreach (var param in shown)
            if (skill.SkillParam[param - 1] is var value and not 0)
                list.Add(PetUpQualityShowData.Create(type, param, value));
    }

    public override void Init()
    {
        // No star is above uint.MaxValue, so the first Refresh celebrates nothing, yet the star
        // differs from it and the skills are drawn. Reset before base.Init, so that anything drawn
        // from there on counts as the first time.
        m_curPetStar = uint.MaxValue;
        base.Init();
    }

    protected override void BindMemberProperty()
    {
        m_stage = CreateWidget<PetStage>(m_itemStage)!;
        m_material = CreateWidget<StepCostItem>(m_itemMaterial)!;
        m_ladder = CreateWidget<UIRecycleListWidget<PetQualitySkillItem>>(m_scrollList.sceneObject)!;
    }

    /// <summary>
    /// Starts with no rows; ShowSkills sets the count later. The callback reads the field at each
    /// call, so it sees the list that ShowSkills has put there.
    /// </summary>
    protected override void OnCreate() =>
        m_ladder.Init(0, m_itemStep, (step, i) => step.Init(m_upStarCfgList[i], m_petData!.PetStar, i == m_upStarCfgList.Count - 1));

    protected override void Refresh(PetData pet)
    {
        if (pet.PetStar > m_curPetStar)
            UISys.Mgr.ShowWindowAsync<PetUpStarSucceed>(window => window.Init(pet));
        var (now, next) = (pet.GetPetUpStarCfg, pet.GetNextPetUpStarConfig);
        m_stage.Init(pet, next != null);
        PetWords.WriteQuality(m_stage.Now, pet);
        PetWords.WriteQuality(m_stage.Next, next);

        m_btnUpStar.sceneObject.SetActive(next != null);
        m_goMax.SetActive(next == null);
        // The cost of the next star stands in the row of the present one. Item ID 0 is passed when
        // there is no next star.
        m_material.InitData(next != null && now != null ? (uint)now.CostItemID : 0, (uint)(now?.CostItemCnt ?? 0));
        if (now != null)
            ShowAttrs([.. PetWords.Steps(now.ImpactData, next?.ImpactData), InheritedAttack(now, next)], m_tfAttrs);
        // While the star stays the same, a refresh leaves the ladder at the place it was scrolled
        // to.
        if (pet.PetStar != m_curPetStar)
            ShowSkills(pet);
        m_curPetStar = pet.PetStar;
    }

    private static EquipProTipItemParam InheritedAttack(PetUpStarConfig now, PetUpStarConfig? next)
    {
        var changes = next != null && next.FightDamageRatio != now.FightDamageRatio;
        return new(G.R(Texts.Pets.InheritedAttack), now.FightDamageRatio, next?.FightDamageRatio ?? 0, changes, true, false, changes);
    }

    /// <summary>
    /// A null row gives no skills, and OfType drops the IDs that have no config.
    /// </summary>
    private static IEnumerable<PetSkillConfig> SkillsOf(PetUpStarConfig? star) =>
        star?.PetSkillList.Select(Tables.GetPetSkillConfig).OfType<PetSkillConfig>() ?? [];

    private static List<PetUpQualityShowData> LinesOf(IEnumerable<PetSkillConfig> skills)
    {
        List<PetUpQualityShowData> lines = [];
        foreach (var skill in skills)
            GetShowSkillList(skill, ref lines);
        return lines;
    }

    private void ShowSkills(PetData pet)
    {
        // A later star's skill takes the place of an earlier one of its type.
        var inForce = new OrderedDictionary<uint, PetSkillConfig>();
        // Runs through the stars from the first to the present, since a skill lasts until it is
        // replaced. With type A at star 1, B at 2 and A again at 3, a pet at star 3 has the A of
        // star 3, still in first place, and then B.
        for (var star = (uint)(pet.GetBaseConfig?.InitStar ?? 1); star <= pet.PetStar; star++)
            foreach (var skill in SkillsOf(Tables.GetPetUpStarCfg(pet.PetId, star)))
                inForce[skill.SkillType] = skill;
        // The second list holds the lines of the next star alone, so a skill which that star
        // doesn't bring finds no match and shows no gain.
        var (now, next) = (LinesOf(inForce.Values), LinesOf(SkillsOf(pet.GetNextPetUpStarConfig)));
        this.Fill(ref m_effectItems, now, m_tfEffects, (item, line) => item.Init(line, next), m_itemEffect);

        m_upStarCfgList =
        [
            .. pet.LockSkillStarList.Select(star => Tables.GetPetUpStarCfg(pet.PetId, star)!).Where(static row => row.IsShowNode != 0),
        ];
        // The lines filled in above can change the layout; it is worked out now, before the ladder
        // gets its rows and is scrolled.
        LayoutRebuilder.ForceRebuildLayoutImmediate(transform);
        m_ladder.SetItemCount(m_upStarCfgList.Count);
        // Goes to the last rung reached: with stars 2, 5 and 8 and a pet at 6, index 1. A pet
        // below them all gives -1, which becomes 0.
        if (m_upStarCfgList.Count > 0)
            m_ladder.LoopRectView.MoveToIndex(Math.Max(0, m_upStarCfgList.FindLastIndex(row => row.PetStar <= pet.PetStar)));
    }

    private void OnClickUpStarBtn()
    {
        if (m_petData is { } pet)
            PetNetMgr.Instance.PetUpStarReq(pet.PetId);
    }
}

/// <summary>One figure of a pet's skill.</summary>
/// <param name="ParamType">Which of the skill's parameters, from 1.</param>
public sealed record PetUpQualityShowData(PetSkillType Type, int ParamType, int ParamVal)
{
    public static PetUpQualityShowData Create(PetSkillType type, int paramType, int value) => new(type, paramType, value);
}

/// <summary>A figure of a skill, with what the next star adds to it.</summary>
[Template("PetUpStarPage/m_itemEffect")]
public sealed partial class PetUpQualityShowItem : UIWindowWidget
{
    private const int AnyWeapon = 7;

    // From 1 on
    private static readonly TextDefine[] s_kinds =
    [
        Texts.Pets.Physical,
        Texts.Pets.Ice,
        Texts.Pets.Fire,
        Texts.Pets.Poison,
        Texts.Pets.Thunder,
        Texts.Pets.Shield,
        Texts.Pets.AllWeapons,
    ];

    public void Init(PetUpQualityShowData data, List<PetUpQualityShowData> next)
    {
        // Without a matching line the subtraction gives null, not a negative number. With 3 now
        // and 5 next, the gain is 2.
        var gain = next.Find(line => (line.Type, line.ParamType) == (data.Type, data.ParamType))?.ParamVal - data.ParamVal;
        switch (data.Type, data.ParamType)
        {
            case (PetSkillType.PET_CONSUME_ENERGY_UP_lV, 2):
                Write(Texts.Pets.RaisesWeapons, Figure(Texts.Pets.WeaponLevels, Texts.Pets.WeaponLevelsMore));
                break;
            case (PetSkillType.PET_CONSUME_ENERGY_UP_lV, 4):
                // Values 1 to 7 take entries 0 to 6; any other gives an empty word. Value 7 is
                // written alone, without the phrase for weapons of one kind.
                var kind = data.ParamVal is >= 1 and <= AnyWeapon ? G.R(s_kinds[data.ParamVal - 1]) : "";
                Write(Texts.Pets.WorksFor, data.ParamVal == AnyWeapon ? kind : G.R(Texts.Pets.WeaponsOfKind, kind));
                break;
            case (PetSkillType.PET_ADD_ENERGY_MAX_VALUE, 1):
                Write(Texts.Pets.EnergyRoom, Figure(Texts.Pets.Energy, Texts.Pets.EnergyMore));
                break;
            case (PetSkillType.PET_BATTLE, 2):
                Write(Texts.Pets.OwnAttack, Figure(Texts.Pets.Attack, Texts.Pets.AttackMore));
                break;
        }

        string Figure(TextDefine alone, TextDefine withGain) =>
            gain is null or 0 ? G.R(alone, data.ParamVal) : G.R(withGain, data.ParamVal, gain);
    }

    private void Write(TextDefine what, string value)
    {
        m_textType.text = G.R(what);
        m_textValue.text = value;
    }
}

/// <summary>A rung of the ladder: the skills of a star, and the bar that leads on to the next.</summary>
[Template("PetUpStarPage/m_itemStep")]
public sealed partial class PetQualitySkillItem : UILoopItemWidget
{
    public void Init(PetUpStarConfig? row, uint petStar, bool isEnd)
    {
        Show(row != null);
        if (row == null)
            return;
        m_goBar.SetActive(!isEnd);
        // For a pet at star 5, the rung of star 3 is open with its bar filled, that of 5 is open
        // with the bar empty, and that of 8 is locked.
        m_goBarFill.SetActive(row.PetStar < petStar);
        m_goLock.SetActive(petStar < row.PetStar);
        UICommonCfg.SetSprite(m_imgQuality, UICommonCfg.GetItemCircleQualityImgName((ColorQuality)row.Quality));
        PetWords.WriteQuality(m_textStar, row);
        m_textDesc.text = PetWords.SkillsOf(row);
    }
}
