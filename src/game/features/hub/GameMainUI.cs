/*
 * Shows the player's stamina, money and level, and one normal chapter at a time. m_selected is an
 * index into m_chapters, which is read once; OnCreate points it at the player's current unlocked
 * chapter and the arrows move it by one. A change of the role's data or of the selection goes
 * through Refresh, which ends in ShowChapter.
 */
namespace Holm.Game;

/// <summary>The main screen. So far it has the fight page: the player, the chapters, and the way into one.</summary>
[Template("GameMainUI")]
public sealed partial class GameMainUI : UIWindow
{
    private readonly List<ChapterConfig> m_chapters = LevelCfgMgr.Instance.GetChapterCfgsByChapterType(ChapterType.CHAPTER_TYPE_NORMAL);
    private int m_selected;

    public override bool IsFullScreen => true;

    public override bool IsFixedUI() => true;

    private static PlayerData? Player => DataCenterSys.Instance.CurPlayerData;
    private ChapterConfig Chapter => m_chapters[m_selected];

    protected override void RegisterEvent() => AddUIEvent(ICommUI_Event.OnRoleDataUpdate, Refresh);

    protected override void OnCreate()
    {
        // FindIndex gives -1 when there is no player or no such chapter; Max turns that into the
        // first one.
        m_selected = Math.Max(
            0,
            m_chapters.FindIndex(static row =>
                row.ChapterID == Player?.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, ChapterType.CHAPTER_TYPE_NORMAL)
            )
        );
        Refresh();
    }

    private void Refresh()
    {
        if (Player is not { } player)
            return;
        m_textStamina.text = $"{player.GetMoney(CurrencyType.CURRENCY_STMA)}/{PlayerExpConfigMgr.Instance.GetHeroMaxStma()}";
        m_textGold.text = player.GetMoneyStr(CurrencyType.CURRENCY_GOLD);
        m_textDiamond.text = player.GetMoneyStr(CurrencyType.CURRENCY_DIAMOND);
        (m_textName.text, m_textLevel.text) = (player.roleName, $"{player.Level}");
        // Without a config row for the level the bar still gets a range of 1 instead of 0.
        m_sliderExp.maxValue = PlayerExpConfigMgr.Instance.GetPlayerExpConfigSafely(player.Level)?.Exp ?? 1;
        m_sliderExp.value = player.GetMoney(CurrencyType.CURRENCY_EXP);
        ShowChapter(player);
    }

    private void ShowChapter(PlayerData player)
    {
        UICommonCfg.SetSprite(m_imgChapter, Chapter.IconName);
        m_textChapter.text = $"{Chapter.ChapterNum}. {Chapter.Name}";
        // A finished chapter wins over the best stage, and a best stage of 0 counts as not
        // started.
        m_textBest.text =
            ActorHelper.ChapterIsFin(Chapter.ChapterID) ? G.R(TextDefine.ID_LABEL_HOME_CHAPTER_FIN_RECORD)
            : player.GetMaxPassStage(LevelDifficultType.DifficultNormal, Chapter.ChapterID) is > 0 and var best
                ? G.R(TextDefine.ID_LABEL_HOME_CHAPTER_MAX_RECORD, best)
            : G.R(TextDefine.ID_LABEL_HOME_NOT_STATR);
        // Relies on ids rising with the order of unlocking: with 3 unlocked, 3 is open and 4
        // isn't.
        var isOpen = Chapter.ChapterID <= player.GetCurUnlockChapterID(LevelDifficultType.DifficultNormal, ChapterType.CHAPTER_TYPE_NORMAL);
        m_btnMatch.sceneObject.SetActive(isOpen);
        m_textMatchCost.text = $"{Chapter.StartCostStma}";
        m_textLocked.text =
            isOpen ? ""
            : Chapter.UnlockDesc is { Length: > 0 } why ? why
            : G.R(TextDefine.LabelId20230011);
        m_btnPrevious.sceneObject.SetActive(m_selected > 0);
        m_btnNext.sceneObject.SetActive(m_selected < m_chapters.Count - 1);
    }

    private void OnClickPreviousBtn() => Select(m_selected - 1);

    private void OnClickNextBtn() => Select(m_selected + 1);

    private void OnClickMatchBtn() => BattleNetMgr.Instance.StartChapterReq(Chapter.ChapterID, Chapter.Difficult);

    /// <summary>
    /// Takes the index unchecked. It stays in range because ShowChapter hides the arrow that would
    /// step over an end.
    /// </summary>
    private void Select(int index)
    {
        m_selected = index;
        Refresh();
    }
}
