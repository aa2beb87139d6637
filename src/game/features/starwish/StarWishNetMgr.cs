/*
 * Sends the three requests that raise the star: level, breakthrough and single wish. Their replies
 * are not read, only answered with a sound and an event, while the pushed notification alone
 * updates StarWishDataMgr.
 */
namespace Holm.Game;

/// <summary>Asks for the wishing star's steps. A reply only starts the effect: the new state is pushed.</summary>
public sealed class StarWishNetMgr : DataCenterModule<StarWishNetMgr>
{
    private static IStarWishUI Events => GameEvent.Get<IStarWishUI>();

    /// <summary>
    /// Must be registered before state is pushed, as this handler is what stores it and tells the
    /// pages.
    /// </summary>
    public override void Init() => Net.On<CSNotifyStarWishData>(StarWishDataMgr.Instance.UpdateNotifyStarWishData);

    public void SendStarWishUpLevelReq() =>
        Net.Ask<CSStarWishLevelRes>(
            new CSStarWishLevelReq(),
            static _ =>
            {
                AudioSys.PlayGrown();
                Events.OnStarWishUpLevelScusse();
            }
        );

    public void SendStarWishBreakthroughReq() =>
        Net.Ask<CSStarWishBreakRes>(
            new CSStarWishBreakReq(),
            static _ =>
            {
                AudioSys.PlayGrown();
                Events.OnStarWishBreakScusse();
            }
        );

    /// <summary>
    /// The type is an option's OptionType, the number that WishUpGradeType names.
    /// </summary>
    public void SendStarWishUpgradeReq(uint type) =>
        Net.Ask<CSStarWishOptionUpRes>(
            new CSStarWishOptionUpReq { OptionType = type },
            static _ =>
            {
                AudioSys.PlayGrown();
                Events.OnStarWishUpGradeScusse();
            }
        );
}
