using Quorvik.Core;

namespace Hx.Analytics;

/// <summary>Holds the filters of all events that have one.</summary>
sealed class HxAnalyticsEventParameterFilterManager : SceneSingleton<HxAnalyticsEventParameterFilterManager>
{
    readonly Dictionary<string, HxAnalyticsEventParameterFilter> m_runtimeParameterFilterMap = [];

    public IReadOnlyList<HxAnalyticsEventParameterFilter> ParameterFilters { get; init; } = [LevelFilters.Start, LevelFilters.End];

    public bool IsParameterEnabled(string eventName, string discriminatorValue, string parameterName) =>
        !m_runtimeParameterFilterMap.TryGetValue(eventName, out var filter)
        || filter.IsParameterEnabled(discriminatorValue, parameterName);

    protected override void OnCreate()
    {
        base.OnCreate();
        m_runtimeParameterFilterMap.Clear();
        foreach (var filter in ParameterFilters)
        {
            m_runtimeParameterFilterMap.Add(filter.EventName, filter);
            filter.Initialise();
        }
    }
}
