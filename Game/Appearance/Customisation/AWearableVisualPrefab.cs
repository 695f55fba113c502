/// <summary>Something to wear; stands on the root of its template, and only its identity and its values count.</summary>
abstract class AWearableVisualPrefab : Component
{
    /// <summary>What others go by when they look different beside it.</summary>
    public string Tag { get; init; } = "";

    public override string ToString() => Owner.Name;
}

/// <summary>The kinds that a variant can show.</summary>
abstract class AWearableVisualLeafPrefab : AWearableVisualPrefab;
