namespace Holm.Game;

using Holm.Battle;

/// <summary>A try-out of a weapon, a wall, a comic skill or a pet, played here alone.</summary>
public sealed class SampleBattleParamHandle(SampleLevelConfig cfg) : IBattleParamHandle
{
    private enum SampleParamType
    {
        None,
        Weapon,
        WalkFashion,
        ManHua,
        Pet,
    }

    private const int UsualGridWidth = 5,
        RowsBetweenPieces = 3,
        MergeLevel = 4,
        Mana = 1000;

    public int GetPlayerCnt() => 1;

    public CSMiniRoleBaseShowData? GetMiniRoleBaseShowData(int idx) => null;

    public BattleParam GenBattleParam() => new(Time.clock.GetUtcNow().Millisecond);

    public StartLevelParam? GenStartLevelParam(BattleDataMgr data)
    {
        if (data.LevelBaseCfg is not { } level)
            return null;
        var player = new BattlePlayerCreateParam
        {
            roleId = BattleSys.Instance.RoleID,
            bodyType = (byte)(DRole.Current?.BodyType ?? 0),
            playerLevel = (int)(DRole.Current?.Level ?? 1),
            hp = cfg.HP,
        };
        AddWhatIsTried(player, data.ChapterCfg?.MaxBattleBagGridX ?? UsualGridWidth);
        player.m_baseAttrData.MaxHp = cfg.HP;
        player.m_baseAttrData.Atk = cfg.ATK;
        player.m_baseAttrData.MaxMana = Mana;

        var param = new StartLevelParam
        {
            m_levelLogicType = level.LogicType,
            m_levelID = level.LevelID,
            m_mapID = data.MapId,
            m_startStage = level.Stage,
        };
        param.AddPlayerCreateParam(player);
        return param;
    }

    private void AddWhatIsTried(BattlePlayerCreateParam player, int gridWidth)
    {
        var (what, howMany) = (cfg.Param[0], cfg.Param[1]);
        switch ((SampleParamType)cfg.Type)
        {
            case SampleParamType.Weapon:
                player.PickWeaponData.Add(
                    new BattlePickWeaponData { weaponId = (uint)what, Lv = (uint)BagWeaponConfigMgr.Instance.GetTopLevel(what) }
                );
                for (var i = 0; i < howMany; i++)
                    player.GridItemDatas.Add(
                        new BattleGridItemData
                        {
                            ItemId = what,
                            MergeLevel = MergeLevel,
                            Pos = i * RowsBetweenPieces * gridWidth,
                        }
                    );
                break;
            case SampleParamType.WalkFashion:
                player.wallFashionID = (uint)howMany;
                player.BuildIDs.Add((uint)what);
                break;
            case SampleParamType.ManHua:
                player.ManHuaSkillEntryList.Add(new ManHuaSkillEntry { Pos = 1, SkillID = what });
                break;
            case SampleParamType.Pet:
                player.PetDatas.Add(
                    new BattlePetData
                    {
                        SlotID = 1,
                        PetID = (uint)what,
                        Star = (byte)howMany,
                    }
                );
                break;
        }
    }
}
