/*
 * Checks the timing of the running light and the filling of placeholders in a record, both without
 * a stage.
 */
namespace Holm.Game.Tests.App;

public sealed class WheelTests
{
    /// <summary>
    /// Fast and slow steps together make one lap more than asked, the way to the target and one
    /// step: 26 + 17 = 3 * 12 + 6 + 1, where 6 leads from cell 10 round to 4. The last case starts
    /// beyond its single cell.
    /// </summary>
    [Theory]
    [InlineData(2, 0.01f, 0.005f, 12, 10, 4, 26, 17)]
    [InlineData(1, 0.02f, 0.01f, 8, 5, 3, 11, 12)]
    [InlineData(1, 0.02f, 0.01f, 8, 0, 0, 8, 9)]
    [InlineData(1, 0.02f, 0.01f, 1, 9, 0, 1, 2)]
    public void The_light_runs_then_slows_down_and_pulses_on_its_target(
        int laps,
        float wait,
        float slowdown,
        int cells,
        int start,
        int target,
        int fast,
        int slow
    )
    {
        var steps = new RunningLight(laps, wait, slowdown).Steps(cells, start, target).ToList();

        Assert.Equal(
            [
                .. Enumerable.Repeat(wait, fast),
                .. Enumerable.Range(1, slow).Select(step => step * slowdown),
                .. Enumerable.Repeat(RunningLight.PulseWait, 4),
            ],
            steps.Select(step => step.waitTime)
        );
        // Five steps: the last slow one and the four pulses.
        Assert.All(steps[^5..], step => Assert.Equal(target, step.index));
    }

    [Fact]
    public void Stray_braces_in_a_record_stay_as_they_are()
    {
        var record = new CSSvrAwardHistoryEntry { Msg = "{0} won {9} {" };
        record.FormatMsg.Params[0] = "{1}";

        // The inserted "{1}" is not expanded in turn, while the unmatched "{9}" and the lone brace
        // stay, where string.Format would throw.
        Assert.Equal("{1} won {9} {", XianJunBaoKuUIRecordItem.LineOf(record));
    }
}
