namespace Holm.Game;

public sealed partial class GameMonsterActor
{
    /// <summary>No row gives a monster anything to say.</summary>
    public bool CheckHaveBubble() => false;
}
