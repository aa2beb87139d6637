/*
 * Holds the counts of name and body changes and derives from them the price, the room left today
 * and the red dot. PersonSettingNetMgr passes in each CSSettingData, which replaces all four
 * counts together; nothing here counts up by itself. ChangePlayerInfoUI asks for limits and prices
 * before it sends a request.
 */
namespace Holm.Game;

/// <summary>How often the player has changed his name and his body. The first change of each is free.</summary>
public sealed class PersonSettingDataMgr : BaseLogicSys<PersonSettingDataMgr>
{
    public uint ChangeNameCnt { get; private set; }
    public uint DailyChangeNameCnt { get; private set; }
    public uint ChangeBodyTypeCnt { get; private set; }
    public uint DailyChangeBodyTypeCnt { get; private set; }

    /// <summary>Null while it is free.</summary>
    public LookPrice? NamePrice => Price(ChangeNameCnt, FuncIdDef.ChangeNameMoneyType, FuncIdDef.ChangeNameMoney);
    public LookPrice? BodyTypePrice => Price(ChangeBodyTypeCnt, FuncIdDef.ChangeBodyTypeMoneyType, FuncIdDef.ChangeBodyTypeMoney);

    /// <summary>
    /// An empty message sets the four counts to 0, so the next role does not inherit them.
    /// </summary>
    public override void OnRoleLogout() => HandleNotifySettingData(new CSSettingData());

    public void HandleNotifySettingData(CSSettingData data)
    {
        ChangeNameCnt = data.ChangeNameCnt;
        DailyChangeNameCnt = data.DailyChangeNameCnt;
        ChangeBodyTypeCnt = data.ChangeBodyTypeCnt;
        DailyChangeBodyTypeCnt = data.DailyChangeBodyTypeCnt;
    }

    /// <summary>
    /// With a daily limit of 1, a count of 0 passes and a count of 1 is refused.
    /// </summary>
    public bool CheckCanChangeName() => DailyChangeNameCnt < Params.UInt(FuncIdDef.ChangeNameDailyCnt);

    public bool CheckCanChangeBodyType() => DailyChangeBodyTypeCnt < Params.UInt(FuncIdDef.ChangeBodyTypeDailyCnt);

    /// <summary>The role has never opened the window of changes.</summary>
    public bool CheckPersonSettingSaveData() => ClientSaveData.Instance.GetSaveData<CommAccountSaveData>().IsCheckPersonSetting == 0;

    /// <summary>
    /// Either change still being free is enough: counts of 1 and 0 light the dot, 1 and 1 do not.
    /// </summary>
    public bool CheckPersonSettingRedPoint() => CheckPersonSettingSaveData() && (ChangeNameCnt == 0 || ChangeBodyTypeCnt == 0);

    /// <summary>
    /// Here done is the count over all time, not today's, so a new day does not make a change free
    /// again.
    /// </summary>
    private static LookPrice? Price(uint done, FuncIdDef currency, FuncIdDef amount) =>
        done == 0 ? null : new LookPrice(false, Params.UInt(currency), Params.UInt(amount));
}
