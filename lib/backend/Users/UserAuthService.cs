/*
 * Holds the type, ID and token of one login, read from a dictionary.
 */
namespace Quorvik.Backend;

/// <summary>A service with which a player can log in.</summary>
public sealed class UserAuthService
{
    public string? Type { get; set; }
    public string? ID { get; set; }
    /// <summary>A secret.</summary>
    public string? Token { get; set; }

    public bool LoadFromDictionary(IReadOnlyDictionary<string, object?> dataTree)
    {
        // Both keys must exist, or the properties keep their old values; a value that isn't a
        // string becomes null.
        if (!dataTree.TryGetValue("type", out object? type) || !dataTree.TryGetValue("id", out object? id)) return false;
        (Type, ID, Token) = (type as string, id as string, dataTree.GetValueOrDefault("token") as string);
        return true;
    }
}
