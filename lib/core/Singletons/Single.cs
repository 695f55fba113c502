namespace Quorvik.Core;

/// <summary>
/// Gives static access to the only component of a class that can't derive from BaseSingleton:
/// <code>
/// public static FlyUpManager? Instance => Single&lt;FlyUpManager&gt;.Instance;
/// protected override void OnCreate() => Single&lt;FlyUpManager&gt;.Set(this);
/// </code>
/// </summary>
public static class Single<T> where T : Component
{
    static T? s_instance;

    /// <summary>The component that was set last; null after it was destroyed.</summary>
    public static T? Instance => s_instance ? s_instance : null;

    /// <summary>Valid until the component is destroyed or another one is set.</summary>
    public static void Set(T component)
    {
        s_instance = component;
        component.DestroyToken.Register(() =>
        {
            if (s_instance == component) s_instance = null;
        });
    }
}
