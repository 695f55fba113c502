using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Creates copies of templates. Uses the object pool if the scene has one.</summary>
static class Templates
{
    public static T? Spawn<T>(Prefab template, Transform parent) where T : Poolable =>
        ObjectPoolManager.Exists ? ObjectPoolManager.Instance.SpawnPoolable<T>(template, parent) : template.Spawn(parent).Get<T>();

    public static void Despawn(Poolable copy)
    {
        if (ObjectPoolManager.Exists) ObjectPoolManager.Instance.DespawnPoolable(copy);
        else copy.Owner.Destroy();
    }
}
