namespace Quorvik.Assets;

/// <summary>Loads resource fields one after another, and releases them together when it is disposed.</summary>
public sealed class BundleResourceFieldScope : IDisposable
{
    readonly List<IBundleResourceField> m_loadedBundleResourceFields = [];
    readonly Queue<(IBundleResourceField Field, Action<IBundleResourceField>? OnLoaded)> m_pendingBundleResourceFields = new();
    Task m_loading = Task.CompletedTask;

    public void AddBundleResourceField(IBundleResourceField bundleResourceField, Action<IBundleResourceField>? onLoaded = null) =>
        m_pendingBundleResourceFields.Enqueue((bundleResourceField, onLoaded));

    /// <summary>Also loads the fields that are added while it runs.</summary>
    public Task LoadPendingBundleResourceFields() => m_loading.IsCompleted ? m_loading = Load() : m_loading;

    public void Dispose()
    {
        foreach (var field in m_loadedBundleResourceFields) field.Unload();
        m_loadedBundleResourceFields.Clear();
        m_pendingBundleResourceFields.Clear();
    }

    async Task Load()
    {
        while (m_pendingBundleResourceFields.TryDequeue(out var next))
        {
            m_loadedBundleResourceFields.Add(next.Field);
            await next.Field.Load();
            // The scope may have been disposed while the field was loading.
            if (m_loadedBundleResourceFields.Contains(next.Field)) next.OnLoaded?.Invoke(next.Field);
        }
    }
}
