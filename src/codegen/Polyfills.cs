namespace System.Runtime.CompilerServices
{
    // The compiler's host runs an older framework, which lacks the type that records need.
    internal static class IsExternalInit;
}
