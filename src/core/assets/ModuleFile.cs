using System.Text;

namespace Holm.Core;

/// <summary>Tells builds of a module apart. The runtime's own library for that would take two megabytes of every start.</summary>
public static class ModuleFile
{
    // Where things stand in a module, and how much room they take, in bytes.
    private const int HeaderPointer = 0x3C,
        Signature = 4,
        SizeOfOptions = 16,
        Header = 20,
        SectionHeader = 40,
        SectionAddress = 12,
        ManagedHeader = 14 * 8,
        Metadata = 8,
        Version = 12;

    // What follows the header is longer in modules for processors of 64 bits.
    private const int Wide = 0x20B,
        DirectoriesOfWide = 112,
        DirectoriesOfNarrow = 96;

    private const string Identities = "#GUID";

    /// <summary>The build is what the compiler derives from a module's content, and machine code keeps; dates of files can lie. Null for a missing or damaged one.</summary>
    public static (Guid Build, int Machine)? Describe(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            using var file = new BinaryReader(File.OpenRead(path), Encoding.ASCII);
            return Read(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }

    private static (Guid Build, int Machine) Read(BinaryReader file)
    {
        var header = ReadAt(file, HeaderPointer) + Signature;
        file.BaseStream.Position = header;
        var machine = file.ReadUInt16();
        var sectionCount = file.ReadUInt16();
        file.BaseStream.Position = header + SizeOfOptions;
        var options = header + Header;
        var sections = options + file.ReadUInt16();

        file.BaseStream.Position = options;
        var directories = options + (file.ReadUInt16() == Wide ? DirectoriesOfWide : DirectoriesOfNarrow);
        var managed = Locate(ReadAt(file, directories + ManagedHeader));
        var metadata = Locate(ReadAt(file, managed + Metadata));
        return (ReadIdentity(file, metadata), machine);

        // Addresses are those that the module has once it is loaded.
        int Locate(int address)
        {
            for (var i = 0; i < sectionCount; i++)
            {
                file.BaseStream.Position = sections + i * SectionHeader + SectionAddress;
                var (begin, size, place) = (file.ReadInt32(), file.ReadInt32(), file.ReadInt32());
                if (address >= begin && address < begin + size)
                    return place + address - begin;
            }
            throw new InvalidDataException($"Nothing is at {address:x}.");
        }
    }

    /// <summary>The first of its identities is the module's own.</summary>
    private static Guid ReadIdentity(BinaryReader file, int metadata)
    {
        var afterVersion = metadata + Version + 4 + ReadAt(file, metadata + Version);
        file.BaseStream.Position = afterVersion + 2;
        for (var left = file.ReadUInt16(); left > 0; left--)
        {
            var place = file.ReadInt32();
            _ = file.ReadInt32();
            if (ReadName(file) != Identities)
                continue;
            file.BaseStream.Position = metadata + place;
            return new Guid(file.ReadBytes(16));
        }
        throw new InvalidDataException("The module has no identity.");
    }

    /// <summary>Names end with a zero, and the next thing begins at a multiple of four.</summary>
    private static string ReadName(BinaryReader file)
    {
        var (begin, name) = (file.BaseStream.Position, "");
        while (file.ReadChar() is not '\0' and var letter)
            name += letter;
        file.BaseStream.Position += (begin - file.BaseStream.Position) & 3;
        return name;
    }

    private static int ReadAt(BinaryReader file, int place)
    {
        file.BaseStream.Position = place;
        return file.ReadInt32();
    }
}
