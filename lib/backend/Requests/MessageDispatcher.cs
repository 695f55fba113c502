using Quorvik.Core;

namespace Quorvik.Backend;

/// <summary>Passes the parts of an answer to the handlers registered for their names.</summary>
public sealed class MessageDispatcher : Singleton<MessageDispatcher>
{
    readonly Dictionary<string, Action<object?>> m_handlers = [];

    /// <summary>If there is already a handler for the name, the new one is ignored.</summary>
    public void AddMessageHandler(string name, Action<Dictionary<string, object?>> handler) => m_handlers.TryAdd(name, value =>
    {
        if (value is Dictionary<string, object?> map) handler(map);
    });

    public void AddMessageHandler(string name, Action<List<object?>> handler) => m_handlers.TryAdd(name, value =>
    {
        if (value is List<object?> list) handler(list);
    });

    public void AddMessageObjectHandler(string name, Action<object> handler) => m_handlers.TryAdd(name, value =>
    {
        if (value != null) handler(value);
    });

    public void OnMessageReceived(IReadOnlyDictionary<string, object?> reply)
    {
        foreach (var (name, value) in reply)
            if (m_handlers.TryGetValue(name, out var handler)) handler(value);
    }
}
