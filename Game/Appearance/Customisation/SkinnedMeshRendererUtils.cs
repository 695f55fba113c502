using Quorvik.Core;

static class SkinnedMeshRendererUtils
{
    /// <summary>Gives a renderer the bones of the same names below another root; what is missing there stays empty.</summary>
    public static void RemapBones(SkinnedRenderer source, Transform sourceRootTransform, SkinnedRenderer dest,
        Transform destRootTransform)
    {
        Transform? Match(Transform? bone) => bone == null ? null
            : bone == sourceRootTransform ? destRootTransform : destRootTransform.Find(bone.GetFullPathToRoot(sourceRootTransform));
        dest.RootBone = Match(source.RootBone);
        dest.Bones = [.. source.Bones.Select(Match)];
    }
}
