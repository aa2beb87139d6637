/*
 * Answers questions about the running battle: without one there is no controlled entity, and
 * without logic no start stage.
 */
using Holm.Battle;

namespace Holm.Game;

public sealed partial class BattleCoreSys
{
    public ActorEntity? GetCurrCtrlEntity() => CurrentBattle == null ? null : ActorManager.Instance.CtrlActor?.BindEntity;

    public bool IsBattleStartStage() => Logic is { } logic && logic.GetCurProgress() == StartParam!.m_startStage;
}
