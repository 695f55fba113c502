using MessagePack;
using Quorvik.Core.Logging;

namespace Quorvik.Core.KVS;

/// <summary>Skips values that can't be read, for example because their type has changed. Everything around them is still read.</summary>
static class Unreadable
{
    [ThreadStatic] static int s_count;

    /// <summary>How many values were skipped on this thread so far.</summary>
    public static int Count => s_count;

    public static bool Is(Exception error) => error is MessagePackSerializationException or OverflowException or InvalidOperationException;

    /// <summary>Continues after the value that starts at the given position.</summary>
    public static void Skip(ref MessagePackReader reader, in MessagePackReader before, string what, Exception error)
    {
        KVSSerializer.CountObject();
        Log.Error(LogID.KVS, "{0} can't be read: {1}", what, error.Message);
        s_count++;
        reader = before;
        reader.Skip();
    }
}
