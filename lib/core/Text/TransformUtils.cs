namespace Quorvik.Core;

/// <summary>Returns the path of an object in the scene tree.</summary>
public static class TransformUtils
{
    /// <summary>For example "Horse/Body/Arm".</summary>
    public static string GetFullPath(this Transform transform) => transform.Path;

    /// <summary>For example "Body/Arm" below the root "Horse". Returns the full path if root is no ancestor.</summary>
    public static string GetFullPathToRoot(this Transform transform, Transform root)
    {
        string path = transform.Owner.Name;
        for (var above = transform.Parent; above != null && above != root; above = above.Parent) path = $"{above.Owner.Name}/{path}";
        return path;
    }
}
