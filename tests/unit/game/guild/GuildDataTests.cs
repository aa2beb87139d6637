/*
 * Sorts the same four guild members by each key in both directions and compares the order of their
 * names. The engine is silenced before the game starts and the tables are opened last; Dispose
 * releases them in reverse.
 */
using Holm.Game.Tests.Config;

namespace Holm.Game.Tests.Guild;

/// <summary>The guild's rules that no journey shows in all their cases.</summary>
public sealed class GuildDataTests : IDisposable
{
    private readonly EngineHost m_engine = EngineHost.Silent();
    private readonly TableFiles m_files;

    public GuildDataTests()
    {
        TestGame.Start();
        m_files = new TableFiles();
    }

    public void Dispose()
    {
        m_files.Dispose();
        m_engine.Dispose();
    }

    /// <summary>
    /// B's power of 1 &lt;&lt; 32 would be 0 in 32 bits and put B last. B, C and D share a
    /// position, so power decides among them, strongest first in both directions.
    /// </summary>
    [Theory]
    [InlineData(JiaZuMemberSortType.Power, "BDCA", "ACDB")]
    [InlineData(JiaZuMemberSortType.Career, "ABDC", "BDCA")]
    [InlineData(JiaZuMemberSortType.WeekActive, "CADB", "BDAC")]
    [InlineData(JiaZuMemberSortType.OnLineState, "ACDB", "BDCA")]
    public void Members_are_sorted_both_ways_also_with_powers_beyond_32_bits(JiaZuMemberSortType key, string first, string second)
    {
        var guild = new JiaZuDataMgr();
        // The list handed out is the guild's own: members added to it turn up in the later calls,
        // also for the other direction.
        guild
            .GetMemberList(key, JiaZuMemberSequenceType.Positive)
            .AddRange([Member("B", 4, 1UL << 32, 10), Member("A", 1, 5, 30), Member("D", 4, 9, 20), Member("C", 4, 7, 40)]);
        Assert.Equal((first, second), (Order(JiaZuMemberSequenceType.Positive), Order(JiaZuMemberSequenceType.Antithesis)));

        string Order(JiaZuMemberSequenceType way) =>
            string.Concat(guild.GetMemberList(key, way).Select(member => member.RoleBaseData.RoleName));

        static LeagueMemberEntry Member(string name, int pos, ulong power, uint activity) =>
            new()
            {
                Pos = pos,
                WeekActive = activity,
                RoleBaseData = { RoleName = name, FightVal = power },
            };
    }
}
