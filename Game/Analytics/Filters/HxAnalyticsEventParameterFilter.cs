namespace Hx.Analytics;

/// <summary>Decides which parameters an event carries, depending on one of its values, such as the kind of ride.</summary>
sealed class HxAnalyticsEventParameterFilter
{
    readonly HashSet<(string Value, string Parameter)> m_disabled = [];
    bool m_isInitialised;

    /// <summary>One flag for each value of the filter, in the same order.</summary>
    public sealed record ParameterRow(string ParameterName, params bool[] EnabledPerValue);

    public required string EventName { get; init; }
    public string DiscriminatorName { get; init; } = "";
    public required IReadOnlyList<string> DiscriminatorValues { get; init; }
    public required IReadOnlyList<ParameterRow> Parameters { get; init; }

    public void Initialise()
    {
        foreach (var row in Parameters)
            for (int i = 0; row.ParameterName.Length > 0 && i < row.EnabledPerValue.Length && i < DiscriminatorValues.Count; i++)
                if (!row.EnabledPerValue[i]) m_disabled.Add((DiscriminatorValues[i], row.ParameterName));
        m_isInitialised = true;
    }

    /// <summary>Parameters that aren't listed are enabled.</summary>
    public bool IsParameterEnabled(string discriminatorValue, string parameterName) =>
        !m_isInitialised || !m_disabled.Contains((discriminatorValue, parameterName));
}
