namespace Holm.Game;

/// <summary>The account service's answer to a login.</summary>
public sealed class AuthAccountObject;
