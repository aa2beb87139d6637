using Holm.Battle;

namespace Holm.Game;

/// <summary>A cell of the turntable on which skills are drawn: a skill that will be learned has level 1, one that only fills the ring 0.</summary>
public readonly record struct SkillItemCfg(int m_skillID, int m_skillLv, int m_index);

/// <summary>Fills the turntable: the skills that were drawn already, and others of the same library around them.</summary>
public static partial class BattleUIHelper
{
    private static readonly ResDictionaryList<uint, BuildLibraryConfig> s_libraries = new(row => row.LibraryID);
    private static readonly ResDictionaryList<uint, BuildConfig> s_groups = new(row => row.GroupID);

    /// <summary>The target is the cell of the first skill that is learned, where the pointer stops.</summary>
    public static List<SkillItemCfg> GetOthersSlotData(
        out int targetIndex,
        RandomBuildNormalData data,
        int maxSkillItemNum,
        int threeInterval
    )
    {
        targetIndex = DEngineUtil.RandomRangeInt(0, maxSkillItemNum);
        var cells = new List<SkillItemCfg>();
        for (
            var (i, cell) = (0, targetIndex);
            i < data.CanLearnNum;
            i++, cell = Next(cell, data.CanLearnNum == 2 ? threeInterval : -1, maxSkillItemNum)
        )
            cells.Add(new SkillItemCfg((int)data.BuildIDs[i], 1, cell));

        var others = (s_libraries.Find(data.LibraryID) ?? []).SelectMany(library => s_groups.Find(library.GroupID) ?? []).ToList();
        for (var cell = 0; cell < maxSkillItemNum; cell++)
        {
            if (cells.Exists(taken => taken.m_index == cell))
                continue;
            foreach (var other in ZavUtil.RandomItem(others, 1, static build => build.Weight, true))
                cells.Add(new SkillItemCfg((int)other.BuildID, 0, cell));
        }
        return cells;
    }

    // Two skills stand apart, more of them side by side.
    private static int Next(int cell, int step, int count)
    {
        cell += step;
        return cell < 0 ? count - 1
            : cell >= count ? cell - (count - 1)
            : cell;
    }
}
