/// <summary>Conversations that somebody is still writing.</summary>
sealed class ConversationsEditorSaveData
{
    readonly List<Conversation> m_steps = [];

    public void Clear() => m_steps.Clear();

    public List<Conversation> GetConversationSteps(string conversationID) => m_steps.FindAll(step => step.ConversationID == conversationID);

    /// <summary>In place of all that it had; it moves to the end.</summary>
    public void SetConversationSteps(string conversationID, IEnumerable<Conversation> steps)
    {
        var next = steps.ToList();
        m_steps.RemoveAll(step => step.ConversationID == conversationID);
        m_steps.AddRange(next);
    }
}
