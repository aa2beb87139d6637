namespace Holm.Game;

/// <summary>A window about an event of the calendar: it closes when the run ends that it was opened in.</summary>
public interface IEventWindow
{
    /// <summary>Null while it is about none.</summary>
    ActivityType? Event { get; }

    /// <summary>It shows what the player has just won, and closes only after that.</summary>
    bool IsBusy => false;

    /// <summary>What the player is told then.</summary>
    TextDefine News => Texts.Events.OverAndMailed;
}

public static class EventWindows
{
    private const float Patience = 1;

    /// <summary>Closes all windows about these events, and tells the player why if there were any.</summary>
    public static void End(IReadOnlyCollection<ActivityType> events)
    {
        var windows = UISys
            .Mgr.GetAllWindowList()
            .Where(window => window is IEventWindow { Event: { } about } && events.Contains(about))
            .ToList();
        if (windows.Count == 0)
            return;
        if (windows.Exists(static window => ((IEventWindow)window).IsBusy))
        {
            GameTimerMgr.Instance.CreateOnceTimer("EventWindows", Patience, () => End(events));
            return;
        }
        windows.ForEach(static window => window.Close());
        Questions.Tell(G.R(((IEventWindow)windows[0]).News));
    }
}
