namespace Quorvik.Core;

/// <summary>Names the place of an object in its tree.</summary>
public static class TransformUtils
{
    /// <summary>"Horse/Body/Arm".</summary>
    public static string GetFullPath(this Transform transform) => transform.Path;

    /// <summary>"Body/Arm" below the root "Horse"; the full path when that is no ancestor.</summary>
    public static string GetFullPathToRoot(this Transform transform, Transform root)
    {
        string path = transform.Owner.Name;
        for (var above = transform.Parent; above != null && above != root; above = above.Parent) path = $"{above.Owner.Name}/{path}";
        return path;
    }
}
