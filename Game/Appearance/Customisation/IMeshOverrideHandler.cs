using Quorvik.Graphics.MeshUtils;

/// <summary>Stands beside a template's renderer, and puts what the wearer is like into its shape.</summary>
interface IMeshOverrideHandler
{
    Type DataType { get; }
    /// <summary>What is to be done with a copy of one of the template's meshes; it may be done on any thread.</summary>
    Action<MeshData> GetMeshOverride(int detail, object? data);
}
