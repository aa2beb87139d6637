namespace Holm.Game;

/// <summary>The window that shows how much gold there is in the battle.</summary>
public interface IGoldCounter
{
    static IGoldCounter? Shown => UISys.Mgr.GetSortWindowList().OfType<IGoldCounter>().FirstOrDefault();

    /// <summary>Where gold flies to.</summary>
    Vector3 GetGoldNodePos();

    void PlayGetGoldEffect();
}
