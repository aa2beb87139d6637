/*
 * Runs a command of the table from the form's text fields and keeps such runs in a history of
 * their own. A quick button fills the form through ExcuteCfgGM and may run it at once; otherwise
 * the execute buttons check the input in OnClickEditor and call OnExcuteCfgGM once per run. That
 * method builds the line from the fields themselves, so they must stay filled until the last run.
 * OnLastexecute puts earlier entries back into the form.
 */
namespace Holm.Game;

// The form: a command of the table with its id and amount, run up to ten times.
public sealed partial class GMPanel
{
    private const int MostRuns = 10;
    /// <summary>
    /// Not looked up in the table: OnClickEditor passes the id field's text straight to the battle
    /// system.
    /// </summary>
    private const string CustomLineUp = "CustomizeBattleArray";

    /// <summary>
    /// Which entry of the form's history is recalled next; a run sets it back to 0.
    /// </summary>
    private int m_gmCfgCommendindex;

    /// <summary>
    /// The numbers are those of AssConfig in the table, which is cast to this type, so they must
    /// not be renumbered. A value without a name yields no options.
    /// </summary>
    private enum Candidates
    {
        None = 0,
        Skills = 1,
        Currencies = 2,
        Chapters = 4,
        BattleSkills = 5,
        Builds = 6,
    }

    private void ExcuteCfgGM(GMCommandConfig cfg)
    {
        // The form is filled first because even a direct run reads its line from the fields.
        FillForm(cfg, 1);
        if (cfg.ExecuteDirectly == 1)
            OnExcuteCfgGM(0, NewEntry(cfg, 1), ForceClose: true);
        else if (cfg.AssConfig != 0)
        {
            m_Dropdown.sceneObject.SetActive(true);
            m_Dropdown.AddOptions(ListCandidates((Candidates)cfg.AssConfig));
        }
    }

    /// <summary>
    /// Each option starts with an id and a space, which OnDropdown relies on.
    /// </summary>
    private static IEnumerable<string> ListCandidates(Candidates kind) =>
        kind switch
        {
            Candidates.Skills or Candidates.BattleSkills => ListSkills(),
            Candidates.Currencies => ItemConfigMgr.Instance.DicCurrencyTypeCfgs.Select(row => $"{row.CurrencyType} - {row.CurrencyText}"),
            Candidates.Chapters => LevelCfgMgr.Instance.GetAllChapterConfig().Select(row => $"{row.ChapterID} - {row.Name}"),
            Candidates.Builds => SkillConfigMgr.Instance.GetBuildConfigs().Select(row => $"{row.GroupID} - {row.BuildID} - {row.Name}"),
            _ => [],
        };

    private static List<string> ListSkills()
    {
        var (options, battle) = (new List<string>(), BattleSys.Instance);
        // Other ids are inserted at the front, so they end in reverse order before id 0: rows 0,
        // 5, 8 become 8, 5, 0. Outside a battle each row is logged and the list stays empty.
        foreach (var row in SkillConfigMgr.Instance.GetSkillBaseConfigs())
        {
            if (!battle.IsInBattle())
                BLogger.Warning("skill error :{0}", row.SkillID);
            else if (battle.GetSelfBattlePlayer() == null)
                continue;
            else if (row.SkillID != 0)
                options.Insert(0, $"{row.SkillID} - <color=#F30000>[ {row.SkillDesc} ]</color>");
            else
                options.Add($"{row.SkillID} - {row.SkillDesc}");
        }
        return options;
    }

    /// <summary>
    /// Takes the text before the first space, so "12 - Name" puts 12 into the id field.
    /// </summary>
    private void OnDropdown(int index) => m_IdInputField.text = m_Dropdown.options[index].Split(' ')[0];

    private void OnClickExecuteBtn() => OnClickEditor(ForceClose: true);

    private void OnClickExecuteNoCloseBtn() => OnClickEditor(ForceClose: false);

    private void OnClickEditor(bool ForceClose)
    {
        if (m_inputTimes.text == "")
            return;
        // This case skips the count's value and the table, and leaves the form as it is.
        if (m_input.text == CustomLineUp)
        {
            BattleSys.Instance.InputGmStr(m_IdInputField.text);
            return;
        }
        if (!GmCmdHandle.TryRead(m_inputTimes.text, out int count))
            return;
        if (FindCommand(m_input.text) is not { } cfg)
        {
            UIManager.ShowTipMsg(Texts.Gm.UnknownCommand);
            return;
        }

        if (cfg.GmOrder == "setNeedExpCfgRate")
            Gm.NeedExpCfgRate = m_Numinput.text;
        // Works on a copy, because the typed id and amount are written into it and must not change
        // the table's row.
        var entry = NewEntry(cfg, count);
        // A count outside 1 to 10 ends without a message; a bad id or amount is reported by
        // TryRead.
        if (
            count is < 1 or > MostRuns
            || !TryReadField(m_IdInputField, ref entry.saveCfg.ItemId)
            || !TryReadField(m_Numinput, ref entry.saveCfg.ItemNum)
        )
            return;
        // Counts down so that the last run gets 0: three runs pass 2, 1, 0.
        for (var left = count - 1; left >= 0; left--)
            OnExcuteCfgGM(left, entry, ForceClose);
    }

    private static bool TryReadField(InputField field, ref uint number)
    {
        // A blank field is valid and means 0. Negative numbers are refused, as the type is
        // unsigned.
        number = 0;
        return field.text == "" || GmCmdHandle.TryRead(field.text, out number);
    }

    /// <summary>
    /// The inner braces set members of the saveCfg that SaveGm already holds; they do not create
    /// one.
    /// </summary>
    private static SaveGm NewEntry(GMCommandConfig cfg, int count) =>
        new()
        {
            BatchNum = count,
            saveCfg =
            {
                GmOrder = cfg.GmOrder,
                GmType = cfg.GmType,
                ExecuteClose = cfg.ExecuteClose,
                ItemId = cfg.ItemId,
                ItemNum = cfg.ItemNum,
            },
        };

    /// <summary>One run, with so many still to come.</summary>
    private void OnExcuteCfgGM(int executeNum, SaveGm saveGm, bool ForceClose)
    {
        // Blank fields are left out, so an amount without an id moves up: "addsp", blank, "50"
        // gives "addsp 50".
        var line = string.Join(' ', new[] { m_input.text, m_IdInputField.text, m_Numinput.text }.Where(word => word != ""));
        if (saveGm.saveCfg.GmType == ClientCommand)
        {
            Gm.HandleClientGM(line);
            // Flips just when the line is the bare command; with any argument the flag stays.
            Gm.NoDeath ^= line == "nodeath";
            Gm.AddheroAtk ^= line == "addheroAtk";
        }
        else
            Net.Send(new CSGMReq { input = line });

        m_gmCfgCommendindex = 0;
        // Earlier runs stop here. Clearing the form sooner would leave the following runs without
        // a line, and the history gets one entry for the whole series.
        if (executeNum != 0)
            return;
        Gm.AddCommendCfg(saveGm);
        ClearGmPanel();
        // Despite its name, ForceClose merely permits closing; the table's row must ask for it
        // too.
        if (saveGm.saveCfg.ExecuteClose == 1 && ForceClose)
            Close();
    }

    private void OnClickLastexecuteBtn() => OnLastexecute();

    private void OnLastexecute()
    {
        ClearGmPanel();
        // Arguments are evaluated from left to right, so entry is already set when it is compared
        // with null.
        m_gmCfgCommendindex = NextIndex(m_gmCfgCommendindex, Gm.GetCommendCfgByIndex(m_gmCfgCommendindex, out var entry), entry != null);
        if (entry != null)
            FillForm(entry.saveCfg, entry.BatchNum);
    }

    private void FillForm(GMCommandConfig cfg, int count)
    {
        ClearGmPanel();
        m_input.text = cfg.GmOrder;
        // Zero is shown as blank, which keeps it out of the line; TryReadField turns blank into 0
        // again.
        m_IdInputField.text = cfg.ItemId == 0 ? "" : $"{cfg.ItemId}";
        m_Numinput.text = cfg.ItemNum == 0 ? "" : $"{cfg.ItemNum}";
        m_inputTimes.text = $"{count}";
    }

    private void ClearGmPanel()
    {
        m_Dropdown.ClearOptions();
        m_Dropdown.sceneObject.SetActive(false);
        // Clearing the form also restarts the walk through the typed lines.
        m_gmCommendindex = 0;
        m_input.text = "";
        m_inputTimes.text = "";
        m_Numinput.text = "";
        m_IdInputField.text = "";
    }
}
