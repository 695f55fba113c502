using Quorvik.Core;

/// <summary>What lies below a type, and whether nothing of it can be seen then.</summary>
readonly record struct WearablePriorityRule(WearablePriorityType Type, bool CullCompletely = false);

/// <summary>Which kinds of clothes cover which others.</summary>
sealed class WearablePriorityMap
{
    public enum Rule { Undefined, FirstOverlapSecond, FirstCullSecondCompletely }

    /// <summary>For each type those that it covers; the first rule for a type counts.</summary>
    public SerializableDictionary<WearablePriorityType, WearablePriorityRule[]> PriorityMap { get; init; } = [];

    /// <summary>Says nothing about the other way round.</summary>
    public Rule GetPriorityRule(WearablePriorityType first, WearablePriorityType second)
    {
        if (PriorityMap.TryGetValue(first, out var rules))
            foreach (var rule in rules)
                if (rule.Type == second) return rule.CullCompletely ? Rule.FirstCullSecondCompletely : Rule.FirstOverlapSecond;
        return Rule.Undefined;
    }
}
