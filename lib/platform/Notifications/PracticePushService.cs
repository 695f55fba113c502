namespace Quorvik.Platform;

/// <summary>
/// Stands in for a service for messages: it has a token made by chance, and a list of topics, in push.json beside the saved game. Nobody
/// writes to it but tests and developers.
/// </summary>
public sealed class PracticePushService : IPushService
{
    const int TokenBytes = 16;

    readonly string m_path = Path.Combine(App.DataFolder, "push.json");
    readonly HashSet<string> m_topics;
    string m_token;

    public PracticePushService()
    {
        var stored = PracticeFile.Read<Stored>(m_path, static stored => !stored.Topics.Contains(null!));
        m_token = stored?.Token ?? NewToken();
        m_topics = [.. stored?.Topics ?? []];
    }

    public event Action<string>? TokenRefreshed;
    public event Action<PushMessage>? MessageReceived;

    /// <summary>It answers nobody; for tests and the driver.</summary>
    public bool Fails { get; set; }
    public IReadOnlyCollection<string> Topics => m_topics;

    public async Task<string?> GetToken()
    {
        await Loop.NextFrame();
        return Fails ? null : m_token;
    }

    public Task SubscribeToTopic(string fullTopicName) => Change(() => m_topics.Add(fullTopicName));
    public Task UnsubscribeFromTopic(string fullTopicName) => Change(() => m_topics.Remove(fullTopicName));

    public void Deliver(PushMessage message) => MessageReceived?.Invoke(message);

    /// <summary>Whoever followed topics with the old one does so no more.</summary>
    public void RenewToken()
    {
        m_token = NewToken();
        m_topics.Clear();
        Keep();
        TokenRefreshed?.Invoke(m_token);
    }

    async Task Change(Func<bool> change)
    {
        await Loop.NextFrame();
        if (Fails) throw new IOException("The practice push service doesn't answer.");
        if (change()) Keep();
    }

    void Keep() => PracticeFile.WriteLater(m_path, new Stored(m_token, m_topics));

    static string NewToken() => Convert.ToHexStringLower(System.Security.Cryptography.RandomNumberGenerator.GetBytes(TokenBytes));

    sealed record Stored(string Token, IReadOnlyCollection<string> Topics);
}
