/*
 * Sends the pet requests through Net and takes in the pet data that is pushed. Init hooks up two
 * notices; each is stored in PetDataMgr and then announced through IPetUI, on which PetManagePage
 * redraws. The replies to requests at most play a sound or run the caller's callbacks.
 */
namespace Holm.Game;

/// <summary>Asks for what is done with pets. Replies change nothing: a push does.</summary>
public sealed class PetNetMgr : DataCenterModule<PetNetMgr>
{
    public override void Init()
    {
        Net.On<CSNotifyPetData>(static data =>
        {
            // Stored before the event goes out, since listeners read PetDataMgr when they redraw.
            PetDataMgr.Instance.UpdateAllPetData(data);
            GameEvent.Get<IPetUI>().UpdatePetData();
        });
        Net.On<CSNotifyPetBattleData>(static data =>
        {
            PetDataMgr.Instance.UpdateFightPetData(data);
            GameEvent.Get<IPetUI>().UpdatePetData();
        });
    }

    public void PetActiveReq(uint petId) => Net.Ask<CSPetActiveRes>(new CSPetActiveReq { PetID = petId });

    public void PetUpStarReq(uint petId) => Net.Ask<CSPetUpStarRes>(new CSPetUpStarReq { PetID = petId });

    public void PetUpLevelReq(uint petId) =>
        Net.Ask<CSPetUpLevelRes>(new CSPetUpLevelReq { PetID = petId }, static _ => AudioSys.PlayGrown());

    /// <param name="petList">A pet or 0 for each slot.</param>
    public void PetFightReq(List<uint> petList, Action? done = null, Action? failed = null)
    {
        // The count is that of the slots, zeros included. CopyTo throws if petList is longer than
        // the request's PetList.
        var request = new CSPetBattleReq { PetCnt = (uint)petList.Count };
        petList.CopyTo(request.PetList);
        Net.Ask<CSPetBattleRes>(
            request,
            _ =>
            {
                AudioSys.PlayWorn();
                done?.Invoke();
            },
            failed: failed
        );
    }
}
