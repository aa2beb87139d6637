/*
 * Lists, as plain data, which fields identify the rows of battle tables and which fields point to
 * other tables. Keys and Groups go from a table to its fields, References from "Table.Field" to
 * the table meant. Names are compared exactly, so case counts: one table has mergeLv, another
 * MergeLv.
 */
namespace Holm.Content.Tables;

/// <summary>
/// Keys and references around the tables that only the battle reads. All others declare theirs at their records, with
/// attributes that the battle's own records don't know.
/// </summary>
public static class BattleTables
{
    /// <summary>
    /// Where two fields are given, they make up the key together.
    /// </summary>
    public static readonly Dictionary<string, string[]> Keys = new()
    {
        ["AITaskConfig"] = ["ID"],
        ["BagWeaponMergeConfig"] = ["WeaponID", "mergeLv"],
        ["BattleDropCfg"] = ["ItemLibId"],
        ["BattleLvUpConfig"] = ["LvUpLibId", "LvNum"],
        ["BornPointPoolConfig"] = ["BornPointPoolID"],
        ["BuffStateForbidRule"] = ["StateID"],
        ["ComposeRandomChangeCfg"] = ["GridCnt"],
        ["WishPoolEnergyConfig"] = ["MergeLv"],
    };

    /// <summary>
    /// These tables stand here and not in Keys, and References may point to them too, as
    /// LevelBaseConfig.BagItemLibId does to BattleBagGroupLibCfg.
    /// </summary>
    public static readonly Dictionary<string, string> Groups = new()
    {
        ["BattleBagGroupLibCfg"] = "LibID",
        ["BattleDropLibCfg"] = "ItemLibId",
    };

    /// <summary>
    /// A table may point to itself, as AITaskConfig does.
    /// </summary>
    public static readonly Dictionary<string, string> References = new()
    {
        ["AITaskConfig.SubAIList"] = "AITaskConfig",
        ["BagWeaponGroupCfg.BagWeaponID"] = "BagWeaponConfig",
        ["BagWeaponMergeConfig.WeaponID"] = "BagWeaponConfig",
        ["BattleBagGroupLibCfg.GroupID"] = "BattleBagItemRandomLibCfg",
        ["BattleDropLibCfg.ItemId"] = "BattleDropItemCfg",
        ["ChapterConfig.LvUpLibId"] = "BattleLvUpConfig",
        ["LevelBaseConfig.ADBagItemLibID"] = "BattleBagGroupLibCfg",
        ["LevelBaseConfig.BagItemLibId"] = "BattleBagGroupLibCfg",
        ["LevelBaseConfig.OtherGetBagItemLibID"] = "BattleBagGroupLibCfg",
        ["LevelBaseConfig.WaveDropBoxLibId"] = "BattleDropLibCfg",
        ["LevelWaveConfig.BornPointPoolID"] = "BornPointPoolConfig",
        ["MonsterCfg.AITaskID"] = "AITaskConfig",
        ["MonsterPoolConfig.DropItemPoolID"] = "BattleDropLibCfg",
    };
}
