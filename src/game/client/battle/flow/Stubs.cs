/*
 * Gives the battle code members that it can call without effect: the methods do nothing, and the
 * checks answer false or 0.
 */
namespace Holm.Game;
using Holm.Battle;
public sealed partial class BattleSys
{
    public ClientBattleState CurBattleState { get; private set; }
    private static bool IsNeedStepDebug => false;
    private void UpdateRelay() { }
    private void UpdateResend() { }
    private void ForgetRequest() { }
    private void RelayReset() { }
    private bool CheckRelayWaitState() => false;
    public void OnBattleEnd() { }
    public void StopBattle(bool failed) { _ = m_clientOnly; }
}
/// <summary>
/// The preload sequence is empty, so a loop over it ends without a single step.
/// </summary>
public sealed class BattleCorePreCache { public void CollectPreloadList(StartLevelParam p) { } public IEnumerable<float> SyncPreloadAsset() => []; }
public sealed class BattleNativeStepDebugger(Battle b) { public void StepNext(Battle x, uint f) { _ = b; } }
/// <summary>
/// Gives 0 whatever battle and commands it is handed.
/// </summary>
public static class BattleHelper { public static int CheckResult(Battle b, InputCmdDataSet s, CSBattleRunCheckData d, bool w) => 0; }
