/*
 * Builds the parameters that start a simulation out of the protocol's start record.
 * CreateBattleParam is the entry: it copies the level's fields, calls ReadGamePlayData for the
 * modes and adds players and frequency limits one at a time. GetPlayerCreateParamFromCSPlayerData
 * joins a player's base data and run data into one object. Lists are read from an array and the
 * count stored beside it, and fixed-point numbers are rebuilt from their raw value. Each method
 * has a counterpart that writes, and the two must name the same fields for a battle to come back
 * unchanged.
 */
namespace Holm.Exchange;

using Holm.Battle;

/// <summary>Translates between the protocol's records of a battle and the simulation's. There and back again gives the same.</summary>
public static partial class BattleHelper
{
    /// <summary>
    /// Upper limits for counts that come from the record. The limit on players holds for reading
    /// and writing alike, the one on frequency limits for reading only.
    /// </summary>
    private const int MostPlayers = 2,
        MostFreqLimits = 20;

    /// <summary>
    /// Gives a new object on each call and leaves the record as it was. Frame rate and random seed
    /// are in the record too, but they are not part of the start parameters, so a caller has to
    /// take them from the record itself.
    /// </summary>
    public static StartLevelParam CreateBattleParam(CSBattleLevelStartParam cs)
    {
        // The two flags are bytes in the record and only 1 means true; 0 and any other value give
        // false. Flag writes exactly 1 and 0, so both survive the way there and back.
        var param = new StartLevelParam
        {
            m_mapID = cs.MapID,
            m_levelID = cs.LevelID,
            m_levelLogicType = cs.LevelLogicType,
            IsGuide = cs.IsGuide == 1,
            MultiPlayerBattle = cs.MultiPlayerBattle == 1,
            CaptainRoleID = cs.CaptainRoleID,
            m_lastOnlyBattleTime = cs.LastOnlyBattleTime,
        };
        // Fills the object made above, whose inner objects for the modes must already be there, as
        // only their fields are set.
        ReadGamePlayData(cs.GamePlayData, param);
        // The count is cut before anything is read: a record that says 5 players gives 2, one that
        // says 1 gives 1, and with 0 the loop does not run. Players are added in the order of the
        // record, which matters because the check of a result pairs them by position.
        foreach (var player in cs.PlayerData.Read(Math.Min(cs.PlayerCount, MostPlayers), GetPlayerCreateParamFromCSPlayerData))
            param.AddPlayerCreateParam(player);
        // The same cut with the other limit: a count of 25 reads 20 entries, a count of 3 reads 3.
        // The limits are added one by one through the parameter object, not by replacing its list.
        foreach (
            var limit in cs.LevelConfig.FreqLimitCfgList.Read(Math.Min(cs.LevelConfig.FreqLimitCfgCnt, MostFreqLimits), GetFreqLimitCfg)
        )
            param.AddFreqLimitCfg(limit);
        // By now the modes, players and limits are all in place, so the caller gets a complete
        // object.
        return param;
    }

    /// <summary>What the modes add.</summary>
    public static void ReadGamePlayData(CSBattleGamePlayData cs, StartLevelParam param)
    {
        // The stage is set directly, while the ratios from here on are raw values that the
        // constructor of FP turns back into fixed-point numbers. They must not be scaled on the
        // way, or the simulation would calculate with other values than the first time.
        param.m_startStage = cs.StartStage;
        (param.m_monsterWeakenHpRatio, param.m_worldBossHpRatio) = (new FP(cs.MonsterWeakenHpRatio), new FP(cs.WorldBossHpRatio));
        param.TrialData.AtkRatio = new FP(cs.TrialData.AtkRatio);
        param.TrialData.HPRatio = new FP(cs.TrialData.HPRatio);
        param.TrialData.UnlockGridIdx = cs.TrialData.UnlockGridIdx;
        // The ids are appended to the list that is already there. A second call for the same
        // parameters would therefore double them, whereas the plain fields would only be set
        // again.
        param.TrialData.m_effectIDList.AddRange(cs.TrialData.EffectList.Read(cs.TrialData.EffectCnt, static id => id));
        // LastStartStage of the record is m_oldStage here; WriteGamePlayData makes the same change
        // of name in the other direction.
        param.TowerData.m_oldStage = cs.TowerData.LastStartStage;
        // DamageRate is the record's name for the attack ratio of the league boss, so it belongs
        // to AtkRatio and not to a field of its own.
        param.LeagueBossData.AtkRatio = new FP(cs.LeagueBossData.DamageRate);
        param.LeagueBossData.HPRatio = new FP(cs.LeagueBossData.HpRate);
        (param.LeagueBossData.BuildID, param.LeagueBossData.InitMoney) = (cs.LeagueBossData.BuildID, cs.LeagueBossData.InitMoney);
        (param.WorldBossData.AtkRatio, param.WorldBossData.HPRatio) = (new FP(cs.WorldBossData.AtkRate), new FP(cs.WorldBossData.HpRate));
        // The star challenge has a library id besides its two ratios, which the world boss and
        // gold match do without.
        param.StarChallengeData.AtkRatio = new FP(cs.StarChallengeData.AtkRate);
        param.StarChallengeData.HPRatio = new FP(cs.StarChallengeData.HpRate);
        param.StarChallengeData.LIbID = cs.StarChallengeData.LibID;
        (param.GoldMatchData.AtkRatio, param.GoldMatchData.HPRatio) = (new FP(cs.GoldMatchData.AtkRate), new FP(cs.GoldMatchData.HpRate));
        // Zero means that the battle had no virtual fight. VirtualFightData then stays as it was,
        // null in parameters that never had one, and writing them out again gives zero once more.
        // Any other value counts as present, unlike the level's flags, where only 1 does. The
        // return also means that whatever is read below applies to the virtual fight alone.
        if (cs.HaveVirtualFightData == 0)
            return;
        var fight = cs.BattleVirtualFightData;
        // The object is created only now, because its mere presence is what tells the other side
        // that there is a fight.
        param.VirtualFightData = new VirtualFightData { AtkRatio = new FP(fight.AtkRate), HPRatio = new FP(fight.HpRate) };
        // The slots are appended to the list that the new object brings with it, so it holds just
        // the slots of this record.
        param.VirtualFightData.virtualFightSlotDatas.AddRange(
            fight.SlotList.Read(fight.SlotCnt, static slot => new VirtualFightSlotData { SlotID = slot.SlotID, MonsterID = slot.MonsterID })
        );
    }

    /// <summary>
    /// Copies field by field; only the stage changes its name, from UsePhase to useStage. The
    /// writing side does the same inside ConvertInputParamToCsParam, so a new field has to be added
    /// in both places.
    /// </summary>
    public static BattleFreqLimitCfg GetFreqLimitCfg(CSFreqLimitCfg cs) =>
        new()
        {
            key = cs.Key,
            maxValue = cs.MaxValue,
            useStage = cs.UsePhase,
            priceLadderId = cs.PriceLadderId,
            adLimitValue = cs.AdLimitValue,
            isBattleTeamOpen = cs.IsBattleTeamOpen,
        };

    /// <summary>
    /// Converts one player and can be passed to Read as it stands. Nothing is checked against the
    /// game's data here: ids and levels are taken over as the record has them.
    /// </summary>
    public static BattlePlayerCreateParam GetPlayerCreateParamFromCSPlayerData(CSBattlePlayerData cs)
    {
        // Both halves of the record end up in one flat object, and the short names show which half
        // a field comes from.
        var (own, run) = (cs.PlayerBaseData, cs.PlayerRunData);
        // Each array has to be read with the count that belongs to it, since the array alone does
        // not tell how many entries are in use. Lists inside entries, such as a weapon's elements
        // or a pet's weapons, carry their count in the entry. Some names change: AddReliveCnt
        // becomes AddMaxReliveCnt, TotalReliveNum becomes reliveCnt and ChallengeStarCnt becomes
        // StarChallengeCtn. Gems and elements are unwrapped to bare ids. Build keys are narrowed
        // to uint, which turns a written -1 back into 4294967295.
        var player = new BattlePlayerCreateParam
        {
            roleId = cs.RoleID,
            playerLevel = own.PlayerLevel,
            bodyType = own.BodyType,
            fashionID = own.FashionID,
            bagFashionID = own.BagFashionID,
            wallFashionID = own.WallFashionID,
            FreeRandomCnt = own.FreeRandomCnt,
            FreeWishCnt = own.FreeWishCnt,
            AddMaxReliveCnt = own.AddReliveCnt,
            RefreshMoreCnt = own.RefreshMoreCnt,
            IsOpenBattleTask = own.IsOpenBattleTask,
            mainGunFashionID = own.GunData.GunFashionID,
            mainGunSkillLevel = own.GunData.GunSkillLevel,
            mainGunBulletLevel = own.GunData.GunBulletLevel,
            mainGunEffectID = own.GunData.GunEffectID,
            GlobalAttrList = ReadAttrs(own.GlobalAttrData),
            BagWeaponGroupAttrDatas = own.GroupAttrData.GroupAttrList.Read(
                own.GroupAttrData.GroupAttrCount,
                static group => new BagWeaponGroupAttrData { GroupID = group.GroupID, AttrDataList = ReadAttrs(group.AttrData) }
            ),
            PickWeaponData = own.WeaponData.WeaponList.Read(
                own.WeaponData.WeaponCnt,
                static weapon => new BattlePickWeaponData
                {
                    weaponId = weapon.WeaponId,
                    Lv = weapon.Lv,
                    Star = weapon.Star,
                    ElementIDList = weapon.ElementList.Read(weapon.ElementCnt, static element => element.ElementID),
                }
            ),
            GunFashionStarDatas = own.GunData.FashionList.Read(
                own.GunData.FashionCnt,
                static gun => new BattleGunFashionData { FashionID = gun.FashionID, StarLevel = gun.StarLevel }
            ),
            BattleSuperWeaponEntryList = own.SuperWeaponData.WeaponList.Read(
                own.SuperWeaponData.WeaponCnt,
                static weapon => new BattleSuperWeaponEntry { SuperWeaponId = weapon.SuperWeaponId, Star = weapon.Star }
            ),
            BuildIDs = own.BuildList.Read(own.BuildCnt, static id => id),
            GemList = own.BattleEquipGemData.GemList.Read(own.BattleEquipGemData.GemCnt, static gem => gem.ItemID),
            PetDatas = own.BattlePetData.PetList.Read(
                own.BattlePetData.PetCnt,
                static pet => new BattlePetData
                {
                    SlotID = pet.SlotID,
                    PetID = pet.PetID,
                    Star = pet.Star,
                }
            ),
            BattleAfterKeepWeapon = new BattleAfterKeepWeaponData
            {
                WeaponID = own.BattleAfterWeaponData.WeaponID,
                WeaponLv = own.BattleAfterWeaponData.WeaponLv,
                BuildID = own.BattleAfterWeaponData.BuildID,
            },
            m_wishPoolOptionLvDataList = own.WishPoolOptionLvList.Read(
                own.WishPoolOptionLvCnt,
                static option => new PlayerWishPoolOptionLvData { OptionType = option.OptionType, OptionLv = option.OptionLv }
            ),
            ManHuaSkillEntryList = own.ManHuaSkillList.Read(
                own.ManHuaSkillCount,
                static skill => new ManHuaSkillEntry { Pos = skill.Pos, SkillID = skill.SkillID }
            ),
            WeaponFashionList = own.WeaponFashionList.Read(
                own.WeaponFashionCount,
                static fashion => new WeaponFashionEntry { WeaponFashionID = fashion.WeaponFashionID }
            ),

            hp = run.HP,
            mp = run.MP,
            Mana = run.Mana,
            shield = run.Shield,
            Gold = run.Gold,
            Level = run.Level,
            Exp = run.Exp,
            autoReliveNum = run.AutoReliveNum,
            reliveCnt = run.TotalReliveNum,
            StarChallengeCtn = run.ChallengeStarCnt,
            RefreshCnt = run.RefreshCnt,
            freqLimitData = run.FreqLimitList.Read(
                run.FreqLimitCnt,
                static limit => new BattleFreqLimitData
                {
                    key = limit.Key,
                    val = limit.Value,
                    adCnt = limit.AdCnt,
                }
            ),
            SelectedBuildIdList = run.BuildGroupKeyLists.Read(run.BuildGroupKeyCount, static key => (uint)key),
            UnlockGridDataList = run.UnlockGridDataList.Read(
                run.UnlockGridDataCnt,
                static cell => new MergeBagUnlockGirdData
                {
                    GridIdx = cell.GridIdx,
                    MagicType = cell.MagicType,
                    BuildID = cell.BuildID,
                }
            ),
            GridItemDatas = run.GridItemList.Read(
                run.GridItemCnt,
                static item => new BattleGridItemData
                {
                    ItemId = item.ItemId,
                    MergeLevel = item.MergeLevel,
                    Pos = item.Pos,
                }
            ),
            WeaponItemDamageDatas = run.WeaponDamageDataList.Read(
                run.WeaponDamageDataCnt,
                static weapon => new BattleWeaponDamageData
                {
                    ItemID = weapon.ItemID,
                    SkillID = weapon.SkillID,
                    Damage = weapon.Damage,
                }
            ),
            BattleKillMonsterNumData = new BattleKillMonsterNumData
            {
                NormalNum = run.KillMonsterNumData.NormalNum,
                EliteNum = run.KillMonsterNumData.EliteNum,
                BossNum = run.KillMonsterNumData.BossNum,
            },
            GroupRandomCntDatas = run.GroupRandomDataList.Read(
                run.GroupRandomDataCnt,
                static group => new GroupRandomCntData { GroupID = group.GroupID, Cnt = group.Cnt }
            ),
            LimitNumItemCntDatas = run.LimitNumItemRecordList.Read(
                run.LimitNumItemRecordCnt,
                static item => new LimitNumItemCntData
                {
                    GroupID = item.GroupID,
                    ItemID = item.ItemID,
                    Cnt = item.Cnt,
                }
            ),
            PetBagDatas = run.PetList.Read(
                run.PetCnt,
                static pet => new BattlePetRunData
                {
                    SlotID = pet.SlotID,
                    PetID = pet.PetID,
                    Energy = pet.Energy,
                    PetBagWeaponList = pet.PetBagWeaponList.Read(
                        pet.PetBagWeaponCnt,
                        static weapon => new BattlePetBagWeaponData
                        {
                            Uid = weapon.Uid,
                            ItemID = weapon.ItemId,
                            Mergelevel = weapon.MergeLevel,
                        }
                    ),
                }
            ),
            BattleCacheSkill = run.BattleCacheSkill.Read(
                run.CacheSkillCnt,
                static offer => new RandomBuildNormalData
                {
                    ActorID = offer.ActorID,
                    GID = offer.GID,
                    LogicType = offer.LogicType,
                    LibraryID = offer.LibraryID,
                    CanLearnNum = offer.CanLearnNum,
                    RandomSkillEventType = offer.RandomSkillEventType,
                    BuildIDs = offer.BuildIDs.Read(offer.BuildCnt, static id => id),
                }
            ),
            BagWeaponWishPoolData = new BagWeaponWishPoolData
            {
                WishLevel = run.MergeBagWishPoolData.WishLevel,
                WishEnergy = run.MergeBagWishPoolData.WishEnergy,
                WishBagWeaponLibID = run.MergeBagWishPoolData.WishBagWeaponLibID,
                WishLastBagWeaponCnt = run.MergeBagWishPoolData.WishLastBagWeaponCnt,
            },
            BattleTaskDataList = run.BattleTaskDataList.Read(
                run.BattleTaskCnt,
                static task => new BattleTaskData
                {
                    TaskId = task.BattleTaskId,
                    IsFin = task.IsFin,
                    param1 = task.TaskParam1,
                    param2 = task.TaskParam2,
                }
            ),
        };
        // This comes after the initializer because it does not return a value but fills the
        // attribute object that the new player already holds. Without the call the base attributes
        // would keep what the constructor gave them, and the battle would start with other
        // numbers.
        BattleAttrUtil.CSAttrToBattleAttr(own.AttrData, player.m_baseAttrData);
        return player;
    }

    /// <summary>
    /// Reads the global attributes and those of each weapon group alike. The value is a raw
    /// fixed-point number, as WriteAttrs stored it, and DataType and AddType are passed on
    /// unchanged. A count of zero stands for a player or group without attributes.
    /// </summary>
    private static List<AttrData> ReadAttrs(CSGlobalAttrData cs) =>
        cs.AttrList.Read(
            cs.AttrCount,
            static attr => new AttrData
            {
                DataType = attr.DataType,
                AddType = attr.AddType,
                Value = new FP(attr.Value),
            }
        );
}
