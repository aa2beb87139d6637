/*
 * Feeds the table reader real files, most of them sound except for one detail, and checks both the
 * rows that come back and the lines logged on the way. TableFiles supplies a content folder of its
 * own, and its Put and WriteBytes fill it. ResBinUtil.ReadResBin is asked directly for the checks
 * on the file itself, and the ResDictionary and ResList kinds for keys, groups and order. The file
 * has to be in place before a table is first asked, as a failed read isn't tried again.
 */
using System.Buffers.Binary;

namespace Holm.Game.Tests.Config;

public sealed class TableLoaderTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test and each data row, so no case sees the
    /// files or log of another.
    /// </summary>
    private readonly TableFiles m_files = new();

    public void Dispose() => m_files.Dispose();

    [Theory]
    [InlineData(11759, 2, 2, null)]
    [InlineData(11759, 1, 1, null)] // Bytes behind the last counted row don't matter.
    [InlineData(11759, 3, 3, null)] // A missing number reads 0.
    [InlineData(11759, 0, 0, null)]
    [InlineData(11758, 2, null, "ERROR 读取文件头失败")]
    [InlineData(11759, 17, null, "ERROR 读取文件头失败")] // More rows than there are bytes.
    [InlineData(11759, uint.MaxValue, null, "ERROR 读取文件头失败")]
    public void The_head_decides_how_many_rows_are_read(uint tag, uint resnum, int? rows, string? log)
    {
        // Sixteen zero bytes follow the head, which is why 16 is the highest count that can pass
        // and 17 is refused.
        var file = new byte[ResFileHead.Size + 2 * 8];
        BinaryPrimitives.WriteUInt32BigEndian(file, tag);
        BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(12), resnum);
        m_files.WriteBytes("ResBin/FuncParamConfig.bytes", file);
        // The ?. keeps a refused file (null) apart from a valid table without rows (0).
        Assert.Equal(rows, ResBinUtil.ReadResBin<FuncParamConfig>()?.Count);
        Assert.Equal(log == null ? [] : [log], m_files.Log);
    }

    [Theory]
    [InlineData(null, "WARNING 加载配置失败: FuncParamConfig")]
    [InlineData(0, "ERROR 加载资源失败: FuncParamConfig")]
    [InlineData(19, "ERROR 读取文件头失败")]
    public void A_missing_or_short_file_is_no_table(int? length, string log)
    {
        // With null no file is written at all, which only warns, whereas an empty file is an
        // error.
        if (length != null)
            m_files.WriteBytes("ResBin/FuncParamConfig.bytes", new byte[length.Value]);
        Assert.Null(ResBinUtil.ReadResBin<FuncParamConfig>());
        Assert.Equal([log], m_files.Log);
    }

    [Fact]
    public void A_row_that_breaks_off_in_a_text_is_fatal_once()
    {
        m_files.Put(new TextConfig { ID = 1, Content = "a" });
        var path = Path.Combine(Assets.folder, "ResBin/TextConfig.bytes");
        // The head still counts one row. The four bytes are its ID, 1 in big-endian order, and the
        // row ends where the length of Content should follow.
        File.WriteAllBytes(path, [.. File.ReadAllBytes(path)[..ResFileHead.Size], 0, 0, 0, 1]);
        var texts = new TextConfigMgr();
        Assert.Throws<InvalidOperationException>(() => texts.GetText(1));
        Assert.Equal("id:1", texts.GetText(1));
        Assert.Equal(["FATAL 解析资源容器失败: TextConfig, 类型:TextConfig, Ret:PB_ERR_STR_LEN_TOO_SMALL"], m_files.Log);
    }

    [Fact]
    public void A_packaged_table_stands_in_for_a_missing_file()
    {
        m_files.Put(new FuncParamConfig { FuncID = 1 });
        var file = Path.Combine(Assets.folder, "ResBin/FuncParamConfig.bytes");
        var packaged = File.ReadAllBytes(file);
        // FuncID comes first in the row and is big-endian, so its lowest byte is the fourth: 0, 0,
        // 0, 1 becomes 2.
        packaged[ResFileHead.Size + 3] = 2;
        m_files.WriteBytes("packaged/ResBin/FuncParamConfig.bytes", packaged);
        Assets.Use(new FolderSource(Path.Combine(Assets.folder, "packaged")));
        Assert.Equal(1, ResBinUtil.ReadResBin<FuncParamConfig>()![0].FuncID);
        File.Delete(file);
        Assert.Equal(2, ResBinUtil.ReadResBin<FuncParamConfig>()![0].FuncID);
    }

    [Fact]
    public void A_repeated_key_keeps_the_rows_before_it()
    {
        // The fifth row repeats level 2. Loading stops there, so level 6 is lost too, and PageSort
        // 1 shows that the first row of level 2 stayed.
        m_files.Put(new[] { 1, 2, 3, 4, 2, 6 }.Select((level, i) => new GunSkillConfig { Level = level, PageSort = i }).ToArray());
        var table = new ResDictionary<int, GunSkillConfig>(row => row.Level);
        Assert.Equal([1, 2, 3, 4], table.Data.Keys);
        Assert.Equal(1, table.Get(2)!.PageSort);
        Assert.Empty(table.RawList);
        Assert.Equal(["WARNING 配置表: GunSkillConfig 第5行 有重复键值: 2 "], m_files.Log);
    }

    [Fact]
    public void A_repeated_pair_keeps_the_rows_before_it()
    {
        // PriceID 7 alone may repeat, but the third row repeats the whole pair (7, 1), so 9 is
        // never reached.
        m_files.Put(Price(7, 1), Price(8, 1), Price(7, 1), Price(9, 1));
        var table = new ResDictionary2<int, int, LadderPriceConfig>(row => row.PriceID, row => row.Num);
        Assert.Equal([7, 8], table.Data.Keys);
        Assert.Empty(table.RawList);
        Assert.Contains("LadderPriceConfig", Assert.Single(m_files.Log));
    }

    [Fact]
    public void Groups_and_lists_keep_the_order_of_the_file()
    {
        m_files.Put(Price(7, 3), Price(2, 1), Price(7, 1));
        var groups = new ResDictionaryList<int, LadderPriceConfig>(row => row.PriceID);
        Assert.Equal([7, 2], groups.Data.Keys);
        Assert.Equal([3, 1], groups.Find(7)!.Select(row => row.Num));
        Assert.Equal([3, 1, 1], new ResList<LadderPriceConfig>().Data.Select(row => row.Num));
        Assert.Equal([2, 7, 7], new ResList<LadderPriceConfig>((a, b) => a.PriceID - b.PriceID).Data.Select(row => row.PriceID));
    }

    [Fact]
    public void A_table_is_read_once_even_when_that_failed()
    {
        var table = new ResDictionary<int, FuncParamConfig>(row => row.FuncID);
        Assert.Null(table.Find(1));
        m_files.Put(new FuncParamConfig { FuncID = 1 });
        Assert.Null(table.Find(1));
        Assert.Empty(table.RawList);
        Assert.Single(m_files.Log);
    }

    [Fact]
    public void Composite_keys_keep_their_parts_apart()
    {
        // The first part goes into the upper 32 bits, so (1, 2) and (2, 1) differ.
        Assert.Equal((1ul << 32) + 2, ResBinUtil.Make64Key(1, 2));
        Assert.Equal("7_0_12", ResBinUtil.MakeStringKey(7, 0, 12));
    }

    private static LadderPriceConfig Price(int id, int num) => new() { PriceID = id, Num = num };
}
