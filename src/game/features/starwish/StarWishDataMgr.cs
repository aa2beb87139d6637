namespace Holm.Game;

/// <summary>The three wishes.</summary>
public enum WishUpGradeType
{
    Gold = 1,
    Refresh = 2,
    Grid = 4,
}

/// <summary>The wishing star. A step's price stands in the row that is left, and what it requires in the row that is reached.</summary>
public sealed class StarWishDataMgr : DataCenterModule<StarWishDataMgr>
{
    public CSNotifyStarWishData? StarWishData { get; private set; }
    public int Level => (int)(StarWishData?.Level ?? 0);
    public int Stage => (int)(StarWishData?.Stage ?? 0);
    public uint Fight => StarWishData?.FightVal ?? 0;

    public IEnumerable<CSStarWishOptionEntry> Options => StarWishData?.OptionList.Take((int)StarWishData.OptionCnt) ?? [];

    private static StarWishConfigMgr Tables => StarWishConfigMgr.Instance;

    public override void OnRoleLogout() => StarWishData = null;

    public void UpdateNotifyStarWishData(CSNotifyStarWishData res)
    {
        StarWishData = ProtoUtil.Clone(res);
        GameEvent.Get<IStarWishUI>().StarWishDataChange();
    }

    public uint GetUpGradeByType(uint type) => Options.FirstOrDefault(option => option.OptionType == type)?.JieJi ?? 0;

    public bool CheckHaveRed() => CheckUpLevelRed() || CheckUpGradeRed();

    /// <summary>Whether the next level, or the breakthrough that lies before it, can be had now.</summary>
    public bool CheckUpLevelRed()
    {
        if (
            StarWishData == null
            || Tables.GetStarWishUpLevelConfig(Level) is not { } now
            || Tables.GetNextStarWishUpLevelConfig(Level) is not { } next
        )
            return false;
        if (now.Stage < next.Stage && Stage < next.Stage)
            return Tables.GetStarWishBreakConfig(Stage) is { } gate && Owned.Has(gate.CostItemID, gate.CostItemCnt);
        return PlayerData.Current?.Level >= next.MinPlayerLevel
            && Owned.Has(now.CostItemID, now.CostItemCnt)
            && Owned.Has((CurrencyType)now.CostMoneyType, now.CostMoneyCnt);
    }

    public bool CheckUpGradeRed() => Options.Any(option => CheckSingleGradeRed(option.OptionType, option.JieJi));

    /// <param name="grade">0 for the one that it has.</param>
    public bool CheckSingleGradeRed(uint type, uint grade)
    {
        if (grade == 0)
            grade = GetUpGradeByType(type);
        return Tables.GetStarWishUpGradeConfig(type, grade) is { } now
            && Level >= Tables.GetNextStarWishUpGradeConfig(type, grade)?.NeedLevel
            && Owned.Has(now.CostItemID, now.CostItemCnt);
    }
}
