/*
 * Checks pack and unpack of the protocol structures against the wire form that Structures works
 * out from their attributes. Some tests walk through all structures by reflection, while the
 * others pin known lengths, bytes and a checksum. Nearly all packing goes through the Pack helper,
 * which empties the buffer first, and Written then shows what was packed. A change to a
 * structure's fields or bounds is likely to show up here first.
 */
using System.Reflection;
using System.Text;
using Holm.Core;
using static Holm.Core.PbError.ErrorType;

namespace Holm.Proto.Tests;

public sealed class LayoutTests
{
    /// <summary>
    /// xUnit runs the tests of one class one after another, so they can share a stack.
    /// </summary>
    private static readonly PbStack s_stack = new();

    [Fact]
    public void Every_structure_packs_as_declared_and_comes_back_the_same()
    {
        var buffer = new PbWriteBuf(8 << 20);
        foreach (var type in Structures.All)
        {
            var next = 0;
            var source = Structures.New(type);
            // Fill leaves a missing nested object null, so the parts must be made before it runs.
            source.create();
            Structures.Fill(source, ref next);
            var expected = Structures.Encode(source);
            Assert.True(Pack(source, buffer) == PB_NO_ERROR && Written(buffer).SequenceEqual(expected), type.Name);

            var copy = Structures.New(type);
            var reader = new PbReadBuf(expected, expected.Length);
            // Nothing may be left over: an unpack that skips a trailing field would otherwise
            // still report success.
            Assert.True(copy.unpack(reader, 0, s_stack) == PB_NO_ERROR && reader.getLeftSize() == 0, type.Name);
            // The copy is first encoded by reflection, so that equal mistakes in pack and unpack
            // cannot cancel each other out.
            Assert.True(Structures.Encode(copy).AsSpan().SequenceEqual(expected), type.Name);
            Assert.True(Pack(copy, buffer) == PB_NO_ERROR && Written(buffer).SequenceEqual(expected), type.Name);
        }
    }

    [Fact]
    public void Counts_flags_and_texts_beyond_their_bounds_are_refused()
    {
        var buffer = new PbWriteBuf(8 << 20);
        foreach (var type in Structures.All)
        foreach (var field in Structures.Fields(type))
        {
            // A new object for each field keeps one field's bad value from spoiling the check of
            // the next.
            var source = Structures.New(type);
            void Expect(PbError.ErrorType code) => Assert.True(Pack(source, buffer) == code, $"{type.Name}.{field.Name}");

            if (field.GetCustomAttribute<CountedAttribute>() is { } counted)
            {
                var guide = type.GetField(counted.Count)!;
                // Some lists are longer than a byte can count.
                if (counted.Capacity < (guide.FieldType == typeof(byte) ? 255 : 32767))
                {
                    // A byte count with capacity 254 is tried with 255. With capacity 255 the next
                    // number would be 256, on which the conversion in SetNumber throws, so such a
                    // list is passed over.
                    Structures.SetNumber(source, counted.Count, counted.Capacity + 1);
                    Expect(PB_ERR_REF_LEN_TOO_BIG);
                }
                // Of the count types, these signed ones can hold -1; converting it to an unsigned
                // type would throw.
                if (guide.FieldType == typeof(int) || guide.FieldType == typeof(short))
                {
                    Structures.SetNumber(source, counted.Count, -1);
                    Expect(PB_ERR_REF_LEN_TOO_SMALL);
                }
            }
            if (field.GetCustomAttribute<OptionalAttribute>() is { } optional)
            {
                // A flag is 0 or 1, and a 2 is reported with the same code as a list that is too
                // long.
                Structures.SetNumber(source, optional.Flag, 2);
                Expect(PB_ERR_REF_LEN_TOO_BIG);
            }
            if (field.FieldType == typeof(string))
            {
                // The bound includes the closing zero byte: with a bound of 16, fifteen letters
                // pass and sixteen are refused.
                var most = field.GetCustomAttribute<MaxBytesAttribute>()!.Bytes - 1;
                field.SetValue(source, new string('x', most));
                Expect(PB_NO_ERROR);
                field.SetValue(source, new string('x', most + 1));
                Expect(PB_ERR_STR_LEN_TOO_BIG);
            }
        }
    }

    /// <summary>Peers speak these layouts.</summary>
    [Fact]
    public void No_message_has_changed_its_wire_form()
    {
        var crc = new Crc32();
        // Sorting by command makes the sum independent of class names and of the order in which
        // reflection finds the types.
        var messages = Structures
            .All.Where(t => t.IsDefined(typeof(MessageAttribute)))
            .OrderBy(t => t.GetCustomAttribute<MessageAttribute>()!.Cmd);
        // Layout leaves names out, so renaming a field keeps the sum, while another type, bound or
        // command number changes it.
        var layouts = string.Concat(messages.Select(t => t.GetCustomAttribute<MessageAttribute>()!.Cmd + Structures.Layout(t)));
        var sum = crc.ComputeChecksum(Encoding.ASCII.GetBytes(layouts));
        Assert.True(sum == 0x7AA21B78, $"A message is new, gone or has other fields. If all peers will have it so, write 0x{sum:X8} here.");
    }

    [Theory]
    [InlineData(typeof(ProtoResult), 5)]
    [InlineData(typeof(CSBootyAwardItem), 32)]
    [InlineData(typeof(CSActorAttrData), 452)]
    [InlineData(typeof(CSActorBattleAttrData), 828)]
    [InlineData(typeof(CSRoleData), 10)]
    [InlineData(typeof(CSItemData), 17)]
    [InlineData(typeof(CSFreqLimitCfg), 29)]
    [InlineData(typeof(CSBattleVirtualFightData), 30)]
    [InlineData(typeof(CSRoomInfo), 26)]
    [InlineData(typeof(CSNotifyVirtualFightData), 30)]
    [InlineData(typeof(CSBootyConfigEntry), 52)]
    [InlineData(typeof(CSNotifyRoleLeagueData), 72)]
    [InlineData(typeof(CSNotifyRoleLeagueBossData), 20)]
    [InlineData(typeof(CSJingJieDataNotify), 13)]
    [InlineData(typeof(CSFashionData), 16)]
    public void An_empty_structure_has_its_known_length(Type type, int length)
    {
        // Lists with a count of 0 add nothing beyond the count. A ProtoResult is thus 5 bytes:
        // four for Ret and one for ParamCnt.
        var buffer = new PbWriteBuf(1024);
        Assert.Equal(PB_NO_ERROR, Pack(Structures.New(type), buffer));
        Assert.Equal(length, buffer.position);
    }

    [Fact]
    public void What_a_shorter_list_leaves_out_stays_as_it_was()
    {
        var message = new CSNotifyPetData { PetCnt = 2 };
        message.PetList[1].PetID = 7;
        // Big-endian: PetCnt 1, then PetID 9. The unpack lowers the count from 2 to 1 and leaves
        // the second element with its old 7, so whoever reads the list must stop at PetCnt.
        var bytes = new byte[] { 0, 0, 0, 1, 0, 0, 0, 9 };
        Assert.Equal(PB_NO_ERROR, message.unpack(new PbReadBuf(bytes, bytes.Length), 0, s_stack));
        // The one pet's other numbers lie past the end.
        Assert.Equal((1u, 9u, 0u, 7u), (message.PetCnt, message.PetList[0].PetID, message.PetList[0].Star, message.PetList[1].PetID));
    }

    [Fact]
    public void An_item_carries_the_detail_of_its_kind_alone()
    {
        var item = new CSItemData
        {
            ItemGID = 7,
            ItemID = 300,
            StackCnt = 1,
            ItemType = (byte)ItemType.ITEM_GEM,
        };
        var buffer = new PbWriteBuf(64);
        // The kind is set but its detail is not made yet, so the pack is refused. The create call
        // below goes by ItemType, which must therefore be set before it.
        Assert.Equal(PB_ERR_ARG_IS_NULL, Pack(item, buffer));
        item.create();
        item.Detail.GemDetail!.IsLock = 1;
        Assert.Equal(PB_NO_ERROR, Pack(item, buffer));
        // In order: 7, 300 as 12C, 1 and the kind 03; the closing 1 is IsLock from the gem's
        // detail.
        Assert.Equal("000000070000012C00000001030000000000000001", Convert.ToHexString(Written(buffer)));
        Assert.Null(item.Detail.EquipDetail);
    }

    /// <summary>
    /// Clearing first puts the position back to 0, so that neither an earlier result nor the
    /// remains of a refused pack get into this one.
    /// </summary>
    private static PbError.ErrorType Pack(ProtoBaseStruct source, PbWriteBuf buffer)
    {
        buffer.clearUsedData();
        return source.pack(buffer, 0, s_stack);
    }

    /// <summary>
    /// A view into the buffer and not a copy: it must be used before the next Pack overwrites it.
    /// </summary>
    private static ReadOnlySpan<byte> Written(PbWriteBuf buffer) => buffer.beginPtr.AsSpan(0, buffer.position);
}
