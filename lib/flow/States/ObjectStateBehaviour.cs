using Quorvik.Core.Logging;

namespace Quorvik.TreeFlowManager;

/// <summary>
/// A state without its own scene. It uses an object in the scene of a state above, found by name or by a path such as "Root/Way/To/It".
/// This game doesn't use it.
/// </summary>
public sealed class ObjectStateBehaviour(string objectPath) : AHandlerStateBehaviour
{
    public override float LoadingProgress => m_handlers.ProgressCount == 0 ? 0 : m_handlers.LoadingProgress / m_handlers.ProgressCount;
    public override int TrackProgress(bool loading) => loading && m_handlers.ProgressCount > 1 ? 1 : 0;

    public override Task OnPush(FlowContext context)
    {
        m_handlers.Clear();
        var scene = Owner.GetBehaviourInParent<SceneStateBehaviour>()?.Scene;
        if (Find(scene) is { } target) m_handlers.Collect(target);
        else Log.Warning(LogID.FLOW_SYSTEM, "State '{0}' expects object '{1}' in '{2}' but not found!", Owner.Name, objectPath,
            scene?.Name);
        return m_handlers.Push(context);
    }

    public override async Task OnPop(FlowContext context)
    {
        await m_handlers.Pop(context);
        m_handlers.Clear();
    }

    /// <summary>Several root objects may have the same name; the first one that contains the rest of the path is used.</summary>
    SceneObject? Find(Scene? scene)
    {
        string[] way = objectPath.Split('/');
        foreach (var root in scene?.Roots ?? [])
            if (root.Name == way[0] && Follow(root, way) is { } found) return found;
        return null;
    }

    static SceneObject? Follow(SceneObject? at, string[] way)
    {
        for (int i = 1; i < way.Length && at != null; i++) at = Child(at, way[i]);
        return at;
    }

    static SceneObject? Child(SceneObject at, string name)
    {
        for (int i = 0; i < at.Transform.Count; i++)
            if (at.Transform[i].Owner.Name == name) return at.Transform[i].Owner;
        return null;
    }
}
