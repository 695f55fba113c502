using Quorvik.Graphics.MeshUtils;

/// <summary>Stands beside a template's renderer, and puts what the wearer is like into its shape.</summary>
interface IMeshOverrideHandler
{
    Type DataType { get; }
    /// <param name="detail">Which of the template's meshes it is a copy of.</param>
    void ApplyMeshOverride(int detail, MeshData copy, object? data);
}
