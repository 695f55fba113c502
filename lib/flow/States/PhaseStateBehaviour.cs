using Quorvik.Core;

namespace Quorvik.TreeFlowManager;

/// <summary>Loads the contents of several states in advance, and keeps them until the phase ends. This game doesn't use it.</summary>
public sealed class PhaseStateBehaviour(params FlowState[] loadableStates) : FlowStateBehaviour
{
    readonly List<IPhaseStateLoadableBehavior> m_begun = [];
    List<IPhaseStateLoadableBehavior>? m_validPhaseStateLoadableBehaviours;

    public override float LoadingProgress
    {
        get
        {
            float sum = 0;
            foreach (var part in Parts) sum += part.LoadingProgress;
            return sum / Math.Max(1, Parts.Count);
        }
    }

    public override float UnloadingProgress
    {
        get
        {
            float sum = 0;
            foreach (var part in Parts) sum += part.UnloadingProgress;
            return sum / Math.Max(1, Parts.Count);
        }
    }

    /// <summary>The states that exist on this platform and have something to load.</summary>
    List<IPhaseStateLoadableBehavior> Parts => m_validPhaseStateLoadableBehaviours ??= [.. loadableStates
        .Where(state => state.PlatformTarget.IsValidForActivePlatform())
        .Select(state => state.Behaviour)
        .OfType<IPhaseStateLoadableBehavior>()];

    public override int TrackProgress(bool loading) => Parts.Count > 1 ? 1 : 0;

    public override async Task OnPush(FlowContext context)
    {
        if (m_begun.Count > 0) return;
        foreach (var part in Parts)
        {
            m_begun.Add(part);
            await part.Load(context);
        }
    }

    /// <summary>Also works if loading was interrupted: only what has been started is unloaded.</summary>
    public override async Task OnPop(FlowContext context)
    {
        for (int i = m_begun.Count - 1; i >= 0; i--) await m_begun[i].Unload();
        m_begun.Clear();
    }
}
