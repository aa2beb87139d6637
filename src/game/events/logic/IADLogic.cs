namespace Holm.Game;

/// <summary>Rewarded adverts.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IADLogic
{
    /// <summary>How many videos were watched today has changed.</summary>
    void OnADDataChange();

    /// <summary>The server has said which videos there are, and how often.</summary>
    void AdCfgChg();

    /// <summary>A video was watched to its end, and what it pays has come.</summary>
    void AdWatchNotify(AdType adType);

    /// <summary>A video couldn't be shown.</summary>
    void AdPlayFail();

    [Unraised]
    void OnAdRedViewStateChange(AdType adType);
}
