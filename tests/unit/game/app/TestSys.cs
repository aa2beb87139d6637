/*
 * Hands the init, update and late update hooks of a logic system to delegates set at construction;
 * unset, init succeeds and the updates do nothing.
 */
namespace Holm.Game.Tests.App;

/// <summary>A logic system that does what a test wants.</summary>
internal sealed class TestSys : BaseLogicSys<TestSys>
{
    public Func<bool> Init { get; init; } = static () => true;
    public Action Updating { get; init; } = static () => { };
    public Action LateUpdating { get; init; } = static () => { };

    public override bool OnInit() => Init();

    public override void OnUpdate() => Updating();

    public override void OnLateUpdate() => LateUpdating();
}
