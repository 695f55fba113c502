using Quorvik.Backend;
using Quorvik.Core.Logging;

/// <summary>A service that finds offensive words in texts.</summary>
sealed class HxPurifyService : OnlineService
{
    /// <summary>Returns the text with these words replaced; null when the service doesn't answer.</summary>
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
