namespace Holm.Battle;

/// <summary>What an area does each time it strikes.</summary>
public interface IShootPointFunc
{
    void SetPosition(TSVector pos);
    void SetForward(TSVector forward);
    void SetScale(FP scaleNum);
    void SetTargetType(SkillDispTargetType type);
    void Destroy();

    /// <summary>Strikes once if it never has.</summary>
    void CheckFirstFireOnFree(FP nowTime, int shootId, ActorEntitySideFilter side);

    /// <summary>Strikes when it is time; false when that was the last one.</summary>
    bool TryFire(FP nowTime, int shootId, ActorEntitySideFilter side);
    void SetBulletImapctData(BulletImapctDatas data);
}
