/*
 * Steps the engine by fixed times and compares what tweens make of one object with values worked
 * out from their curves. The tests also cover the ways a tween ends: by reaching its end, by being
 * cancelled, or with the object it belongs to.
 */
namespace Holm.Engine.Tests;

public sealed class TweenTests : EngineTest
{
    private readonly SceneObject m_ball = new("ball");

    [Theory]
    [InlineData(Ease.Linear, 0.5f, 1)]
    [InlineData(Ease.OutQuad, 0.75f, 1)]
    [InlineData(Ease.InOutSine, 0.5f, 1)]
    [InlineData(Ease.OutBack, 1.0877f, 1)]
    [InlineData(Ease.Shake, 0, 0)]
    public void A_curve_leads_to_its_end(Ease ease, float middle, float end)
    {
        Tween.MoveLocal(m_ball, Vector3.up, 1).SetEase(ease);
        Engine.Step(0.5f);
        Assert.Equal(middle, m_ball.transform.localPosition.y, 3);
        Engine.Step(0.5f);
        Assert.Equal(end, m_ball.transform.localPosition.y, 3);
        Assert.False(Tween.IsRunning(m_ball));
    }

    [Fact]
    public void Delay_ping_pong_time_scale_and_completion()
    {
        var seen = new List<float>();
        var completed = 0;
        Time.timeScale = 0;
        Tween.Scale(m_ball, Vector3.zero, 1);
        Tween.Value(m_ball, 10, 20, 1, seen.Add).SetDelay(1).SetPingPong(2).SetIgnoreTimeScale().OnComplete(() => completed++);
        // The steps reach 0.75, 1.5, 2.25, 3 and 3.75 s. The first lies within the delay; then
        // come 15 on the way up, 17.5 on the way back and 10 at the end. The last step adds
        // nothing, and the scaling stands still because it obeys the time scale of 0.
        Engine.Step(0.75f, 5);
        Assert.Equal([15, 17.5f, 10], seen);
        Assert.Equal(1, completed);
        Assert.True(m_ball.transform.localScale == Vector3.one);
    }

    [Fact]
    public void Tweens_end_by_id_by_object_and_with_their_object()
    {
        var completed = 0;
        var turn = Tween.RotateZ(m_ball, -10, 1).OnComplete(() => completed++);
        Tween.Scale(m_ball, Vector3.zero, 1).OnComplete(() => completed++);
        Engine.Step(0.5f);
        // Half of -10 degrees is -5, which is read back as 355.
        Assert.Equal(355, m_ball.transform.localEulerAngles.z, 2);
        Tween.Cancel(turn.id);
        Assert.True(turn.id > 0 && !Tween.IsRunning(turn.id) && Tween.IsRunning(m_ball));
        Tween.Cancel(m_ball);
        Assert.False(Tween.IsRunning(m_ball));
        Tween.Call(m_ball, 1, () => completed++);
        EngineObject.Destroy(m_ball);
        Engine.Step(1, 2);
        // Neither cancelling nor destroying the object counts as completion, so no callback may
        // have run.
        Assert.Equal(0, completed);
    }
}
