namespace Holm.Battle;

/// <summary>Something that the battle updates once a frame, in a fixed order.</summary>
public abstract class BattleSystem
{
    public Battle m_ownBattle = null!;

    public virtual BattleContext Context => m_ownBattle.Context;

    public virtual bool OnInit() => true;

    public virtual void FixedUpdate() { }

    public virtual void OnDestroy() { }

    public bool Init(Battle battle)
    {
        m_ownBattle = battle;
        return OnInit();
    }

    public void CallFixedUpdate() => FixedUpdate();

    public void Destroy() => OnDestroy();
}
