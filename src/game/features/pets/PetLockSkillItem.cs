namespace Holm.Game;

/// <summary>The skills that a star of a pet brings; pale, and with what it takes, until that star is reached.</summary>
public sealed class PetLockSkillItem : UIWindowWidget
{
    private const string Icon = "pet-paw";

    private UnlockRow m_row = null!;

    public void InitUi(uint petId, uint star, bool isUnLock)
    {
        if (PetConfigMgr.Instance.GetPetUpStarCfg(petId, star) is not { } row)
            return;
        var step = PetWords.QualityOf(row);
        var condition =
            PetConfigMgr.Instance.GetPetBaseCfg(petId)?.InitStar < star ? G.R(Texts.Pets.SkillOpensAt, step) : G.R(Texts.Pets.FindItFirst);
        m_row.Init(Icon, isUnLock ? step : condition, PetWords.SkillsOf(row), isUnLock, (ColorQuality)row.Quality);
    }

    protected override void BindMemberProperty() => m_row = CreateWidget<UnlockRow>(m_go)!;
}
