/*
 * Keeps monsters' health bars and the developers' actor infos on the actors they belong to.
 * Callers use the static methods, which hand the news to the window through Tell, at once if it is
 * loaded and otherwise when it arrives. A late timer then moves them once a frame. Free health
 * bars stay in their list and are known by IsDie, while free infos wait in a pool.
 */
namespace Holm.Game;

/// <summary>Holds what follows actors over the field: monsters' health bars, and for developers everybody's numbers. None is ever thrown away.</summary>
[Template("HpBarRoot")]
public sealed partial class HpBarRoot : UIWindow
{
    private readonly List<MonsterHpBarUI> m_monsterHpList = [];
    /// <summary>
    /// Actors are told apart by identity, whatever equality they may define.
    /// </summary>
    private readonly Dictionary<GameActor, ActorDebugInfoUI> m_debugInfoUIDic = new(ReferenceEqualityComparer.Instance);
    private readonly Stack<ActorDebugInfoUI> m_debugInfoUIPool = [];
    private GameTimer? m_lateUpdateTimer;

    public override ModalType GetModalType() => ModalType.NoneType;

    public override bool IsFixedUI() => true;

    public override bool IsPassing => true;

    public static void ShowMonsterHpBar(GameActor monster) => Tell(static (root, actor) => root.AddMonsterCmpt(actor), monster);

    public static void ShowActorDebugInfo(GameActor actor) => Tell(static (root, shown) => root.DoShowActorDebugInfo(shown), actor);

    public static void DestoryActorDebugInfo(GameActor actor) => Tell(static (root, gone) => root.DoDestoryActorDebugInfo(gone), actor);

    public static void SetActorVisibleState() => UISys.Mgr.GetWindowAsync<HpBarRoot>(static root => root.DoSetActorDebugInfoVisibleState());

    /// <summary>Whether something there would cover the count of a boss's bars, which is the score of some modes.</summary>
    public bool IsCounted(Rect area)
    {
        // NumberPlaces asks this for the spots it tries, so that numbers keep off the count.
        foreach (var bar in m_monsterHpList)
            if (bar.CountedAt is { } count && count.Overlaps(area))
                return true;
        return false;
    }

    public void AddMonsterCmpt(GameActor monster)
    {
        // A bar whose monster is gone is taken again; only when none is free does the list grow.
        // InitData leaves the bar free if the actor is destroyed or has no entity.
        if (m_monsterHpList.Find(static known => known.IsDie) is not { } bar)
            m_monsterHpList.Add(bar = CreateWidgetByType<MonsterHpBarUI>(m_tfBars, false)!);
        bar.InitData(monster);
    }

    protected override void OnCreate() => m_lateUpdateTimer = GameTimerMgr.Instance.CreateLoopFrameLateTimer(nameof(HpBarRoot), Follow);

    protected override void OnDestroy()
    {
        GameTimerMgr.Instance.DestroyTimer(m_lateUpdateTimer);
        foreach (var info in m_debugInfoUIDic.Values)
            info.Clear();
    }

    // For every birth and death: allocates nothing once the window is there.
    private static void Tell(Action<HpBarRoot, GameActor> news, GameActor actor)
    {
        if (UISys.Mgr.GetWindow<HpBarRoot>() is { IsInLoading: false } root)
            news(root, actor);
        else
            TellLater(news, actor);
    }

    /// <summary>
    /// Apart from Tell because its lambda captures both arguments: the object for them is made on
    /// entry to the method, so inside Tell even the quick path would allocate.
    /// </summary>
    private static void TellLater(Action<HpBarRoot, GameActor> news, GameActor actor) =>
        UISys.Mgr.GetWindowAsync<HpBarRoot>(root => news(root, actor));

    // Each frame, once the actors have moved: allocates nothing.
    private void Follow()
    {
        foreach (var bar in m_monsterHpList)
            bar.Follow();
        if (!ClientGm.Instance.ShowMonsterHp)
            return;
        foreach (var info in m_debugInfoUIDic.Values)
            info.Follow();
    }

    private void DoShowActorDebugInfo(GameActor actor)
    {
        // Told twice, an actor keeps the info it has.
        if (m_debugInfoUIDic.ContainsKey(actor))
            return;
        if (!m_debugInfoUIPool.TryPop(out var info))
            info = CreateWidgetByType<ActorDebugInfoUI>(m_tfDebugInfos, false)!;
        m_debugInfoUIDic.Add(actor, info);
        info.Init(actor);
        info.Show(ClientGm.Instance.ShowMonsterHp);
    }

    private void DoDestoryActorDebugInfo(GameActor actor)
    {
        // Removing first means an info reaches the pool only once, even if the death is told
        // twice.
        if (!m_debugInfoUIDic.Remove(actor, out var info))
            return;
        info.Clear();
        info.Show(false);
        m_debugInfoUIPool.Push(info);
    }

    private void DoSetActorDebugInfoVisibleState()
    {
        foreach (var info in m_debugInfoUIDic.Values)
            info.Show(ClientGm.Instance.ShowMonsterHp);
    }
}
