using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>A message from the backend to all players, to one player or to a group of friends.</summary>
public sealed class Message
{
    public enum MessageRecipientType { App, User, Alliance }

    Message() { }

    public string GUID { get; private set; } = "";
    /// <summary>Identifies the message when it is updated.</summary>
    public int TypedMessageID { get; private set; } = -1;
    public int Type { get; private set; }
    /// <summary>In seconds since 1970; 0 for never.</summary>
    public long ExpiryTime { get; private set; }
    public long StartingTime { get; private set; }
    public DateTime ExpireAt { get; set; }
    public DateTime StartAt { get; set; }
    public PayloadDescription? PayloadDescription { get; private set; }
    /// <summary>Additional data that depends on the type.</summary>
    public Dictionary<string, object?>? Data { get; private set; }
    public bool IsRead { get; private set; }
    public MessageRecipientType RecipientType { get; private init; }
    /// <summary>0 for messages to all players.</summary>
    public long RecipientID { get; private set; }
    /// <summary>The event to which the message belongs; 0 for none.</summary>
    public int EventID { get; private set; }
    /// <summary>The texts, one entry per language.</summary>
    public List<Dictionary<string, string?>> Localisation { get; } = [];
    /// <summary>Data that the game stores with the message, for example that it was seen.</summary>
    public Dictionary<string, object?> Meta { get; private set; } = [];
    public bool IsSeen => Meta.GetValueOrDefault("seen") is true;

    /// <summary>Returns null and writes a warning if the data is invalid.</summary>
    public static Message? CreateFromDataTree(Dictionary<string, object?> dataTree, MessageRecipientType recipientType, long recipientId)
    {
        try
        {
            var message = new Message { RecipientType = recipientType, RecipientID = recipientId };
            message.Read(dataTree);
            return message;
        }
        catch (Exception error) when (error is FormatException or ArgumentOutOfRangeException)
        {
            Log.Warning(LogID.VELQOR, "{0}", error.Message);
            return null;
        }
    }

    public override string ToString() => $"[Message: GUID={GUID}, TypedMessageID={TypedMessageID}, RecipientType={RecipientType}, "
        + $"Type={Type}, ExpiryTime={ExpiryTime}, ExpireAt={ExpireAt}, StartingTime={StartingTime}, StartAt={StartAt}, "
        + $"PayloadDescription={PayloadDescription}, IsRead={IsRead}, RecipientID={RecipientID}, "
        + $"Localisation={JSON.Serialise(Localisation)}, Meta={JSON.Serialise(Meta)}]";

    void Read(Dictionary<string, object?> tree)
    {
        if (!Helpers.TryGetTypedValue(tree, "guid", out string? guid) || !Helpers.TryGetTypedValue(tree, "type", out int type))
            throw new FormatException("GUID or type not given.");
        (GUID, Type) = (guid!, type);
        if (Helpers.TryGetTypedValue(tree, "id", out int id)) TypedMessageID = id;
        if (Helpers.TryGetTypedValue(tree, "event_id", out int eventID)) EventID = eventID;
        if (Helpers.TryGetTypedValue(tree, "expires", out long expires)) ExpiryTime = expires;
        if (RecipientType == MessageRecipientType.Alliance && Helpers.TryGetTypedValue(tree, "alliance_id", out long alliance))
            RecipientID = alliance;
        Data = tree.GetValueOrDefault("data") as Dictionary<string, object?>;
        if (tree.GetValueOrDefault("payload") is Dictionary<string, object?> payload)
            PayloadDescription = PayloadDescription.CreateFromDataTree(payload);
        ReadTexts(tree);
        ReadMeta(tree.GetValueOrDefault("message_meta"));
        ExpireAt = Helpers.EpochTimeToUTCTime(ExpiryTime);
        if (!Helpers.TryGetTypedValue(tree, "starts", out long starts)) return;
        (StartingTime, StartAt) = (starts, Helpers.EpochTimeToUTCTime(starts));
    }

    void ReadTexts(Dictionary<string, object?> tree)
    {
        if (!tree.TryGetValue("localisation", out object? texts)) throw new FormatException("There is no localisation.");
        if (texts == null) return;
        foreach (object? language in texts as List<object?> ?? throw new FormatException("The localisation is not a list."))
        {
            var words = language as Dictionary<string, object?> ?? throw new FormatException("A localisation is not a dictionary.");
            Localisation.Add(words.ToDictionary(word => word.Key, word => word.Value as string));
        }
    }

    void ReadMeta(object? meta)
    {
        var tree = (meta is List<object?> and [var first, ..] ? first : meta) as Dictionary<string, object?>;
        if (Helpers.TryGetTypedValue(tree, "read", out bool isRead)) IsRead = isRead;
        if (Helpers.TryGetTypedValue(tree, "json_data", out Dictionary<string, object?>? kept)) Meta = kept!;
    }
}
