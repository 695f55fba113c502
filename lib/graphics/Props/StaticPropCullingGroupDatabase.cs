namespace Quorvik.Graphics;

/// <summary>The maximum distance of each culling group.</summary>
public sealed class StaticPropCullingGroupDatabase(params StaticPropCullingGroupDatabase.CullingGroupData[] groups)
{
    public const int GroupCount = 8;

    /// <param name="CullDistance">In metres from the camera.</param>
    public readonly record struct CullingGroupData(string Name, float CullDistance);

    public CullingGroupData GetCullingGroupData(int id) => id < groups.Length ? groups[id] : default;

    public string GetCullingGroupDataDisplayName(int id)
    {
        var data = GetCullingGroupData(id);
        return string.IsNullOrEmpty(data.Name) ? $"Undefined {id} ({data.CullDistance})" : $"{data.Name} ({data.CullDistance})";
    }
}
