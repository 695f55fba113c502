using System.Globalization;
using Quorvik.Core;

namespace Quorvik.Backend;

/// <summary>An event that takes place for a limited time, with its own content.</summary>
public sealed class LimitedTimeEvent
{
    public enum LTEType { Unknown = 0, AllianceEvent = 257, UserEvent = 258 }

    public int ID { get; private set; }
    public LTEType Type { get; private set; }
    /// <summary>In seconds since 1970.</summary>
    public long StartTimeRaw { get; private set; }
    public long EndTimeRaw { get; private set; }
    public Dictionary<string, object?> Data { get; private set; } = [];
    /// <summary>Changes whenever the event changes.</summary>
    public string Hash { get; private set; } = "";
    public List<LTELeaderboard>? Leaderboards { get; private set; }
    public List<Reward>? Rewards { get; private set; }

    public DateTime StartTime => Helpers.EpochTimeToUTCTime(StartTimeRaw);
    public DateTime EndTime => Helpers.EpochTimeToUTCTime(EndTimeRaw);

    /// <summary>Returns null if data is missing.</summary>
    public static LimitedTimeEvent? CreateFromDataTree(IReadOnlyDictionary<string, object?>? dataTree)
    {
        var made = new LimitedTimeEvent();
        return dataTree != null && made.PopulateFromDataTree(dataTree) ? made : null;
    }

    public bool PopulateFromDataTree(IReadOnlyDictionary<string, object?> dataTree)
    {
        if (!Helpers.TryGetTypedValue(dataTree, "id", out int id) || !Helpers.TryGetTypedValue(dataTree, "hash", out string? hash)
            || !Helpers.TryGetTypedValue(dataTree, "data", out Dictionary<string, object?>? data)
            || !Helpers.TryGetTypedValue(dataTree, "type", out int type)) return false;
        (ID, Hash, Data) = (id, hash!, data!);
        if (Helpers.TryGetTypedValue(dataTree, "start_time", out long start)) StartTimeRaw = start;
        if (Helpers.TryGetTypedValue(dataTree, "end_time", out long end)) EndTimeRaw = end;
        Type = Enum.IsDefined((LTEType)type) ? (LTEType)type : LTEType.Unknown;
        if (dataTree.GetValueOrDefault("leaderboards") is List<object?> boards)
            Leaderboards = [.. Trees(boards).Select(LTELeaderboard.CreateFromDataTree).OfType<LTELeaderboard>()];
        if (dataTree.GetValueOrDefault("rewards") is List<object?> rewards)
            Rewards = [.. Trees(rewards).Select(Reward.CreateFromDataTree).OfType<Reward>()];
        return true;
    }

    public Dictionary<string, object?> GenerateDataTree()
    {
        var tree = new Dictionary<string, object?>
        {
            ["id"] = ID, ["hash"] = Hash, ["data"] = Data, ["type"] = (int)Type, ["start_time"] = StartTimeRaw, ["end_time"] = EndTimeRaw,
        };
        if (Leaderboards is { Count: > 0 }) tree["leaderboards"] = Leaderboards.Select(board => board.ToDataTree()).ToList();
        if (Rewards is { Count: > 0 }) tree["rewards"] = Rewards.Select(reward => reward.ToDataTree()).ToList();
        return tree;
    }

    public override string ToString() => $"[LimitedTimeEvent: ID={ID}, Type={Type}, StartTime={Text(StartTime)}, EndTime={Text(EndTime)}, "
        + $"Data={JSON.Serialise(Data)}, Hash={Hash}]";

    static IEnumerable<Dictionary<string, object?>> Trees(List<object?> list) => list.OfType<Dictionary<string, object?>>();
    static string Text(DateTime time) => time.ToString("MMMM dd, yyyy H:mm:ss zzz", CultureInfo.InvariantCulture);

    public sealed record LTELeaderboard(int ID, string Name)
    {
        public static LTELeaderboard? CreateFromDataTree(IReadOnlyDictionary<string, object?> dataTree) =>
            Helpers.TryGetTypedValue(dataTree, "id", out int id) && Helpers.TryGetTypedValue(dataTree, "name", out string? name)
                ? new(id, name!) : null;

        public Dictionary<string, object?> ToDataTree() => new() { ["id"] = ID, ["name"] = Name };
        public override string ToString() => $"[LTELeaderboard: ID={ID}, Name={Name}]";
    }
}
