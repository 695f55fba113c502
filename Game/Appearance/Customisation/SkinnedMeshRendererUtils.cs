using Quorvik.Core;

static class SkinnedMeshRendererUtils
{
    /// <summary>Binds a renderer to the bones with the same path below another root. Bones that are missing there become null.</summary>
    public static void RemapBones(SkinnedRenderer source, Transform sourceRootTransform, SkinnedRenderer dest,
        Transform destRootTransform)
    {
        Transform? Match(Transform? bone) => bone == null ? null
            : bone == sourceRootTransform ? destRootTransform : destRootTransform.Find(bone.GetFullPathToRoot(sourceRootTransform));
        dest.RootBone = Match(source.RootBone);
        dest.Bones = [.. source.Bones.Select(Match)];
    }
}
