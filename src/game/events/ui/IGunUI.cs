namespace Holm.Game;

/// <summary>The gun outside the battle.</summary>
[DEventInterface(DEventGroup.GroupUI)]
public interface IGunUI
{
    void UpdateGunData();

    /// <summary>A level of the gun was chosen, to be explained.</summary>
    void OnClickItem(int skillLevel);

    [Unraised]
    void OnGunRedStateChage();
    void ShowGunUI();
    void ShowGunBulletDetailUI(uint fashionId);
}
