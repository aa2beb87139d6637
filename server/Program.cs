/*
 * Runs the server as a program of its own: it checks the arguments, settings and content, starts a
 * LocalServer and waits for a signal to stop. The checks go from cheap to costly, and each failure
 * ends the program through Fail with a message and an exit code. A backup branches off as soon as
 * the arguments are parsed, so it needs neither content nor key. Once the server is up, the main
 * thread only waits on an event that the signal handler sets, and leaving the try block disposes
 * the server, which saves what is still to be noted.
 */
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text.Json;
using Holm.Server;
using Microsoft.Data.Sqlite;

// The defaults in this text are typed by hand, while the parsing below takes them from
// ServerLimits, so change both together.
const string Usage = """
    holm-server --data DIR [--content DIR] [--published DIR] [--address IP] [--name HOST] [--port N]
                           [--connections N] [--newcomers N] [--photos MB]
      --data        where the saved game lies, and the log
      --content     the compiled content; out/content unless told
      --published   the versions that clients can update to; "published" in the data folder unless told
      --address     where to listen; this machine alone unless told
      --name        how players reach this machine, if not by that address
      --port        of the web services; the game (TCP) and the relay (UDP) take the next one
      --connections that may be open at once; each player needs one or two; 1000 unless told
      --newcomers   new accounts that one address may make in a day; 100 unless told
      --photos      megabytes for the players' photos; 200 unless told
    holm-server --data DIR --backup FILE
      copies the saved game into one file, also while a server runs
    HOLM_SERVER_KEY is the key of the game's frames, HOLM_DEVELOPER=1 allows developers' commands.
    """;
// An option that is read below but missing here is refused as unknown.
string[] names =
[
    "--data",
    "--content",
    "--published",
    "--address",
    "--name",
    "--port",
    "--connections",
    "--newcomers",
    "--photos",
    "--backup",
];

// Arguments are taken in pairs of name and value. A name without a value, or one given twice,
// drops out here and is caught by the count below: "--data d --port" has 3 arguments but gives 1
// pair, and 1 * 2 is not 3.
var given = args.Chunk(2).Where(pair => pair.Length == 2).DistinctBy(pair => pair[0]).ToDictionary(pair => pair[0], pair => pair[1]);
// Supplies the defaults for three options; the limits that have no option keep these values in the
// copy made further down.
var limits = new ServerLimits();
// The out variables are used after this test, so each must be assigned in a condition that has to
// succeed. Reading the port as a ushort refuses negative numbers and those above 65535.
if (
    given.Count * 2 != args.Length
    || given.Keys.Except(names).Any()
    || !given.TryGetValue("--data", out var data)
    || !IPAddress.TryParse(given.GetValueOrDefault("--address", "127.0.0.1"), out var address)
    || !ushort.TryParse(given.GetValueOrDefault("--port", "0"), out var port)
    || !int.TryParse(given.GetValueOrDefault("--connections", $"{limits.Connections}"), out var connections)
    || !int.TryParse(given.GetValueOrDefault("--newcomers", $"{limits.NewAccounts}"), out var newcomers)
    || !int.TryParse(given.GetValueOrDefault("--photos", $"{limits.PhotoMegabytes}"), out var photos)
)
    return Fail(Usage, 2);
// Stands before the checks of content and key, so a backup works with --data and --backup alone.
if (given.TryGetValue("--backup", out var backup))
    return BackUp(data, backup);

// The "any" addresses are good for listening but name no machine that a client could connect to.
if ((address.Equals(IPAddress.Any) || address.Equals(IPAddress.IPv6Any)) && !given.ContainsKey("--name"))
    return Fail($"With --address {address} players must be told where this machine is: add --name and its name or IP.", 2);

// Reads the files into memory at once. A folder that doesn't exist gives no error here, only null
// for each path, which the next check turns into a message.
var content = ServerOptions.ReadFrom(given.GetValueOrDefault("--content", "out/content"));
if (content("ResBin/ChapterConfig.bytes") == null)
    return Fail("There is no compiled content. Make it with: dotnet run --project tools/content -- build", 1);
if (Environment.GetEnvironmentVariable("HOLM_SERVER_KEY") is not { } key)
    return Fail("HOLM_SERVER_KEY must be the game's EncKey (content/config/platform.json).", 2);

// Of those who name none.
using (var settings = JsonDocument.Parse(content("config/Config.bytes")))
    Multilingual.own = Multilingual.LanguageOf(settings.RootElement.GetProperty("local_area_name").GetString());
// Made before the server, because the database is given LogWarning as soon as it is constructed.
var log = new ServerLog(data);
var options = new ServerOptions
{
    DataFolder = data,
    ReadContent = content,
    Published = given.GetValueOrDefault("--published"),
    Key = key,
    Address = address,
    HostName = given.GetValueOrDefault("--name"),
    Port = port,
    Limits = limits with { Connections = connections, NewAccounts = newcomers, PhotoMegabytes = photos },
    IsDeveloper = Environment.GetEnvironmentVariable("HOLM_DEVELOPER") == "1",
    LogError = log.Write,
    LogWarning = log.Write,
};
// Covers the constructor too, where the listeners are opened and a taken port or a foreign address
// shows itself.
try
{
    using var server = new LocalServer(options);
    // An unusable store doesn't show as an exception but as a state. The first three end the
    // program; any other than Sound means that the old data was set aside, and the server goes on.
    if (server.StoreState == StoreState.InUse)
        return Fail($"Another game or server is using {data}.", 1);
    if (server.StoreState == StoreState.ReadOnly)
        return Fail($"Nothing can be written in {data}. Is the disk full, or it or the folder protected?", 1);
    if (server.StoreState == StoreState.Newer)
        return Fail($"A newer version of the game has saved what lies in {data}.", 1);
    if (server.StoreState != StoreState.Sound)
        log.Write($"The saved game in {data} was damaged and is set aside: {server.StoreState}.");

    // Done before the address is printed, so whoever waits for that line meets a server that has
    // already played a login through.
    server.WarmUp();
    using var stop = new ManualResetEventSlim();
    // Disposal runs in reverse order, so both registrations are gone before the event that their
    // handler sets.
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    // The log writes to standard error, so a script can read the address from standard output.
    // With port 0 this tells which port the system chose.
    Console.WriteLine(server.Address);
    log.Write($"server: listens at {server.Address}");
    if (options.IsDeveloper)
        log.Write("server: HOLM_DEVELOPER is set, so everybody here may give himself whatever he likes");
    stop.Wait();
    log.Write("server: stops");
    return 0;

    void Stop(PosixSignalContext signal)
    {
        // Without this the system's default action would end the process before the server is
        // disposed.
        signal.Cancel = true;
        stop.Set();
    }
}
catch (Exception e) when (e.GetBaseException() is SocketException { SocketErrorCode: SocketError.AddressAlreadyInUse })
{
    // Both ports are named because the web services take the first and the game and relay the
    // next: with --port 8000 either 8000 or 8001 may be the taken one.
    return Fail($"Port {port} or {port + 1} is taken. Is this server running already?", 1);
}
catch (SocketException e) when (e.SocketErrorCode == SocketError.AddressNotAvailable)
{
    return Fail($"This machine doesn't have the address {address} itself. If that is your router's: --address 0.0.0.0 --name {address}", 1);
}
catch (Exception e) when (e is IOException or SqliteException or SocketException or UnauthorizedAccessException or InvalidDataException)
{
    // Comes last, since it would also catch the socket errors that have better messages above.
    // Other exceptions aren't caught, so they show their stack trace.
    return Fail($"The server can't start: {e.Message}", 1);
}

static int BackUp(string data, string file)
{
    try
    {
        Database.Copy(data, file);
        return 0;
    }
    catch (Exception e) when (e is IOException or SqliteException or UnauthorizedAccessException)
    {
        return Fail($"The saved game in {data} can't be copied: {e.Message}", 1);
    }
}

// Hands the code back so that callers can write "return Fail(...)". Code 2 stands for wrong
// arguments or settings, 1 for trouble met while doing the work.
static int Fail(string why, int code)
{
    Console.Error.WriteLine(why);
    return code;
}
