namespace Holm.Game;

/// <summary>A comic's cover: its picture in the colour of its quality. It takes any size.</summary>
[Template("ManHuaCover")]
public sealed partial class ManHuaCover : UIWindowWidget
{
    /// <summary>Null leaves it blank.</summary>
    public void Init(ManhuaBaseConfig? book, string plate = "")
    {
        UICommonCfg.SetSprite(m_imgCover, ManHuaDataMgr.GetBookNameQuailtyBg(book?.Quality ?? 0));
        m_imgIcon.sceneObject.SetActive(book != null);
        if (book != null)
            UICommonCfg.SetSprite(m_imgIcon, book.Icon);
        m_textPlate.text = plate;
    }
}

/// <summary>A comic's skill with the mana that it costs.</summary>
[Template("ManHuaSkillIcon")]
public sealed partial class ManHuaSkillIcon : UIWindowWidget
{
    /// <summary>Null hides it.</summary>
    public void Init(SkillBaseConfg? skill)
    {
        Show(skill != null);
        if (skill == null)
            return;
        m_imgIcon.sceneObject.SetActive(skill.SkillIcon != "");
        if (skill.SkillIcon != "")
            UICommonCfg.SetSprite(m_imgIcon, skill.SkillIcon);
        m_textMana.text = $"{skill.CostMana:0}";
    }
}

/// <summary>A comic's skill in a row: picture, name and what it does.</summary>
[Template("ManHuaSkillRow")]
public partial class ManHuaSkillRow : UIWindowWidget
{
    private ManHuaSkillIcon m_icon = null!;

    /// <summary>Null hides it.</summary>
    /// <param name="level">The comic's level, where it is to stand beside the name.</param>
    public void Init(SkillBaseConfg? skill, int level = 0)
    {
        Show(skill != null);
        if (skill == null)
            return;
        m_icon.Init(skill);
        m_textName.text = level > 0 ? G.R(Texts.Comics.SkillAndLevel, skill.SkillName, level) : skill.SkillName;
        m_textDesc.text = skill.SkillDesc;
    }

    protected override void BindMemberProperty() => m_icon = CreateWidget<ManHuaSkillIcon>(m_itemIcon)!;
}

/// <summary>The head of a comic's window: its cover on its quality, its level, and what it is about.</summary>
[Template("ManHuaStage")]
public sealed partial class ManHuaStage : UIWindowWidget
{
    private ManHuaCover m_cover = null!;

    public void Init(ManhuaBaseConfig? book, int level, bool hasNext)
    {
        m_cover.Init(book, ManHuaDataMgr.GetQuailtyTitleText(book?.Quality ?? 0));
        UICommonCfg.SetStage(m_imgStage, (ColorQuality)(book?.Quality ?? 1));
        m_textName.text = book?.Name ?? "";
        m_textDesc.text = book?.Desc ?? "";
        m_textLevel.text = G.R(Texts.Comics.SkillLevel, level);
        m_textNextLevel.text = G.R(Texts.Comics.SkillLevel, level + 1);
        m_textNextLevel.SetActive(hasNext);
        m_goArrow.SetActive(hasNext);
    }

    protected override void BindMemberProperty() => m_cover = CreateWidget<ManHuaCover>(m_itemCover)!;
}
