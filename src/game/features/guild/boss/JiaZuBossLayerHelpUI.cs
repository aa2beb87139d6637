/*
 * Lists the cheer levels with their bonuses, one LayerHelperItem for each config row, and tells
 * how many hours a cheer lasts. The same row item also serves the list in the boss's main window.
 */
namespace Holm.Game;

/// <summary>What each number of cheers brings.</summary>
[Template("JiaZuBossLayerHelpUI")]
public sealed partial class JiaZuBossLayerHelpUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        var rows = LayerHelperItem.Layers.ToList();
        CreateWidget<UIRecycleListWidget<LayerHelperItem>>(m_scrollList.sceneObject)!
            .Init(rows.Count, m_itemLayer, (row, i) => row.Init(rows[i]));
        m_textTips.text = G.R(
            Texts.Guild.CheerWords,
            JiaZuBossDataMgr.Param(LeagueBossFuncParamType.LEAGUE_BOSS_FUNC_PARAM_HELP_DURATION) / TimeUtil.Hour
        );
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>A number of cheers with its bonus; lit when it is the one in effect.</summary>
[Template("LayerHelperItem")]
public sealed partial class LayerHelperItem : UILoopItemWidget
{
    public static ICollection<LeagueBossHelpConfig> Layers => JiaZuBossConfigMgr.Instance.GetGangBossHelpConfigs().Values;

    public void Init(LeagueBossHelpConfig cfg)
    {
        // Each part is optional. The line break parts the skill text from the coins, and TrimEnd
        // below drops it when no coins follow.
        var bonus = SkillConfigMgr.Instance.GetBuildConfig((uint)cfg.BuffID) is { } build ? build.Desc + "\n" : "";
        if (cfg.InitMoney != 0)
            bonus += G.R(Texts.Guild.MoreCoins, cfg.InitMoney);
        // The count less one is the top level, as the rows start at level 0: six rows, 0 to 5,
        // show level 3 as 3/5.
        m_textLayerCnt.text = $"{cfg.Layer}/{Layers.Count - 1}";
        m_textLayerAdd.text = bonus == "" ? G.R(Texts.Guild.NoBonusYet) : bonus.TrimEnd();
        m_goNow.SetActive(cfg.Layer == JiaZuBossDataMgr.Instance.CurLayerCnt);
    }
}
