using Holm.Server;

if (args is not [var content, var data])
{
    Console.Error.WriteLine(
        "holm-server CONTENT DATA\n  CONTENT  the folder of the compiled content\n  DATA     where accounts and roles are kept"
    );
    return 2;
}
using var server = new LocalServer(content, data, Environment.GetEnvironmentVariable("HOLM_SERVER_KEY") ?? "");
Console.WriteLine(server.Address);
Thread.Sleep(Timeout.Infinite);
return 0;
