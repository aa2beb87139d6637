namespace Holm.Battle;

/// <summary>With what a player enters a battle.</summary>
public sealed class BattlePlayerCreateParam
{
    public ulong roleId;
    public int Level = 1;
    public int Exp;
    public ActorAttrData m_baseAttrData = new();
    public uint leftPetID;
    public uint rightPetID;
    public uint mainGunFashionID;
    public int AddMaxReliveCnt;
    public byte IsOpenBattleTask;
    public List<BattleTaskData> BattleTaskDataList = [];
    public List<uint> SelectedBuildIdList = [];

    public GamePlayerCreateParam GenGamePlayerCreateParam() => throw new NotImplementedException();
}
