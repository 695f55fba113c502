using Quorvik.Graphics.MeshUtils;

/// <summary>
/// Changes the mesh of a template according to the wearer, for example to the mood. Belongs to the same object as the template's renderer.
/// </summary>
interface IMeshOverrideHandler
{
    Type DataType { get; }
    /// <summary>Returns an action that changes a copy of the mesh; it may run on any thread.</summary>
    Action<MeshData> GetMeshOverride(int detail, object? data);
}
