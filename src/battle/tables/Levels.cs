namespace Holm.Battle.Tables;

/// <summary>A chapter: difficulty, number, type, stages, relives, level-up library, continue and item flags, bag grid size and initial cells, player, team, wall, robot and pet positions, refresh cost, wish pool, task library.</summary>
[BattleRecord]
public sealed partial class ChapterConfig
{
    public int ChapterID;
    public int Difficult;
    public int ChapterNum;
    public int ChapterType;
    public int StageCount;
    public int MaxReliveCount;
    public int LvUpLibId;
    public byte IsContinue;
    public byte IsUseItem;
    public byte IsPassContinue;
    public int MaxBattleBagGridX;
    public int MaxBattleBagGridY;

    [MaxBytes(128)]
    public string InitUnlockGridIdxs;
    public FP PlayerPosY;
    public FP TeamPlayerPosX;
    public FP WallPosY;
    public FP RobotPosX;
    public FP RobotPosY;
    public FP PetPosX;
    public FP PetPosY;
    public int RefreshRequiredGoldNum;
    public int WishPoolID;
    public uint BattleTaskLibId;
}

/// <summary>A level: chapter, difficulty, logic type, map, time limit, stage, growth rates, starting gold, drop and bag item libraries, skill pool, flags, gold limit.</summary>
[BattleRecord]
public sealed partial class LevelBaseConfig
{
    public uint LevelID;
    public int ChapterID;
    public int Difficult;
    public byte LogicType;
    public uint MapID;
    public int TimeLimit;
    public int Stage;
    public FP HpAddRate;
    public FP AttackAddRate;
    public FP DamReduceAddRate;
    public int BeginAddGoldCnt;
    public uint WaveDropBoxLibId;
    public int OtherGetBagItemCnt;
    public uint OtherGetBagItemLibID;
    public int BagItemLibId;
    public uint RandomSkillPoolID;
    public int ADBagItemLibID;
    public byte NoEnterMergeBag;
    public uint GoldBootyLimit;
}

/// <summary>A level event: type and four parameters.</summary>
[BattleRecord]
public sealed partial class LevelEventConfig
{
    public uint LevelEventID;
    public uint EventType;

    [Fixed(4)]
    public int[] EventParam;
}

/// <summary>A map id.</summary>
[BattleRecord]
public sealed partial class LevelMapConfig
{
    public uint MapID;
}

/// <summary>Experience needed for a level in a battle level-up library.</summary>
[BattleRecord]
public sealed partial class BattleLvUpConfig
{
    public int LvUpLibId;
    public int LvNum;
    public int NeedExp;
}

/// <summary>Membership of an in-battle task in a task library.</summary>
[BattleRecord]
public sealed partial class BattleTaskLibConfig
{
    public uint TaskLibId;
    public uint TaskId;
}

/// <summary>An in-battle task: type and four parameters, reward type and two parameters.</summary>
[BattleRecord]
public sealed partial class BattleTaskConfig
{
    public uint TaskId;
    public uint TaskType;

    [Fixed(4)]
    public uint[] TaskParamList;
    public uint TaskBootyType;

    [Fixed(2)]
    public uint[] TaskBootyParamList;
}
