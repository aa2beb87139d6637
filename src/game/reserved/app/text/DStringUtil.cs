namespace Holm.Game;

public static partial class DStringUtil
{
    /// <summary>How many characters of a text belong to occurrences of another.</summary>
    public static int GetStringSearchCount(string withInString, string search) =>
        withInString.Length - withInString.Replace(search, "").Length;

    public static string RemoveBom(string p) => (p.StartsWith('\uFEFF') ? p[1..] : p).Replace("\0", "");

    public static string? HideMidFourPhoneNum(string? phoneNum) =>
        string.IsNullOrEmpty(phoneNum) ? phoneNum : PhoneNumber.Replace(phoneNum, "$1****$2");
}
