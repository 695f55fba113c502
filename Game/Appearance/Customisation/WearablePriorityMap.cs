using Quorvik.Core;

/// <summary>Says that a type lies below another one, and whether it is completely hidden then.</summary>
readonly record struct WearablePriorityRule(WearablePriorityType Type, bool CullCompletely = false);

/// <summary>Defines which types of clothes cover which others.</summary>
sealed class WearablePriorityMap
{
    public enum Rule { Undefined, FirstOverlapSecond, FirstCullSecondCompletely }

    /// <summary>The types that each type covers; when a type is listed twice, the first rule applies.</summary>
    public SerializableDictionary<WearablePriorityType, WearablePriorityRule[]> PriorityMap { get; init; } = [];

    /// <summary>Only looks at rules for the first type, not for the second one.</summary>
    public Rule GetPriorityRule(WearablePriorityType first, WearablePriorityType second)
    {
        if (PriorityMap.TryGetValue(first, out var rules))
            foreach (var rule in rules)
                if (rule.Type == second) return rule.CullCompletely ? Rule.FirstCullSecondCompletely : Rule.FirstOverlapSecond;
        return Rule.Undefined;
    }
}
