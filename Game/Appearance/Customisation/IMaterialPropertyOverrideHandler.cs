using Quorvik.Graphics.MeshUtils;

/// <summary>Stands beside a template's renderer, and puts what the wearer is like into its materials.</summary>
interface IMaterialPropertyOverrideHandler
{
    /// <summary>The character keeps one object of each type for its handlers.</summary>
    Type DataType { get; }
    bool WillOverrideMaterialSlot(int materialSlotIndex);
    /// <param name="target">A material of the wearer's own, or values that lie over a shared one.</param>
    void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data);
}

/// <summary>Stands beside a template's renderer, and puts what the wearer is like into its shape.</summary>
interface IMeshOverrideHandler
{
    Type DataType { get; }
    /// <param name="detail">Which of the template's meshes it is a copy of.</param>
    void ApplyMeshOverride(int detail, MeshData copy, object? data);
}

/// <summary>One colour for a whole wearer.</summary>
sealed record BaseColourOverrideData(Colour BaseColour);

sealed class BaseColourOverrideHandler : Component, IMaterialPropertyOverrideHandler
{
    static readonly NameId s_baseColour = "_BaseColor";

    public int MaterialSlotIndex { get; init; }
    public Type DataType => typeof(BaseColourOverrideData);

    public bool WillOverrideMaterialSlot(int materialSlotIndex) => materialSlotIndex == MaterialSlotIndex;

    public void ApplyMaterialPropertyOverride(int materialSlotIndex, PropertySet target, object? data)
    {
        if (data is BaseColourOverrideData colour) target[s_baseColour] = colour.BaseColour;
    }
}
