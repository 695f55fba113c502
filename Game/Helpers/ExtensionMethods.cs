/// <summary>For things that may be missing or gone.</summary>
static class ExtensionMethods
{
    public static void SetActiveSafe(this SceneObject? thing, bool active)
    {
        if (thing) thing.Active = active;
    }

    public static void SetActiveSafe(this Component? part, bool active)
    {
        if (part) part.Owner.Active = active;
    }

    public static void SetObjectsActiveSafe(this IReadOnlyList<SceneObject?>? things, bool active)
    {
        foreach (var thing in things ?? []) thing.SetActiveSafe(active);
    }

    public static void SetObjectsActiveSafe(this IReadOnlyList<Component?>? parts, bool active)
    {
        foreach (var part in parts ?? []) part.SetActiveSafe(active);
    }
}
