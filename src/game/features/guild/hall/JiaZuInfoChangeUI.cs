/*
 * Edits how a guild presents itself and whom it lets in, and sends the changes through
 * JiaZuNetMgr. The main window copies the guild's flag and emblem ids into fields, changes those
 * on clicks and draws the preview from them, so a pick stays local until the save button sends it
 * together with the motto and the join condition. The name and the notice have dialogs of their
 * own, which send and close. Texts are measured with GuildLooks.Fits before they go out, and a
 * text that fails leaves its window open. The name line is drawn again when UpdateJiaZuBaseData
 * arrives.
 */
namespace Holm.Game;

/// <summary>The guild's face: name, flag, emblem, motto, and who may join.</summary>
[Template("JiaZuInfoChangeUI")]
public sealed partial class JiaZuInfoChangeUI : UIWindow
{
    /// <summary>
    /// Upper ends for the typed numbers. Both fit an int, which NumberIn needs to read them.
    /// </summary>
    private const int MostLevel = 999,
        MostFight = 99_999_999;

    private List<GuildChoice>? m_flagItems,
        m_totemItems;
    private JiaZuFlagTotemItem m_preview = null!;
    /// <summary>
    /// The ids picked so far: the guild's own at first, then whatever unlocked tile was clicked
    /// last. Saving sends these, not the ones in Data.
    /// </summary>
    private int m_curSelectFlag,
        m_curSelectTotem;

    private static JiaZuDataMgr Data => JiaZuDataMgr.Instance;

    protected override void RegisterEvent() => AddUIEvent(IJiaZuUI_Event.UpdateJiaZuBaseData, InitNameNode);

    protected override void OnCreate()
    {
        m_preview = CreateWidgetByType<JiaZuFlagTotemItem>(m_tfFlag)!;
        (m_curSelectFlag, m_curSelectTotem) = (Data.JiaZuFlag, Data.JiaZuTotem);
        InitNameNode();
        RefreshChoices();

        m_inputFieldDeclaration.text = Data.JiaZuDeclaration;
        m_inputFieldDeclaration.CheckWords();
        var condition = Data.JiaZuJoinCondition ?? new CSLeagueJoinCondition();
        InitNumber(m_inputLimitLevel, condition.Level, MostLevel);
        InitNumber(m_inputLimitFight, condition.FightVal, MostFight);
        // The order carries the meaning, because saving sends the index as CheckType: 0 lets
        // anyone in, 1 asks for a check. The options go in first so that the value has something
        // to point at.
        m_dropDown.AddOptions([G.R(TextDefine.ID_LABEL_JIAZU_NOT_YANZHENG), G.R(TextDefine.ID_LABEL_JIAZU_NEED_YANZHENG)]);
        m_dropDown.value = condition.CheckType != 0 ? 1 : 0;
    }

    /// <summary>
    /// Empty text, text that is no number and a number too big for an int all count as 0.
    /// </summary>
    private static int NumberIn(InputField input) => int.TryParse(input.text, out var number) ? number : 0;

    private static void InitNumber(InputField input, long value, int most)
    {
        // Corrects the text while it is typed. With a limit of 999, "1500" becomes "999", "007"
        // becomes "7", and an emptied field becomes "0".
        input.onValueChanged.AddListener(typed =>
        {
            var kept = $"{Math.Clamp(NumberIn(input), 0, most)}";
            if (kept == typed)
                return;
            // Written without notice, or this listener would run again on its own correction. The
            // caret then goes to the end, since the length may have changed.
            input.SetTextWithoutNotify(kept);
            input.caretPosition = kept.Length;
        });
        // Set after the listener is attached, so that a starting value beyond the limit is cut as
        // well.
        input.text = $"{value}";
    }

    private void InitNameNode()
    {
        // The button and the countdown take turns. If the server clock says 1000 and the wait ends
        // at 1600, the countdown shows; from 1600 on, the button does. The countdown gets this
        // same method as its callback, so the line can be drawn again without reopening the
        // window.
        var mustWait = TimeUtil.GetServerSeconds() < Data.JiaZuChangeNameCD;
        m_textJiaZuName.text = Data.JiaZuName;
        m_btnChangeName.sceneObject.SetActive(!mustWait);
        m_textNameChangeCD.sceneObject.SetActive(mustWait);
        m_textNameChangeCD.RunTo(Data.JiaZuChangeNameCD, InitNameNode, static left => G.R(Texts.Guild.NewNameIn, GuildLooks.Clock(left)));
    }

    /// <summary>
    /// Runs at opening and after a click on a tile. It redraws both lists, because the mark has to
    /// leave the old tile as well as reach the new one.
    /// </summary>
    private void RefreshChoices()
    {
        m_preview.Init(m_curSelectFlag, m_curSelectTotem);
        Offer(ref m_flagItems, LeagueFlagType.LEAGUE_FLAG, m_tfFlagContent, m_itemFlag, m_curSelectFlag, id => m_curSelectFlag = id);
        Offer(ref m_totemItems, LeagueFlagType.LEAGUE_TOTEM, m_tfTotemContent, m_itemTotem, m_curSelectTotem, id => m_curSelectTotem = id);
    }

    private void Offer(
        ref List<GuildChoice>? items,
        LeagueFlagType type,
        Transform place,
        SceneObject template,
        int chosen,
        Action<int> choose
    )
    {
        var rows = Data.GetShowFlagConfigsByType(type) ?? [];
        // Brings the number of tiles in line with the rows, which lets Zip below pair them one to
        // one by place.
        AdjustIconNum(ref items, rows.Count, place, template);
        foreach (var (item, row) in items.Zip(rows))
        {
            item.Init(row, row.FlagID == chosen);
            item.BindClickEvent(_ =>
            {
                // UnlockType 0 needs no unlocking. A row still locked shows its UnlockDesc and
                // leaves the choice as it was.
                if (row.UnlockType != 0 && !Data.CheckIsFlagOrTotemUnlock(type, row.FlagID))
                    UIManager.ShowTipMsg(row.UnlockDesc);
                else
                    choose(row.FlagID);
                RefreshChoices();
            });
        }
    }

    private void OnClickSaveBtn()
    {
        // The cast to uint loses nothing: the listener from InitNumber holds the field between 0
        // and MostFight.
        var condition = new CSLeagueJoinCondition
        {
            Level = NumberIn(m_inputLimitLevel),
            FightVal = (uint)NumberIn(m_inputLimitFight),
            CheckType = (byte)m_dropDown.value,
        };
        if (GuildLooks.Fits(m_inputFieldDeclaration.text, GuildLooks.NoticeBytes))
            JiaZuNetMgr.Instance.OnModifyJiaZuConfigReq(m_curSelectFlag, m_curSelectTotem, m_inputFieldDeclaration.text, condition);
    }

    private void OnClickChangeNameBtn() => JiaZuUIController.ShowToMember<JiaZuChangeNameUI>(grant: LeagueGrantType.LEAGUE_GRANT_CONFIG);

    private void OnClickCloseBtn() => Close();
}

/// <summary>A flag or an emblem to choose.</summary>
[Template("GuildChoice")]
public sealed partial class GuildChoice : UIEventItem<GuildChoice>
{
    public void Init(LeagueFlagConfig cfg, bool isChosen)
    {
        // The grey picture and the lock both hang on this one answer, so they cannot disagree.
        var isLocked = cfg.UnlockType == 1 && !JiaZuDataMgr.Instance.CheckIsFlagOrTotemUnlock((LeagueFlagType)cfg.FlagType, cfg.FlagID);
        UICommonCfg.SetSprite(m_imgIcon, cfg.FlagIcon);
        UISpriteHelper.Instance.SetGray(m_imgIcon, isLocked);
        m_imgLock.sceneObject.SetActive(isLocked);
        m_goSelect.SetActive(isChosen);
    }
}

[Template("JiaZuChangeNameUI")]
public sealed partial class JiaZuChangeNameUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate()
    {
        CreateWidgetByType<JiaZuFlagTotemItem>(m_tfFlag)!.Init();
        m_inputField.text = JiaZuDataMgr.Instance.JiaZuName;
        m_inputField.CheckWords();
        m_inputField.onSubmit.AddListener(_ => OnClickOKBtn());
    }

    private void OnClickOKBtn()
    {
        // A name that does not fit ends here with the dialog still open, so the player can shorten
        // what he typed.
        if (!GuildLooks.Fits(m_inputField.text, GuildLooks.NameBytes))
            return;
        JiaZuNetMgr.Instance.LeagueRenameReq(m_inputField.text);
        // Closes without waiting for the server's answer.
        Close();
    }

    private void OnClickCloseBtn() => Close();
}

/// <summary>Writes a new notice for the members.</summary>
[Template("JiaZuGongGaoUI")]
public sealed partial class JiaZuGongGaoUI : UIWindow
{
    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    protected override void OnCreate() => m_inputField.CheckWords();

    private void OnClickOKBtn()
    {
        if (!GuildLooks.Fits(m_inputField.text, GuildLooks.NoticeBytes))
            return;
        JiaZuNetMgr.Instance.OnModifyJiaZuNoticeReq(m_inputField.text);
        Close();
    }

    private void OnClickCloseBtn() => Close();
}
