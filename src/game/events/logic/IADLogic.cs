namespace Holm.Game;

/// <summary>Rewarded adverts.</summary>
[DEventInterface(DEventGroup.GroupLogic)]
public interface IADLogic
{
    void OnADDataChange();
    void AdCfgChg();
    void AdWatchNotify(AdType adType);
    void AdPlayFail();

    [Unraised]
    void OnAdRedViewStateChange(AdType adType);
}
