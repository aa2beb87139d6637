namespace Holm.Game;

/// <summary>How the pets' windows say things.</summary>
internal static class PetWords
{
    /// <summary>"Biscuit+2", or the word alone at the first step of a quality.</summary>
    public static string WithStep(string word, long step) => step > 0 ? $"{word}+{step}" : word;

    public static string QualityOf(PetUpStarConfig star) =>
        WithStep(UICommonCfg.GetQualityName((ColorQuality)star.Quality), star.QualityLev);

    public static void WriteQuality(Text text, PetUpStarConfig? star)
    {
        if (star != null)
            Write(text, QualityOf(star), (ColorQuality)star.Quality);
    }

    public static void WriteQuality(Text text, PetData pet) =>
        Write(text, WithStep(UICommonCfg.GetQualityName((ColorQuality)pet.PetQuality), pet.PetQualityLv), (ColorQuality)pet.PetQuality);

    public static void WriteName(Text text, PetData pet) =>
        Write(text, WithStep(pet.PetName, pet.PetQualityLv), (ColorQuality)pet.PetQuality);

    /// <summary>What the skills of a star do, in one sentence.</summary>
    public static string SkillsOf(PetUpStarConfig? star) =>
        string.Join(
            G.R(Texts.Items.Between),
            star?.PetSkillList.Select(static id => PetConfigMgr.Instance.GetPetSkillConfig(id)?.SkillDes)
                .Where(static words => words?.Length > 0)
                ?? []
        );

    /// <summary>What the pet can do from the start.</summary>
    public static string FirstSkills(PetData pet)
    {
        if (pet.GetBaseConfig is not { } kind)
            return "";
        var skills = SkillsOf(PetConfigMgr.Instance.GetPetUpStarCfg(kind.PetID, (uint)kind.InitStar));
        return pet.PetStar > kind.InitStar ? G.R(Texts.Pets.AtFirst, skills) : skills;
    }

    public static void ShowPet(this UIActorWidget actor, PetData? pet)
    {
        if (pet?.GetBaseConfig is { } kind)
            actor.UpdateModel(UIActorModelType.Pet, kind.ModelID);
    }

    /// <summary>Each attribute of a row beside that of the row after it, if there is one.</summary>
    public static List<EquipProTipItemParam> Steps(ResAttrImpactData[]? now, ResAttrImpactData[]? next) =>
        [
            .. (now ?? [])
                .TakeWhile(static attr => attr.DataType != 0)
                .Select((attr, i) => EquipProTipItemParam.OfStep(attr.DataType, attr.Value, next?[i].Value, false))
                .OfType<EquipProTipItemParam>(),
        ];

    private static void Write(Text text, string words, ColorQuality quality)
    {
        text.text = words;
        UICommonCfg.SetTextQualityColor(text, quality);
    }
}
