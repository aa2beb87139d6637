/*
 * Turns board entries and guild data into the texts, sprites and sizes that rows and podium cells
 * show. It is stateless: callers pass the entry and their own UI parts, so player and guild boards
 * share one look. What a player has reached comes from the entry's parameter list, its role data
 * or its rank, depending on the board.
 */
using static Holm.Proto.CSRankIDCommonList;

namespace Holm.Game;

/// <summary>How the entries of boards read and look.</summary>
public static class RankLooks
{
    /// <summary>
    /// Heights for places 1, 2 and 3, in that order; the length is also the upper limit for a place
    /// in ShowStep.
    /// </summary>
    private static readonly float[] s_stepHeights = [192, 174, 160];

    /// <summary>What an entry has reached. Stars are written apart, beside their picture.</summary>
    public static string ValueOf(CSRankIDCommonList board, CSPlayerRankData entry, bool isOnPodium)
    {
        // Cut to the filled count, so the patterns below never match slots beyond it; with a count
        // of 0, an arm that needs a first value is skipped.
        var (values, role) = (entry.SpecParam[..entry.SpecParamCnt], entry.BaseShowData);
        // The order of arms matters. Tower floor 0 on the podium is caught by the floor arm and
        // reads as floor 0, while in a row it falls through to the "no place yet" arm.
        return (board, values) switch
        {
            (RANKID_NOMAL_CHAPTER, [var id, var wave, ..]) => LevelCfgMgr.Instance.GetChapterCfg(unchecked((int)id)) is { } chapter
                ? G.R(TextDefine.ID_LABEL_RANK_CHAPTER_WAVE, chapter.ChapterNum, chapter.Name, wave)
                : "",
            (RANKID_ROLE_LEVEL, _) => G.R(TextDefine.ID_LABEL_COMM_LV_EN, role.Level),
            (RANKID_ROLE_FIGHT_VAL, _) => Amounts.Short(role.FightVal),
            (RANKID_TRIAL, [var score, ..]) => $"{score}",
            (RANKID_TOWER, [var floor, ..]) when floor > 0 || isOnPodium => G.R(Texts.Social.Floor, floor),
            (RANKID_TOWER or RANKID_WORLD_BOSS or RANKID_GOLD_MATCH, [0, ..]) => G.R(Texts.Modes.NoPlaceYet),
            (RANKID_WORLD_BOSS or RANKID_GOLD_MATCH, [var amount, ..]) => Amounts.Short(amount),
            (RANKID_VIRTUAL_FIGHT, _) when entry.Rank >= 1 => G.R(Texts.Social.RankPlace, entry.Rank),
            _ => "",
        };
    }

    public static string StarsOf(CSPlayerRankData entry) => G.R(Texts.Weapons.StarsTimes, entry.SpecParamCnt > 0 ? entry.SpecParam[0] : 0);

    public static string LevelOf(LeagueShowData guild) => G.R(TextDefine.ID_LABEL_BAG_WEAPON_UP_LV_CFG_LV_TEXT, guild.Level);

    public static void ShowStep(Image step, int rank)
    {
        // Ranks outside the steps take the nearest one: 0 gives place 1 with height 192, and 7
        // gives place 3 with height 160.
        var place = Math.Clamp(rank, 1, s_stepHeights.Length);
        UICommonCfg.SetSprite(step, $"podium-{place}");
        step.rectTransform.SetSizeWithCurrentAnchors(1, s_stepHeights[place - 1]);
    }

    public static void ShowFlag(Image flag, Image totem, LeagueShowData guild)
    {
        UICommonCfg.SetSprite(flag, IconOf(LeagueFlagType.LEAGUE_FLAG, guild.LeagueFlag, "guild/flag-red"));
        UICommonCfg.SetSprite(totem, IconOf(LeagueFlagType.LEAGUE_TOTEM, guild.LeagueTotem, "guild/castle"));

        static string IconOf(LeagueFlagType type, int id, string plain) =>
            JiaZuDataMgr.Instance.GetJiaZuFlagOrTotemIcon(type, id) is not "" and var icon ? icon : plain;
    }
}
