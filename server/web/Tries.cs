namespace Holm.Server;

/// <summary>Wrong passwords from an address, or for an account. Some are free; each one after them doubles the wait for the next.</summary>
[Unsaved]
internal sealed class Tries
{
    private const uint FirstWait = 5,
        ForgottenAfter = Clock.Hour;
    private const int MostDoublings = 6;

    public int Wrong;
    public uint LastTime;

    public bool MustWait(uint now, int free)
    {
        var wait = FirstWait << Math.Clamp(Wrong - free, 0, MostDoublings);
        return Wrong >= free && now >= LastTime && now < LastTime + wait;
    }

    public void NoteWrong(uint now)
    {
        if (now > LastTime + ForgottenAfter)
            Wrong = 0;
        Wrong++;
        LastTime = now;
    }
}
