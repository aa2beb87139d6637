namespace Holm.Game;

/// <summary>The settings window's numbers, by their index.</summary>
public sealed class SystemSaveData : BaseClientData
{
    public const int MusicOn = 1,
        EffectsOn = 2,
        MusicVolume = 3,
        EffectVolume = 4;
    public const int RefuseStrangersInvites = 8,
        ShowDamageNumbers = 11,
        SkipKeepSkillAnimation = 13;

    private const int Count = 14;

    /// <summary>Switches are 1 or 0, volumes 0 to 100.</summary>
    public int[] settingParams = [1, 1, 1, 50, 50, 0, 0, 0, 0, 0, 0, 0, 0, 0];

    public override void Serialize(DJsonData json) => json.AddDictData(nameof(settingParams), string.Join(',', settingParams));

    public override void Deserialize(DJsonData json) => LoadIntArray(json.GetStringDataByKey(nameof(settingParams)));

    public void LoadIntArray(string? str)
    {
        if (string.IsNullOrEmpty(str))
            return;
        settingParams = [.. SaveFields.ParseList<int>(str)];
        CheckParams();
    }

    /// <summary>Settings that an older version did not know are off.</summary>
    public void CheckParams()
    {
        if (settingParams.Length < Count)
            Array.Resize(ref settingParams, Count);
    }
}
