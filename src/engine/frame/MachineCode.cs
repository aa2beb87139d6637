using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Holm.Engine;

/// <summary>
/// The runtime looks for a method's machine code when it is first called. Whoever is about to call a thousand for the first time has a worker look before.
/// </summary>
public static class MachineCode
{
    // Where none was made beforehand, the worker would compile for many seconds.
    private const int MostCompiled = 300;

    /// <summary>For all methods of these types, but not for generic ones.</summary>
    public static void Find(IEnumerable<Type> types)
    {
        var compiled = JitInfo.GetCompiledMethodCount(currentThread: true);
        foreach (var module in types.Where(static type => !type.ContainsGenericParameters).GroupBy(static type => type.Module))
        {
            var reader = Read(module.Key.Assembly);
            foreach (var type in module)
            foreach (var method in reader.GetTypeDefinition((TypeDefinitionHandle)MetadataTokens.Handle(type.MetadataToken)).GetMethods())
            {
                if (JitInfo.GetCompiledMethodCount(currentThread: true) - compiled > MostCompiled)
                    return;
                if (HasCode(reader.GetMethodDefinition(method)))
                    RuntimeHelpers.PrepareMethod(module.Key.ModuleHandle.ResolveMethodHandle(MetadataTokens.GetToken(method)));
            }
        }
    }

    // Reflection would keep an object for each method, which the next collections would have to move.
    private static unsafe MetadataReader Read(Assembly assembly) =>
        assembly.TryGetRawMetadata(out var start, out var length)
            ? new MetadataReader(start, length)
            : throw new InvalidOperationException($"{assembly} has no metadata.");

    private static bool HasCode(MethodDefinition method) => method.RelativeVirtualAddress != 0 && method.GetGenericParameters().Count == 0;
}
