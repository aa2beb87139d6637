/*
 * Holds three windows that only show comics: the celebration of a new one, the store's description
 * and the overview of those owned. The first two read the config by comic id, so they work without
 * an entry in ManHuaDataMgr, and take bonuses and skill from the row of level 1. The overview
 * reads the role's own totals and slots instead. The two small line classes at the end turn one
 * bonus or one slot into a row.
 */
namespace Holm.Game;

/// <summary>Celebrates a comic that was taken, with its first bonus and its skill.</summary>
[Template("ManHuaActivateTipsUI")]
public sealed partial class ManHuaActivateTipsUI : CelebrationWindow
{
    private ManHuaCover m_cover = null!;
    private ManHuaSkillRow m_skill = null!;

    public void Init(int manHuaId)
    {
        // May be null for an unknown id; the cover is then blank and the texts empty.
        var book = ManHuaConfigMgr.Instance.GetManHuaBaseConfig(manHuaId);
        m_cover.Init(book, ManHuaDataMgr.GetQuailtyTitleText(book?.Quality ?? 0));
        m_textName.text = book?.Name ?? "";
        m_textDesc.text = book?.Desc ?? "";

        var first = ManHuaConfigMgr.Instance.GetManHuaUpConfig(manHuaId, 1);
        var bonus = ManHuaBookData.BonusesOf(first).FirstOrDefault();
        // A first level without bonuses hides the whole block, so its text needn't be cleared.
        m_goBonus.SetActive(bonus != null);
        if (bonus != null)
            m_textBonus.text = G.R(
                Texts.Comics.Bonus,
                AttrStepLine.NameOf(bonus.DataType),
                AttrStepLine.ValueOf(bonus.DataType, bonus.Value)
            );
        // A null skill makes the row hide itself.
        m_skill.Init(ManHuaBookData.SkillOf(first));
    }

    protected override void BindMemberProperty()
    {
        m_cover = CreateWidget<ManHuaCover>(m_itemCover)!;
        m_skill = CreateWidget<ManHuaSkillRow>(m_itemSkill)!;
    }
}

/// <summary>A comic as the store describes it: with what its first level brings.</summary>
[Template("ManHuaShuDetailsTips")]
public sealed partial class ManHuaShuDetailsTips : UIWindow
{
    private List<ManHuaShuDetailsAttrsItem>? m_attrsItems;
    private ManHuaStage m_stage = null!;
    private ManHuaSkillRow m_skill = null!;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// The level given is only displayed. Bonuses and skill come from level 1 whatever it is.
    /// </summary>
    public void Init(int manHuaId, int lv)
    {
        // False for hasNext hides the arrow and the next level, which have no meaning in a
        // description.
        m_stage.Init(ManHuaConfigMgr.Instance.GetManHuaBaseConfig(manHuaId), lv, false);
        var first = ManHuaConfigMgr.Instance.GetManHuaUpConfig(manHuaId, 1);
        var bonuses = ManHuaBookData.BonusesOf(first);
        m_goBonusHead.SetActive(bonuses.Count > 0);
        // Lines made earlier are handed in again through the field, so a second Init can use them.
        this.Fill(ref m_attrsItems, bonuses, m_tfAttrs, (line, bonus) => line.SetValue(bonus), m_itemAttr);

        var skill = ManHuaBookData.SkillOf(first);
        // The row hides itself on null but its heading doesn't, so that is switched here.
        m_goSkillHead.SetActive(skill != null);
        m_skill.Init(skill);
    }

    protected override void BindMemberProperty()
    {
        m_stage = CreateWidget<ManHuaStage>(m_itemStage)!;
        m_skill = CreateWidget<ManHuaSkillRow>(m_itemSkill)!;
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>What all owned comics bring together, and the skills in the slots.</summary>
[Template("ManHuaShuOverviewTips")]
public sealed partial class ManHuaShuOverviewTips : UIWindow
{
    private List<ManHuaShuDetailsAttrsItem>? m_attrsItems;
    private List<ManHuaShuOverviewSkillItem>? m_skillItems;

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>
    /// Draws the state of the moment it is called. This window listens to no event, so a later
    /// change shows up only when InitUI runs again.
    /// </summary>
    public void InitUI()
    {
        var totals = ManHuaDataMgr.Instance.GetManHuaAllAttrImpactDatas();
        m_goNoBonus.SetActive(totals.Count == 0);
        this.Fill(ref m_attrsItems, totals, m_tfAttrs, (line, total) => line.SetValue(total), m_itemAttr);

        // Holds filled and empty entries alike as the server sent them, so the note about no
        // skills goes by the number of entries.
        var slots = ManHuaDataMgr.Instance.ManhuaBattleDatas;
        m_goNoSkill.SetActive(slots.Count == 0);
        this.Fill(ref m_skillItems, slots, m_tfSkills, (row, slot) => row.Init(slot), m_itemSkill);
    }

    /// <summary>
    /// The window takes no arguments, so it can fill itself here and needs no Init from whoever
    /// opens it.
    /// </summary>
    protected override void OnCreate() => InitUI();

    private void OnClickCloseBtn() => Close();
}

/// <summary>A bonus of a comic, or the sum of all.</summary>
public sealed class ManHuaShuDetailsAttrsItem : AttrStepLine
{
    /// <summary>
    /// Null is written as attribute 0 with value 0.
    /// </summary>
    public void SetValue(ResAttrImpactData? now) => Write(now?.DataType ?? 0, now?.Value ?? 0);
}

/// <summary>The skill in a slot.</summary>
public sealed class ManHuaShuOverviewSkillItem : ManHuaSkillRow
{
    public void Init(CSManhuaBattleDataEntry slot)
    {
        var book = ManHuaDataMgr.Instance.GetManHuaDataEntry(slot.ManhuaID);
        // Calls the inherited Init with skill and level. A slot whose comic isn't held passes null
        // and 0, which hides the row, as does a comic without a skill.
        Init(book?.SkillCfg, book?.Level ?? 0);
    }
}
