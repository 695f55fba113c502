using Quorvik.Backend;
using Quorvik.Core.Logging;

/// <summary>Finds words that nobody should have to read.</summary>
sealed class HxPurifyService : OnlineService
{
    /// <summary>The text with such words replaced; null without an answer.</summary>
    public async Task<string?> PurifyString(string sentence, char replacement)
    {
        var response = await Call("/purify/v1/string", Request.Options.RequireAuth,
            ("sentence", sentence), ("replacement_char", replacement.ToString()));
        if (response?.Data is not { } data)
        {
            Log.Error(LogID.ONLINE, "PurifyString: PurifyString returned an error: {0}", response?.Status);
            return null;
        }
        Helpers.TryGetTypedValue(data, "purified_string", out string? purified);
        return purified;
    }
}
