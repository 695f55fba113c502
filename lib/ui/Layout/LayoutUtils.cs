namespace Quorvik.UI;

/// <summary>Combines several layout elements by the same rules that apply to the elements on one object.</summary>
public static class LayoutUtils
{
    static readonly Func<ILayoutElement, float>
        s_minWidth = static element => element.Min(Axis.Width), s_minHeight = static element => element.Min(Axis.Height),
        s_preferredWidth = static element => element.Preferred(Axis.Width),
        s_preferredHeight = static element => element.Preferred(Axis.Height);

    public static float GetMinWidth(IReadOnlyList<ILayoutElement> elements) => GetLayoutProperty(elements, s_minWidth, 0);
    public static float GetMinHeight(IReadOnlyList<ILayoutElement> elements) => GetLayoutProperty(elements, s_minHeight, 0);

    public static float GetPreferredWidth(IReadOnlyList<ILayoutElement> elements) =>
        Math.Max(GetMinWidth(elements), GetLayoutProperty(elements, s_preferredWidth, 0));

    public static float GetPreferredHeight(IReadOnlyList<ILayoutElement> elements) =>
        Math.Max(GetMinHeight(elements), GetLayoutProperty(elements, s_preferredHeight, 0));

    /// <summary>
    /// Returns the largest value among the elements with the highest priority. Disabled elements and negative values are ignored.
    /// </summary>
    public static float GetLayoutProperty(IReadOnlyList<ILayoutElement> elements, Func<ILayoutElement, float> property, float defaultValue)
    {
        var (result, best) = (defaultValue, int.MinValue);
        for (int i = 0; i < elements.Count; i++)
        {
            var element = elements[i];
            if (element is Component { IsOn: false } || element.Priority < best) continue;
            float value = property(element);
            if (value < 0) continue;
            result = element.Priority > best ? value : Math.Max(value, result);
            best = element.Priority;
        }
        return result;
    }
}
