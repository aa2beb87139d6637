namespace Holm.Game;

using Holm.Battle;

/// <summary>What a battle is rolled with.</summary>
public sealed record BattleParam(int randSeed);

/// <summary>Where the frames of a battle with others come from.</summary>
public sealed record RelayBattleStartParam(BattleClient m_client, RelayFrameDataSet m_relaySource, bool m_slowMode);

/// <summary>A recorded battle to play again, with the result that it claims.</summary>
public sealed record VisitStartParam(InputCmdDataSet visitCmdSet, CSBattleRunCheckData? runCheckData, int Fps, bool IsBattleFin);
