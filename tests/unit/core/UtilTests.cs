/*
 * Pins down small helpers of the core: checksum, files, addresses, load tokens, resource names and
 * zero-ended texts. The tests share nothing, and those that touch the disk work in a temporary
 * folder that they delete at the end. The file helpers report a refusal as false, so the tests
 * assert the answer and also look at the disk themselves.
 */
using System.Net;
using System.Text;

namespace Holm.Core.Tests;

public sealed class UtilTests
{
    [Fact]
    public void The_checksum_is_that_of_zlib_whole_or_in_parts()
    {
        var crc = new Crc32();
        var bytes = Encoding.ASCII.GetBytes("123456789");
        // The well-known CRC-32 check value of these nine digits.
        Assert.Equal(0xCBF43926, crc.ComputeChecksum(bytes));
        crc.StartComputed();
        crc.AppendData(bytes, 0, 4);
        // An empty part must leave the sum as it is.
        crc.AppendData(bytes, 4, 0);
        crc.AppendData(bytes, 4, 5);
        crc.Finish();
        Assert.Equal(0xCBF43926, crc.crc);
        Assert.Equal(0u, crc.ComputeChecksum([]));
        // Five bytes from 5 on would end at 10, past the nine there are.
        Assert.ThrowsAny<Exception>(() => crc.ComputeChecksum(bytes, 5, 5));
    }

    [Fact]
    public void Files_are_written_into_folders_made_for_them_and_a_refusal_is_an_answer()
    {
        var root = Directory.CreateTempSubdirectory("holm").FullName;
        var dir = root + "/a/b";
        // Neither a nor b exists yet, and only the first two of the three bytes are to be written.
        Assert.True(XFileUtil.WriteToFile(dir, "c.bytes", [1, 2, 3], 2));
        Assert.Equal([1, 2], File.ReadAllBytes(dir + "/c.bytes"));
        Assert.True(XFileUtil.IsFileExist(dir + "/c.bytes") && XFileUtil.CreateDir(dir));
        // A file stands where the folder should be.
        Assert.False(XFileUtil.WriteToFile(dir + "/c.bytes", "d", [1], 1));
        Assert.False(XFileUtil.CreateDir(dir + "/c.bytes"));
        XFileUtil.DeleteFile(dir + "/c.bytes");
        Assert.True(!XFileUtil.IsFileExist(dir + "/c.bytes") && XFileUtil.DeleteDir(root) && !Directory.Exists(root));
    }

    [Fact]
    public void A_file_is_replaced_while_somebody_reads_it_and_stays_as_the_spare()
    {
        var root = Directory.CreateTempSubdirectory("holm").FullName;
        var (draft, path, spare) = (root + "/draft", root + "/file", root + "/spare");
        foreach (var text in (string[])["one", "two", "three"])
        {
            File.WriteAllText(draft, text);
            // Stays open until the end of the pass, so Replace works under a reader; the first
            // pass has no file yet. FileShare.Delete lets the file be moved meanwhile.
            using var reader = File.Exists(path)
                ? File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete)
                : null;
            XFileUtil.Replace(draft, path, spare);
        }
        // Each pass moves the former file to the spare, so "one" has made way for "two".
        Assert.Equal(("three", "two", false), (File.ReadAllText(path), File.ReadAllText(spare), File.Exists(draft)));
        Directory.Delete(root, true);
    }

    [Fact]
    public void Only_a_hosts_IPv6_addresses_are_kept()
    {
        var v4 = IPAddress.Loopback;
        var v6 = IPAddress.IPv6Loopback;
        Assert.False(NetUtil.IsHaveIpV6Address([v4], out var none));
        Assert.Null(none);
        Assert.True(NetUtil.IsHaveIpV6Address([v4, v6, v4], out var found));
        Assert.Equal([v6], found);
    }

    [Fact]
    public void A_load_begun_before_the_token_moved_on_is_stale()
    {
        var oper = new BAsyncOper();
        oper.Begin();
        var id = oper.CurrOperId;
        Assert.True(oper.IsCurrOperValid(id));
        oper.Cancel();
        Assert.False(oper.IsCurrOperValid(id));
    }

    /// <summary>
    /// Below Resources the extension goes too; elsewhere only the slashes turn.
    /// </summary>
    [Theory]
    [InlineData(@"Game\Data\Resources\UI\Main.bytes", "UI/Main")]
    [InlineData(@"data\x.bytes", "data/x.bytes")]
    [InlineData(null, "")]
    public void A_resource_is_named_by_its_path_below_its_folder(string? path, string name) =>
        Assert.Equal(name, CommHelper.NormalFilePath(path));

    [Theory]
    [InlineData("ab\0c", "ab")]
    [InlineData("abc", "abc")]
    public void A_text_ends_at_its_first_zero_byte(string bytes, string text) =>
        Assert.Equal(text, StringUtility.UTF8BytesToString(Encoding.UTF8.GetBytes(bytes)));
}
