/*
 * Makes the form if there is none; an existing one keeps its content.
 */
namespace Holm.Game;

public sealed partial class HttpRequestParam
{
    public void InitForm() => Form ??= new WebForm();
}
