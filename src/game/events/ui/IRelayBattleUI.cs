using Holm.Battle;

namespace Holm.Game;

/// <summary>State of a co-op battle's connection.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IRelayBattleUI
{
    void UpdateRelayUI(BattleClient client);

    /// <summary>The link of a battle for two has ended.</summary>
    void Reset();
}
