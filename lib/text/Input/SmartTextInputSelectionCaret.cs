namespace Quorvik.UI;

/// <summary>The caret of a text field, or what is selected in it; stands behind the text.</summary>
sealed class SmartTextInputSelectionCaret : Graphic
{
    readonly List<Rect> m_areas = [];

    public SmartTextInputSelectionCaret() => TakesPointers = false;

    /// <summary>Shows these from now on.</summary>
    public List<Rect> Begin()
    {
        m_areas.Clear();
        MarkVertices();
        return m_areas;
    }

    protected override void Fill(UiMesh mesh)
    {
        foreach (var area in m_areas) mesh.Quad(area, new(0, 0, 1, 1), Colour);
    }

    /// <summary>It moves with the text.</summary>
    protected override bool Cull(Rect? clip) => false;
}
