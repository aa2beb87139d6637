/*
 * Writes the parameters a battle was started with into the protocol's start record, the opposite
 * of CreateBattleParam. ConvertInputParamToCsParam is the entry: it copies the level's fields,
 * lets WriteGamePlayData add the modes and converts the players with ToCsPlayer, which splits each
 * into base data and run data. Lists go through Write, which fills an array of the record and
 * returns the count to store beside it. Fixed-point numbers travel as their raw value. The small
 * ToCs and Write overloads at the end also serve the check of a result, so a change to them
 * affects both records.
 */
namespace Holm.Exchange;

using Holm.Battle;

// The way back: from what the simulation was started with to the protocol.
public static partial class BattleHelper
{
    /// <summary>
    /// The caller supplies the record, and its inner records and arrays are filled where they are.
    /// Frame rate and random seed are taken from the context, as the start parameters do not carry
    /// them.
    /// </summary>
    public static void ConvertInputParamToCsParam(StartLevelParam param, BattleContext context, CSBattleLevelStartParam cs)
    {
        (cs.Fps, cs.RandomSeed) = (context.fps, context.randomSeed);
        // Each field written here has its counterpart in CreateBattleParam; one that is added on
        // this side only is lost on the way back.
        cs.MapID = param.m_mapID;
        cs.LevelID = param.m_levelID;
        cs.LevelLogicType = param.m_levelLogicType;
        (cs.IsGuide, cs.MultiPlayerBattle) = (Flag(param.IsGuide), Flag(param.MultiPlayerBattle));
        (cs.CaptainRoleID, cs.LastOnlyBattleTime) = (param.CaptainRoleID, param.m_lastOnlyBattleTime);
        // The record of the modes is filled in place, including those the battle does not use.
        WriteGamePlayData(param, cs.GamePlayData);
        // The list is sliced before it is written, so with three players the first two are
        // converted and PlayerCount is 2. CreateBattleParam applies the same limit when it reads.
        cs.PlayerCount = param
            .m_battlePlayerCreateParam[..Math.Min(param.m_battlePlayerCreateParam.Count, MostPlayers)]
            .Write(cs.PlayerData, ToCsPlayer);
        // The record holds this count unsigned, hence the cast. The reading side takes at most
        // MostFreqLimits entries, whatever the count says.
        cs.LevelConfig.FreqLimitCfgCnt = (uint)
            param.m_freqLimitCfgList.Write(
                cs.LevelConfig.FreqLimitCfgList,
                static limit => new CSFreqLimitCfg
                {
                    Key = limit.key,
                    MaxValue = limit.maxValue,
                    UsePhase = limit.useStage,
                    PriceLadderId = limit.priceLadderId,
                    AdLimitValue = limit.adLimitValue,
                    IsBattleTeamOpen = limit.isBattleTeamOpen,
                }
            );
    }

    /// <summary>
    /// The protocol has no bool here but a byte. Reading takes exactly 1 as true for the level's
    /// flags, so true must not be written as another value.
    /// </summary>
    private static byte Flag(bool value) => (byte)(value ? 1 : 0);

    /// <summary>
    /// Mirrors ReadGamePlayData field by field. The virtual fight comes last because it is optional
    /// and its absence ends the method.
    /// </summary>
    private static void WriteGamePlayData(StartLevelParam param, CSBattleGamePlayData cs)
    {
        cs.StartStage = param.m_startStage;
        // Ratios are sent as the raw fixed-point value and given to the constructor of FP on the
        // way back. Converting to a decimal number instead could round, and a battle played again
        // would then drift from the first one.
        cs.MonsterWeakenHpRatio = param.m_monsterWeakenHpRatio.RawValue;
        cs.WorldBossHpRatio = param.m_worldBossHpRatio.RawValue;
        cs.TrialData.AtkRatio = param.TrialData.AtkRatio.RawValue;
        cs.TrialData.HPRatio = param.TrialData.HPRatio.RawValue;
        cs.TrialData.UnlockGridIdx = param.TrialData.UnlockGridIdx;
        // The ids are plain numbers on both sides, so each is passed on unchanged and only the
        // count has to be kept.
        cs.TrialData.EffectCnt = param.TrialData.m_effectIDList.Write(cs.TrialData.EffectList, static id => id);
        // The names differ between the two sides: m_oldStage here is LastStartStage in the record.
        cs.TowerData.LastStartStage = param.TowerData.m_oldStage;
        // The league boss names its attack ratio DamageRate, where the other modes with such a
        // pair say AtkRate or AtkRatio.
        cs.LeagueBossData.DamageRate = param.LeagueBossData.AtkRatio.RawValue;
        cs.LeagueBossData.HpRate = param.LeagueBossData.HPRatio.RawValue;
        (cs.LeagueBossData.BuildID, cs.LeagueBossData.InitMoney) = (param.LeagueBossData.BuildID, param.LeagueBossData.InitMoney);
        (cs.WorldBossData.AtkRate, cs.WorldBossData.HpRate) = (param.WorldBossData.AtkRatio.RawValue, param.WorldBossData.HPRatio.RawValue);
        cs.StarChallengeData.AtkRate = param.StarChallengeData.AtkRatio.RawValue;
        cs.StarChallengeData.HpRate = param.StarChallengeData.HPRatio.RawValue;
        cs.StarChallengeData.LibID = param.StarChallengeData.LIbID;
        (cs.GoldMatchData.AtkRate, cs.GoldMatchData.HpRate) = (param.GoldMatchData.AtkRatio.RawValue, param.GoldMatchData.HPRatio.RawValue);
        // The flag is written before the test, so a missing fight is recorded as 0 and the reader
        // knows to ignore the fight's record. With null the method leaves on the next statement,
        // so fields of other modes belong above this point.
        cs.HaveVirtualFightData = Flag(param.VirtualFightData != null);
        if (param.VirtualFightData is not { } fight)
            return;
        (cs.BattleVirtualFightData.AtkRate, cs.BattleVirtualFightData.HpRate) = (fight.AtkRatio.RawValue, fight.HPRatio.RawValue);
        // The slot count is narrowed to the ushort of the record.
        cs.BattleVirtualFightData.SlotCnt = (ushort)
            fight.virtualFightSlotDatas.Write(
                cs.BattleVirtualFightData.SlotList,
                static slot => new CSBattleVirtualFightSlotData { SlotID = slot.SlotID, MonsterID = slot.MonsterID }
            );
    }

    /// <summary>
    /// Used as the converter for each player of the list. Base data is what the player brings into
    /// the battle, run data is the state the battle starts from; both records come with the new
    /// object and are only filled here.
    /// </summary>
    private static CSBattlePlayerData ToCsPlayer(BattlePlayerCreateParam player)
    {
        var cs = new CSBattlePlayerData { RoleID = player.roleId };
        WriteBaseData(player, cs.PlayerBaseData);
        WriteRunData(player, cs.PlayerRunData);
        return cs;
    }

    /// <summary>
    /// Mirrors the half of GetPlayerCreateParamFromCSPlayerData that reads from PlayerBaseData. The
    /// order of the statements does not matter, except inside the nested lists.
    /// </summary>
    private static void WriteBaseData(BattlePlayerCreateParam player, CSBattlePlayerBaseData cs)
    {
        (cs.PlayerLevel, cs.BodyType) = (player.playerLevel, player.bodyType);
        cs.FashionID = player.fashionID;
        cs.BagFashionID = player.bagFashionID;
        cs.WallFashionID = player.wallFashionID;
        cs.FreeRandomCnt = player.FreeRandomCnt;
        cs.FreeWishCnt = player.FreeWishCnt;
        cs.AddReliveCnt = player.AddMaxReliveCnt;
        (cs.RefreshMoreCnt, cs.IsOpenBattleTask) = (player.RefreshMoreCnt, player.IsOpenBattleTask);
        // The source comes first and the target second; CSAttrToBattleAttr does the reverse when
        // the record is read.
        BattleAttrUtil.BattleAttrToCSAttr(player.m_baseAttrData, cs.AttrData);
        WriteAttrs(player.GlobalAttrList, cs.GlobalAttrData);
        // A list of lists: each group is converted by a block that also writes the group's own
        // attributes.
        cs.GroupAttrData.GroupAttrCount = player.BagWeaponGroupAttrDatas.Write(
            cs.GroupAttrData.GroupAttrList,
            static group =>
            {
                // The group's record has to exist first, since WriteAttrs fills the array inside
                // it and sets the count there.
                var csGroup = new CSGroupAttrData { GroupID = group.GroupID };
                WriteAttrs(group.AttrDataList, csGroup.AttrData);
                return csGroup;
            }
        );
        cs.WeaponData.WeaponCnt = (uint)
            player.PickWeaponData.Write(
                cs.WeaponData.WeaponList,
                static weapon =>
                {
                    // The count of elements cannot be part of the initializer, because it is known
                    // only after the elements were written into this entry's own array.
                    var csWeapon = new CSBattleWeaponEntry
                    {
                        WeaponId = weapon.weaponId,
                        Lv = weapon.Lv,
                        Star = weapon.Star,
                    };
                    // The simulation keeps bare element ids, the protocol an entry for each, so
                    // every id is wrapped here and unwrapped when read. Gems below are treated the
                    // same way.
                    csWeapon.ElementCnt = weapon.ElementIDList.Write(
                        csWeapon.ElementList,
                        static id => new CSBattleBagWeaponElementEntry { ElementID = id }
                    );
                    return csWeapon;
                }
            );
        (cs.GunData.GunFashionID, cs.GunData.GunSkillLevel) = (player.mainGunFashionID, player.mainGunSkillLevel);
        (cs.GunData.GunBulletLevel, cs.GunData.GunEffectID) = (player.mainGunBulletLevel, player.mainGunEffectID);
        cs.GunData.FashionCnt = (uint)
            player.GunFashionStarDatas.Write(
                cs.GunData.FashionList,
                static gun => new CSBattleFashionEntry { FashionID = gun.FashionID, StarLevel = gun.StarLevel }
            );
        cs.SuperWeaponData.WeaponCnt = player.BattleSuperWeaponEntryList.Write(
            cs.SuperWeaponData.WeaponList,
            static weapon => new CSBattleSuperWeaponEntry { SuperWeaponId = weapon.SuperWeaponId, Star = weapon.Star }
        );
        cs.BuildCnt = player.BuildIDs.Write(cs.BuildList, static id => id);
        cs.BattleEquipGemData.GemCnt = player.GemList.Write(
            cs.BattleEquipGemData.GemList,
            static id => new CSBattleInlayGemEntry { ItemID = id }
        );
        cs.BattlePetData.PetCnt = player.PetDatas.Write(
            cs.BattlePetData.PetList,
            static pet => new CSBattlePetEntry
            {
                SlotID = pet.SlotID,
                PetID = pet.PetID,
                Star = pet.Star,
            }
        );
        // A single weapon and not a list, so its three fields are copied without a count.
        cs.BattleAfterWeaponData.WeaponID = player.BattleAfterKeepWeapon.WeaponID;
        cs.BattleAfterWeaponData.WeaponLv = player.BattleAfterKeepWeapon.WeaponLv;
        cs.BattleAfterWeaponData.BuildID = player.BattleAfterKeepWeapon.BuildID;
        cs.WishPoolOptionLvCnt = player.m_wishPoolOptionLvDataList.Write(
            cs.WishPoolOptionLvList,
            static option => new CSBattleWishPoolOptionLvData { OptionType = option.OptionType, OptionLv = option.OptionLv }
        );
        // The position travels as one byte, so only 0 to 255 come back as they were.
        cs.ManHuaSkillCount = player.ManHuaSkillEntryList.Write(
            cs.ManHuaSkillList,
            static skill => new CSManHuaSkillEntry { Pos = (byte)skill.Pos, SkillID = skill.SkillID }
        );
        cs.WeaponFashionCount = player.WeaponFashionList.Write(
            cs.WeaponFashionList,
            static fashion => new CSWeaponFashionEntry { WeaponFashionID = fashion.WeaponFashionID }
        );
    }

    /// <summary>
    /// Mirrors the half that reads from PlayerRunData. It resembles ToCsResult but fills another
    /// record type from the start parameters, and has no kill list, weapon records or time of
    /// entering the stage.
    /// </summary>
    private static void WriteRunData(BattlePlayerCreateParam player, CSLevelActorRunData cs)
    {
        cs.HP = player.hp;
        cs.MP = player.mp;
        // Copied as it is: the parameter already holds the number in the record's form, while
        // ToCsResult has to take the raw value of a fixed-point number.
        cs.Mana = player.Mana;
        cs.Shield = player.shield;
        cs.Gold = player.Gold;
        cs.Level = player.Level;
        cs.Exp = player.Exp;
        cs.AutoReliveNum = player.autoReliveNum;
        // Two names change here: reliveCnt becomes TotalReliveNum and, below it, StarChallengeCtn
        // becomes ChallengeStarCnt.
        cs.TotalReliveNum = player.reliveCnt;
        cs.ChallengeStarCnt = player.StarChallengeCtn;
        cs.RefreshCnt = player.RefreshCnt;
        cs.FreqLimitCnt = (uint)player.freqLimitData.Write(cs.FreqLimitList, ToCs);
        // The id passes through int before it is widened, so the upper half keeps its sign:
        // 4294967295 is written as -1, and the cast to uint on reading gives 4294967295 again. Ids
        // below 2147483648 are written unchanged.
        cs.BuildGroupKeyCount = player.SelectedBuildIdList.Write(cs.BuildGroupKeyLists, static id => (long)(int)id);
        cs.UnlockGridDataCnt = player.UnlockGridDataList.Write(cs.UnlockGridDataList, ToCs);
        cs.GridItemCnt = player.GridItemDatas.Write(cs.GridItemList, ToCs);
        cs.WeaponDamageDataCnt = player.WeaponItemDamageDatas.Write(cs.WeaponDamageDataList, ToCs);
        Write(player.BattleKillMonsterNumData, cs.KillMonsterNumData);
        cs.GroupRandomDataCnt = player.GroupRandomCntDatas.Write(cs.GroupRandomDataList, ToCs);
        cs.LimitNumItemRecordCnt = player.LimitNumItemCntDatas.Write(cs.LimitNumItemRecordList, ToCs);
        cs.PetCnt = player.PetBagDatas.Write(cs.PetList, ToCs);
        cs.CacheSkillCnt = player.BattleCacheSkill.Write(cs.BattleCacheSkill, ToCs);
        Write(player.BagWeaponWishPoolData, cs.MergeBagWishPoolData);
        cs.BattleTaskCnt = player.BattleTaskDataList.Write(cs.BattleTaskDataList, ToCs);
    }

    /// <summary>
    /// Serves the global attributes as well as those of each weapon group, and sets the count in
    /// the same record as the array. ReadAttrs is its counterpart.
    /// </summary>
    private static void WriteAttrs(List<AttrData> attrs, CSGlobalAttrData cs) =>
        cs.AttrCount = attrs.Write(
            cs.AttrList,
            static attr => new CSAttrImpactData
            {
                DataType = attr.DataType,
                AddType = attr.AddType,
                Value = attr.Value.RawValue,
            }
        );

    /// <summary>
    /// Fills a record its owner already holds. ToCsResult calls it too, so start and result count
    /// kills in the same three fields.
    /// </summary>
    private static void Write(BattleKillMonsterNumData data, CSBattleKillMonsterNumData cs)
    {
        cs.NormalNum = data.NormalNum;
        cs.EliteNum = data.EliteNum;
        cs.BossNum = data.BossNum;
    }

    private static void Write(BagWeaponWishPoolData data, CSMergeBagWishPoolData cs)
    {
        (cs.WishLevel, cs.WishEnergy) = (data.WishLevel, data.WishEnergy);
        (cs.WishBagWeaponLibID, cs.WishLastBagWeaponCnt) = (data.WishBagWeaponLibID, data.WishLastBagWeaponCnt);
    }

    /// <summary>
    /// The ToCs overloads differ only in the type they take, so a list can be written with the bare
    /// name and the compiler picks the match.
    /// </summary>
    private static CSFreqLimitData ToCs(BattleFreqLimitData limit) =>
        new()
        {
            Key = limit.key,
            Value = limit.val,
            AdCnt = limit.adCnt,
        };

    private static CSMergeBagUnlockGirdData ToCs(MergeBagUnlockGirdData cell) =>
        new()
        {
            GridIdx = cell.GridIdx,
            MagicType = cell.MagicType,
            BuildID = cell.BuildID,
        };

    private static CSBattleGridItemData ToCs(BattleGridItemData item) =>
        new()
        {
            ItemId = item.ItemId,
            MergeLevel = item.MergeLevel,
            Pos = item.Pos,
        };

    private static CSBattleWeaponDamageRunData ToCs(BattleWeaponDamageData weapon) =>
        new()
        {
            ItemID = weapon.ItemID,
            SkillID = weapon.SkillID,
            Damage = weapon.Damage,
        };

    private static CSGroupRandomCntData ToCs(GroupRandomCntData group) => new() { GroupID = group.GroupID, Cnt = group.Cnt };

    private static CSLimitNumItemRandomRecordData ToCs(LimitNumItemCntData item) =>
        new()
        {
            GroupID = item.GroupID,
            ItemID = item.ItemID,
            Cnt = item.Cnt,
        };

    /// <summary>
    /// The task id goes into the record, while the comparison of results looks at IsFin and the two
    /// parameters.
    /// </summary>
    private static CSBattleTaskData ToCs(BattleTaskData task) =>
        new()
        {
            BattleTaskId = task.TaskId,
            IsFin = task.IsFin,
            TaskParam1 = task.param1,
            TaskParam2 = task.param2,
        };

    /// <summary>
    /// Made in two steps, as the pet's weapons are written into an array that belongs to the new
    /// record.
    /// </summary>
    private static CSBattlePetRunData ToCs(BattlePetRunData pet)
    {
        var cs = new CSBattlePetRunData
        {
            SlotID = pet.SlotID,
            PetID = pet.PetID,
            Energy = pet.Energy,
        };
        cs.PetBagWeaponCnt = pet.PetBagWeaponList.Write(
            cs.PetBagWeaponList,
            static weapon => new CSPetBagWeaponData
            {
                Uid = weapon.Uid,
                ItemId = weapon.ItemID,
                MergeLevel = weapon.Mergelevel,
            }
        );
        return cs;
    }

    /// <summary>
    /// BuildIDs is a list within a list entry: its count is stored in the entry itself, and the
    /// comparison of results relies on it to know where the ids end.
    /// </summary>
    private static CSBattleCacheSkill ToCs(RandomBuildNormalData offer)
    {
        var cs = new CSBattleCacheSkill
        {
            ActorID = offer.ActorID,
            GID = offer.GID,
            LogicType = offer.LogicType,
            LibraryID = offer.LibraryID,
            CanLearnNum = offer.CanLearnNum,
            RandomSkillEventType = offer.RandomSkillEventType,
        };
        cs.BuildCnt = offer.BuildIDs.Write(cs.BuildIDs, static id => id);
        return cs;
    }
}
