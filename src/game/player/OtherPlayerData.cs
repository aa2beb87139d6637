/*
 * Turns the server's public record of a player into the data that a card shows. ProcessRoleData is
 * the way in and hands each part of the message to its own update method. The weapon and pet lists
 * are emptied and rebuilt, with entries left out that the game's tables don't know.
 */
namespace Holm.Game;

/// <summary>Another player as his card shows him. It is filled once and raises no event.</summary>
public sealed class OtherPlayerData : PlayerDataBase
{
    public uint Diamond { get; private set; }
    public uint Gold { get; private set; }

    /// <summary>How many weapons he owns.</summary>
    public int BagWeaponCnt { get; private set; }
    public bool HaveBuyYueKa { get; private set; }
    public int WorldID { get; private set; }
    public int VIPLevel { get; private set; }

    /// <summary>The tower is one chapter, whose stages are its floors.</summary>
    public int TowerFloor { get; private set; }

    public List<BagWeaponData> FightBagWeaponDataList { get; } = [];
    public List<PetData> PetDataList { get; } = [];

    public void UpdataPlayerHeadInfo(CSRoleBaseData data)
    {
        // An unchanged face is left alone. A head id of 0 is passed on as a custom picture.
        if (!HeadInfo.HasSameFace(data))
            HeadInfo.Take(data, isCustom: data.Head == 0);
    }

    public void ProcessRoleData(CSPublicRoleData data)
    {
        UpdateRoleBaseData(data.BaseData);
        UpdataPlayerHeadInfo(data.BaseData);
        UpdateFashionData(data.FashionData);
        UpdateEmojiData(data.EmojiData);
        UpdataLevelData(data.LevelData);
        UpdateWeaponBagData(data.FightBagWeaponData);
        UpdataEquipData(data.EquipData);
        // Comes from the message's own count, not from FightBagWeaponDataList, which holds just
        // the weapons sent for the fight.
        BagWeaponCnt = data.BagWeaponCnt;
        UpdatePetData(data.PetData);
    }

    public void UpdatePetData(CSNotifyPetData data)
    {
        PetDataList.Clear();
        // The count decides how many entries are valid: with a count of 2, the rest of a longer
        // list is ignored. A count beyond the list does no harm, since Take stops at its end.
        foreach (var entry in data.PetList.Take((int)data.PetCnt))
        {
            if (PetConfigMgr.Instance.GetPetBaseCfg(entry.PetID) is not { } kind)
                continue;
            var pet = new PetData();
            // The order matters: this sets the quality of the starting star, and UpdatePetData
            // then replaces it with that of the star reached.
            pet.InitPetData(kind);
            pet.UpdatePetData(entry);
            PetDataList.Add(pet);
        }
    }

    public void UpdateRoleBaseData(CSRoleBaseData data)
    {
        roleid = data.RoleID;
        roleNo = data.RoleNO;
        uin = data.Uin;
        roleName = data.RoleName;
        CreateTime = data.CreateTime;
        Level = data.Level;
        FightVal = data.FightVal;
        Sign = data.Sign;
        // Flags arrive as numbers, and only 1 means yes.
        IsFinGuide = data.IsFinGuide == 1;
        BodyType = (RoleBodyType)data.Sex;
        Diamond = data.Diamond;
        Gold = data.Gold;
        HaveBuyYueKa = data.IsBuyYueKa == 1;
        WorldID = (int)data.WorldID;
        VIPLevel = (int)data.VIPLevel;
        TitleID = data.TitleID;
    }

    public void UpdateWeaponBagData(CSNotifyWeaponBagData data)
    {
        FightBagWeaponDataList.Clear();
        foreach (var entry in data.BagWeaponList.Take((int)data.BagWeaponCnt))
        {
            if (BagWeaponConfigMgr.Instance.GetBagWeaponConfig(entry.BagWeaponID) is not { } row)
                continue;
            var weapon = new BagWeaponData(row);
            // The weapon gets its own copy of the entry, so it shares no object with the message.
            weapon.UpdateData(ProtoUtil.Clone(entry));
            FightBagWeaponDataList.Add(weapon);
        }
    }

    public void UpdateEmojiData(CSNotifyEmojiData data) => EmojiDataMgr.UpdateEmojiData(data);

    public void UpdataLevelData(CSLevelData data)
    {
        LevelData.InitData(data);
        // Looks only at the valid part of the unlock list and takes the first tower chapter in it.
        // Without one the floor is 0.
        TowerFloor =
            data.UnlockList.Take(data.UnlockCount)
                .FirstOrDefault(static open => open.ChapterType == (int)ChapterType.CHAPTER_TYPE_TOWER)
                ?.MaxStage
            ?? 0;
    }
}
