/*
 * Shows a button labelled with a skill's display number and has the caster perform that skill on a
 * click. The behaviour calls OnGUI in each update: it makes the button once the number is
 * positive, and afterwards shows, hides and relabels it. Whoever drives the preview sets the
 * caster and the number; a click without a caster is only logged.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>Holds the preview in the skill editor's scene.</summary>
public sealed class SkillPreviewBehaviour : Behaviour
{
    public SkillEditorPreview Preview { get; } = new();

    protected override void Update() => Preview.OnGUI();
}

/// <summary>A button that plays a skill's timeline on a caster. Whoever drives the editor names both.</summary>
public sealed class SkillEditorPreview
{
    private SceneObject? m_button;

    public ActorEntity? m_casterActor { get; set; }
    public int m_skillDispId { get; set; }

    public void OnGUI()
    {
        if (m_button == null && m_skillDispId <= 0)
            return;
        if (m_button == null)
        {
            m_button = DebugSys.Instance.Show("SkillPreviewButton");
            // The listener reads the number when the click comes, so it is added once and still
            // plays the right skill after a change.
            m_button.GetComponentInChildren<Button>()!.onClick.AddListener(() => OnSkillBtnClick(m_skillDispId));
        }
        m_button.SetActive(m_skillDispId > 0);
        // The lookup takes in inactive objects, as the line above may just have hidden the button.
        m_button.GetComponentInChildren<Text>(true)!.text = $"{m_skillDispId}";
    }

    public void OnSkillBtnClick(int skillDispId)
    {
        var skillId = GetSkillIdByDispId(0, skillDispId);
        if (skillId == 0)
            DLogger.Error("Cant find skillId by SkillDispId[{0}]", skillDispId);
        else if (m_casterActor == null)
            DLogger.Error("find caster gameobject failed, restart skill preview");
        else
            m_casterActor.GetCmpt<HeroSkillPreviewCtrl>()?.DoSkill(skillId, skillDispId, null);
    }

    public static uint GetSkillIdByDispId(uint casterResId, int skillDispId) =>
        SkillConfigMgr.Instance.GetSkillIdByDispIdForEditor(skillDispId);
}
