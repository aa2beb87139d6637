/*
 * Events that open the codex at a tab and child page, explain one entry by its id, or announce
 * changed data.
 */
namespace Holm.Game;

/// <summary>The codex of monsters and equipment.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface ITuJianUI
{
    void ShowTuJianUI(int tabType, int childPage);
    void ShowMonsterTuJianTipsUI(int id, bool isBlackMask);
    void ShowEquipTuJianTipsUI(int id, bool isBlackMask);
    void UpdateNotifyTuJianData();
}
