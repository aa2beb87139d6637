namespace Holm.Server;

/// <summary>
/// A chapter that one player is in, or two together. Fighters and mode data are frozen at its start,
/// so that a stage is played again from just what it was played from. It is kept, and can go on another day.
/// </summary>
[Saved("Campaign")]
internal sealed class Campaign
{
    public ulong Gid;
    public int Chapter;
    public int Stage = 1;
    public int Seed;

    /// <summary>On which it began.</summary>
    public int Day;

    /// <summary>When the stage that is being played began.</summary>
    public uint StageTime;

    /// <summary>That stage was played before, and nobody knows to what end.</summary>
    public bool HasBegunAnew;

    /// <summary>The stage that begins when a player asks for it, the same one after a relive; 0 while one is being played.</summary>
    public int NextStage;

    /// <summary>Seconds of fighting in the stages so far.</summary>
    public uint FightTime;
    public CSBattleGamePlayData Mode = new() { StartStage = 1 };

    /// <summary>The captain first.</summary>
    public List<Fighter> Fighters = [];

    /// <summary>For two players: where the stage is played.</summary>
    public CSRoomInfo? RelayRoom;

    /// <summary>For two players: when the next stage begins, though one hasn't asked for it; 0 while neither has.</summary>
    public uint OpenBy;

    public bool IsTeam => Fighters.Count > 1;

    public Fighter Of(Player player) => Fighters.First(fighter => fighter.RoleId == player.Id);
}

internal sealed class Fighter
{
    public ulong RoleId;
    public CSMiniRoleBaseShowData Looks = new();
    public CSBattlePlayerBaseData Base = new();

    /// <summary>What the last stage has left, won or lost.</summary>
    public CSLevelActorRunData Run = new();

    /// <summary>Relives that were paid for, with money, items or adverts.</summary>
    public int PaidRelives;

    /// <summary>In a team: what the Hero's Road pays for a victory, mostly in the place of the stages.</summary>
    public int Badges;

    /// <summary>Everything that the chapter has given; the player has it already.</summary>
    public List<Gift> Rewards = [];
    public bool IsNewRecord;

    /// <summary>In a team: he has asked for the next stage.</summary>
    public bool IsWaiting;

    /// <summary>In a team: his game has ended in the midst of it, and he hasn't said yet whether he comes back.</summary>
    public bool IsAway;

    /// <summary>
    /// He may not have heard of this stage: in a team unless he comes into its room, where a captain's game asks for the first one by itself; alone if his line
    /// has broken since, and he still asks for it.
    /// </summary>
    public bool HasMissedStart;

    public long Damage => Run.WeaponDamageDataList.Take(Run.WeaponDamageDataCnt).Sum(weapon => weapon.Damage);
}
