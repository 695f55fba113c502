namespace Engine;

/// <summary>Adds components to existing lists.</summary>
public static class SceneObjectUtils
{
    /// <summary>Adds all components of this class or interface on the object itself.</summary>
    public static void GetComponentsList<T>(this SceneObject sceneObject, List<T> targetList) where T : class
    {
        foreach (var component in sceneObject.Components)
            if (component is T found) targetList.Add(found);
    }

    /// <summary>Also adds those of the objects below it, depth first.</summary>
    public static void GetAllBelow<T>(this SceneObject sceneObject, List<T> targetList, bool inactive = true) where T : class
    {
        if (!inactive && !sceneObject.IsActive) return;
        sceneObject.GetComponentsList(targetList);
        var place = sceneObject.Transform;
        for (int i = 0; i < place.Count; i++) place[i].Owner.GetAllBelow(targetList, inactive);
    }
}
