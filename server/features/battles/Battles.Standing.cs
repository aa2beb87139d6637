namespace Holm.Server;

// A fight that counts only once. While it goes on the client tells now and then how it stands, so that it counts like that if nobody ends it.
internal sealed partial class Battles
{
    // A record has room for 500 commands.
    private const int MostBytes = 1 << 15;

    private bool CanBeginAnew(Campaign campaign) =>
        campaign.IsTeam || campaign.NextStage > 0 || !campaign.HasBegunAnew || KindOf(ChapterOf(campaign)).IsForgiving;

    private void NoteStanding(Player player, CSLevelVerifyBattleReq request)
    {
        if (
            Find(player) is { IsTeam: false, NextStage: 0 } campaign
            && (campaign.Gid, campaign.Stage) == (request.BattleGID, request.Stage)
            && !KindOf(ChapterOf(campaign)).IsForgiving
            && request.InputData.DataSize <= MostBytes
        )
            player.State<Standing>().Record = BytesOf(request.InputData);
    }

    /// <summary>What the player has done in the stage that ends now is worth as much as if he had left it.</summary>
    private void CountStanding(Player player, Campaign campaign)
    {
        if (Store.Find<Standing>(player.Id) is { } standing && ReplayAlone(campaign, standing.Record, null) is { } played)
            Carry(campaign, ChapterOf(campaign), [player], played);
    }

    /// <summary>The commands of the stage that the player is in.</summary>
    [Saved("Battles.Standing")]
    private sealed class Standing
    {
        public byte[] Record = [];
    }
}
