namespace Holm.Game;

/// <summary>What is drawn anew in this frame, after its replies and presses: one reply of the server raises several events, and a page may hear them all.</summary>
internal static class Redraws
{
    private static List<Action> s_due = [];

    public static void Add(Action draw) => s_due.Add(draw);

    public static void Run()
    {
        if (s_due.Count == 0)
            return;
        // Whoever asks while this goes on has the next frame.
        var due = s_due;
        s_due = [];
        due.ForEach(static draw => draw());
    }
}

public abstract partial class UIWindowBase
{
    /// <summary>For RegisterEvent: a handler for several events that draws once for all of a frame, before its picture.</summary>
    protected Action Once(Action draw)
    {
        var isDue = false;
        return () =>
        {
            if (!isDue)
                Redraws.Add(Draw);
            isDue = true;
        };

        void Draw()
        {
            isDue = false;
            if (IsCreated)
                Guarded(_ => draw());
        }
    }
}
