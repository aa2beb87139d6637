/*
 * Checks a timed wave at two frame rates: when its monsters appear, how many a frame brings, and
 * when the battle is won.
 */
namespace Holm.Battle.Tests;

public sealed class TimelineTests
{
    [Theory]
    [InlineData(30, 61, 153)]
    [InlineData(15, 32, 80)]
    public void A_wave_comes_two_seconds_into_the_fight_and_is_won_when_its_time_is_up(int fps, int firstSpawn, int won) =>
        OwnThread.Run(
            new TestDriver()
                .Add(Rows.Level())
                .Add(Rows.Model(), Rows.Monster(), Rows.Wave(45, wave => (wave.WaveEndType, wave.EndParam) = (2, 3))),
            () =>
            {
                var battle = new TestBattle(fps);
                // Stops one frame short of the first spawn, so the loop below sees the birth
                // frames themselves.
                battle.Run(firstSpawn - 1);
                Assert.Equal(0, battle.MonsterCount);
                var born = new List<int>();
                for (var frame = 0; frame < 4; frame++)
                {
                    battle.Run();
                    born.Add(battle.MonsterCount);
                }
                // A frame brings at most 20 monsters, so 45 arrive as 20 + 20 + 5 and the fourth
                // frame adds none.
                Assert.Equal([20, 40, 45, 45], born);
                Assert.Equal((uint)won, battle.RunToEnd());
                Assert.True(battle.Battle.IsBattleWin);
            }
        );
}
