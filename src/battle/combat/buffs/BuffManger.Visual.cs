/*
 * Calls the delegates in VisualInter, which OnVisualReady hands to the visual. Show serves calls
 * with one argument and ShowStack the one with two; both skip a delegate that isn't set. What a
 * delegate throws ends in Report, so the manager's own steps after the call still run.
 */
namespace Holm.Battle;

/// <summary>Calls of the actor's visual about its buffs. One that fails is reported, and the battle goes on.</summary>
public sealed partial class BuffManger
{
    public void ShowTrigger(BufferItem item) => Show(VisualInter.OnBuffTriggerEffect, item, "OnBuffTriggerEffect. buffId", item.BuffID);

    /// <summary>
    /// The event says invisible and the delegate takes visible: true goes out as false, while a
    /// report names the value as it came.
    /// </summary>
    private void OnBuffInVisibleChange(bool invisible) =>
        Show(VisualInter.OnVisibleChange, !invisible, "OnVisibleChange. invisible", invisible);

    private void ShowStack(BufferItem item, int stackNum)
    {
        try
        {
            VisualInter.OnBuffTriggerStackEffect?.Invoke(item, stackNum);
        }
        catch (Exception e)
        {
            Report("OnBuffTriggerStackEffect. buffId", item.BuffID, e);
        }
    }

    private static void Show<T, TId>(Action<T>? call, T argument, string name, TId id)
    {
        try
        {
            call?.Invoke(argument);
        }
        catch (Exception e)
        {
            Report(name, id, e);
        }
    }

    private static void Report<TId>(string name, TId id, Exception e) =>
        HostErrors.Report($"[Exception]BuffMangerVisualInter.{name}:{id}.", e);
}

public sealed class BuffMangerVisualInter
{
    public Action<BufferItem>? OnBuffAdd;
    public Action<int>? OnBuffRmv;
    public Action<BufferItem>? OnBuffTriggerEffect;
    public Action<bool>? OnVisibleChange;
    public Action<BufferItem, int>? OnBuffTriggerStackEffect;
}
