using System.Net.Http.Headers;

namespace Holm.Engine;

/// <summary>Named fields, and files if need be, as the body of a web request.</summary>
public sealed class WebForm
{
    private readonly List<KeyValuePair<string, string>> m_fields = [];
    private readonly List<(string name, byte[] content, string fileName, string type)> m_files = [];

    public void Add(string name, string value) => m_fields.Add(new(name, value));

    public void Add(string name, byte[] content, string fileName, string type = "application/octet-stream") =>
        m_files.Add((name, content, fileName, type));

    internal HttpContent ToContent()
    {
        if (m_files.Count == 0)
            return new FormUrlEncodedContent(m_fields);
        var parts = new MultipartFormDataContent();
        foreach (var (name, value) in m_fields)
            parts.Add(new StringContent(value), Quote(name));
        foreach (var (name, content, fileName, type) in m_files)
        {
            var part = new ByteArrayContent(content);
            part.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
            parts.Add(part, Quote(name), Quote(fileName));
        }
        return parts;
    }

    // Many servers only understand quoted names; a quote or line end inside would end the head early.
    private static string Quote(string name) => $"\"{name.Replace("\"", "%22").Replace("\r", "%0D").Replace("\n", "%0A")}\"";
}
