/*
 * Fills the console's four lists of quick buttons: batches, server commands, client commands and
 * tools. CreateQuickButtons turns table rows and the fixed Tools array into QuickGmButton records,
 * and Create makes an item for each, whose click runs the record's action. Batch and command
 * buttons lead to ExcuteBatchGM and ExcuteCfgGM, while the tools flip flags, open other windows or
 * fill the form.
 */
namespace Holm.Game;

/// <summary>A button of the console, and what it does.</summary>
public sealed record QuickGmButton(string m_name, Action? m_action)
{
    /// <summary>
    /// A button without an action does nothing when pressed.
    /// </summary>
    public void Action() => m_action?.Invoke();
}

[Template("GMPanel/m_itemButton")]
public sealed partial class QuickGmButtonItem : UIWindowWidget
{
    public Text Label => m_textName;
    public QuickGmButton Button { get; private set; } = null!;

    public void Init(QuickGmButton button) => (Button, m_textName.text) = (button, button.m_name);

    private void OnClickRunBtn() => Button.Action();
}

// The four lists of quick buttons.
public sealed partial class GMPanel
{
    /// <summary>
    /// Set in CreateQuickButtons, and needed by UpdateLogLevel, which must not run before that.
    /// </summary>
    private Text m_openLogLabel = null!;

    private void CreateQuickButtons()
    {
        // This item is the pattern for the buttons and should not be seen itself.
        m_itemButton.SetActive(false);
        Create(m_tfBatches, m_GMBatchConfig.RawList.Select(row => new QuickGmButton(row.BatchDes, () => ExcuteBatchGM(row))));
        Create(m_tfServer, CommandsOf(ServerCommand));
        Create(m_tfClient, CommandsOf(ClientCommand));
        // Delegates made from the same method and object compare equal, so the log button is found
        // wherever it stands in Tools. Wrapping ToggleLog in a lambda there would make First
        // throw.
        m_openLogLabel = Create(m_tfTools, Tools()).First(item => item.Button.m_action == ToggleLog).Label;
        UpdateLogLevel();
    }

    private List<QuickGmButtonItem> Create(Transform parent, IEnumerable<QuickGmButton> buttons)
    {
        // The sequences are lazy; the list creates each record once before the items are filled.
        var all = buttons.ToList();
        List<QuickGmButtonItem>? items = null;
        this.Fill(ref items, all, parent, (item, button) => item.Init(button), m_itemButton);
        return items;
    }

    private IEnumerable<QuickGmButton> CommandsOf(uint type) =>
        m_GMCommandConfig.RawList.Where(row => row.GmType == type).Select(row => new QuickGmButton(row.GmDes, () => ExcuteCfgGM(row)));

    /// <summary>
    /// The line-up button just fills the form, and the run waits for the execute button. The record
    /// button goes through ExcuteGM, so it uses the registered switch and enters the line history.
    /// </summary>
    private QuickGmButton[] Tools() =>
        [
            new(G.R(Texts.Gm.Heroes), null),
            new(G.R(Texts.Gm.CloseLog), ToggleLog),
            new(G.R(Texts.Gm.Goods), CloseAndOpen<GMGoodsUI>),
            new(G.R(Texts.Gm.Equipment), CloseAndOpen<GMEquipUI>),
            new(G.R(Texts.Gm.Gems), CloseAndOpen<GMGemUI>),
            new(G.R(Texts.Gm.Affixes), CloseAndOpen<GMSkillPanel>),
            new(G.R(Texts.Gm.ToggleHp), ToggleMonsterHp),
            new(G.R(Texts.Gm.NextDay), PassADay),
            new(G.R(Texts.Gm.ToggleBattleUI), ToggleBattleUI),
            new(G.R(Texts.Gm.CustomLineUp), () => (m_input.text, m_inputTimes.text) = (CustomLineUp, "1")),
            new(G.R(Texts.Gm.TogglePromotion), static () => Gm.SkipPlayWinAnimtimer ^= true),
            new(G.R(Texts.Gm.ToggleRecord), () => ExcuteGM("$SaveBattleRecord")),
        ];

    private void ToggleLog()
    {
        DLogger.IsCloseLog ^= true;
        UpdateLogLevel();
    }

    private void UpdateLogLevel()
    {
        DLogger.UpdateLogLevel();
        // The label names what the next press will do, not the present state: with the log closed
        // it offers to open it.
        m_openLogLabel.text = G.R(DLogger.IsCloseLog ? Texts.Gm.OpenLog : Texts.Gm.CloseLog);
    }

    private void CloseAndOpen<T>()
        where T : UIWindow, new()
    {
        Close();
        UISys.Mgr.ShowWindowAsync<T>();
    }

    private void ToggleMonsterHp()
    {
        Close();
        // The flag is flipped before the message is chosen and the bars are updated, as both
        // follow its new value.
        Gm.ShowMonsterHp ^= true;
        BLogger.Warning(G.R(Gm.ShowMonsterHp ? Texts.Gm.HpShown : Texts.Gm.HpHidden));
        HpBarRoot.SetActorVisibleState();
    }

    private void PassADay()
    {
        // Adds a day to the server's time and writes it as wall time in the clock's zone: 10:00
        // UTC in a zone eight hours ahead becomes 18:00:00 tomorrow. The invariant culture keeps
        // the calendar and separators fixed.
        var then = DateTimeOffset.FromUnixTimeSeconds(TimeUtil.GetServerSeconds()).AddDays(1);
        ExcuteGM(
            string.Create(
                CultureInfo.InvariantCulture,
                $"settime {TimeZoneInfo.ConvertTime(then, Time.clock.LocalTimeZone):yyyy-MM-dd HH:mm:ss}"
            )
        );
    }

    private static void ToggleBattleUI()
    {
        Gm.ActiveBattleMainUI ^= true;
        GameEvent.Get<ICommUI>().OnGMActiveBattleMainUI();
    }
}
