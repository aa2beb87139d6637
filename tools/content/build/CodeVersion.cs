using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Holm.Content.Build;

/// <summary>
/// Names the code that a piece of work can reach, by its instructions. Follows calls, and takes along how each type that it meets is made and
/// what it overrides. Only the house's own modules are read; of others the version counts.
/// </summary>
public sealed partial class CodeVersion
{
    private const BindingFlags All =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private const string House = "Holm.";

    private static readonly Dictionary<short, OpCode> s_codes = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    private static readonly ConcurrentDictionary<object, string> s_known = [];

    private static readonly ConcurrentDictionary<Assembly, bool> s_ours = [];

    private readonly HashSet<MemberInfo> m_met = [];
    private readonly HashSet<Assembly> m_strangers = [];
    private readonly Dictionary<(Module, OperandType, int), string> m_names = [];
    private readonly Queue<MethodBase> m_due = [];
    private readonly SortedSet<string> m_found = new(StringComparer.Ordinal);

    private CodeVersion() { }

    /// <param name="reflected">Types that the work only meets by reflection: what they hold counts.</param>
    public static string Of(Delegate work, IReadOnlyList<Type> reflected) =>
        Known(work.Method, version => version.Meet(work.Method))
        + Known(
            reflected,
            version =>
            {
                foreach (var type in reflected)
                    version.MeetWhole(type);
            }
        );

    private static string Known(object what, Action<CodeVersion> begin) =>
        s_known.GetOrAdd(
            what,
            _ =>
            {
                var version = new CodeVersion();
                begin(version);
                return version.Name();
            }
        );

    private string Name()
    {
        while (m_due.TryDequeue(out var method))
            m_found.Add(Read(method));
        m_found.UnionWith(m_strangers.Select(module => module.FullName!));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', m_found))), 0, 8);
    }

    private static bool IsOurs(Type type) =>
        s_ours.GetOrAdd(type.Assembly, module => module.GetName().Name!.StartsWith(House, StringComparison.Ordinal));

    private void Meet(MethodBase method)
    {
        if (method.DeclaringType is { } type)
            Meet(type);
        if (method.IsGenericMethod)
            foreach (var argument in method.GetGenericArguments())
                MeetWhole(argument);
        // Arrays bring methods that stand nowhere.
        if (method.DeclaringType is { HasElementType: true })
            return;
        // The instructions of generic code are the same for all types.
        if (method.Module.ResolveMethod(method.MetadataToken) is { } plain && IsOurs(plain.DeclaringType!) && m_met.Add(plain))
            m_due.Enqueue(plain);
    }

    private void Meet(Type type)
    {
        if (type.HasElementType)
            Meet(type.GetElementType()!);
        else if (type.IsGenericParameter)
            return;
        else if (type.IsConstructedGenericType)
        {
            Meet(type.GetGenericTypeDefinition());
            foreach (var argument in type.GenericTypeArguments)
                MeetWhole(argument);
        }
        else if (!IsOurs(type))
            m_strangers.Add(type.Assembly);
        else if (m_met.Add(type))
            foreach (var method in type.GetMembers(All).OfType<MethodBase>())
                if (method is ConstructorInfo || method.IsVirtual)
                    Meet(method);
    }

    /// <summary>What serializers and the like do with a type can't be followed, so all that it holds counts.</summary>
    private void MeetWhole(Type type)
    {
        Meet(type);
        if (type.IsGenericParameter || type.HasElementType || !IsOurs(type))
            return;
        m_found.Add($"{type} {string.Join(' ', type.CustomAttributes)}");
        foreach (var member in type.GetMembers(All))
        {
            // Properties: a serializer sets them.
            if (member is MethodInfo { IsSpecialName: true } accessor)
                Meet(accessor);
            if (member is FieldInfo field)
                m_found.Add(
                    $"{type} {field} {(field.IsLiteral ? field.GetRawConstantValue() : "")} {string.Join(' ', field.CustomAttributes)}"
                );
        }
    }

    /// <summary>The instructions, with names in place of numbers that change with the rest of the module.</summary>
    private string Read(MethodBase method)
    {
        var text = new StringBuilder(NameOf(method));
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var i = 0; i < code.Length; )
        {
            var opcode = s_codes[code[i] == OpCodes.Prefix1.Value ? (short)(code[i] << 8 | code[i + 1]) : code[i]];
            i += opcode.Size;
            text.Append('\n').Append(opcode.Name);
            var size = SizeOf(opcode.OperandType);
            if (opcode.OperandType == OperandType.InlineSwitch)
                size += 4 * BitConverter.ToInt32(code, i);
            if (IsName(opcode.OperandType))
                text.Append(' ').Append(Resolve(method, opcode.OperandType, BitConverter.ToInt32(code, i)));
            else
                text.Append(' ').Append(Convert.ToHexString(code, i, size));
            i += size;
        }
        return text.ToString();
    }

    /// <summary>
    /// The compiler numbers what it makes of lambdas by the place of their method in the class, and names what only one file sees after the
    /// whole path of that file.
    /// </summary>
    [GeneratedRegex(@"(?<=__|DisplayClass)\d+(_(?=\d))?|(?<=>F)[0-9A-F]{64}(?=__)")]
    private static partial Regex Place();

    private static string NameOf(MemberInfo member) => Place().Replace($"{member.DeclaringType} {member}", "");

    private static int SizeOf(OperandType operand) =>
        operand switch
        {
            OperandType.InlineNone => 0,
            OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
            OperandType.InlineVar => 2,
            OperandType.InlineI8 or OperandType.InlineR => 8,
            _ => 4,
        };

    private static bool IsName(OperandType operand) =>
        operand
            is OperandType.InlineMethod
                or OperandType.InlineField
                or OperandType.InlineType
                or OperandType.InlineTok
                or OperandType.InlineString
                or OperandType.InlineSig;

    private string Resolve(MethodBase method, OperandType operand, int token)
    {
        if (operand == OperandType.InlineString)
            return method.Module.ResolveString(token);
        if (operand == OperandType.InlineSig)
            return Convert.ToHexString(method.Module.ResolveSignature(token));
        if (m_names.TryGetValue((method.Module, operand, token), out var name))
            return name;
        var type = method.DeclaringType!;
        var member = method.Module.ResolveMember(
            token,
            type.GetGenericArguments(),
            method.IsGenericMethod ? method.GetGenericArguments() : []
        )!;
        if (member is MethodBase called)
            Meet(called);
        else if (member is Type named && operand == OperandType.InlineTok)
            MeetWhole(named);
        else
            Meet(member as Type ?? member.DeclaringType!);
        name = NameOf(member);
        // In generic code a number can mean something else for each method.
        if (!type.IsGenericType && !method.IsGenericMethod)
            m_names[(method.Module, operand, token)] = name;
        return name;
    }
}
