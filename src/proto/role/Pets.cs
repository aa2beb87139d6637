using Holm.Core;

namespace Holm.Proto;

[Message(9301)]
public sealed partial class CSNotifyPetBattleData
{
    public uint BattleCnt;
    [Counted(nameof(BattleCnt), 3)] public CSPetBattleEntry[] BattleList;
}

[Record]
public sealed partial class CSPetBattleEntry
{
    public uint PetID;
    public byte SlotID;
}

[Message(9302)]
public sealed partial class CSPetActiveReq
{
    public uint PetID;
}

[Message(9303)]
public sealed partial class CSPetActiveRes
{
    public ProtoResult Result;
    public uint PetID;
}

[Message(9304)]
public sealed partial class CSPetUpStarReq
{
    public uint PetID;
}

[Message(9305)]
public sealed partial class CSPetUpStarRes
{
    public ProtoResult Result;
    public uint PetID;
}

[Message(9306)]
public sealed partial class CSPetUpLevelReq
{
    public uint PetID;
}

[Message(9307)]
public sealed partial class CSPetUpLevelRes
{
    public ProtoResult Result;
    public uint PetID;
}

[Message(9308)]
public sealed partial class CSPetBattleReq
{
    public uint PetCnt;
    [Counted(nameof(PetCnt), 3)] public uint[] PetList;
}

[Message(9309)]
public sealed partial class CSPetBattleRes
{
    public ProtoResult Result;
}
