/*
 * Shows three windows about one pet: its arrival, a new star, and its skill. Each is filled
 * through its Init, and closes itself there if it gets nothing it can show. The star window sets
 * the table row of the star before beside that of the present star, adds a line for each attribute
 * and ends with the skills gained. Models and quality texts come from PetWords, the lists of
 * skills from PetLockSkillItem.
 */
namespace Holm.Game;

/// <summary>Celebrates a pet that has come.</summary>
[Template("PetActiveUI")]
public sealed partial class PetActiveUI : CelebrationWindow
{
    private UIActorWidget m_actor = null!;
    private PetLockSkillItem m_skills = null!;

    public override UIWindowType GetWindowType() => UIWindowType.WindowTop;

    public void Init(uint petId)
    {
        if (PetDataMgr.Instance.GetPetData(petId) is not { } pet)
        {
            Close();
            return;
        }
        m_actor.ShowPet(pet);
        m_textName.text = pet.PetName;
        m_skills.InitUi(pet.PetId, pet.PetStar, true);
    }

    protected override void BindMemberProperty()
    {
        m_actor = CreateWidgetByType<UIActorWidget>(m_tfModel)!;
        m_skills = CreateWidgetByType<PetLockSkillItem>(m_tfSkills)!;
    }
}

/// <summary>Celebrates a pet's star, with what it has brought.</summary>
[Template("PetUpStarSucceed")]
public sealed partial class PetUpStarSucceed : CelebrationWindow
{
    public void Init(PetData pet)
    {
        // PetStar is unsigned: at 0, the PetStar - 1 below would wrap round instead of giving a
        // star before.
        if (pet.PetStar == 0)
        {
            Close();
            return;
        }
        CreateWidgetByType<UIActorWidget>(m_tfModel)!.ShowPet(pet);
        if (PetConfigMgr.Instance.GetPetUpStarCfg(pet.PetId, pet.PetStar - 1) is { } before && pet.GetPetUpStarCfg is { } now)
        {
            m_textBefore.text = PetWords.QualityOf(before);
            m_textNow.text = PetWords.QualityOf(now);
            AddChange(G.R(Texts.Pets.HighestLevel), $"{before.MaxLevelLimit}", $"{now.MaxLevelLimit}");
            foreach (var step in PetWords.Steps(before.ImpactData, now.ImpactData))
                AddChange(step.proName, step.CurrentText, step.ChangeText);
        }

        m_tfSkills.sceneObject.SetActive(pet.HaveSkillActiveCurStar());
        // Comes after the AddChange calls, so that the skills stand last among their siblings.
        m_tfSkills.SetAsLastSibling();
        CreateWidgetByType<PetLockSkillItem>(m_tfSkills)!.InitUi(pet.PetId, pet.PetStar, true);
    }
}

/// <summary>Explains a pet's skill.</summary>
[Template("PetSkillDesUi")]
public sealed partial class PetSkillDesUi : UIWindow
{
    public override ModalType GetModalType() => ModalType.TransparentHaveClose;

    public void Init(PetData? pet)
    {
        if (pet?.GetBaseConfig is not { } kind)
        {
            Close();
            return;
        }
        UICommonCfg.SetSprite(m_imgIcon, kind.SkillIcon);
        m_textName.text = kind.EffectNameDesc;
        // Only the first line of the description is used; a text without a line break is kept
        // whole.
        m_textDeed.text = kind.EffectDesc.Split('\n')[0];
        m_textDesc.text = PetWords.FirstSkills(pet);
    }
}
