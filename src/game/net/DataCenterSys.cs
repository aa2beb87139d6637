namespace Holm.Game;

/// <summary>The logic system of the game server's connection.</summary>
public sealed class DataCenterSys : BaseLogicSys<DataCenterSys>
{
    public override void OnUpdate() => GameClient.Instance.OnUpdate();
}
