/*
 * Turns a binary table into a list of typed rows: a head with the row count, then that many rows.
 * ReadResBin and ReadResBinFromInternelResource differ in where the bytes come from and meet in
 * Read, which logs the error that ReadResListFromData hands back. Callers that hold the bytes
 * already call ReadResListFromData and get the error themselves.
 */
namespace Holm.Game;

/// <summary>Reads the tables that are needed before the game's own. One that is missing, damaged or empty reads as null.</summary>
public static class BResBinUtil
{
    public static ResFileHead? ParseHead(PbReadBuf readBuf) => ResBinUtil.ParseHead(readBuf);

    public static List<T>? ReadResBin<T>(string filePath)
        where T : ProtoBaseStruct, new() => Read<T>(filePath, XResource.LoadBin(filePath, true));

    /// <summary>From the package's plain files, which are there before any bundle is.</summary>
    public static List<T>? ReadResBinFromInternelResource<T>(string filePath)
        where T : ProtoBaseStruct, new() => Read<T>(filePath, LoadBuiltIn(filePath));

    public static List<T>? ReadResListFromData<T>(string filePath, byte[] binData, out string? err)
        where T : ProtoBaseStruct, new()
    {
        err = null;
        var reader = new PbReadBuf(binData, binData.Length) { language = Multilingual.own };
        if (ParseHead(reader) is not { } head)
        {
            err = $"ResDefUtil.ParseHead[{filePath}] failed";
            return null;
        }

        var (rows, stack) = (new List<T>(), new PbStack());
        // The rows lie one behind the other in the same reader, so a row that fails leaves no
        // known start for the next. One bad row therefore costs the whole table, and the error
        // names its index, counted from 0.
        while (rows.Count < head.resnum)
        {
            var row = new T();
            if (row.unpack(reader, 0, stack) is var code and not PbError.ErrorType.PB_NO_ERROR)
            {
                err =
                    $"ResDefUtil.ParseItem failed, Index[{rows.Count}] ResNum[{head.resnum}] Type[{typeof(T).Name}] path[{filePath}] "
                    + $"Erro[{PbError.getErrorString(code)}] Stack[{stack.TrackStack()}]";
                return null;
            }
            rows.Add(row);
        }
        // An empty table gives null with err still null, so Read returns null without a warning.
        return rows.Count > 0 ? rows : null;
    }

    internal static byte[]? LoadBuiltIn(string resPath) => Assets.builtIn.Read(ContentNames.GetFileStem(resPath) + ".bytes");

    private static List<T>? Read<T>(string filePath, byte[]? bytes)
        where T : ProtoBaseStruct, new()
    {
        if (bytes == null)
            return null;
        var rows = ReadResListFromData<T>(filePath, bytes, out var err);
        if (err != null)
            BLogger.Warning("{0}", err);
        return rows;
    }
}
