/*
 * Holds the player's record, currencies and bag items for others to read; only the three Update
 * methods write them, from server messages. In the record a value is stored first and its event
 * raised after, so that a listener reading it back gets the new one. Currencies from both kinds of
 * message share one dictionary, while the bag changes without an event.
 */
namespace Holm.Game;

/// <summary>The player who is logged in, as the server knows him. The data centre keeps the only one, and drops it at the logout.</summary>
public sealed class PlayerData : IRoleQueries
{
    /// <summary>
    /// CURRENCY_MAX is taken as one past the last type. This has to be a constant because the range
    /// pattern below accepts nothing else.
    /// </summary>
    private const uint LastCurrency = (uint)CurrencyType.CURRENCY_MAX - 1;

    private readonly Dictionary<uint, uint> m_allCurrencyData = [];
    /// <summary>
    /// Keyed by ItemGID, so one ItemID may fill several entries.
    /// </summary>
    private readonly Dictionary<uint, CSItemData> m_items = [];
    private uint m_level;

    public ulong roleid { get; private set; }
    public uint roleNo { get; private set; }
    public uint uin { get; private set; }
    public string roleName { get; private set; } = "";
    public uint CreateTime { get; private set; }
    public RoleBodyType BodyType { get; private set; }

    /// <summary>Before it last changed.</summary>
    public uint OldLevel { get; private set; }
    public uint FightVal { get; private set; }
    public string Sign { get; private set; } = "";
    public bool IsFinGuide { get; private set; }
    public uint LastAddStmaTime { get; private set; }
    public int DailyBuyStmaCount { get; private set; }
    public uint WorldID { get; private set; }
    public uint TotalRmb { get; private set; }
    public uint TitleID { get; private set; }
    public PlayerLevelData LevelData { get; } = new();
    public EmojiDataMgr EmojiDataMgr { get; } = new();

    public uint Level
    {
        get => m_level;
        // Each assignment is reported to the platform, so the caller assigns only on a real
        // change.
        private set
        {
            m_level = value;
            DZavLib.DealMessage(PlatformReport.Level, $"{value}");
        }
    }

    /// <summary>Days since the role was made, today included.</summary>
    public uint CreateDay =>
        CreateTime == 0 ? 0 : TimeUtil.CalcDiffDay((uint)TimeUtil.UTCToSvrLocalSec(CreateTime), (uint)TimeUtil.GetSvrLocalSec(), 0) + 1;

    // No privilege and no star challenge has been announced yet.
    public uint StmaLimitBonus => 0;
    public int StarChallengeLibID => 0;

    /// <summary>
    /// A currency never received counts as 0.
    /// </summary>
    public uint GetMoney(CurrencyType type) => m_allCurrencyData.GetValueOrDefault((uint)type);

    public string GetMoneyStr(CurrencyType type) => TextConfigMgr.Instance.Numdispose(GetMoney(type), "{0:0.00}", false);

    /// <summary>
    /// Adds up the stacks: entries of 99 and 5 with the same ItemID give 104, and no entry gives 0.
    /// </summary>
    public uint GetItemCount(uint itemId) => (uint)m_items.Values.Where(item => item.ItemID == itemId).Sum(static item => item.StackCnt);

    public Dictionary<int, List<IGemStack>> GetGems(int quality) => [];

    /// <summary>Takes over the role's own record. A change that comes while playing is worth a celebration, the state at the login isn't.</summary>
    public void UpdateRoleBaseData(CSRoleBaseData data, bool isDirty)
    {
        var tell = GameEvent.Get<IActorLogicEvent>();
        (roleid, roleNo, uin, CreateTime, WorldID, TotalRmb, TitleID) = (
            data.RoleID,
            data.RoleNO,
            data.Uin,
            data.CreateTime,
            data.WorldID,
            data.TotalRmb,
            data.TitleID
        );
        IsFinGuide = data.IsFinGuide == 1;
        // An empty name marks the first record, so the event goes out then even if the sent name
        // is empty too.
        if (roleName == "" || roleName != data.RoleName)
        {
            roleName = data.RoleName;
            tell.OnMainPlayerNameChange();
        }
        if (Level != data.Level)
        {
            // Has to precede the new Level. Going from 4 to 5 in play leaves 4 here; at the login
            // it becomes 5 like Level itself, so that no rise shows.
            OldLevel = isDirty ? Level : data.Level;
            Level = data.Level;
            tell.OnMainPlayerLevelChange();
        }
        if (FightVal != data.FightVal)
        {
            var before = FightVal;
            FightVal = data.FightVal;
            // The other events here go out at the login too; this one only for a change in play.
            if (isDirty)
                tell.OnShowFigthChange(before, FightVal);
        }
        if (Sign != data.Sign)
        {
            Sign = data.Sign;
            tell.OnMainPlayerSignDataChange();
        }
        if (BodyType != (RoleBodyType)data.Sex)
        {
            BodyType = (RoleBodyType)data.Sex;
            tell.OnMainPlayerSexDataChange();
        }
        // Money follows the level, so a listener to the level change still reads the old amounts.
        UpdateMoney(CurrencyType.CURRENCY_DIAMOND, data.Diamond, tell.OnMainPlayerDiamondChange);
        UpdateMoney(CurrencyType.CURRENCY_GOLD, data.Gold, tell.OnMainPlayerGoldChange);
        UpdateMoney(CurrencyType.CURRENCY_STMA, data.Stma, (before, now) => tell.OnMainPlayerPowerChange((int)before, (int)now));
        UpdateMoney(CurrencyType.CURRENCY_EXP, data.Exp, tell.OnMainPlayerExpChange);
        if (LastAddStmaTime != data.LastAddStmaTime)
        {
            LastAddStmaTime = data.LastAddStmaTime;
            tell.OnMainPlayerLastAddStmaTimeChange();
        }
        // Returns early, so any further field must be handled above this line.
        if (DailyBuyStmaCount == data.DailyBuyStmaCount)
            return;
        DailyBuyStmaCount = data.DailyBuyStmaCount;
        tell.OnMainPlayerBuyStmaCntChange();
    }

    public void UpdateRoleOtherCurrencyData(CSNotifyCurrencyData data)
    {
        // Only the first CurrencyCnt entries count. Unlike UpdateMoney, this tells of an entry
        // even when its amount is the same.
        foreach (var entry in data.CurrencyList.Take((int)data.CurrencyCnt))
        {
            if (entry.CurrencyType is >= 1 and <= LastCurrency)
                m_allCurrencyData[entry.CurrencyType] = entry.CurrencyValue;
            GameEvent.Get<IActorLogicEvent>().OnPlayerOtherCurrencyChange((CurrencyType)entry.CurrencyType, entry.CurrencyValue);
        }
    }

    public void UpdateBagItemData(CSBagData data)
    {
        // A full list replaces the bag; otherwise the entries are changes, and items not named
        // stay as they are.
        if (data.IsAll == 1)
            m_items.Clear();
        foreach (var item in data.ItemData.Take(data.ItemCnt))
        {
            CSItemData? own = null;
            // A stack of 0 means that the item is gone.
            if (item.StackCnt == 0)
                m_items.Remove(item.ItemGID);
            else if (ProtoUtil.Copy(item, ref own) != null)
                m_items[item.ItemGID] = own;
        }
    }

    private void UpdateMoney(CurrencyType type, uint now, Action<uint, uint> tell)
    {
        var before = GetMoney(type);
        if (before == now)
            return;
        m_allCurrencyData[(uint)type] = now;
        tell(before, now);
        // Experience has its own event but isn't announced as a currency.
        if (type != CurrencyType.CURRENCY_EXP)
            GameEvent.Get<IActorLogicEvent>().OnMainPlayerCurrencyChange(type, before, now);
    }
}
