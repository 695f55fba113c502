using Quorvik.Core.KVS;
using Quorvik.Core.Logging;

namespace Hx.Inbox;

/// <summary>Gives promised rewards exactly once.</summary>
static class Gift
{
    /// <summary>Returns false when an error occurred before the player received anything; then it can be tried again.</summary>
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
