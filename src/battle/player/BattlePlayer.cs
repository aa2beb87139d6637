namespace Holm.Battle;

/// <summary>One player's state in a battle.</summary>
public sealed class BattlePlayer(Battle battle)
{
    public ulong PlayerID;
    public ActorEntitySide m_side;
    public BattlePlayerCreateParam m_createParam = null!;
    public int m_hp;
    public int m_maxHp;

    /// <summary>HP before the fight stage.</summary>
    public int oldHP;
    public int MP;
    public FP Mana { get; set; }
    public FP MaxMana { get; private set; }
    public int Shield;
    public int Gold;
    public int Level = 1;
    public int Exp;
    public uint GoldBootyLimit;
    public int ReliveNum;
    public int AutoReliveNum;
    public int MaxReliveNum { get; private set; }
    public uint OnEnterFightStageTime;
    public int ChallengeStarCnt;
    public int RefreshCnt;
    public List<BattleFreqLimitData> FreqLimitDatas = [];
    public TaskEventData m_taskEventData = new();
    public BattleKillMonsterNumData BattleKillMonsterNumData = new();
    public PlayerEntity? PlayerEntity;
    public RobotAssistEntity? RobotAssistEntity;
    public PetEntity? LeftPetEntity;
    public PetEntity? RightPetEntity;
    public BattleMergeBagMgr m_mergeBagMgr = null!;
    public BattlePetBagMgr? m_petMergeBagMgr;
    public MergeBagHPMgr m_mergeBagHPMgr = null!;
    public RandomBuildCtrl m_randomBuildCtrl = null!;
    public BattleRandomItemMgr? m_randomItemMgr;
    public GamePlaySkillCtrl m_gpSkillCtrl = null!;
    public GPSkillTempData m_GPSkillTempData = new();
    public AffixDataMgr m_affixDataMgr = null!;
    public BagGridEffectDataMgr m_bagGridEffectDataMgr = null!;
    public PlayerBagWeaponMgr BagWeapongMgr = null!;
    public BattleDropItemMgr m_dropItemMgr = null!;
    public BattleTaskDataMgr? m_battleTaskDataMgr;
    public LevelExpCalc? m_expCalc;

    public BattleContext Context => battle.Context;
    public FP HpPercent => throw new NotImplementedException();

    /// <summary>0 not ready, 1 ready, 2 ready alone.</summary>
    public byte ReadyStage { get; set; }
    public uint GetMainGunFashionId => throw new NotImplementedException();

    public void Init(BattlePlayerCreateParam createParam, ActorEntitySide side, int index) => throw new NotImplementedException();
    public void OnGamePlayerStart() => throw new NotImplementedException();
    public void Update() => throw new NotImplementedException();
    public void Destroy() => throw new NotImplementedException();
    public bool IsDied() => m_hp < 1;
    public void OnSetHp(int hp) => throw new NotImplementedException();
    public void OnSetShield(int sp) => throw new NotImplementedException();
    public void OnRelive() => throw new NotImplementedException();
    public void TeamSetHP(int hp, int maxHP) => throw new NotImplementedException();
    public void RefreshPlayerHP(bool isInit) => throw new NotImplementedException();
    public void AddGold(int addVal, bool isSend) => throw new NotImplementedException();
    public void AddGoldBootyCount(int count) => throw new NotImplementedException();
    public void AddExp(int exp) => throw new NotImplementedException();
    public void AddLv(int lv) => throw new NotImplementedException();
    public void OnExpChg(ExpParam param) => throw new NotImplementedException();
    public int GetKillMonsterNum() => throw new NotImplementedException();
    public bool CheckSecondKillCD() => throw new NotImplementedException();
    public void RecordSecondKillTime() => throw new NotImplementedException();
    public void RecordPlayerDamage(BigNumber damage, int itemId, uint skillId) => throw new NotImplementedException();
    public void RecordWeaponDamage(int itemId, BigNumber damage) => throw new NotImplementedException();
    public PetBattleCfg? GetPetBattleCfg(uint petId) => throw new NotImplementedException();
    public BagWeaponEntity? GetBagEntityByUid(uint uid) => throw new NotImplementedException();
    public int GetBattleFreqLimitVal(int key) => throw new NotImplementedException();
    public void AddBattleFreqLimitData(int key, int val) => throw new NotImplementedException();
    public List<ManHuaSkillEntry>? GetManHuaSkillEntryList() => throw new NotImplementedException();
    public bool CanUseSkill(uint skillID) => throw new NotImplementedException();
    public MergeBagData? GetMergeBagData() => throw new NotImplementedException();
    public List<uint>? GetSelectedBuildIdList() => throw new NotImplementedException();
    public List<BattlePetRunData>? GetPetBagDatas() => throw new NotImplementedException();
    public List<RandomBuildNormalData>? GetCacheSkillData() => throw new NotImplementedException();
    public void SnapKillMonsterData(ref List<BattleMonsterKillData>? list) => throw new NotImplementedException();
    public void SnapMergeBagItemData(ref List<MergeWeaponRecordData>? list) => throw new NotImplementedException();
    public void SnapWeaponDamageData(ref List<BattleWeaponDamageData>? list) => throw new NotImplementedException();
    public void SnapBattleTaskData(ref List<BattleTaskData>? list) => throw new NotImplementedException();

    public void LearnBagWeaponAllUnlockBuild() => throw new NotImplementedException();
    public void TriggerRandomSkillEvent(bool delay) => throw new NotImplementedException();
    public void TriggerRandomOtherBuildEvent(uint libraryID) => throw new NotImplementedException();
    public void TriggerBuilBoxRandomSkillEvent(uint libraryID, uint learnNum) => throw new NotImplementedException();
    public void CheckAndSelectSkill(uint gid, int index) => throw new NotImplementedException();
    public void CheckAndSelectAllSkill(uint gid) => throw new NotImplementedException();
    public void CheckAndSelectBoxSkill(uint gid, int learnCount) => throw new NotImplementedException();
    public void OnMergeStageEnter() => throw new NotImplementedException();
    public void ProcessBagWeaponSkill() => throw new NotImplementedException();
    public void ProcessPetAutoSkill() => throw new NotImplementedException();
    public void ProcessBuildID() => throw new NotImplementedException();
    public void ProcessGemAttr() => throw new NotImplementedException();
    public void AddGemBuff() => throw new NotImplementedException();
    public void AddLevelBuff() => throw new NotImplementedException();
    public void ProcessGlobalAttr() => throw new NotImplementedException();
    public void ProcessGridBuild() => throw new NotImplementedException();
    public void ProcessBagWeaponElement() => throw new NotImplementedException();
    public void ReturnBatlle() => throw new NotImplementedException();
    public void ResetBagWeaponData() => throw new NotImplementedException();
    public void CreateBagWeapon() => throw new NotImplementedException();
}
