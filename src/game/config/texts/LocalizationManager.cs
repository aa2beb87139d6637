using System.Collections;
using System.Text;

namespace Holm.Game;

/// <summary>The region and language that the game is built for, and the translation of what players write.</summary>
public sealed class LocalizationManager : Singleton<LocalizationManager>
{
    public enum ResLanguageType
    {
        RES_LANGUAGE_TYPE_CH = 0,
        RES_LANGUAGE_TYPE_TW = 1,
        RES_LANGUAGE_TYPE_EN = 2,
        RES_LANGUAGE_TYPE_KR = 3,
        RES_LANGUAGE_TYPE_JP = 4,
        RES_LANGUAGE_TYPE_VN = 5,
        RES_LANGUAGE_TYPE_MAX = 6,
    }

    private static readonly string[] LanguageName = ["cn", "cht", "en", "kr", "jp", "vn"];

    // Addresses and keys of the translation and voice services.
    private readonly DJsonData? m_services = DJson.Deserialize(DResources.LoadStreamTextAsset("config/localization.json") ?? "");
    private ResLanguageType m_currentLanguageType = ResLanguageType.RES_LANGUAGE_TYPE_MAX;

    public LocalizationManager() => CurrentLanguageType = GetLocalAreaDefaultLanguage();

    /// <summary>Each start begins with the region's language; the choice is stored, but not read back.</summary>
    public ResLanguageType CurrentLanguageType
    {
        get => m_currentLanguageType;
        set
        {
            if (value == m_currentLanguageType)
                return;
            m_currentLanguageType = value;
            StoredSettings.Set("select_language_type", (int)value);
            StoredSettings.Save();
        }
    }

    public bool NeedTranslate => m_currentLanguageType != ResLanguageType.RES_LANGUAGE_TYPE_CH;
    public string CurrentLanguageName => GetLanguageName(m_currentLanguageType);

    public string GetLanguageName(ResLanguageType languageType) => LanguageName[(int)languageType];

    public ResLanguageType GetLocalAreaDefaultLanguage() =>
        BaseConfigInfo.LocalAreaType switch
        {
            LocalAreaType.TW => ResLanguageType.RES_LANGUAGE_TYPE_TW,
            LocalAreaType.US or LocalAreaType.INDO => ResLanguageType.RES_LANGUAGE_TYPE_EN,
            LocalAreaType.KR => ResLanguageType.RES_LANGUAGE_TYPE_KR,
            LocalAreaType.JP => ResLanguageType.RES_LANGUAGE_TYPE_JP,
            LocalAreaType.VN => ResLanguageType.RES_LANGUAGE_TYPE_VN,
            _ => ResLanguageType.RES_LANGUAGE_TYPE_CH,
        };

    /// <summary>The asset that stands in for another one in this language. None does so far.</summary>
    public string GetResTransPath(string path) => path;

    public VoiceInitCfg GetVoiceInitCfg() =>
        BaseConfigInfo.LocalAreaType switch
        {
            LocalAreaType.US => Voice("us", ServerZone.America, SpeechLanguage.SPEECHLANG_ENGLISH),
            LocalAreaType.TW => Voice("tw", ServerZone.HongKong, SpeechLanguage.SPEECHLANG_TRADITIONAL),
            _ => Voice("other", ServerZone.China, SpeechLanguage.SPEECHLANG_MANDARIN),
        };

    /// <summary>Outside China, chooses between the price in dollars and the one in the region's own currency.</summary>
    public void GetMoneyShowText(ref string showText, string showPrice1, string showPrice2)
    {
        if (BaseConfigInfo.LocalAreaType != LocalAreaType.CN)
            showText = IsDollarPrice() ? showPrice1 : showPrice2;
    }

    /// <summary>Whether the player's shop is in another country than the build's. The country reads "KR|...", in Taiwan just "TW".</summary>
    public bool IsDollarPrice()
    {
        var country = DZavLib.GetSdkCountryInfo();
        if (BaseConfigInfo.LocalAreaType == LocalAreaType.TW)
            return country != "TW";
        return country.Split('|') is not [var area, _] || area != BaseConfigInfo.LocalAreaType.ToString();
    }

    /// <summary>A service translates, and not just the game's own server.</summary>
    public bool HasInterpreter => !Setting("translation", "address").StartsWith('/');

    public string GetTranslateKey() => Setting("translation", BaseConfigInfo.LocalAreaType == LocalAreaType.US ? "key_us" : "key");

    /// <summary>A routine that has a text translated into the device's language. It calls back only when that succeeds.</summary>
    public IEnumerator Translate(string text, Action<string>? callback)
    {
        var language = Uri.EscapeDataString(DZavLib.GetLocaleLanguage().Split('-')[0]);
        var message = new DJsonData();
        message.AddDictData("Text", text);
        var body = Encoding.UTF8.GetBytes($"[{DJson.Serialize(message)}]");

        var address = PlatformConfigMgr.Resolve(Setting("translation", "address"));
        using var request = WebRequest.Post($"{address}&to={language}", body, "application/json");
        request.SetHeader("Ocp-Apim-Subscription-Key", GetTranslateKey());
        request.SetHeader("X-ClientTraceId", Guid.NewGuid().ToString());
        yield return request.Send();
        if (ReadTranslation(request.text) is { } translated)
            callback?.Invoke(translated);
    }

    // [{"translations": [{"text": "..."}]}]; any other answer is none.
    private static string? ReadTranslation(string reply)
    {
        try
        {
            var translations = DJson.Deserialize(reply)?.GetJsonDataByIndex(0)?.GetJsonDataByKey("translations");
            return translations?.GetJsonDataByIndex(0)?.GetStringDataByKey("text");
        }
        catch (InvalidCastException)
        {
            return null;
        }
    }

    private VoiceInitCfg Voice(string region, ServerZone zone, SpeechLanguage language) =>
        new()
        {
            appKey = Setting("voice", "app_key_" + region),
            appSecret = Setting("voice", "app_secret_" + region),
            serverZone = (int)zone,
            speechLanguage = (int)language,
        };

    private string Setting(string service, string name) => m_services?.GetJsonDataByKey(service)?.GetStringDataByKey(name) ?? "";
}
