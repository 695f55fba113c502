/// <summary>Will let people talk with the player.</summary>
static class ConversationPopup
{
    /// <summary>Both are given the conversation.</summary>
    public static event Action<string>? OnConversationStart, OnConversationClosed;

    /// <param name="triggerAfterClose">Where the player goes when they have talked.</param>
    public static void Launch(string conversationID, string? triggerAfterClose = null) { }

    public static void TellStart(string conversationID) => OnConversationStart?.Invoke(conversationID);
    public static void TellClosed(string conversationID) => OnConversationClosed?.Invoke(conversationID);

    [AtStart]
    static void Reset() => OnConversationStart = OnConversationClosed = null;
}
