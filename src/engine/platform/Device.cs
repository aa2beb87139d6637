using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using SDL;

namespace Holm.Engine;

/// <summary>How the machine reaches the network: not at all, over a mobile carrier, or by cable and Wi-Fi.</summary>
public enum NetworkKind
{
    None,
    Carrier,
    Local,
}

/// <summary>The machine the game runs on.</summary>
public static unsafe class Device
{
    private const string IdKey = "device id";

    private static bool s_isOnBattery;
    private static long s_batteryAsked = long.MinValue / 2;

    /// <summary>A random id of this installation, made at first use.</summary>
    public static string id
    {
        get
        {
            if (StoredSettings.GetString(IdKey) is { Length: > 0 } known)
                return known;
            var made = Guid.NewGuid().ToString("N");
            StoredSettings.Set(IdKey, made);
            StoredSettings.Save();
            return made;
        }
    }

    public static string model { get; } = ReadModel();
    public static string name => Environment.MachineName;
    public static string architecture => RuntimeInformation.ProcessArchitecture.ToString().ToLowerInvariant();
    public static string operatingSystem => RuntimeInformation.OSDescription;

    /// <summary>The player's language as a tag such as "en" or "zh-CN".</summary>
    public static string language { get; } = ReadLanguage();

    /// <summary>As it was within the last half minute: the system reads files for it.</summary>
    public static bool isOnBattery
    {
        get
        {
            const long HalfMinute = 30_000;
            if (Environment.TickCount64 - s_batteryAsked > HalfMinute)
            {
                s_batteryAsked = Environment.TickCount64;
                s_isOnBattery = SDL3.SDL_GetPowerInfo(null, null) == SDL_PowerState.SDL_POWERSTATE_ON_BATTERY;
            }
            return s_isOnBattery;
        }
    }

    public static NetworkKind network
    {
        get
        {
            var kind = NetworkKind.None;
            foreach (var card in NetworkInterface.GetAllNetworkInterfaces())
            {
                if (
                    card.OperationalStatus != OperationalStatus.Up
                    || card.NetworkInterfaceType is NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel
                )
                    continue;
                if (card.NetworkInterfaceType is not (NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2))
                    return NetworkKind.Local;
                kind = NetworkKind.Carrier;
            }
            return kind;
        }
    }

    private static string ReadModel()
    {
        const string product = "/sys/devices/virtual/dmi/id/product_name";
        try
        {
            return File.Exists(product) ? File.ReadAllText(product).Trim() : RuntimeInformation.OSDescription;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return RuntimeInformation.OSDescription;
        }
    }

    // The runtime works without culture data, so it can't be asked.
    private static string ReadLanguage()
    {
        using var locales = SDL3.SDL_GetPreferredLocales();
        if (locales is null || locales.Count == 0)
            return "en";
        var (language, country) = (SDL3.PtrToStringUTF8(locales[0].language), SDL3.PtrToStringUTF8(locales[0].country));
        return string.IsNullOrEmpty(country) ? language! : $"{language}-{country}";
    }
}
