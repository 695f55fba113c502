/// <summary>Conversations that are being edited. This game doesn't use it.</summary>
sealed class ConversationsEditorSaveData
{
    readonly List<Conversation> m_steps = [];

    public void Clear() => m_steps.Clear();

    public List<Conversation> GetConversationSteps(string conversationID) => m_steps.FindAll(step => step.ConversationID == conversationID);

    /// <summary>Replaces all steps of the conversation, which moves to the end of the list.</summary>
    public void SetConversationSteps(string conversationID, IEnumerable<Conversation> steps)
    {
        var next = steps.ToList();
        m_steps.RemoveAll(step => step.ConversationID == conversationID);
        m_steps.AddRange(next);
    }
}
