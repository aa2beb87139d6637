/*
 * Compares the build that ModuleFile.Describe reads from an assembly's file with the runtime's
 * ModuleVersionId, and wants null for a damaged or absent file.
 */
namespace Holm.Core.Tests;

public sealed class ModuleFileTests
{
    [Theory]
    [InlineData(typeof(ModuleFile))]
    [InlineData(typeof(object))]
    [InlineData(typeof(Enumerable))]
    public void The_build_is_told_as_the_runtime_tells_it(Type type) =>
        Assert.Equal(type.Module.ModuleVersionId, ModuleFile.Describe(type.Assembly.Location)?.Build);

    [Fact]
    public void A_damaged_module_has_none()
    {
        var whole = File.ReadAllBytes(typeof(ModuleFile).Assembly.Location);
        var file = Path.GetTempFileName();
        // Cuts from nothing up to half the file, so that reading breaks off at different depths.
        foreach (var length in (int[])[0, 64, 300, 700, whole.Length / 2])
        {
            File.WriteAllBytes(file, whole[..length]);
            Assert.Null(ModuleFile.Describe(file));
        }
        File.Delete(file);
        Assert.Null(ModuleFile.Describe(file));
    }
}
