/*
 * Sets up a local battle from a SampleLevelConfig. The base class fills in the level and a default
 * player; SetUp then replaces the map, body type and level, adds the one thing that is tried, and
 * sets the strength from the configuration.
 */
namespace Holm.Game;

using Holm.Battle;

/// <summary>A try-out of a weapon, a wall, a comic skill or a pet, played here alone.</summary>
public sealed class SampleBattleParamHandle(SampleLevelConfig cfg) : LocalBattleParamHandle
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

    /// <summary>
    /// The millisecond part of the clock, 0 to 999, replaces the base class's constant seed, so
    /// that try-outs can differ from one to the next.
    /// </summary>
    public override BattleParam GenBattleParam() => new(Time.clock.GetUtcNow().Millisecond);

    protected override void SetUp(BattleDataMgr data, StartLevelParam param, BattlePlayerCreateParam player)
    {
        param.m_mapID = data.MapId;
        // With no player data at hand the try-out still works, with body type 0 and level 1.
        player.bodyType = (byte)(PlayerData.Current?.BodyType ?? 0);
        player.playerLevel = (int)(PlayerData.Current?.Level ?? 1);
        AddWhatIsTried(player, data.ChapterCfg?.MaxBattleBagGridX ?? UsualGridWidth);
        SetStrength(player, cfg.HP, cfg.ATK, Mana);
    }

    private void AddWhatIsTried(BattlePlayerCreateParam player, int gridWidth)
    {
        // Both entries must exist, even for ManHua, which uses only the first. The second means
        // something else for each type: a number of pieces, a wall fashion or a pet's stars. A
        // type without a case adds nothing.
        var (what, howMany) = (cfg.Param[0], cfg.Param[1]);
        switch ((SampleParamType)cfg.Type)
        {
            case SampleParamType.Weapon:
                player.PickWeaponData.Add(
                    new BattlePickWeaponData { weaponId = (uint)what, Lv = (uint)BagWeaponConfigMgr.Instance.GetTopLevel(what) }
                );
                // Each piece lies RowsBetweenPieces rows after the last: with a grid 5 wide, three
                // pieces get the positions 0, 15 and 30.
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
