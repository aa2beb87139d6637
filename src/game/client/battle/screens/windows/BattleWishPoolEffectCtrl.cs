/*
 * Plays three effects for one flight: one at the start, one that flies, and one at the end that
 * lights up on arrival. The effects are made on first use and then only moved and hidden, until
 * Destroy gives them back. InitEffectNode has to come before the first play, as the node becomes
 * their parent.
 */
namespace Holm.Game;

/// <summary>Energy on its way from a discarded piece to the well. Once its play is over it can play again.</summary>
public sealed class BattleWishPoolEffectCtrl
{
    private const float PlayTime = 2;

    private Transform? m_effectNode;
    private UIEffectGo? m_effBattleWishPoolRecovery,
        m_effBattleWishPoolAddEnergy,
        m_effBattleWishPoolEnergyFly;
    private GameTimer? m_gameTimer;
    private Tween m_move;

    /// <summary>
    /// False from the start of a play until EndPlay, two seconds later.
    /// </summary>
    public bool IsPlayOver { get; private set; }

    private UIEffectGo?[] Effects => [m_effBattleWishPoolRecovery, m_effBattleWishPoolAddEnergy, m_effBattleWishPoolEnergyFly];

    public void InitEffectNode(Transform node) => m_effectNode = node;

    public void PlayWishPoolEnergyEffect(Vector3 start, Vector3 end)
    {
        IsPlayOver = false;
        Place(ref m_effBattleWishPoolRecovery, CommonEffectID.BattleWishPoolRecovery, start, true);
        // Placed now but hidden; the end of the flight shows it.
        Place(ref m_effBattleWishPoolAddEnergy, CommonEffectID.BattleWishPoolAddEnergy, end, false);
        Place(ref m_effBattleWishPoolEnergyFly, CommonEffectID.BattleWishPoolEnergyFly, start, true);
        // The timer of an earlier play would otherwise hide the new effects too soon.
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        if (m_effBattleWishPoolEnergyFly?.m_GoObj is not { } energy)
            return;

        AudioSys.GameMgr.PlayUISoundEffect(SysEffectSoundID.SysSoundWishExp);
        m_gameTimer = GameTimerMgr.Instance.CreateOnceTimer("PlayFlyEffect", PlayTime, EndPlay);
        // The flight must be shorter than PlayTime, or the effect at the end would light up after
        // EndPlay has hidden everything.
        m_move = Tween
            .Move(energy, end, Params.Float(ResDef.FuncIdDef.BattleWishPoolEffectFlyTime))
            .OnComplete(() =>
            {
                m_effBattleWishPoolAddEnergy?.SetActive(true);
                energy.SetActive(false);
                GameEvent.Get<IBattleUI>().RefreshWishPoolData();
            });
    }

    public void Destroy()
    {
        // Otherwise the end of the flight would still touch destroyed effects.
        Tween.Cancel(m_move.id);
        GameTimerMgr.Instance.DestroyTimer(m_gameTimer);
        Array.ForEach(Effects, UIEffectHelper.Instance.DestroyGoEffect);
    }

    private void EndPlay()
    {
        IsPlayOver = true;
        Array.ForEach(Effects, static effect => effect?.SetActive(false));
    }

    /// <summary>
    /// Creation can yield null. The field then stays null, and the next play tries again.
    /// </summary>
    private void Place(ref UIEffectGo? effect, CommonEffectID id, Vector3 at, bool isShown)
    {
        effect ??= UIEffectHelper.Instance.CreateUIEffectGoById((uint)id, m_effectNode);
        if (effect == null)
            return;
        effect.Position = at;
        effect.SetActive(isShown);
    }
}
