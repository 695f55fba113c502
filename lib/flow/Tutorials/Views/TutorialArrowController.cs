namespace Quorvik.Tutorial;

/// <summary>Any number of arrows, used again and again.</summary>
public sealed class TutorialArrowController(Colour colour, Colour rim) : Component
{
    readonly List<TutorialArrow> m_instances = [];

    public void Show(HighlightOrientation direction, string targetTag, int targetIndex = -1) =>
        GetHightlight().Show(direction, targetTag, targetIndex);

    public void Hide()
    {
        foreach (var arrow in m_instances) arrow.Hide();
    }

    /// <summary>One that is free.</summary>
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
