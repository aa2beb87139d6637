namespace Holm.Engine;

/// <summary>What a game adds to tours: steps and values of its own, and its line to a server.</summary>
public interface ITourGame
{
    /// <summary>What can be looked at: messages that pass by, then the window in front, with the page that it shows.</summary>
    IEnumerable<string> Views { get; }

    /// <summary>A step that the engine doesn't know; null when the game doesn't either. It yields once for each frame, and throws when it fails.</summary>
    IEnumerable<object?>? Read(string step, string[] words);

    /// <summary>What "note" and "expect" get for a name; null when it is none of the game's.</summary>
    string? ValueOf(string name);

    /// <summary>The end of a frame: returns when no answer is on its way any more, and tells whether the server was told anything.</summary>
    /// <param name="isStirred">Somebody else has told the server something.</param>
    bool Settle(bool isStirred);

    /// <summary>The clock has jumped ahead.</summary>
    void OnTimeSkipped(TimeSpan time);
}
