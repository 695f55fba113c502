/// <summary>Requires a conversation with a character.</summary>
sealed class PlayerTaskTalkObjective : APlayerTaskMissionObjective
{
    const string CONVERSATION_KEY = "conversation_id";

    string m_conversationID = "";

    public override PlayerTaskType GetTaskType() => PlayerTaskType.Talk;

    public void SetConversation(string conversationID) => SetJSONDataValue(CONVERSATION_KEY, m_conversationID = conversationID);

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        m_conversationID = GetJSONDataTypedValue(CONVERSATION_KEY, "");
        if (!IsComplete()) ConversationPopup.OnConversationClosed += OnConversationClosed;
    }

    public override void Cleanup() => ConversationPopup.OnConversationClosed -= OnConversationClosed;

    void OnConversationClosed(string conversationID)
    {
        if (conversationID == m_conversationID) IncrementProgress(1);
    }
}
