namespace Holm.Game;

public enum PetFightSlotType
{
    None,
    MainSlot,
    RightSlot,
    Max,
}

/// <summary>One kind of pet, and how far somebody has raised it. Level and star are 0 until he owns it.</summary>
public sealed class PetData
{
    public uint PetId { get; private set; }
    public string PetName { get; private set; } = "";
    public string PetIcon { get; private set; } = "";

    /// <summary>The stars that bring a skill.</summary>
    public List<uint> LockSkillStarList { get; private set; } = [];

    /// <summary>The stars at which the highest level changes.</summary>
    public List<uint> LimitUpLvStarList { get; private set; } = [];
    public PetFightSlotType PetFightSlot { get; set; }
    public uint PetLevel { get; private set; }
    public uint PetStar { get; private set; }
    public bool IsActive { get; private set; }
    public uint FightValue { get; private set; }
    public uint PetQuality { get; private set; }

    /// <summary>The step within its quality.</summary>
    public uint PetQualityLv { get; private set; }

    public PetBaseConfig? GetBaseConfig => Tables.GetPetBaseCfg(PetId);

    /// <summary>The attributes of its level, and the price of the next.</summary>
    public PetUpLevelConfig? GetPetLevelCfg => Tables.GetPetUpLvCfg(PetId, Math.Max(PetLevel, 1));

    /// <summary>What its star brings, and the price of the next.</summary>
    public PetUpStarConfig? GetPetUpStarCfg => Tables.GetPetUpStarCfg(PetId, Math.Max(PetStar, 1));
    public PetUpStarConfig? GetNextPetUpStarConfig => Tables.GetPetUpStarCfg(PetId, PetStar + 1);

    /// <summary>So many more of its name tags it will take.</summary>
    public long MissingTags
    {
        get
        {
            if (GetBaseConfig is not { } kind)
                return 0;
            var all = IsActive
                ? Tables.GetTagsToTheTop(PetId, PetStar)
                : kind.ActiveItemCnt + Tables.GetTagsToTheTop(PetId, (uint)kind.InitStar);
            return all - ActorHelper.GetItemCountByItemId(kind.ActiveItemID);
        }
    }

    private static PetConfigMgr Tables => PetConfigMgr.Instance;

    public void InitPetData(PetBaseConfig baseCfg)
    {
        PetId = baseCfg.PetID;
        PetName = baseCfg.PetName;
        PetIcon = baseCfg.Icon;
        LockSkillStarList = Tables.GetLockSkillStarList(PetId);
        LimitUpLvStarList = Tables.GetLimitUpLvStarList(PetId);
        TakeQuality((uint)baseCfg.InitStar);
    }

    public void UpdatePetData(CSPetEntry petEntry)
    {
        PetId = petEntry.PetID;
        PetLevel = petEntry.Level;
        PetStar = petEntry.Star;
        FightValue = petEntry.FightVal;
        IsActive = true;
        TakeQuality(PetStar);
    }

    /// <summary>A secret one is listed from its first name tag on.</summary>
    public bool CheckCanShow() =>
        IsActive || GetBaseConfig is { } kind && (kind.ShowType == 0 || ActorHelper.GetItemCountByItemId(kind.ActiveItemID) > 0);

    public bool CheckIsMaxStar() => GetNextPetUpStarConfig == null;

    public bool CheckIsMaxLv() => Tables.GetNextPetUpLvCfg(PetId, PetLevel) == null;

    /// <summary>Whether it needs another star before its next level.</summary>
    public bool CheckLimitUpLv() => PetLevel >= GetPetUpStarCfg?.MaxLevelLimit;

    public bool HaveSkillActiveCurStar() => LockSkillStarList.Contains(PetStar);

    private void TakeQuality(uint star)
    {
        if (Tables.GetPetUpStarCfg(PetId, star) is not { } row)
            return;
        PetQuality = (uint)row.Quality;
        PetQualityLv = (uint)row.QualityLev;
    }
}
