/*
 * Handles changes of name and body, gift codes and the switch for invitations. Rename and
 * ChangeBody check the request and the day's limit, then go through Charge, which takes the price,
 * counts the change and has the counts sent. OnNewDay clears the daily counts and leaves the
 * lifetime ones, on which the free first change depends. Redeem and SetInvitations work on their
 * own parts of State.
 */
namespace Holm.Server;

/// <summary>A new name, the other body, gift codes, and whose invitations the player takes.</summary>
internal sealed class PersonalSettings : Feature
{
    public override void Route(Routes routes)
    {
        routes.On<CSChangeRoleNameReq, CSChangeRoleNameRes>(Rename);
        routes.On<CSChangeRoleBodyTypeReq, CSChangeRoleBodyTypeRes>(ChangeBody);
        routes.On<CSGetChannelGiftReq, CSGetChannelGiftRes>(Redeem);
        routes.On<CSSetNotAcceptInviteReq, CSSetNotAcceptInviteRes>(SetInvitations);
    }

    /// <summary>Whether only friends may invite the player.</summary>
    public static bool RefusesStrangers(Player player) => player.State<State>().RefusesStrangers;

    // The game keeps the switch for the device, where another role may have set it.
    public override void OnEnter(Player player)
    {
        Tell(player);
        player.Push(new CSSetNotAcceptInviteRes { IsNotAccept = RefusesStrangers(player).ToFlag() });
    }

    public override void OnNewDay(Player player, Turn turn)
    {
        var state = player.State<State>();
        // Ever must stay, or the first change of each day would be free.
        state.Names.Today = state.Bodies.Today = 0;
        player.Later(Tell);
    }

    private void Rename(Player player, CSChangeRoleNameReq request, CSChangeRoleNameRes reply)
    {
        var done = player.State<State>().Names;
        Refuse.If(done.Today >= Tables.Param(FuncIdDef.ChangeNameDailyCnt), TextDefine.ID_LABEL_SETTING_CAHNGE_NAME_TIP);
        // Checked before Charge, so a name that is refused costs nothing.
        Players.CheckName(request.RoleName);
        Charge(player, done, FuncIdDef.ChangeNameMoneyType, FuncIdDef.ChangeNameMoney);
        Players.Rename(player, request.RoleName);
    }

    private void ChangeBody(Player player, CSChangeRoleBodyTypeReq request, CSChangeRoleBodyTypeRes reply)
    {
        var done = player.State<State>().Bodies;
        // The body must be 1 or 2 and differ from the present one, so that no change is spent on
        // nothing.
        Refuse.Unless(request.BodyType is 1 or 2 && request.BodyType != player.Role.BodyType);
        Refuse.If(done.Today >= Tables.Param(FuncIdDef.ChangeBodyTypeDailyCnt), TextDefine.ID_LABEL_SETTING_CAHNGE_SEX_TIP);
        Charge(player, done, FuncIdDef.ChangeBodyTypeMoneyType, FuncIdDef.ChangeBodyTypeMoney);
        player.Role.BodyType = request.BodyType;
        // The sex sent with a head can follow the body, so the looks are sent anew once the new
        // body is set.
        Use<Heads>().TellChange(player);
    }

    /// <summary>The first change is free.</summary>
    private void Charge(Player player, Changes done, FuncIdDef currency, FuncIdDef price)
    {
        // Ever is read before it is raised: at 0 nothing is taken, from 1 on the price is. The
        // free change still counts towards the day's limit. If the wallet refuses, neither count
        // has moved.
        if (done.Ever > 0)
            player.Wallet.Take((CurrencyType)Tables.Param(currency), Tables.Param(price));
        done.Ever++;
        done.Today++;
        player.Dirty(RolePart.Base);
        player.Later(Tell);
    }

    private void Redeem(Player player, CSGetChannelGiftReq request, CSGetChannelGiftRes reply)
    {
        Calendar.Require(player, ActivityType.ACTIVITY_TYPE_CHANNEL_GIFT);
        // Case doesn't matter in what the player types.
        var row = Tables.All<GiftCodeConfig>().Find(row => row.Code.Equals(request.Seq, StringComparison.OrdinalIgnoreCase));
        Refuse.If(row == null, TextDefine.ID_LABEL_SETTING_EXCODE_ERROR);
        var used = player.State<State>().Codes;
        // Uses are counted per code. With a limit of 1, the second try with the same code is
        // refused.
        Refuse.If(used.Count(code => code == row.Code) >= Tables.Param(FuncIdDef.ChannelGiftRoleLimitCnt), Texts.Profile.CodeUsed);

        // The table's spelling is stored, not the player's, because the count above compares
        // exactly: "ABC" and "abc" both become the row's "Abc".
        used.Add(row.Code);
        reply.BootyAwardList = player.Wallet.Give(row.Goods.Select(goods => Gift.Goods(goods.ItemID, goods.ItemCnt))).ToAwards();
    }

    /// <summary>
    /// The request says accept and the state says refuse, so the value is turned round: IsSetAccept
    /// 0 stores true and replies with the flag set.
    /// </summary>
    private static void SetInvitations(Player player, CSSetNotAcceptInviteReq request, CSSetNotAcceptInviteRes reply) =>
        reply.IsNotAccept = (player.State<State>().RefusesStrangers = request.IsSetAccept == 0).ToFlag();

    private static void Tell(Player player)
    {
        var state = player.State<State>();
        player.Push(
            new CSSettingData
            {
                ChangeNameCnt = state.Names.Ever,
                DailyChangeNameCnt = state.Names.Today,
                ChangeBodyTypeCnt = state.Bodies.Ever,
                DailyChangeBodyTypeCnt = state.Bodies.Today,
            }
        );
    }

    private sealed class Changes
    {
        public ushort Ever,
            Today;
    }

    [Saved("PersonalSettings.State")]
    private sealed class State
    {
        public Changes Names = new(),
            Bodies = new();
        /// <summary>
        /// One entry for each use, so a code can stand here more than once.
        /// </summary>
        public List<string> Codes = [];
        public bool RefusesStrangers;
    }
}
