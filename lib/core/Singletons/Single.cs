namespace Quorvik.Core;

/// <summary>
/// The living component of a class that has another base than BaseSingleton:
/// <code>
/// public static FlyUpManager? Instance => Single&lt;FlyUpManager&gt;.Instance;
/// protected override void OnCreate() => Single&lt;FlyUpManager&gt;.Set(this);
/// </code>
/// </summary>
public static class Single<T> where T : Component
{
    static T? s_instance;

    /// <summary>The one that was made last; null when it is gone.</summary>
    public static T? Instance => s_instance ? s_instance : null;

    /// <summary>Until it is destroyed, or another one is made.</summary>
    public static void Set(T component)
    {
        s_instance = component;
        component.DestroyToken.Register(() =>
        {
            if (s_instance == component) s_instance = null;
        });
    }
}
