namespace Quorvik.UI;

/// <summary>Layers that run side by side; the steps of each run one after the other.</summary>
public sealed class TweenSequence(params IReadOnlyList<ATweenBase>[] layers)
{
    internal void InitialisePropertyBindings(TweenPropertyHandler handler, SceneObject owner)
    {
        foreach (var layer in layers)
            foreach (var step in layer) step.InitialisePropertyBindings(handler, owner);
    }

    /// <summary>Null when there is nothing to play.</summary>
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
            // A pause at the end counts as well.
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
