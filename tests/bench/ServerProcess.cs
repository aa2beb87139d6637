using System.Diagnostics;
using System.Globalization;
using Holm.Server.Tests;

namespace Holm.Bench;

/// <summary>The server as a host runs it: a program of its own, on loopback, in a new folder. Linux tells its memory.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("holm-siege-");
    private readonly Process m_process;

    /// <param name="handles">How many files and connections the system lets it have open.</param>
    public ServerProcess(int handles, string arguments = "")
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Holm.Server.dll");
        var start = new ProcessStartInfo("/bin/sh") { RedirectStandardOutput = true, RedirectStandardError = true };
        start.ArgumentList.Add("-c");
        start.ArgumentList.Add($"ulimit -n {handles} && exec dotnet '{program}' --data '{m_folder.FullName}' {arguments}");
        start.Environment["HOLM_SERVER_KEY"] = TestClient.Key;
        m_process = Process.Start(start)!;
        m_process.ErrorDataReceived += (_, line) => Said += line.Data == null || Said.Length > 2000 ? "" : line.Data + "\n";
        m_process.BeginErrorReadLine();
        Address = m_process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"the server doesn't start: {LastWords()}");
    }

    public string Address { get; }

    /// <summary>The beginning of its log.</summary>
    public string Said { get; private set; } = "";
    public bool IsAlive => !m_process.HasExited;

    public double MemoryMegabytes => Status("VmRSS:");

    /// <summary>The most memory it has had since <see cref="ForgetPeak"/>.</summary>
    public double PeakMegabytes => Status("VmHWM:");

    /// <summary>Of all its threads together.</summary>
    public double ProcessorSeconds
    {
        get
        {
            m_process.Refresh();
            return m_process.TotalProcessorTime.TotalSeconds;
        }
    }

    public double FolderMegabytes => m_folder.EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length) / 1048576.0;

    public void ForgetPeak() => File.WriteAllText($"/proc/{m_process.Id}/clear_refs", "5");

    public void Dispose()
    {
        m_process.Kill();
        m_process.WaitForExit();
        m_process.Dispose();
        m_folder.Delete(true);
    }

    private string LastWords()
    {
        m_process.WaitForExit();
        return Said;
    }

    private double Status(string line) =>
        IsAlive && File.ReadLines($"/proc/{m_process.Id}/status").FirstOrDefault(text => text.StartsWith(line)) is { } found
            ? double.Parse(found.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1], CultureInfo.InvariantCulture) / 1024
            : 0;
}
