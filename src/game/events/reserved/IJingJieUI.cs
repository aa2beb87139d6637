/*
 * Declares the realm events, unheard as a whole and in part also unraised.
 */
namespace Holm.Game;

/// <summary>Realms of cultivation and their trials.</summary>
[DEventInterface(DEventGroup.GroupUI), Unheard]
public interface IJingJieUI
{
    [Unraised]
    void ShowJingJieUI();

    [Unraised]
    void ShowXiuLianPage();

    [Unraised]
    void ShowSelectMatPage();

    [Unraised]
    void ShowDuJiePage();
    void UpdateJingJieData();
    /// <summary>
    /// A listener must be exactly an Action&lt;bool&gt;; a plain Action is passed over.
    /// </summary>
    void ThroughCoupleBack(bool isSucc);

    [Unraised]
    void OnDanYaoDataChange();
}
