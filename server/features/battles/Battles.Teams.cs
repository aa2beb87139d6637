using System.Security.Cryptography;

namespace Holm.Server;

// Chapters for two. Each stage is played in a new room of the relay; whoever is missing keeps his place, and is not waited for long.
internal sealed partial class Battles
{
    // Seconds that one waits between two stages for the other.
    private const uint MatePatience = 10;

    // Seconds after which a room is there for sure: it opens once that is on the disk, and other requests may be heard before.
    private const uint OpeningTime = 10;

    public override void OnLeave(Player player)
    {
        if (Find(player) is { IsTeam: true } campaign)
            LeaveRelayRoom(player, campaign);
    }

    public override void OnTick(Player player)
    {
        if (Find(player) is { IsTeam: true, NextStage: > 0, OpenBy: > 0 } campaign)
            OpenWhenDue(campaign);
    }

    /// <summary>A stage for two that has lost its room with an earlier run of the server is played once more.</summary>
    private bool BeginsAnew(Campaign campaign)
    {
        if (!campaign.IsTeam || Store.Get<OpenRoom>(campaign.Gid).Id == campaign.RelayRoom!.RoomID)
            return false;
        if (campaign.NextStage == 0)
            campaign.NextStage = campaign.Stage;
        return true;
    }

    private bool IsRoomOver(Campaign campaign) =>
        Clock.Now > Store.Get<OpenRoom>(campaign.Gid).Since + OpeningTime && !World.Listeners.Relay.HasRoom(campaign.RelayRoom!.RoomID);

    /// <summary>The client may still report the end of what it has played there, before it hears that the stage begins once more.</summary>
    private bool IsOfLostRoom(Player player, CSLevelFinStageReq request) =>
        request.IsFin == 1
        && Find(player) is { IsTeam: true } campaign
        && Store.Get<OpenRoom>(campaign.Gid).IsSecond
        && World.Listeners.Relay.FramesOf(campaign.RelayRoom!.RoomID).Count == 0;

    /// <summary>His line was away while his mate has won a later stage alone, so nothing depends on what he reports.</summary>
    private bool IsOvertaken(Player player, CSLevelFinStageReq request) =>
        request.IsFin == 1
        && Find(player) is { IsTeam: true } campaign
        && Tables.Find<LevelBaseConfig>(request.ClientData.StartParam.LevelID) is { } level
        && level.ChapterID == campaign.Chapter
        && level.Stage < campaign.Stage;

    private void AskForNextStage(Player player, Campaign campaign)
    {
        if (!campaign.IsTeam)
        {
            Open(campaign);
            return;
        }
        campaign.Of(player).IsWaiting = true;
        if (campaign.OpenBy == 0)
            campaign.OpenBy = Clock.Now + MatePatience;
        OpenWhenDue(campaign);
    }

    private void OpenWhenDue(Campaign campaign)
    {
        if (
            Clock.Now >= campaign.OpenBy
            || PlayersIn(campaign).TrueForAll(player => !IsThere(player, campaign) || campaign.Of(player).IsWaiting)
        )
            Open(campaign);
    }

    private void OpenRelayRoom(Campaign campaign)
    {
        var (listeners, last) = (World.Listeners, campaign.RelayRoom?.RoomID ?? 0);
        var room = campaign.RelayRoom = new CSRoomInfo
        {
            RoomID = (uint)Store.NextId<RelayRoom>(),
            // Only who knows this gets in.
            RoomSeq = (uint)RandomNumberGenerator.GetInt32(1, int.MaxValue),
            RelaySvrHost = listeners.Host,
            RelaySvrPort = listeners.Relay.Port,
        };
        var open = Store.Get<OpenRoom>(campaign.Gid);
        (open.IsSecond, open.Id, open.Since) = (open.Id == 0 && last != 0, room.RoomID, Clock.Now);
        var isStart = campaign.OpenBy == 0;
        campaign.OpenBy = 0;

        var roles = campaign.Fighters.Select(fighter => fighter.RoleId).ToArray();
        var present = PlayersIn(campaign).Where(player => IsThere(player, campaign)).Select(player => player.Id).ToList();
        foreach (var fighter in campaign.Fighters)
        {
            fighter.HasMissedStart = !isStart || fighter != campaign.Fighters[0];
            fighter.IsWaiting = false;
        }
        var (stage, logicType) = (Records.Pack(StageOf(campaign)), LevelOf(campaign).LogicType);
        World.Outbox.AfterCommit(() =>
        {
            listeners.Companions.Dismiss(campaign.Gid);
            listeners.Relay.Forget(last);
            listeners.Relay.OpenRoom(room.RoomID, room.RoomSeq, roles, isSlow: false);
            foreach (var role in roles.Except(present))
            {
                if (Population.Has(role))
                    listeners.Companions.Add(new Companion(World.Options, Records.Unpack<CSLevelNotifyEnterStage>(stage), logicType, role));
                else
                    listeners.Relay.Excuse(room.RoomID, role);
            }
        });
    }

    private static bool IsThere(Player player, Campaign campaign) => player.IsOnline && !campaign.Of(player).IsAway;

    private void LeaveRelayRoom(Player player, Campaign campaign)
    {
        var (listeners, room, isOver) = (World.Listeners, campaign.RelayRoom!.RoomID, PlayersIn(campaign).Count == 0);
        World.Outbox.AfterCommit(() =>
        {
            listeners.Relay.Excuse(room, player.Id);
            if (!isOver)
                return;
            listeners.Companions.Dismiss(campaign.Gid);
            listeners.Relay.Forget(room);
        });
    }

    /// <summary>Whoever comes back to the stage that he left catches up by the relay. If that is over, he hears what has followed.</summary>
    private void Rejoin(Player player, Campaign campaign)
    {
        // He is being asked whether he comes back.
        if (campaign.Of(player).IsAway)
            return;
        if (campaign.NextStage > 0 || BeginsAnew(campaign))
            AskForNextStage(player, campaign);
        else if (
            !EndIfDeserted(player, campaign)
            && campaign.Of(player).HasMissedStart
            && !World.Listeners.Relay.HasEntered(campaign.RelayRoom!.RoomID, player.Id)
        )
            player.Push(StageOf(campaign));
    }

    /// <summary>Both were away for so long that nobody can play the stage to its end any more.</summary>
    private bool EndIfDeserted(Player player, Campaign campaign)
    {
        if (!campaign.IsTeam || !IsRoomOver(campaign))
            return false;
        EndChapter(player, campaign, isWon: false, isFirstPass: false, isShown: true);
        Use<Teams>().Leave(player);
        return true;
    }

    /// <summary>The last room that this run of the server has opened for a chapter.</summary>
    [Unsaved]
    private sealed class OpenRoom
    {
        public uint Id;
        public uint Since;

        /// <summary>The same stage had one before, which is lost.</summary>
        public bool IsSecond;
    }
}
