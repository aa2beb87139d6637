using System.Diagnostics.CodeAnalysis;

namespace Holm.Game;

using ResDef;

/// <summary>The role's co-op room, as the server has last told it: a captain, perhaps a teammate, and their chapter.</summary>
public sealed partial class TeamSys : BaseLogicSys<TeamSys>
{
    private readonly List<CSBattleTeamPlayerEntry> m_curTeamPlayerDatas = [];
    private Proto.ChapterInfo? m_curSelectCpInfo;
    private int m_dailyHelpAwardCnt;
    private bool m_notAcceptInvite;
    private string? m_mate;

    /// <summary>Two slots; an empty one has no role id.</summary>
    public List<CSBattleTeamPlayerEntry> CurTeamPlayerDatas
    {
        get
        {
            if (m_curTeamPlayerDatas.Count == 0)
                InitEmptyRoomTeamworkData();
            return m_curTeamPlayerDatas;
        }
    }

    /// <summary>The room's chapter. The chapter selection writes its choice into it.</summary>
    public Proto.ChapterInfo? CurSelectCpInfo
    {
        get
        {
            if (m_curSelectCpInfo is not { ChapterID: > 0 })
                InitEmptyRoomChapterInfo();
            return m_curSelectCpInfo;
        }
    }

    /// <summary>Only friends may invite, as the server has last said on this device.</summary>
    public bool NotAcceptInvite
    {
        get =>
            m_notAcceptInvite =
                ClientSaveData.Instance.GetSaveData<SystemSaveData>().settingParams[SystemSaveData.RefuseStrangersInvites] == 1;
        set => m_notAcceptInvite = value;
    }

    /// <summary>The device doesn't vibrate for an invitation.</summary>
    public bool CloseInviteShock { get; set; }
    public bool IsLastHasOthers { get; private set; }

    public int TeamDailyHelpAwardCnt
    {
        set => m_dailyHelpAwardCnt = value;
    }

    private static ITeamUI UI => GameEvent.Get<ITeamUI>();

    public override void OnRoleLogout()
    {
        ForgetInvitations();
        m_curTeamPlayerDatas.Clear();
        m_curSelectCpInfo = null;
        CloseInviteShock = IsLastHasOthers = false;
        m_mate = null;
        m_dailyHelpAwardCnt = 0;
    }

    public bool CheckTeamworkFunOpen() => FuncOpenMgr.Instance.CheckFuncOpen(FuncType.FUNC_TYPE_LEVEL_ELITE);

    public bool IsCurRoomHasOtherPlayers() => IsCurRoomHasOtherPlayers(out _);

    public bool IsCurRoomHasOtherPlayers([NotNullWhen(true)] out PlayerData? player) => TryGetCurRoomPlayerEntry(out player, out _, out _);

    /// <returns>Whether there is another player.</returns>
    public bool TryGetCurRoomPlayerEntry(
        [NotNullWhen(true)] out PlayerData? player,
        out CSBattleTeamPlayerEntry? selfEntry,
        [NotNullWhen(true)] out CSBattleTeamPlayerEntry? otherEntry
    )
    {
        player = PlayerData.Current;
        selfEntry = null;
        otherEntry = null;
        if (player == null)
            return false;
        foreach (var entry in CurTeamPlayerDatas)
        {
            if (entry.RoleBaseData.RoleID == player.roleid)
                selfEntry = entry;
            else if (entry.RoleBaseData.RoleID != 0)
                otherEntry = entry;
        }
        return otherEntry != null;
    }

    public bool CheckCurPlayerIsCaptain() => !TryGetCurRoomPlayerEntry(out _, out var self, out _) || self is null or { IsCaptain: 1 };

    /// <summary>Keeps the record.</summary>
    public void UpdateTeamPlayerData(CSNotifyTeamPlayerData? room)
    {
        if (room == null)
            return;
        if (room.PlayerCount == 0)
        {
            InitEmptyRoomTeamworkData();
            InitEmptyRoomChapterInfo();
        }
        else
        {
            m_curTeamPlayerDatas.Clear();
            m_curTeamPlayerDatas.AddRange(room.TeamPlayerData.Select((entry, i) => i < room.PlayerCount ? entry : new()));
            ProtoUtil.Copy(room.Chapter, ref m_curSelectCpInfo);
        }

        if (room.PlayerCount > 1 && !IsLastHasOthers)
            OnTeammateJoined(room.Chapter.ChapterID);
        IsLastHasOthers = room.PlayerCount > 1;
        UI.UpdateInviteTeamData();
        TellWhoIsGone();
    }

    /// <summary>Not before the battle is over: until then his gun stays, he may come back, and the battle's window tells of him.</summary>
    public void TellWhoIsGone()
    {
        if (!BattleSys.Instance.IsFree)
            return;
        var mate = TryGetCurRoomPlayerEntry(out _, out _, out var other) ? other?.RoleBaseData.RoleName : null;
        if (mate == null && m_mate != null)
            UIManager.ShowTipMsg(G.R(Texts.Coop.MateIsGone, m_mate));
        m_mate = mate;
    }

    /// <summary>Answers a card of the chat. Whoever has a teammate is asked first, and parts from him.</summary>
    /// <returns>Whether there is a teammate.</returns>
    public bool CheckCurHasRoomAndLeaveToJoinNew(Action enterTeamCardReq, ulong senderRoleId)
    {
        var hasOther = TryGetCurRoomPlayerEntry(out var player, out var self, out var other);
        if (other == null || senderRoleId == player!.roleid)
        {
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundClick_1);
            enterTeamCardReq();
            return hasOther;
        }
        Confirm(
            G.R(Texts.Coop.AskLeaveForNew),
            G.R(Texts.Coop.Stay),
            G.R(Texts.Coop.Join),
            () =>
            {
                // The question may have outlasted the team.
                if (!IsCurRoomHasOtherPlayers())
                    enterTeamCardReq();
                else if (self?.IsCaptain == 1)
                    TeamworkNetMgr.Instance.SendKickOutTeamRoomReq(other.RoleBaseData.RoleID, enterTeamCardReq);
                else
                    TeamworkNetMgr.Instance.SendLeaveTeamRoomReq(enterTeamCardReq);
            }
        );
        return true;
    }

    /// <summary>Writes what helping a weaker player brings.</summary>
    public void OnSetExtraTipsDisplay(Text text) =>
        text.text = G.R(
            Texts.Coop.HelpRules,
            Params.Float(FuncIdDef.TeamMutualRewardFightingRatio),
            Params.UInt(FuncIdDef.TeamRefreshPlayerNum),
            UICommonCfg.GetCurrencyName((CurrencyType)Params.UInt(FuncIdDef.TeamMutualRewardMax)),
            G.R(Texts.Coop.HelpedToday, m_dailyHelpAwardCnt, Params.UInt(FuncIdDef.TeamCanGetRewardMaxCnt))
        );

    /// <summary>The question before two part.</summary>
    internal static void Confirm(string question, string no, string yes, Action onYes)
    {
        var dialog = Questions.Of(question, onYes);
        dialog.m_arrBtnName = [no, yes, null];
        dialog.m_pivotType = TextPivotType.Left;
        dialog.m_oneLineWidth = 500;
        dialog.m_contentVLayTop = 80;
        dialog.m_contentVLayBtm = 80;
        dialog.Show();
    }

    private static void OnTeammateJoined(int chapterId)
    {
        UI.CloseTeamInviteInfoUI();
        MainScreen.UnlessOnFightPage(static () => UI.ShowInviteFromOthersUI(false, true));
        SelectChapterDataMgr.Instance.ChangeSelectChpater(chapterId);
    }

    private void InitEmptyRoomTeamworkData()
    {
        m_curTeamPlayerDatas.Clear();
        if (PlayerData.Current is { } player)
            m_curTeamPlayerDatas.AddRange(
                new() { IsCaptain = 1, RoleBaseData = { RoleID = player.roleid } },
                new CSBattleTeamPlayerEntry()
            );
    }

    private void InitEmptyRoomChapterInfo()
    {
        var staysHeld =
            m_curSelectCpInfo is { ChapterID: > 0 } held
            && LevelCfgMgr.Instance.GetChapterCfg(held.ChapterID) is null or { ChapterType: (int)ChapterType.CHAPTER_TYPE_DIFFICULTY };
        if (staysHeld || PlayerData.Current is not { } player)
            return;
        m_curSelectCpInfo = new Proto.ChapterInfo
        {
            ChapterID = player.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, ChapterType.CHAPTER_TYPE_DIFFICULTY),
            Difficult = (int)LevelDifficultType.DifficultNormal,
        };
    }
}
