using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Quorvik.Platform;

/// <summary>What the backend knows of its players; it lasts in one file.</summary>
sealed class BackendAccounts(string? path)
{
    public long NextId { get; set; } = 1;
    public List<BackendAccount> Users { get; set; } = [];

    /// <summary>A file that makes no sense is put aside; players are known again by what they log in with.</summary>
    public static BackendAccounts Read(string? path)
    {
        var accounts = new BackendAccounts(path);
        if (path == null || PracticeFile.Read<Stored>(path, static stored => stored.Users != null) is not { } stored) return accounts;
        accounts.Users = [.. stored.Users!.OfType<BackendAccount>()];
        accounts.NextId = Math.Max(stored.NextId, accounts.Users.Select(one => one.Id).DefaultIfEmpty().Max() + 1);
        return accounts;
    }

    public BackendAccount? Find(string token)
    {
        string print = PrintOf(token);
        return Users.Find(one => one.TokenPrint == print);
    }

    public BackendAccount Make(string token, DateTimeOffset now)
    {
        var account = new BackendAccount { Id = NextId++, TokenPrint = PrintOf(token), Made = now };
        account.Alias = $"Rider {account.Id}";
        Users.Add(account);
        return account;
    }

    /// <summary>Whole or not at all, whenever the program ends.</summary>
    public void Write()
    {
        if (path != null) PracticeFile.TryWrite(path, new Stored(NextId, Users));
    }

    /// <summary>Whoever reads the file can't log in with it.</summary>
    static string PrintOf(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    sealed record Stored(long NextId, List<BackendAccount>? Users);
}

sealed class BackendAccount
{
    public long Id { get; set; }
    public string TokenPrint { get; set; } = "";
    public string Alias { get; set; } = "";
    public DateTimeOffset Made { get; set; }
    public string ConsentStatus { get; set; } = "needed";
    public string? ConsentAction { get; set; }
    public JsonObject? Device { get; set; }
    public int StateVersion { get; set; }
    public JsonNode? State { get; set; }
    /// <summary>To her alone.</summary>
    public List<JsonObject> Messages { get; set; } = [];
    /// <summary>By the number of the message.</summary>
    public Dictionary<string, JsonNode?> MessageMeta { get; set; } = [];
}
