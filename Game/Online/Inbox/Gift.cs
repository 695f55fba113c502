using Quorvik.Core.KVS;
using Quorvik.Core.Logging;

/// <summary>Hands over what was promised once.</summary>
static class Gift
{
    /// <summary>False when something went wrong before the player had anything of it: she may try again.</summary>
    public static bool TryGive(Action give)
    {
        byte[] before = Holdings();
        try { give(); }
        catch (Exception error)
        {
            Log.Exception(LogID.INBOX, "{0}", error);
            return !Holdings().AsSpan().SequenceEqual(before);
        }
        return true;
    }

    static byte[] Holdings()
    {
        var game = GameState.Instance;
        ASaved[] all = [game.Inventory, game.Energy, game.PlayerXP, game.ClosetXP, game.PlayerHorseCollection];
        return [.. all.SelectMany(KVSSerializer.Serialize)];
    }
}
