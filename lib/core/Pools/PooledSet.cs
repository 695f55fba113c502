namespace Quorvik.Core;

/// <summary>The copies of one prefab in a scope.</summary>
sealed class PooledSet(Prefab template, ObjectPoolScope scope, Transform home)
{
    readonly List<SceneObject> m_free = [];

    public Prefab Template => template;
    public ObjectPoolScope Scope => scope;
    public int FreeCount => m_free.Count;

    public SceneObject Take()
    {
        while (m_free.Count > 0)
            if (m_free.PopLast() is var free && free)
            {
                free.Get<PoolTag>()!.IsFree = false;
                return free;
            }
        return Make();
    }

    public void Give(SceneObject instance, PoolTag tag)
    {
        tag.IsFree = true;
        tag.Round++;
        instance.Active = false;
        instance.Get<Poolable>()?.OnDespawn();
        instance.Transform.SetParent(home);
        m_free.Add(instance);
    }

    public void Prewarm()
    {
        var instance = Make();
        instance.Get<PoolTag>()!.IsFree = true;
        m_free.Add(instance);
    }

    /// <summary>Resets the local position, rotation and scale, which the last user may have changed.</summary>
    public void RestorePose(SceneObject instance)
    {
        var (transform, sample) = (instance.Transform, template.Sample.Transform);
        transform.LocalScale = sample.LocalScale;
        transform.LocalRotation = sample.LocalRotation;
        if (transform is RectTransform rect && sample is RectTransform model) rect.AnchoredPosition = model.AnchoredPosition;
        else transform.LocalPosition = sample.LocalPosition;
    }

    public void Destroy()
    {
        foreach (var instance in m_free) instance.Destroy();
        m_free.Clear();
    }

    SceneObject Make()
    {
        var instance = template.Spawn(home, active: false);
        instance.Add(new PoolTag(this));
        return instance;
    }
}
