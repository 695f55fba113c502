using Quorvik.Core.Logging;

/// <summary>Overrides the distance of shadows. When the last override is removed, the value of the quality level applies again.</summary>
sealed partial class CameraManager
{
    readonly List<ShadowOverride> m_shadowOverrides = [];
    readonly Dictionary<int, ShadowOriginal> m_originalShadowSettings = [];
    int m_nextShadowOverrideID;

    public int AddShadowOverride(float shadowDistance, int shadowCascadeCount)
    {
        m_shadowOverrides.Add(new(m_nextShadowOverrideID, shadowDistance, shadowCascadeCount));
        ApplyTopShadow();
        return m_nextShadowOverrideID++;
    }

    public void UpdateShadowOverride(int overrideID, float shadowDistance, int shadowCascadeCount)
    {
        int at = FindShadow(overrideID);
        if (at < 0)
        {
            Log.Error(LogID.HX_CORE, "Attempted to update shadow override with invalid ID. OverrideID: {0}", overrideID);
            return;
        }
        var old = m_shadowOverrides[at];
        if (old.ShadowCascadeCount == shadowCascadeCount && Utils.Approximately(old.ShadowDistance, shadowDistance)) return;
        m_shadowOverrides[at] = new(overrideID, shadowDistance, shadowCascadeCount);
        if (at == m_shadowOverrides.Count - 1) ApplyTopShadow();
    }

    public void RemoveShadowOverride(int overrideID)
    {
        int at = FindShadow(overrideID);
        if (at < 0)
        {
            Log.Error(LogID.HX_CORE, "Attempted to remove shadow override with invalid ID. Perhaps removed before it was added "
                + "or double removed? OverrideID: {0}", overrideID);
            return;
        }
        m_shadowOverrides.RemoveAt(at);
        if (m_shadowOverrides.Count == 0) RestoreShadow(Quality.Current);
        else ApplyTopShadow();
    }

    void OnQualityChanged(int previous, int current)
    {
        if (m_shadowOverrides.Count == 0) return;
        RestoreShadow(previous);
        ApplyTopShadow();
    }

    void ApplyTopShadow()
    {
        var level = Quality.Levels[Quality.Current];
        m_originalShadowSettings.TryAdd(Quality.Current, new(level.ShadowDistance, level.ShadowCascades));
        (level.ShadowDistance, level.ShadowCascades) = (m_shadowOverrides[^1].ShadowDistance, m_shadowOverrides[^1].ShadowCascadeCount);
    }

    void RestoreShadow(int quality)
    {
        if (m_originalShadowSettings.TryGetValue(quality, out var original))
            (Quality.Levels[quality].ShadowDistance, Quality.Levels[quality].ShadowCascades) =
                (original.ShadowDistance, original.ShadowCascadeCount);
    }

    void RestoreAllShadows()
    {
        foreach (int quality in m_originalShadowSettings.Keys) RestoreShadow(quality);
        m_originalShadowSettings.Clear();
        m_shadowOverrides.Clear();
    }

    int FindShadow(int overrideID)
    {
        for (int i = 0; i < m_shadowOverrides.Count; i++)
            if (m_shadowOverrides[i].OverrideID == overrideID) return i;
        return -1;
    }

    readonly record struct ShadowOverride(int OverrideID, float ShadowDistance, int ShadowCascadeCount);
    readonly record struct ShadowOriginal(float ShadowDistance, int ShadowCascadeCount);
}
