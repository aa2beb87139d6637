/*
 * Presents a choice that is already made: the data names the kept weapon, and the rolling strip
 * only leads up to it. OnCreate shows the kept item, fills the strip and clears the stored data.
 * The start button, the skip toggle, the back key and the case of a single choice all arrive at
 * EndRoll, which swaps the strip for the result. When new data is announced afterwards,
 * OnRolledAgain puts the new weapon in the same place.
 */
namespace Holm.Game;

/// <summary>After a defeat a strip of the battle's weapons rolls to the one that the server lets the player keep. A single one is just given.</summary>
[Template("KeepBagEquipUI")]
public sealed partial class KeepBagEquipUI : UIWindow
{
    /// <summary>
    /// The strip starts with cell 3 under the pointer and stops with cell 31 there. Cells 32 to 39
    /// follow the winner, so the strip does not end at the pointer. SelectIndex must stay below
    /// StripLength, or the winner would not be on the strip.
    /// </summary>
    private const int StripLength = 40,
        StartIndex = 3,
        SelectIndex = 31;
    private const float Pitch = 150,
        RollTime = 3,
        MaxScale = 1.15f,
        MinScale = 0.9f,
        ScaleSpeed = 15;

    private List<KeepBagEquipItem>? m_curskillList;
    private KeepBagEquipItem m_selectEquipItem = null!;
    private bool m_startRoll,
        m_canBeAnother;

    private static SystemSaveData Settings => ClientSaveData.Instance.GetSaveData<SystemSaveData>();

    public override ModalType GetModalType() => ModalType.NormalHaveClose;

    /// <summary>Nobody leaves before he has seen what he keeps.</summary>
    public override void OnBackKey()
    {
        // During the strip the back key only skips to the result; the next press closes.
        if (m_goKept.activeSelf)
            Close();
        else
            EndRoll();
    }

    protected override void BindMemberProperty() => m_selectEquipItem = CreateWidgetByType<KeepBagEquipItem>(m_tfcurskillItem)!;

    protected override void RegisterEvent()
    {
        AddUIEvent(ICommUI_Event.OnUpdateKeepWeaponData, OnRolledAgain);
        AddUIEvent(IADLogic_Event.OnADDataChange, () => m_btnAD.sceneObject.SetActive(false));
    }

    protected override void OnCreate()
    {
        if (ShowKept() is not { } data)
        {
            Close();
            return;
        }
        // Whether another roll could bring something different. Only the first WeaponCnt entries
        // count, and entries with equal weapon, level and build are one choice: two copies of a
        // weapon at level 2 give false, while levels 2 and 3 give true.
        m_canBeAnother = data
            .WeaponList.Take(data.WeaponCnt)
            .DistinctBy(static entry => (entry.WeaponID, entry.Lv, entry.BuildID))
            .Skip(1)
            .Any();
        AdjustIconNum(ref m_curskillList, StripLength, m_tfskillContent);
        for (var i = 0; i < StripLength; i++)
        {
            var item = m_curskillList[i];
            // The entries repeat along the strip, except that the stopping cell gets the kept one.
            // With 3 entries cell 30 shows entry 0, and cell 31 shows WeaponIdx instead of entry
            // 1.
            item.RefreshData(data.WeaponList[i == SelectIndex ? data.WeaponIdx : i % data.WeaponCnt]);
            item.transform.localPosition = new Vector3((i - StartIndex) * Pitch, 0, 0);
            item.transform.localScale = Vector3.one * (i == StartIndex ? MaxScale : MinScale);
        }
        // The strip and the result have been filled by now, so the stored data is no longer needed
        // here.
        KeepSkillDataMgr.Instance.ClearKeepSkillData();

        // Set before the listener is added, so that showing the stored choice does not save it
        // again.
        m_toggleSkipAnim.isOn = Settings.settingParams[SystemSaveData.SkipKeepSkillAnimation] > 0;
        m_toggleSkipAnim.onValueChanged.AddListener(static isOn =>
        {
            Settings.settingParams[SystemSaveData.SkipKeepSkillAnimation] = isOn ? 1 : 0;
            Settings.SaveSoon();
        });
        if (!m_canBeAnother)
            EndRoll();
    }

    protected override void OnDestroy()
    {
        // The tween would otherwise still call EndRoll on a window that is gone.
        Tween.Cancel(m_tfskillContent.sceneObject);
        GameEvent.Get<ICommUI>().OnKeepSkillUIClose();
    }

    /// <summary>What passes the pointer swells.</summary>
    protected override void OnUpdate()
    {
        if (!m_startRoll)
            return;
        foreach (var item in m_curskillList!)
        {
            // The sum is the cell's distance from the pointer. With the content at -1500, cell 13
            // at (13 - 3) * 150 = 1500 is centred. Half a pitch is 75, so no two cells are centred
            // together.
            var isCentred = Math.Abs(item.transform.localPosition.x + m_tfskillContent.localPosition.x) < Pitch / 2;
            var size = Vector3.one * (isCentred ? MaxScale : MinScale);
            // At 60 frames a second each frame covers a quarter of what is left. The cap of 1
            // keeps a long frame from overshooting the size.
            item.transform.localScale = Vector3.Lerp(item.transform.localScale, size, Math.Min(Time.deltaTime * ScaleSpeed, 1));
        }
    }

    /// <summary>Null when the server has named none.</summary>
    private CSNotifyBattleAfterData? ShowKept()
    {
        // The index must lie within the first WeaponCnt entries. Otherwise nothing is changed, and
        // the caller decides what to do.
        if (KeepSkillDataMgr.Instance.GetKeepSkillData() is not { WeaponIdx: >= 0 } data || data.WeaponIdx >= data.WeaponCnt)
            return null;
        m_selectEquipItem.RefreshData(data.WeaponList[data.WeaponIdx]);
        m_selectEquipItem.SetSelect(true);
        return data;
    }

    private void OnClickStartBtn()
    {
        if (m_toggleSkipAnim.isOn)
        {
            EndRoll();
            return;
        }
        m_startRoll = true;
        m_toggleSkipAnim.sceneObject.SetActive(false);
        m_btnStart.sceneObject.SetActive(false);
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundBattleZhuanPanXd);
        // The content moves by (3 - 31) * 150 = -4200, which brings cell 31 from x 4200 to the
        // pointer at 0.
        Tween
            .MoveLocal(m_tfskillContent.sceneObject, new Vector3((StartIndex - SelectIndex) * Pitch, 0, 0), RollTime)
            .SetEase(Ease.OutQuad)
            .OnComplete(EndRoll);
    }

    private void EndRoll()
    {
        m_startRoll = false;
        // The close button appears in this same call, so presses are held back before it is there.
        HoldBackPresses(RowWatch.Moment);
        // Needed when the back key ends a roll that is under way: its OnComplete would bring us
        // here again and repeat the sound.
        Tween.Cancel(m_tfskillContent.sceneObject);
        m_toggleSkipAnim.sceneObject.SetActive(false);
        m_btnStart.sceneObject.SetActive(false);
        m_goStrip.SetActive(false);
        m_goKept.SetActive(true);
        m_imgClose.sceneObject.SetActive(false);
        m_textNote.SetActive(false);
        m_textCloseTips.SetActive(true);
        m_btnClose.sceneObject.SetActive(true);
        // Another roll is offered only when it could change the result and an ad may be watched.
        m_btnAD.sceneObject.SetActive(m_canBeAnother && AdDataMgr.Instance.IsCanWatchAD(AdType.AD_TYPE_RERAND_SAVE_BATTLE_DATA));
        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundGongXiHuoDe);
    }

    private void OnRolledAgain()
    {
        // Without valid data the weapon shown before stays, and no sound is played.
        if (ShowKept() != null)
            AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundGongXiHuoDe);
    }

    private void OnClickADBtn() => AdDataMgr.Instance.ShowAd(AdType.AD_TYPE_RERAND_SAVE_BATTLE_DATA);

    private void OnClickTipBtn() => GameEvent.Get<ICommUI>().ShowCommRuleUI(G.R(Texts.Battle.KeepHint));

    private void OnClickCloseBtn() => Close();
}

/// <summary>A weapon or a build that may be kept.</summary>
[Template("KeepBagEquipItem")]
public sealed partial class KeepBagEquipItem : UIWindowWidget
{
    public void RefreshData(CSBattleAfterWeaponEntry entry)
    {
        // A weapon ID of 0 marks the entry as a build. An unknown build leaves the item unchanged.
        if (entry.WeaponID != 0)
            ShowWeapon(entry.WeaponID, entry.Lv);
        else if (SkillConfigMgr.Instance.GetBuildConfig((uint)entry.BuildID) is { } build)
            ShowThing(UICommonCfg.GetItemQualityImgName((ColorQuality)build.Quaintly), build.Icon, build.Desc, "");
    }

    public void SetSelect(bool isSelected)
    {
        m_goSelect.SetActive(isSelected);
        m_textName.SetActive(isSelected);
    }

    private void ShowWeapon(int id, int level)
    {
        if (BagWeaponConfigMgr.Instance.GetItemMergeCfg(id, level) is not { } merged)
            return;
        var name = BattleBagCfgMgr.Instance.GetBagItemCfg(id)?.Name ?? "";
        var frame = UICommonCfg.GetItemCircleQualityImgName(BagItemLooks.GetQuality(id));
        ShowThing(frame, merged.UIIcon, G.R(Texts.BattleWindows.KeptLevel, name, level), level.ToString());
    }

    private void ShowThing(string frame, string icon, string name, string level)
    {
        UICommonCfg.SetSprite(m_imgQa, frame);
        UICommonCfg.SetSprite(m_imgKeepIcon, icon);
        m_textName.text = name;
        m_textLevel.text = level;
        m_goLevel.SetActive(level != "");
    }
}
