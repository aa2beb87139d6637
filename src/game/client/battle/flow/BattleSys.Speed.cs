/*
 * Three things decide the engine's time scale: the pause request, the stage of play and
 * GameSpeedLv. ReCalcTimeScale combines them, so a change to one takes effect only when it runs
 * again. The multipliers are read once at OnInit, and RestoreSpeed sets cap and level anew as each
 * stage is entered. Revival is separate: the count left decides whether the player is asked or the
 * stop goes straight to the battle core.
 */
namespace Holm.Game;

using Holm.Battle;

// How fast the battle runs, whether it stands still, and how often the player may get up again. Speed is the engine's clock: the simulation never knows.
public sealed partial class BattleSys
{
    private const int MIN_SPEED_LV = 1,
        MID_SPEED_LV = 2,
        MAX_SPEED_LV = 3;

    private int m_curMaxSpeed = MID_SPEED_LV;
    /// <summary>
    /// Stays set until PauseGame(false) or the next RestoreSpeed, so recalculating for another
    /// reason doesn't end a pause.
    /// </summary>
    private bool m_reqPause;
    private bool m_isChapterLimitSpeed;
    private float m_paramBattleDoubleSpeed,
        m_paramBattleTripleSpeed;

    public int GameSpeedLv { get; private set; } = MIN_SPEED_LV;

    /// <summary>What the player has chosen for battles for two, also before the first one.</summary>
    public int RelaySpeed => Save.LastRelaySpeedUp;

    private static bool HasSpeedPrivilege => PrivilegeDataMgr.Instance.GetPrivilegeData(PrivilegeType.PRIVILEGE_TYPE_BATTLE_SPEED) != null;
    private static bool IsMonthlyCardOpen => Offers.IsOpen(FuncType.FUNC_TYPE_MONTHLY_CARD, ActivityType.ACTIVITY_TYPE_MONTH_CARD_ACT);

    private static ActorSaveData Save => ClientSaveData.Instance.GetSaveData<ActorSaveData>();

    public bool CheckIsCanAddSpeed(bool isShowTips)
    {
        var can = HasSpeedPrivilege;
        if (!can && isShowTips)
            UIManager.ShowTipMsg((int)Texts.Battle.FasterWithCard);
        return can;
    }

    public void SetMaxSpeed()
    {
        var hasAll = IsMonthlyCardOpen && CheckIsCanAddSpeed(false);
        // Without player data the comparison with false fails, so nothing is limited and the cap
        // is 2.
        m_isChapterLimitSpeed = !hasAll && PlayerData.Current?.CheckCanAddBattleSpeed() == false;
        m_curMaxSpeed =
            hasAll ? MAX_SPEED_LV
            : m_isChapterLimitSpeed ? MIN_SPEED_LV
            : MID_SPEED_LV;
    }

    public void SetNextLoopGameSpeedLv()
    {
        // If the chapter row is missing there is no tip, but the cap of 1 still holds the level at
        // 1.
        if (
            m_isChapterLimitSpeed && LevelCfgMgr.Instance.GetChapterCfg(Params.Int(ResDef.FuncIdDef.BattleSpeedMinChapterId)) is { } chapter
        )
        {
            UIManager.ShowTipMsg(Texts.Battle.SpeedAfterChapter, chapter.ChapterNum);
            return;
        }
        // With a cap of 2 the button goes 1, 2, 1. With an open monthly card and a cap of 3 it
        // goes 1, 3, 1, since SetGameSpeedLv lifts the requested 2 to the cap.
        SetGameSpeedLv(GameSpeedLv >= m_curMaxSpeed ? MIN_SPEED_LV : GameSpeedLv + 1, true);
    }

    /// <summary>A level that isn't saved is not held to what the player may have: teams agree on theirs.</summary>
    public void SetGameSpeedLv(int speedLv, bool save)
    {
        GameSpeedLv = speedLv;
        if (save)
        {
            if (speedLv > MIN_SPEED_LV && IsMonthlyCardOpen)
                GameSpeedLv = m_curMaxSpeed;
            GameSpeedLv = Math.Clamp(GameSpeedLv, MIN_SPEED_LV, m_curMaxSpeed);
            Save.LastGameSpeed = GameSpeedLv;
            Save.Save();
        }
        ReCalcTimeScale(false);
    }

    /// <summary>
    /// Only stored: the running clock keeps its speed until SetGameSpeedLv is called.
    /// </summary>
    public void SetRelaySpeed(int relaySpeed)
    {
        Save.LastRelaySpeedUp = relaySpeed;
        Save.Save();
    }

    public float GetFinalTimeScale(int gameSpeedLv) =>
        gameSpeedLv switch
        {
            MID_SPEED_LV => m_paramBattleDoubleSpeed,
            MAX_SPEED_LV => m_paramBattleTripleSpeed,
            // A missing parameter for teams must not stop the clock.
            _ => Math.Max(gameSpeedLv, MIN_SPEED_LV),
        };

    /// <summary>Only fights run faster.</summary>
    public void ReCalcTimeScale(bool isLeave)
    {
        // Comes before the pause check, so a decided battle runs at 1 even while a pause is still
        // requested. Listeners aren't told on this path.
        if (isLeave || !IsInBattle())
        {
            Time.timeScale = 1;
            return;
        }
        Time.timeScale =
            m_reqPause ? 0
            : LogicVisual.GetCurGamePlayStage() == BattleGamePlayStage.FightStage ? GetFinalTimeScale(GameSpeedLv)
            : 1;
        GameEvent.Get<IBattleLogicEvent>().OnBattleTimeScaleChg();
    }

    /// <summary>Two players can't stop each other.</summary>
    public void PauseGame(bool Pause)
    {
        // Resuming is ignored here as well as pausing.
        if (
            BattleCoreSys.Instance.GetCurBattleLevelLogicType() == BattleLevelLogicType.TeamworkType
            && BattleCoreSys.Instance.IsMultiPlayerBattle()
        )
            return;
        m_reqPause = Pause;
        ReCalcTimeScale(false);
    }

    public int GetLeftReliveCnt()
    {
        if (
            BattleCoreSys.Instance.GetCurBattleLevelLogicType()
            is not (BattleLevelLogicType.NormalLevelType or BattleLevelLogicType.StarChallengeType)
        )
            return 0;
        // With a maximum of 3 and one revival used, 2 are left. Without a player or a chapter it
        // is 0, which ShowReliveUI treats as used up.
        return GetSelfBattlePlayer() is { } player && DataMgr.ChapterCfg is { } chapter ? chapter.MaxReliveCount - player.ReliveNum : 0;
    }

    public void ShowReliveUI()
    {
        if (!IsInBattle())
            return;
        if (GetLeftReliveCnt() < 1)
            TryRelive(ReliveType.STOP_TYPE);
        else if (!BattleCoreSys.Instance.IsTraceReadyStatus)
            GameEvent.Get<IBattleUI>().ShowReliveUI();
    }

    public void TryRelive(ReliveType reliveType)
    {
        BattleCoreSys.Instance.RelivePlayer(reliveType);
        GameEvent.Get<IBattleUI>().CloseReliveUI();
    }

    private void ReadSpeedParams()
    {
        // A missing or non-positive parameter gives the level itself, 2 or 3, as the multiplier.
        m_paramBattleDoubleSpeed = OrAsIs(ResDef.FuncIdDef.BattleDoubleSpeed, MID_SPEED_LV);
        m_paramBattleTripleSpeed = OrAsIs(ResDef.FuncIdDef.BattleTripleSpeed, MAX_SPEED_LV);
    }

    // A missing parameter must not stop the clock.
    private static float OrAsIs(ResDef.FuncIdDef id, float otherwise) => Params.Float(id) is var speed and > 0 ? speed : otherwise;

    private void RestoreSpeed(bool isNextStage)
    {
        m_reqPause = false;
        // Must come first, as both outcomes below read the new cap.
        SetMaxSpeed();
        var keepsMost = isNextStage && GameSpeedLv > MIN_SPEED_LV && IsMonthlyCardOpen && CheckIsCanAddSpeed(false);
        // A saved 3 under a cap of 2 becomes 2, and a saved 0 becomes 1. The save itself isn't
        // changed, so a higher choice returns once the cap allows it.
        GameSpeedLv = keepsMost ? m_curMaxSpeed : Math.Clamp(Save.LastGameSpeed, MIN_SPEED_LV, m_curMaxSpeed);
    }
}
