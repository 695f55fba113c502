namespace Quorvik.Tutorial;

/// <summary>Shows any number of arrows, and reuses them.</summary>
public sealed class TutorialArrowController(Colour colour, Colour rim) : Component
{
    readonly List<TutorialArrow> m_instances = [];

    public TutorialArrow Show(HighlightOrientation direction, string targetTag, int targetIndex = -1, Vector2 note = default)
    {
        var arrow = GetHightlight();
        arrow.Show(direction, targetTag, targetIndex, note);
        return arrow;
    }

    public void Hide()
    {
        foreach (var arrow in m_instances) arrow.Hide();
    }

    /// <summary>Returns an unused arrow.</summary>
    public TutorialArrow GetHightlight()
    {
        foreach (var arrow in m_instances)
            if (!arrow.Owner.Active) return arrow;
        var made = new TutorialArrow();
        m_instances.Add(made);
        Owner.Add(new Box("Arrow", Pin.At(Align.Centre, 76, 96), active: false)
        {
            new ArrowShape { Colour = colour, RimColour = rim, TakesPointers = false },
            made,
        });
        return made;
    }
}
