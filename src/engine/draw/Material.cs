namespace Holm.Engine;

/// <summary>A shader with its settings: how pixels are mixed, and what the shader reads beside the texture.</summary>
public sealed class Material : EngineObject
{
    public Material(string shader) => this.shader = shader;

    public string shader { get; set; }
    public int renderQueue { get; set; } = 3000;
    public void SetFloat(string name, float value) => throw new NotImplementedException();
    public void SetColor(string name, Color value) => throw new NotImplementedException();
}
