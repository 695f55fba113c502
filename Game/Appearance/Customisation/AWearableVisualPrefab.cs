/// <summary>A wearable. Belongs to the root of its template; only its reference and its values matter.</summary>
abstract class AWearableVisualPrefab : Component
{
    /// <summary>A name by which other wearables choose their variant when they are worn together with this one.</summary>
    public string Tag { get; init; } = "";

    public override string ToString() => Owner.Name;
}

/// <summary>A wearable that can be a variant of another one.</summary>
abstract class AWearableVisualLeafPrefab : AWearableVisualPrefab;
