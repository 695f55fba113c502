namespace Quorvik.UI;

/// <summary>Consists of layers that run at the same time. The steps within a layer run one after the other.</summary>
public sealed class TweenSequence(params IReadOnlyList<ATweenBase>[] layers)
{
    internal void InitialisePropertyBindings(TweenPropertyHandler handler, SceneObject owner)
    {
        foreach (var layer in layers)
            foreach (var step in layer) step.InitialisePropertyBindings(handler, owner);
    }

    /// <summary>Returns null if there is nothing to play.</summary>
    internal Tween? GetSequence(TweenPropertyHandler handler)
    {
        Tween? sequence = null;
        foreach (var layer in layers)
        {
            if (IsEmpty(layer)) continue;
            sequence ??= Tween.Sequence();
            float position = 0;
            foreach (var step in layer)
            {
                if (!step.IsEmpty) step.ApplyTweens(sequence, position, handler);
                position += step.Duration;
            }
            // Add an empty call at the end, so that a final delay is included in the length.
            sequence.At(position, static () => { });
        }
        return sequence;
    }

    static bool IsEmpty(IReadOnlyList<ATweenBase> layer)
    {
        foreach (var step in layer)
            if (!step.IsEmpty) return false;
        return true;
    }
}
