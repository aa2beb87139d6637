/*
 * Sends the player's fashion requests and gives feedback once the server has answered. Each public
 * method wraps its arguments in a request and passes it to Net.Ask, in four cases with a handler
 * for the reply. Those handlers play a sound, raise an IFashionUI event or do both, but they write
 * no fashion data. Windows must therefore redraw from the data events and not from these replies.
 */
namespace Holm.Game;

/// <summary>Asks for changes of fashions. What has changed comes with the role's data.</summary>
public sealed class FashionNetMgr : DataCenterModule<FashionNetMgr>
{
    private static IFashionUI Tell => GameEvent.Get<IFashionUI>();

    public void ActiveFashionReq(uint FashionID) =>
        Net.Ask<CSActiveFashionRes>(new CSActiveFashionReq { FashionID = (int)FashionID }, OnActivated);

    public void WearFashionReq(uint FashionID) =>
        Net.Ask<CSWearFashionRes>(
            new CSWearFashionReq { FashionID = (int)FashionID },
            static reply =>
            {
                AudioSys.PlayWorn();
                Tell.WearFashionSuccessResult((uint)reply.FashionID);
            }
        );

    public void UnWearFashionReq(uint FashionID) =>
        Net.Ask<CSUnWearFashionRes>(
            new CSUnWearFashionReq { FashionID = (int)FashionID },
            static reply =>
            {
                AudioSys.PlayWorn(false);
                Tell.UnWearFashionSuccessResult((uint)reply.FashionID);
            }
        );

    /// <summary>
    /// No handler is passed, so a new star shows only through the data update; FashionUpStarUI
    /// notices it by comparing star counts.
    /// </summary>
    public void UpStarFashionReq(uint FashionID) => Net.Ask<CSUpFashionStarRes>(new CSUpFashionStarReq { FashionID = (int)FashionID });

    /// <summary>Puts a fashion's skill into a slot; fashion 0 empties it.</summary>
    public void EquipFashionBuildReq(int slotID, int fashionType, int fashionID, int buildIdx = 0) =>
        Net.Ask<CSEquipFashionBuildRes>(
            new CSEquipFashionBuildReq
            {
                SlotID = slotID,
                FashionType = fashionType,
                FashionID = fashionID,
                BuildIdx = buildIdx,
            },
            _ => AudioSys.PlayWorn(fashionID != 0)
        );

    private static void OnActivated(CSActiveFashionRes reply)
    {
        var id = (uint)reply.FashionID;
        // The reply holds only an id, so the kind comes from the config. An unknown id stays null
        // through the nullable cast and raises no event.
        switch ((FashionType?)FashionConfigMgr.Instance.GetFashionConfig(id)?.FashionType)
        {
            case null:
                break;
            case FashionType.WallFashionType:
                Tell.ActiveCityWallFashionSuccessResult(id);
                break;
            case FashionType.WeaponFashionType:
                Tell.ActiveWeaponFashionSuccess(id);
                break;
            // Gun skins end up here too, since GunFashionType and WeaponFashionType are separate
            // kinds.
            default:
                Tell.ActiveFashionSuccessResult(id);
                break;
        }
    }
}
