/// <summary>Extension methods for objects that may be null or destroyed.</summary>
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
        for (int i = 0; i < things?.Count; i++) things[i].SetActiveSafe(active);
    }

    public static void SetObjectsActiveSafe(this IReadOnlyList<Component?>? parts, bool active)
    {
        for (int i = 0; i < parts?.Count; i++) parts[i].SetActiveSafe(active);
    }
}
