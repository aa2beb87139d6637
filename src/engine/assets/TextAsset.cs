using System.Text;

namespace Holm.Engine;

/// <summary>A content file that the game reads as bytes or as text.</summary>
public sealed class TextAsset(byte[] bytes)
{
    public byte[] bytes { get; } = bytes;
    public string text => Encoding.UTF8.GetString(bytes);
}
