namespace Holm.Game;

/// <summary>The stopwatch under the name that the framework knows it by.</summary>
public sealed class BTickWatcher : GameTickWatcher;
