namespace Engine;

/// <summary>Asks the components of an object for its size, once per layout pass.</summary>
static class Measures
{
    public static Measure Of(RectTransform at, Axis axis, int pass)
    {
        ref var state = ref at.State;
        if (axis == Axis.Width)
        {
            if (state.WidthOf != pass) (state.WidthOf, state.Width) = (pass, MeasureParts(at, axis));
            return state.Width;
        }
        if (state.HeightOf != pass) (state.HeightOf, state.Height) = (pass, MeasureParts(at, axis));
        return state.Height;
    }

    static Measure MeasureParts(RectTransform at, Axis axis)
    {
        var (min, preferred, flexible) = (Opinion.None, Opinion.None, Opinion.None);
        bool sizesItself = false;
        foreach (var part in at.Owner.Components)
        {
            if (!part.Enabled) continue;
            sizesItself |= part is ILayoutControl and not ILayoutElement && !(part is SizeFitter fitter && (fitter.Fits & axis) == 0);
            if (part is not ILayoutElement element) continue;
            int priority = element.Priority;
            min = min.Or(element.Min(axis), priority);
            preferred = preferred.Or(element.Preferred(axis), priority);
            flexible = flexible.Or(element.Flexible(axis), priority);
        }
        // A size in the pin overrides the contents, but not a LayoutElement.
        if (preferred.Priority < 1 && !sizesItself && at.PinnedSize(axis) is >= 0 and var pinned)
        {
            preferred = new(pinned, 0);
            if (min.Priority < 1) min = preferred;
        }
        return new(min.Value, preferred.Value, flexible.Value);
    }

    readonly record struct Opinion(float Value, int Priority)
    {
        public static readonly Opinion None = new(-1, int.MinValue);

        public Opinion Or(float value, int priority)
        {
            if (value < 0 || priority < Priority) return this;
            return priority > Priority ? new(value, priority) : new(Math.Max(value, Value), priority);
        }
    }
}
