using MessagePack;
using Quorvik.Core.Logging;

namespace Quorvik.Core.KVS;

/// <summary>A value that is no longer of the right kind costs only itself; all around it is read.</summary>
static class Unreadable
{
    [ThreadStatic] static int s_count;

    /// <summary>How many values this thread has had to leave out so far.</summary>
    public static int Count => s_count;

    public static bool Is(Exception error) => error is MessagePackSerializationException or OverflowException or InvalidOperationException;

    /// <summary>Goes on after the value that began there.</summary>
    public static void Skip(ref MessagePackReader reader, in MessagePackReader before, string what, Exception error)
    {
        Log.Error(LogID.KVS, "{0} can't be read: {1}", what, error.Message);
        s_count++;
        reader = before;
        reader.Skip();
    }
}
