/*
 * Checks that WindowGenerator turns XML templates into typed members and click handlers of the
 * partial classes that name them. Generate joins the Engine and Game sources with the tested
 * classes, hands over the templates as additional files and returns the errors and the generated
 * sources. One test reads the generated code, and the others compare the exact list of errors.
 * Nothing generated is run; it only has to compile.
 */
using System.Collections.Immutable;
using Holm.Codegen.Windows;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Holm.Codegen.Tests.Windows;

public sealed class WindowGeneratorTests
{
    /// <summary>
    /// Declares just enough of the engine for the generated code to compile against. The using and
    /// the assembly attribute must come before any namespace, so this text goes first. The
    /// attribute maps the element Button to GameButton, and Find may simply throw, as it is not
    /// called.
    /// </summary>
    private const string Engine = """
        using Holm.Engine;
        [assembly: TemplateElement("Button", typeof(Game.GameButton))]
        namespace Holm.Engine
        {
            public sealed class TemplateAttribute(string name) : System.Attribute { public string name = name; }
            [System.AttributeUsage(System.AttributeTargets.Assembly)]
            public sealed class TemplateElementAttribute(string element, System.Type component) : System.Attribute { public string element = element; public System.Type component = component; }
            public interface ITemplateMembers { void Bind(Transform root); }
            public static class TemplateMember { public static T Find<T>(Transform root, string path) => throw new System.Exception(path); }
            public static class Templates { public static void Register(string element, System.Type component) { } }
            public class Transform { }
            public class RectTransform : Transform { }
            public class SceneObject { }
            public class Text { }
            public class Image { }
            public class Canvas { }
            public class Signal { public void AddListener(System.Action call) { } }
        }

        """;

    /// <summary>
    /// The namespace is left open, so that the tested classes land inside it and see GameButton and
    /// Picture; Generate closes it.
    /// </summary>
    private const string Game = """
        namespace Game
        {
            public class GameButton { public Signal onClick = new(); }
            public class Picture : Image { }

        """;

    /// <summary>Errors with their lines, of the template first.</summary>
    private static (string[] errors, string[] sources) Generate(string code, params (string name, string xml)[] templates)
    {
        var options = new CSharpCompilationOptions(
            OutputKind.DynamicallyLinkedLibrary,
            nullableContextOptions: NullableContextOptions.Enable
        );
        var compilation = CSharpCompilation.Create(
            "Windows",
            [CSharpSyntaxTree.ParseText(Engine + Game + code + "\n}")],
            Libraries.All,
            options
        );
        // The file name is the name by which the classes and the Use elements refer to a template.
        var files = templates.Select(t => (AdditionalText)new Template($"content/ui/{t.name}.xml", t.xml)).ToImmutableArray();
        var result = CSharpGeneratorDriver
            .Create(new WindowGenerator())
            .AddAdditionalTexts(files)
            .RunGeneratorsAndUpdateCompilation(compilation, out var generated, out var found);
        // The generator's errors come before the compiler's, and tests rely on that order. An
        // error in a template reads like "ShopUI.xml:3 HOLM301", with lines counted from one. An
        // error in the tested code reads ":0 CS0103", because its tree has no path and its line is
        // left out.
        var errors = found
            .Concat(generated.GetDiagnostics())
            .Where(e => e.Severity == DiagnosticSeverity.Error)
            .Select(e =>
                $"{Path.GetFileName(e.Location.GetLineSpan().Path)}:{(e.Location.Kind == LocationKind.ExternalFile ? e.Location.GetLineSpan().StartLinePosition.Line + 1 : 0)} {e.Id}"
            )
            .ToArray();
        return (errors, result.GetRunResult().GeneratedTrees.Select(tree => tree.ToString()).ToArray());
    }

    [Fact]
    public void Members_are_typed_and_clicks_bound()
    {
        // The interpolated string reads each expected member, so one that is not generated is a
        // compile error. m_imgOwn is declared by hand as Picture and must not be declared again.
        // The inner m_textName belongs to Goods, whose template is the part below m_itemGoods, so
        // it does not clash with the outer one. m_textTitle gets its name through the titleName
        // parameter of the Title template.
        var (errors, sources) = Generate(
            """
            [Template("ShopUI")] public partial class ShopUI
            {
                private Picture m_imgOwn = new();
                private void OnClickBuyBtn() => System.Console.WriteLine($"{m_textName}{m_rectBg}{m_itemGoods}{m_imgOwn}{m_btnBuy.onClick}{m_textTitle}");
            }
            [Template("ShopUI/m_itemGoods")] public partial class Goods { public Text Name => m_textName; }
            """,
            (
                "ShopUI",
                """
                <Window>
                  <Panel name="m_rectBg">
                    <Row><Text name="m_textName"/></Row>
                    <Row><Button name="m_btnBuy"/><Image name="m_imgOwn"/></Row>
                    <Widget name="m_itemGoods"><Text name="m_textName"/></Widget>
                    <Use template="Title" titleName="m_textTitle"/>
                  </Panel>
                </Window>
                """
            ),
            ("Title", """<Part><Param name="titleName" value=""/><Node><Text name="{titleName}"/></Node></Part>""")
        );
        Assert.Empty(errors);
        var shop = Assert.Single(sources, source => source.Contains("class ShopUI"));
        // The path starts below the Window. An element without a name goes by its tag, and the
        // second Row becomes "Row 2".
        Assert.Contains("""m_btnBuy = TemplateMember.Find<global::Game.GameButton>(root, "m_rectBg/Row 2/m_btnBuy");""", shop);
        // The method name leads to the button: OnClickBuyBtn belongs to m_btnBuy.
        Assert.Contains("m_btnBuy.onClick.AddListener(OnClickBuyBtn);", shop);
    }

    [Theory]
    [InlineData("<Window>\n<Text name=\"m_textA\">\n</Window>", "ShopUI.xml:3 HOLM301")]
    [InlineData("<Window>\n<Text/>\n<Txet/>\n</Window>", "ShopUI.xml:3 HOLM302")]
    [InlineData("<Window>\n<Text name=\"m_textA\"/>\n<Node>\n<Text name=\"m_textA\"/>\n</Node>\n</Window>", "ShopUI.xml:4 HOLM303")]
    [InlineData("<Window>\n<Use template=\"Nobody\"/>\n</Window>", "ShopUI.xml:2 HOLM301")]
    [InlineData("<Window>\n<Use template=\"ShopUI\"/>\n</Window>", "ShopUI.xml:2 HOLM301")]
    [InlineData("<Window>\n\n<Text text=\"{nothing}\"/>\n</Window>", "ShopUI.xml:3 HOLM301")]
    public void A_wrong_template_is_an_error_at_its_line(string xml, string error) =>
        Assert.Equal([error], Generate("[Template(\"ShopUI\")] public partial class ShopUI { }", ("ShopUI", xml)).errors);

    [Fact]
    public void A_member_or_template_that_is_missing_is_a_compile_error()
    {
        // The template Nobody does not exist, which the generator reports. The misspelt m_textNaem
        // is left to the compiler, as an unknown name, and so comes second.
        var (errors, _) = Generate(
            """
            [Template("ShopUI")] public partial class ShopUI { public Text Name => m_textNaem; }
            [Template("Nobody")] public partial class Nobody { }
            """,
            ("ShopUI", """<Window><Text name="m_textName"/></Window>""")
        );
        Assert.Equal([":0 HOLM304", ":0 CS0103"], errors);
    }

    /// <summary>
    /// The button is called m_btnBye, so OnClickBuyBtn finds no m_btnBuy and is reported.
    /// OnClickCloseBtn has its m_btnClose, which shows that a matching handler adds no error.
    /// </summary>
    [Fact]
    public void A_click_that_no_button_sends_is_a_compile_error() =>
        Assert.Equal(
            [":0 HOLM305"],
            Generate(
                """[Template("ShopUI")] public partial class ShopUI { private void OnClickBuyBtn() { } private void OnClickCloseBtn() { } }""",
                ("ShopUI", """<Window><Button name="m_btnBye"/><Button name="m_btnClose"/></Window>""")
            ).errors
        );

    /// <summary>
    /// Gives the generator a template from memory under a path of the test's choice.
    /// </summary>
    private sealed class Template(string path, string xml) : AdditionalText
    {
        public override string Path => path;

        public override SourceText GetText(CancellationToken stop = default) => SourceText.From(xml);
    }
}
