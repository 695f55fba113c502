namespace Engine;

/// <summary>Collects components into lists, which may hold others already.</summary>
public static class SceneObjectUtils
{
    /// <summary>All of this class, base or interface that stand on the object itself.</summary>
    public static void GetComponentsList<T>(this SceneObject sceneObject, List<T> targetList) where T : class
    {
        foreach (var component in sceneObject.Components)
            if (component is T found) targetList.Add(found);
    }

    /// <summary>Also those on the objects below it, depth first.</summary>
    public static void GetAllBelow<T>(this SceneObject sceneObject, List<T> targetList, bool inactive = true) where T : class
    {
        if (!inactive && !sceneObject.IsActive) return;
        sceneObject.GetComponentsList(targetList);
        var place = sceneObject.Transform;
        for (int i = 0; i < place.Count; i++) place[i].Owner.GetAllBelow(targetList, inactive);
    }
}
