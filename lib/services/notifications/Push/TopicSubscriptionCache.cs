using Quorvik.Core.Logging;

namespace Quorvik.Notifications;

/// <summary>
/// Knows which topics this device follows, and which it is to follow. The service is told one change at a time, by one worker; all is kept
/// after each step, so that the next start goes on from there.
/// </summary>
public sealed class TopicSubscriptionCache(Func<string, Task> subscribeMethod, Func<string, Task> unsubscribeMethod)
{
    const string TokenKey = "Quorvik.Notifications.TopicsToken", SubscribedKey = "Quorvik.Notifications.SubscribedTopics",
        PendingKey = "Quorvik.Notifications.PendingTopicChanges";
    const int MostTries = 5;

    readonly HashSet<string> m_subscribedTopicsCache = [];
    /// <summary>Topics that are to be turned round, and who waits for that.</summary>
    readonly OrderedDictionary<string, TaskCompletionSource> m_pendingTopicChanges = [];
    string m_topicsToken = "";
    Task m_workerTask = Task.CompletedTask;
    bool m_initialised;

    /// <summary>Reads what was kept. With another token than before, all topics are followed anew.</summary>
    public Task Init(string? token)
    {
        if (!m_initialised) Load();
        if (token != null && token != m_topicsToken)
        {
            m_topicsToken = token;
            Prefs.Set(TokenKey, token);
            Log.Info(LogID.NOTIFICATIONS, "(Subscription cache) Resubscribing all topics");
            ResubscribeAllTopics();
        }
        return ProcessChanges();
    }

    /// <summary>As it will be when all changes are made.</summary>
    public HashSet<string> GetSubscribedTopics()
    {
        EnsureInitialised();
        var wanted = new HashSet<string>(m_subscribedTopicsCache);
        wanted.SymmetricExceptWith(m_pendingTopicChanges.Keys);
        return wanted;
    }

    /// <summary>Ends when the service has been told; cancelled when the opposite is asked for before.</summary>
    public Task SetTopicSubscriptionState(string topic, bool subscribe) =>
        SetTopicSubscriptionStateInternal(topic, subscribe, shouldSavePlayerPrefs: true);

    /// <param name="shouldSavePlayerPrefs">Before one that follows at once, it can wait for that.</param>
    internal Task SetTopicSubscriptionStateInternal(string topic, bool subscribe, bool shouldSavePlayerPrefs)
    {
        EnsureInitialised();
        if (m_subscribedTopicsCache.Contains(topic) == subscribe)
        {
            if (m_pendingTopicChanges.Remove(topic, out var withdrawn))
            {
                StageChangesToTopicCache(m_pendingTopicChanges.Keys, PendingKey, shouldSavePlayerPrefs);
                withdrawn.SetCanceled();
            }
            return Task.CompletedTask;
        }
        if (m_pendingTopicChanges.TryGetValue(topic, out var known)) return known.Task;
        var change = m_pendingTopicChanges[topic] = NewChange();
        StageChangesToTopicCache(m_pendingTopicChanges.Keys, PendingKey, shouldSavePlayerPrefs);
        ProcessChanges();
        return change.Task;
    }

    public void ResubscribeAllTopics()
    {
        var wanted = GetSubscribedTopics();
        var before = m_pendingTopicChanges.ToArray();
        m_subscribedTopicsCache.Clear();
        m_pendingTopicChanges.Clear();
        foreach (string topic in wanted) m_pendingTopicChanges[topic] = NewChange();
        foreach (var (topic, change) in before)
        {
            // The new token follows nothing yet: whoever waited for that has it.
            if (wanted.Contains(topic)) m_pendingTopicChanges[topic] = change;
            else change.SetResult();
        }
        StageBoth();
    }

    /// <summary>Without a token or the player's permission, changes wait.</summary>
    public Task ProcessChanges()
    {
        EnsureInitialised();
        if (m_pendingTopicChanges.Count == 0) return Task.CompletedTask;
        if (!m_workerTask.IsCompleted) return m_workerTask;
        if (m_topicsToken.Length == 0 || !NotificationPermissions.Instance.HasPermission) return Task.CompletedTask;
        return m_workerTask = ProcessChangesAsync();
    }

    async Task ProcessChangesAsync()
    {
        while (m_pendingTopicChanges.Count > 0)
        {
            string topic = m_pendingTopicChanges.GetAt(0).Key, token = m_topicsToken;
            bool wasSubscribed = m_subscribedTopicsCache.Contains(topic);
            if (!await RetryWithExponentialBackoff(wasSubscribed ? unsubscribeMethod : subscribeMethod, topic, MostTries)) return;
            // What the old token follows is of no interest any more.
            if (token != m_topicsToken) continue;
            if (wasSubscribed) m_subscribedTopicsCache.Remove(topic);
            else m_subscribedTopicsCache.Add(topic);
            if (m_pendingTopicChanges.Remove(topic, out var change)) change.SetResult();
            // It was withdrawn too late, so it has to be turned round once more.
            else m_pendingTopicChanges[topic] = NewChange();
            StageBoth();
        }
    }

    /// <summary>At once, then after 1, 2, 4 and 8 seconds. False when all fail: the change waits for the next occasion.</summary>
    static async Task<bool> RetryWithExponentialBackoff(Func<string, Task> operation, string topic, int maxTries)
    {
        for (int attempt = 0; attempt < maxTries; attempt++)
        {
            if (attempt > 0) await Loop.Delay(1 << (attempt - 1), TimeKind.Game);
            try
            {
                await operation(topic);
                return true;
            }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                if (attempt == maxTries - 1) Log.Warning(LogID.NOTIFICATIONS, "Topic \"{0}\" can't be changed: {1}", topic, error.Message);
            }
        }
        return false;
    }

    void Load()
    {
        m_initialised = true;
        m_topicsToken = Prefs.Get(TokenKey, "");
        m_subscribedTopicsCache.UnionWith(Read(SubscribedKey));
        foreach (string topic in Read(PendingKey)) m_pendingTopicChanges[topic] = NewChange();
    }

    void StageBoth()
    {
        StageChangesToTopicCache(m_subscribedTopicsCache, SubscribedKey, shouldSavePlayerPrefs: false);
        StageChangesToTopicCache(m_pendingTopicChanges.Keys, PendingKey, shouldSavePlayerPrefs: true);
    }

    static void StageChangesToTopicCache(IEnumerable<string> topicCache, string topicCacheKey, bool shouldSavePlayerPrefs)
    {
        Prefs.Set(topicCacheKey, string.Join(',', topicCache));
        if (shouldSavePlayerPrefs) Prefs.Save();
    }

    void EnsureInitialised()
    {
        if (!m_initialised) throw new InvalidOperationException("Uninitialised");
    }

    static string[] Read(string key) => Prefs.Get(key, "").Split(',', StringSplitOptions.RemoveEmptyEntries);
    static TaskCompletionSource NewChange() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
