namespace Holm.Game;

/// <summary>The skills that a star of a pet brings; pale, and with what it takes, until that star is reached.</summary>
public sealed class PetLockSkillItem : UIWindowWidget
{
    private const string Icon = "pet-paw";

    private UnlockRow m_row = null!;

    /// <summary>What the skills of a star do, in one sentence.</summary>
    public static string Describe(PetUpStarConfig? star) =>
        string.Join(
            G.R(Texts.Items.Between),
            star?.PetSkillList.Select(static id => PetConfigMgr.Instance.GetPetSkillConfig(id)?.SkillDes)
                .Where(static words => words?.Length > 0)
                ?? []
        );

    public void InitUi(uint petId, uint star, bool isUnLock)
    {
        if (PetConfigMgr.Instance.GetPetUpStarCfg(petId, star) is not { } row)
            return;
        var step = PetWords.QualityOf(row);
        var condition =
            PetConfigMgr.Instance.GetPetBaseCfg(petId)?.InitStar < star
                ? G.R(TextDefine.LabelId20520025, step)
                : G.R(TextDefine.LabelId20520024);
        m_row.Init(Icon, isUnLock ? step : condition, Describe(row), isUnLock, (ColorQuality)row.Quality);
    }

    protected override void BindMemberProperty() => m_row = CreateWidget<UnlockRow>(m_go)!;
}
