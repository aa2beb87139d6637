using Holm.Core;

namespace Holm.Proto;

/// <summary>Pets that changed; each listed pet is an active one.</summary>
[Message(9300)]
public sealed partial class CSNotifyPetData
{
    public uint PetCnt;

    [Counted(nameof(PetCnt), 50)]
    public CSPetEntry[] PetList;
}

/// <summary>A pet.</summary>
[Record]
public sealed partial class CSPetEntry
{
    public uint PetID;
    public uint Star;
    public uint Level;
    public uint FightVal;
}

/// <summary>The pets that go into battle; replaces the list before.</summary>
[Message(9301)]
public sealed partial class CSNotifyPetBattleData
{
    public uint BattleCnt;

    [Counted(nameof(BattleCnt), 3)]
    public CSPetBattleEntry[] BattleList;
}

/// <summary>A pet in its slot.</summary>
[Record]
public sealed partial class CSPetBattleEntry
{
    public uint PetID; // 0: the slot is empty
    public byte SlotID;
}

/// <summary>Wins a pet.</summary>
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

/// <summary>Raises a pet's star.</summary>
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

/// <summary>Raises a pet's level.</summary>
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

/// <summary>Chooses up to three pets for battle.</summary>
[Message(9308)]
public sealed partial class CSPetBattleReq
{
    public uint PetCnt;

    [Counted(nameof(PetCnt), 3)]
    public uint[] PetList;
}

[Message(9309)]
public sealed partial class CSPetBattleRes
{
    public ProtoResult Result;
}
