/*
 * Leads a session from the chosen server to the main screen and back to the login. StartLoginGame
 * connects, the connection event sends the account login, and its reply either resumes a broken
 * session or leads on to the role login, whose reply creates the player, fills it and starts
 * LeaveLogin. ProcessRoleData applies the role data of the login and of later pushes.
 * PlayerData.Current is the state that all this shares: while it is null, modules aren't updated,
 * role data is dropped and a logout has no role to clean up.
 */
using System.Collections;

namespace Holm.Game;

/// <summary>Knows the account and the role that are logged in, and sets up, moves and empties the modules through which features hear the server.</summary>
public sealed partial class DataCenterSys : BaseLogicSys<DataCenterSys>
{
    /// <summary>
    /// Values of GameReason in the logout reply: the first brings no message, the second has a text
    /// of its own in mini games.
    /// </summary>
    private const int AsAsked = 6,
        Outdated = 12;

    /// <summary>
    /// Kept in the order of registration, in which modules are also updated and emptied.
    /// </summary>
    private readonly List<IDataCenterModule> m_listModule = [];

    public WorldDirMgr DirMgr { get; } = new();
    public AccountAuthMgr AuthMgr { get; } = new();
    public AccountData CurrAccount { get; } = new();

    /// <inheritdoc cref="PlayerData.Current"/>
    public PlayerData? CurPlayerData => PlayerData.Current;

    /// <summary>When the server opened, in its own seconds.</summary>
    public uint SvrOpenTime { get; private set; }

    /// <summary>A mini game enters by itself, once.</summary>
    public bool IsNeedAutoLogin { get; set; } = true;

    /// <summary>From the end of a logout until the next role enters.</summary>
    public bool IsLogout { get; set; }

    public ChargeMgr ChargeMgr => field ??= new();

    public override bool OnInit()
    {
        UICommonCfg.Init();
        RegCmdHandle();
        foreach (var module in Registry.Modules)
            InitModule(module());
        InitOther();
        // The var pattern matches whatever comes and merely names the value. The skill editor thus
        // gets a placeholder role without any login, and modules are updated from then on.
        if (GameRuntime.IsSkillEditor && PlayerData.MakePlaceholder() is var nobody)
            SetRole(nobody, nobody.roleid);
        DZavLib.DealMessage(PlatformReport.DataCenterReady, "");
        return true;
    }

    /// <summary>A module that is there already stays as it is.</summary>
    public void InitModule(IDataCenterModule module)
    {
        if (m_listModule.Contains(module))
            return;
        module.Init();
        // Added only after Init, so a module whose Init throws is neither updated nor emptied.
        m_listModule.Add(module);
    }

    public override void OnUpdate()
    {
        // Runs without a role too, because the login itself goes over this client.
        GameClient.Instance.OnUpdate();
        if (PlayerData.Current == null)
            return;
        // A module must not cause another to be added from its OnUpdate, since changing a list
        // during a foreach over it throws.
        foreach (var module in m_listModule)
            module.OnUpdate();
    }

    /// <summary>Connects to the chosen server.</summary>
    public void StartLoginGame()
    {
        // An unknown world or one that can't be entered ends the attempt here, before anything is
        // saved or connected.
        if (DirMgr.GetWorldInfo(DirMgr.SelectWorldId) is not { } world)
        {
            DLogger.Error("invalid server to login");
            return;
        }
        if (!AuthMgr.IsAuthSuccess)
            DLogger.Fatal("account has not author");
        if (!world.CanEnter(out var tip))
        {
            UIManager.ShowTipMsg(tip);
            return;
        }
        // The choice is stored before the connection is tried, so it is remembered even if that
        // fails.
        var save = ClientSaveData.Instance.GetSaveData<LoginSaveData>();
        save.m_lastLoginSvrId = world.world_id;
        save.Save();
        // In place before Connect, as the account login goes out as soon as the connection stands.
        GameClient.Instance.SetEncryptKey(PlatformConfigMgr.Instance.EncryptKey);
        ClientConnectWatcher.CheckClientVersion();
        if (GameClient.Instance.IsEntered)
        {
            DLogger.Error("client is logined");
            return;
        }
        // Must be set before Connect: OnServerConnected sends it as SvrID, at reconnects too. A
        // later change of SelectWorldId doesn't affect the running session.
        DirMgr.LoginWorldId = world.world_id;
        GameClient.Instance.Connect(world.host, world.port, false);
    }

    /// <summary>Logs a role in; the reply is heard here.</summary>
    public static void ReconnectRoleLogin(ulong roleID) =>
        GameClient.Instance.SendCSMsg(ProtoUtil.BuildCSMsg(new CSRoleLoginReq { RoleID = roleID }), Cmd.RoleLoginRes, TellOfSilence, true);

    /// <summary>Forgets the role and shows the login.</summary>
    public void CleanClientData()
    {
        // The battle is left while the role and the modules' data still exist.
        if (BattleSys.Instance.IsRunningBattle)
            BattleSys.Instance.LeaveBattle(false, true);
        // One for two may only be on its way.
        BattleSys.Instance.RelayReset();
        // Called again after the role is gone, this skips the cleanup and shows the login once
        // more.
        if (PlayerData.Current != null)
        {
            // Windows close before the data behind them is emptied.
            UISys.Mgr.CloseAllWindow(true);
            foreach (var module in m_listModule)
                module.OnRoleLogout();
            GameApp.Instance.RoleLogout();
            ActivityDataMgr.Instance.OnRoleLogout();
            ImageLoaderMgr.Instance.ClearData();
            AdDataMgr.Instance.OnRoleLogout();
            BindPhoneDataMgr.Instance.OnRoleLogout();
            RedNodeDataMgr.Instance.OnRoleLogout();
            ButtonConfirmUIMgr.Instance.OnRoleLogout();
            BattleNetMgr.Instance.OnRoleLogout();
            LostRewards.OnRoleLogout();
            NewItemSaveDataMgr.Instance.ClearTempList();
            // Comes last, so that every OnRoleLogout above still finds the role in
            // PlayerData.Current and its ID in ClientSaveData.
            SetRole(null);
        }
        GameEvent.Get<ILoginUI>().ShowMainLogin();
    }

    /// <summary>The managers that are neither moved nor emptied with the modules.</summary>
    private void InitOther()
    {
        ClientGm.Instance.Init();
        _ = BattleNetMgr.Instance;
        AdDataMgr.Instance.Init();
        LostRewards.Init();
        ShareDataMgr.Instance.Init();
        RedNodeDataMgr.Instance.Init();
        // Reading the property creates the manager now and not at its first use.
        _ = ChargeMgr;
    }

    private void RegCmdHandle()
    {
        GameClient.Instance.ServerConnected += OnServerConnected;
        Net.On<CSActLoginRes>(HandleActLoginRes);
        Net.On<CSRoleLoginRes>(HandleRoleLoginRes);
        // Later changes take the same way as the data of the role login, but are flagged as dirty.
        Net.On<CSNotifyRoleDataDirty>(push => ProcessRoleData(push.RoleData, true));
        Net.On<CSActLogoutRes>(HandleActLoginOutRes);
        Net.On<CSNotifySvrTime>(static push => TimeUtil.SetServerTime(push.SvrTime, push.tz_minuteswest));
        Net.On<CSNotifyActivityOpenConfig>(ActivityDataMgr.Instance.OnActivityOpenConfig);
        Net.On<CSNotifyActivityEntryConfig>(ActivityDataMgr.Instance.OnActivityEntryConfig);
        Net.On<CSBroadcastNotifyRes>(HandleNotifyWorldTip);
        // A push that comes while there is no role is dropped.
        Net.On<CSNotifyCurrencyData>(push => PlayerData.Current?.UpdateRoleOtherCurrencyData(push));

        // A server may send this; only its errors are of interest.
        Net.OnUnread(UnreadCmd.ExclusiveWeaponData);
    }

    /// <summary>
    /// Runs for a first connection and for a restored one. Both send the account login again with
    /// what the account service returned; without an account nothing is sent.
    /// </summary>
    private void OnServerConnected(bool isReconnect)
    {
        DEventLogReport.StartEnterServer(AccountAuthMgr.CurrentUin);
        if (AuthMgr.CurrAuthAccount is not { } account)
            return;
        var request = ProtoUtil.BuildCSMsg(Cmd.ActLoginReq);
        var login = request.Body.ActLoginReq;
        login.Uin = account.uin;
        login.SvrID = DirMgr.LoginWorldId;
        login.AuthTime = (int)account.authtime;
        login.ChannelName = account.channelname;
        login.LoginKey = account.loginkey;
        // Whoever wasn't let in before the line broke has nothing to take up.
        isReconnect &= PlayerData.Current != null;
        // 1 needs both a restored connection and a role in memory. If the line breaks while the
        // player still chooses a role, this is 0 and the login starts afresh.
        login.Reconnect = (byte)(isReconnect ? 1 : 0);
        (login.NetworkType, login.BattleVersion) = ((byte)GameClient.GetNetworkType(), Params.Int(FuncIdDef.BattleVersion));
        login.PhoneModel = DZavLib.GetSystemModel();
        login.PhoneOS = DZavLib.GetSystemVersion();
        login.Device = DZavLib.GetDeviceID();
        (login.AbVersion, login.Area) = ($"{BaseConfigInfo.AppVer}.{BaseConfigInfo.AbVersion}", (byte)BaseConfigInfo.Area);
        // The pattern rejects null as well as an empty name; then the channel name of the platform
        // is used, and an empty text if that is missing too.
        login.PkgName = DZavLib.GetSdkCfg("PkgName") is { Length: > 0 } pkg ? pkg : PlatformConfigMgr.Instance.DirChannelName ?? "";
        var extra = login.LoginExtraParam;
        // TryParse leaves 0 in GameID when the setting is missing or isn't a number.
        _ = int.TryParse(DZavLib.GetSdkCfg("GameID"), out extra.GameID);
        (extra.ChannelParam, extra.PlatformType) = (AuthMgr.ChannelExtraParam, DPlatform.IsWebGLPlatform() ? 1 : 0);
        (extra.UserID, extra.ThirdPartyUID) = ((int)account.accountname, AuthMgr.ThirdPartyUID);
        // When a session is resumed there is no callback, so a timeout isn't shown to the player
        // from here. The reply itself reaches HandleActLoginRes by its registration.
        GameClient.Instance.SendCSMsg(request, Cmd.ActLoginRes, isReconnect ? null : TellOfSilence, true);
    }

    /// <summary>Whoever waits for his login is shown that, and hears when it was in vain.</summary>
    private static void TellOfSilence(CSMsgResult result, CSPkg? reply)
    {
        // Other results are passed over here; a refusal inside the reply is dealt with by the
        // reply's handler.
        if (result == CSMsgResult.MsgTimeOut)
            UIManager.ShowTipMsg(TextDefine.ID_TIPS_LOGIN_SVR_FAILED);
    }

    private void HandleActLoginRes(CSActLoginRes reply)
    {
        if (reply.Result.Ret != 0)
        {
            // Each further try to take the line up would be refused too.
            if (PlayerData.Current != null)
                AuthMgr.OnLoginExpired();
            // The text and the flag below are settled now and captured, so the callback doesn't
            // depend on what the version check changes meanwhile.
            var why = TextConfigMgr.Instance.GetText(reply.Result);
            var canGoBack = reply.Result.Ret == (int)Texts.Replies.OtherVersion && AssetVersionMgr.isUpdated;
            ClientConnectWatcher.CheckClientVersion(() =>
            {
                if (canGoBack)
                    ClientConnectWatcher.OfferPackage(why);
                else
                    Questions.Tell(why);
            });
            return;
        }
        GameClient.Instance.Status = GameClientStatus.StatusEnter;
        // Watching starts once the server has accepted the account; AccountAuthMgr.OnLogoutSuccess
        // ends it.
        GameClient.Instance.SetWatchReconnect(true);
        if (DirMgr.GetWorldInfo(DirMgr.LoginWorldId) is { } world)
        {
            DZavLib.DealMessage(PlatformReport.WorldId, $"{world.world_id}");
            DZavLib.DealMessage(PlatformReport.WorldName, world.name);
            DEventLogReport.EndEnterServer(AccountAuthMgr.CurrentUin);
        }
        // CurrAccount outlasts AuthMgr.CurrAuthAccount: a logout sets the latter to null, but
        // resets this one only when the account is to change.
        if (AuthMgr.CurrAuthAccount is { } account)
        {
            CurrAccount.m_uin = account.uin;
            CurrAccount.m_authtime = account.authtime;
            CurrAccount.m_channelname = account.channelname;
            CurrAccount.m_channeltype = account.channeltype;
            CurrAccount.m_isbind = account.isbind;
        }
        // Set before the branches below, some of which send further requests.
        GameClient.Instance.SetSimpleEncKey(reply.SimpleEncKey);
        // The server has taken the session up again, so no role login follows. The player object
        // stays, and the managers ask anew for what they load at a login.
        if (reply.Reconnect != 0)
        {
            UIManager.ShowTipMsg(TextConfigMgr.Instance.GetText(TextDefine.ID_ERR_RECONNECT_SUCC));
            AdDataMgr.Instance.DoResendFinWatchAD();
            if (BaseConfigInfo.LocalAreaType == LocalAreaType.TW)
                PlatformReport.Send(PlatformReport.Custom, ("CustomDataType", "reconnect"));
            if (CurPlayerData == null)
                return;
            InitOnLoginSuccess();
            // Behind a newcomer's loading picture nobody else would ask for his first battle again.
            BattleNetMgr.Instance.EnterBegunBattle(
                LoadingUI.HasInstance && PlayerData.Current is { IsFinGuide: false } ? StartFirstBattle : null
            );
            return;
        }
        if (reply.QuickLogin == 1)
            return;
        // The server began a new session although the role is still in memory. It is logged in
        // again, and HandleRoleLoginRes then refreshes the same player without going through the
        // loading screen.
        if (PlayerData.Current != null)
        {
            ReconnectRoleLogin(reply.UinInfo.RoleID);
            return;
        }
        // Reached by a login that has no role in memory; the login UI is told whether the account
        // has a role, and which.
        SvrOpenTime = reply.SvrOpenTime;
        GameEvent.Get<ILoginUI>().OnAccountLoginOK(reply.IsHaveRole == 1, reply.UinInfo.RoleID);
    }

    private void HandleRoleLoginRes(CSRoleLoginRes reply)
    {
        if (Net.IsRefused(reply.Result))
            return;
        // Noted before SetRole changes Current, since the end of the method needs the answer too.
        var (isFirst, watch) = (PlayerData.Current == null, new BTickWatcher());
        // At a repeated login the existing object is kept, so references to it stay valid.
        if (isFirst)
            SetRole(new PlayerData(), reply.UinInfo.RoleID);
        // Needs the role set above, because ProcessRoleData returns at once without one.
        ProcessRoleData(reply.RoleData, false);
        var save = ClientSaveData.Instance.GetSaveData<LoginSaveData>();
        save.m_lastLoginTime = (int)reply.LastLogoutTime;
        save.Save();
        InitOnLoginSuccess();
        DLogger.Warning("HandleRoleLogin used time: {0}", watch.ElapseTime());
        if (isFirst)
            EnterGame(PlayerData.Current!);
    }

    /// <summary>
    /// Used after a role login and after a resumed session alike. At a first login, LeaveLogin
    /// waits for outstanding replies before it shows the main screen.
    /// </summary>
    private static void InitOnLoginSuccess()
    {
        HeadDataMgr.Instance.OnLoginData();
        FuncOpenMgr.Instance.ReqFuncOpenData();
        FriendMgr.Instance.OnLoginData();
        ShopDataMgr.Instance.OnLoginData();
        MailDataMgr.Instance.OnLoginData();
    }

    private static void EnterGame(PlayerData player)
    {
        Instance.IsLogout = false;
        DZavLib.DealMessage(PlatformReport.RoleName, player.roleName);
        DZavLib.DealMessage(PlatformReport.RoleId, $"{player.roleid}");
        DZavLib.DealMessage(PlatformReport.PayAddress, PlatformConfigMgr.Instance.PPPUrl ?? "");
        DZavLib.DealMessage(PlatformReport.RoleEntered, $"{player.CreateTime}");
        DEventLogReport.EndEnterGameScene(AccountAuthMgr.CurrentUin);
        DCrashReport.SetUserID($"{player.roleid}");
        // The routine starts from the loading screen's callback, because its first step is to
        // close the login windows.
        GameEvent.Get<ICommUI>().ShowLoadingUI(() => RoutineMgr.Instance.StartGlobalRoutine(nameof(LeaveLogin), LeaveLogin(player)));
    }

    /// <summary>To the main screen, or to a newcomer's first battle. Each part has a frame of its own, so that the loading screen never stands still for long.</summary>
    private static IEnumerator LeaveLogin(PlayerData player)
    {
        GameEvent.Get<ILoginUI>().CloseCreateRoleUI();
        GameEvent.Get<ILoginUI>().CloseMainLogin();
        if (player.IsFinGuide)
        {
            ShowProgress(40);
            yield return null;
            // Runs one frame after the login windows were told to close, so the progress of 40 can
            // be drawn before this work holds up a frame.
            DResources.FreeCacheAndPool();
            DResources.UnloadUnusedAssets();
            ShowProgress(70);
            yield return null;
            // The main screen shows what the server tells of the role. That comes before the answers to what was asked then.
            while (GameClient.Instance.AwaitedReplies.Any())
                yield return null;
            // The connection may have been lost, and the login window be back.
            if (PlayerData.Current != player)
                yield break;
            ShowProgress(100);
            GameEvent.Get<ICommUI>().ShowGameMainUI(static () => GameEvent.Get<ICommUI>().OnLoadFinish());
            FirstPictures.PrepareWindows();
            FirstPictures.ForgetLogin();
            yield break;
        }
        // A newcomer doesn't wait for outstanding replies: the routine ends with the request for
        // the first battle.
        FirstPictures.PrepareWindows();
        ShowProgress(10);
        StartFirstBattle();
    }

    private static void StartFirstBattle()
    {
        // A parameter of 0 means that there is no first battle, and then nothing is requested.
        if (Params.Int(FuncIdDef.FirstGuideChapterID) is not 0 and var chapter)
            BattleNetMgr.Instance.StartChapterReq(chapter, (int)LevelDifficultType.DifficultNormal);
    }

    private static void ShowProgress(int value) => GameEvent.Get<ICommUI>().UpdateLoadingUIProgress(value, 100);

    /// <summary>
    /// A message may carry any selection of parts, each with a flag of its own; parts without the
    /// flag keep their present state. Each part is stored before its event is raised, so listeners
    /// read the new values.
    /// </summary>
    private void ProcessRoleData(CSRoleData data, bool isDirty)
    {
        if (PlayerData.Current is not { } player)
            return;
        if (data.HaveBaseData != 0)
            player.UpdateRoleBaseData(data.BaseData, isDirty);
        if (data.HaveBagData != 0)
        {
            player.UpdateBagItemData(data.BagData);
            GameEvent.Get<IActorLogicEvent>().OnMainPlayerBagDataChange();
        }
        if (data.HaveEquipData != 0)
        {
            player.UpdataEquipData(data.EquipData);
            GameEvent.Get<IActorLogicEvent>().OnMainPlayerEquipChange();
        }
        if (data.HaveAttrData != 0)
        {
            player.SetAttrData(data.AttrData);
            GameEvent.Get<IActorLogicEvent>().OnPlayerAttrChange();
        }
        if (data.HaveKvAttrData != 0)
        {
            // One message feeds both sets of attributes, and the event follows when both are up to
            // date.
            player.UpdateAttrData(data.KvAttrData);
            player.UpdateShowAttrData(data.KvAttrData);
            GameEvent.Get<IActorLogicEvent>().OnPlayerAttrChange();
        }
        // Has to stay ahead of both record steps: PlayerLevelData.InitData wipes the waves and
        // pass marks that the records bring back.
        if (data.HaveLevelData != 0)
            player.UpdataLevelData(data.LevelData);
        if (data.HaveBattleRecordData != 0)
            player.UpdateBattleRecordData(data.BattleRecordData);
        if (data.HaveFashionData != 0)
        {
            player.UpdateFashionData(data.FashionData);
            GameEvent.Get<IFashionUI>().UpdateFashionData();
        }
        if (data.HaveBattleSimpleRecordData != 0)
            player.UpdateSimpleBattleRecord(data.BattleSimpleRecordData);
        // This part belongs to the shop and not to the player object.
        if (data.HaveBuyBoxData != 0)
            ShopDataMgr.Instance.UpdateBuyBoxData(data.BuyBoxData);
        // Raised once per message, whichever parts it carried, and after all of them are applied.
        GameEvent.Get<ICommUI>().OnRoleDataUpdate();
    }

    private void HandleActLoginOutRes(CSActLogoutRes reply)
    {
        // Read before the logout shuts the client down, so the message below needs nothing more
        // from the reply.
        var (reason, text) = (reply.GameReason, reply.GameReasonStr);
        // Comes before the message, which might otherwise be closed along with the role's windows.
        // If this reply beats the logout timer of AccountAuthMgr, OnLogoutSuccess destroys that
        // timer, so it can't log out a second time.
        AuthMgr.OnLogoutSuccess(true);
        if (reason == AsAsked)
            return;
        // The server's own text counts only with reason 0. Otherwise the reason is an offset into
        // the kickout texts: 3 gives ID_ERR_KICKOUT_CODE_BEG + 3, and 0 without a text gives the
        // first of them.
        var words =
            reason == 0 && !string.IsNullOrEmpty(text) ? text
            : reason == Outdated && MiniGameLib.IsMiniGame()
                ? G.R(TextDefine.ID_LABEL_MINI_GAME_MANUAL_UPDATE_TIPS, BaseConfigInfo.H5GameName ?? "")
            : G.R(TextDefine.ID_ERR_KICKOUT_CODE_BEG + reason);
        Questions.Tell(words, ZavPlatform.QuitGame, button: G.R(Texts.Login.Quit));
    }

    private static void HandleNotifyWorldTip(CSBroadcastNotifyRes broadcast)
    {
        // A message that comes during a battle is dropped and not shown later.
        if (string.IsNullOrEmpty(broadcast.Msg) || BattleSys.Instance.IsInBattle())
            return;
        GameEvent.Get<ICommUI>().ShowGameWorldTip(ProtoUtil.Clone(broadcast));
    }

    /// <summary>
    /// Changes the current role and the role ID of the save data together, so the two can't drift
    /// apart. Without a player the ID becomes null, whatever roleId holds.
    /// </summary>
    private void SetRole(PlayerData? player, ulong roleId = 0)
    {
        PlayerData.Current = player;
        ClientSaveData.Instance.RoleId = player == null ? null : roleId;
    }
}
