/*
 * Builds the protocol's views of a role from its document, its wallet and what the features add.
 * Looks is the base: MiniLooks and BaseData copy from its result, so a value changed there or in a
 * feature's FillLooks shows up in them too. Fill writes the chosen parts of the role's data; Flush
 * calls it at the end of a request with the parts that were marked by Dirty.
 */
namespace Holm.Server;

// A player as the protocol shows him.
internal sealed partial class Player
{
    /// <summary>The short number that players tell each other.</summary>
    public uint Number => (uint)(IsMadeUp ? id : id - Players.FirstRoleId + Players.FirstNumber);

    public UinInfo UinInfo() =>
        new()
        {
            Uin = Role.Uin,
            RoleID = id,
            CurrSvrID = (uint)Role.WorldId,
            AreaID = 1,
        };

    /// <summary>What others see in chats, lists and boards.</summary>
    public CSRoleBaseShowData Looks()
    {
        var role = Role;
        // A real role with id 4294967301 is FirstRoleId + 5 and gets RoleNO 100005, which
        // FindByNumber turns back into the id. Someone made up shows a full stamina bar instead of
        // a wallet count.
        var looks = new CSRoleBaseShowData
        {
            Uin = role.Uin,
            RoleID = id,
            RoleNO = Number,
            RoleName = role.Name,
            Sex = role.BodyType,
            HeadSex = role.BodyType,
            Level = (uint)role.Level,
            Stma = IsMadeUp ? (uint)Wallet.MaxStamina : Wallet.Count(CurrencyType.CURRENCY_STMA),
            FightVal = FightVal,
            ClothID = (uint)world.Tables.Param(FuncIdDef.DefaultClothFashionID),
            GunID = (uint)world.Tables.Param(FuncIdDef.DefaultGunFashionID),
            BagID = (uint)world.Tables.Param(FuncIdDef.DefaultBagFashionID),
            LastLogoutTime = SeemsOnline ? 0 : LastSeen,
            WorldID = role.WorldId,
        };
        // Comes after the defaults above, so that a feature can replace the default clothes, gun
        // and bag. Head, frames, title and VIP level aren't set here and stay at the message's
        // defaults unless a feature fills them.
        world.Tell(feature => feature.FillLooks(this, looks));
        return looks;
    }

    /// <summary>The shorter view, for battles and guild lists.</summary>
    public CSMiniRoleBaseShowData MiniLooks()
    {
        // Makes the whole view, with a round through the features, for each call.
        var looks = Looks();
        return new CSMiniRoleBaseShowData
        {
            Uin = looks.Uin,
            RoleID = id,
            SvrID = (uint)looks.WorldID,
            Online = SeemsOnline.ToFlag(),
            FightVal = looks.FightVal,
            VIPLevel = looks.VIPLevel,
            RoleName = looks.RoleName,
            Sex = looks.Sex,
            Head = looks.Head,
            HeadSex = looks.HeadSex,
            HeadURL = looks.HeadURL,
            HeadFrame = looks.HeadFrame,
            ClothID = looks.ClothID,
            GunID = looks.GunID,
            TitleID = looks.TitleID,
            Level = looks.Level,
            Stma = looks.Stma,
            WorldID = looks.WorldID,
        };
    }

    /// <summary>Online, or made up and awake.</summary>
    public bool SeemsOnline => IsMadeUp ? Population.IsAwake(id, world.Clock.Now) : IsOnline;
    /// <summary>
    /// For a real player this is set by Leave, so while he is online it still tells of the logout
    /// before; Looks sends 0 then.
    /// </summary>
    public uint LastSeen => IsMadeUp ? Population.LastAwake(id, world.Clock.Now) : Role.LastLogoutTime;

    public void Fill(CSRoleData data, RolePart parts)
    {
        // The flags come first because FillRole promises features that they are set. Base with
        // Progress, as NoteProgress marks them, flags the base, level and both battle record parts
        // and clears the others.
        data.HaveBaseData = parts.HasFlag(RolePart.Base).ToFlag();
        data.HaveLevelData = parts.HasFlag(RolePart.Progress).ToFlag();
        data.HaveBattleRecordData = data.HaveBattleSimpleRecordData = data.HaveLevelData;
        data.HaveBagData = parts.HasFlag(RolePart.Bag).ToFlag();
        data.HaveAttrData = data.HaveKvAttrData = parts.HasFlag(RolePart.Attributes).ToFlag();
        data.HaveFashionData = parts.HasFlag(RolePart.Fashion).ToFlag();
        data.HaveEquipData = parts.HasFlag(RolePart.Equip).ToFlag();
        data.HaveBuyBoxData = parts.HasFlag(RolePart.Boxes).ToFlag();

        if (parts.HasFlag(RolePart.Base))
            data.BaseData = BaseData();
        if (parts.HasFlag(RolePart.Progress))
            Progress.Fill(data);
        if (parts.HasFlag(RolePart.Attributes))
            Strength.Fill(this, data);
        // Bag, fashion, gear and boxes have only their flags set above; their contents are left to
        // the features. Each feature is called whatever the parts are, so it must look at them
        // itself.
        world.Tell(feature => feature.FillRole(this, parts, data));
    }

    private CSRoleBaseData BaseData()
    {
        // Looks is made once and kept, since several fields below read it.
        var (role, looks) = (Role, Looks());
        return new CSRoleBaseData
        {
            RoleID = id,
            RoleNO = looks.RoleNO,
            Uin = role.Uin,
            RoleName = role.Name,
            Head = looks.Head,
            Sex = looks.Sex,
            Level = (ushort)role.Level,
            VIPLevel = looks.VIPLevel,
            Exp = Wallet.Count(CurrencyType.CURRENCY_EXP),
            FightVal = looks.FightVal,
            Diamond = Wallet.Count(CurrencyType.CURRENCY_DIAMOND),
            Gold = Wallet.Count(CurrencyType.CURRENCY_GOLD),
            Stma = looks.Stma,
            LastLoginTime = (int)role.LastLoginTime,
            CreateTime = role.CreateTime,
            IsFinGuide = role.IsGuideDone.ToFlag(),
            HeadSex = looks.HeadSex,
            HeadURL = looks.HeadURL,
            HeadFrame = looks.HeadFrame,
            ChatFrame = looks.ChatFrame,
            IsBuyYueKa = looks.IsBuyYueKa,
            LastAddStmaTime = Wallet.StaminaTime,
            WorldID = (ushort)role.WorldId,
            TitleID = looks.TitleID,
            LeagueID = looks.LeagueID,
        };
    }
}
