/// <summary>Will let people talk with the player.</summary>
static class ConversationPopup
{
    /// <summary>Both are given the conversation.</summary>
    public static event Action<string>? OnConversationStart, OnConversationClosed;

    public static void TellStart(string conversationID) => OnConversationStart?.Invoke(conversationID);
    public static void TellClosed(string conversationID) => OnConversationClosed?.Invoke(conversationID);

    [AtStart]
    static void Reset() => OnConversationStart = OnConversationClosed = null;
}
