namespace Quorvik.UI;

/// <summary>
/// Shows a list with a single template: `new ScrollGridItems&lt;Horse&gt;(horses, HorseCard.Build, (cell, horse) => ...)`.
/// </summary>
public sealed class ScrollGridItems<T>(IReadOnlyList<T> items, Func<SceneObject> template, Action<ScrollGridObject, T> show)
    : IScrollGridProvider
{
    readonly Prefab m_template = Prefab.Of(template);

    public int ScrollGridItemCount() => items.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => m_template;
    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex) => show(cell, items[itemIndex]);
}
