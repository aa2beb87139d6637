namespace Holm.Battle;

/// <summary>The player's own actor: the main gun.</summary>
public sealed class PlayerEntity(BattleContext context) : ActorEntity(context)
{
    public uint FasionID;
    public int ItemID;

    public override EntityTypeDefine GetTypeId() => EntityTypeDefine.EntityPlayer;
    public override uint ActorConfigId => 0;
    public override ActorEntityType ActorType => ActorEntityType.eGamePlayer;

    /// <summary>Applies the gun's fashion, upgrades and bullets; the fight begins with it.</summary>
    public void ProcessMainGunAttr() => throw new NotImplementedException();
    public void ProcessGunBuild() => throw new NotImplementedException();
    public void ProcessGunGridEffect() => throw new NotImplementedException();
    public void ClearGridEffectCnt() => throw new NotImplementedException();
    public GridEffectCntData GetOrCreateGridEffectAddCntData(uint effectId) => throw new NotImplementedException();
}
