namespace Quorvik.UI;

/// <summary>Draws the caret or the selection of a text field, behind the text.</summary>
sealed class SmartTextInputSelectionCaret : Graphic
{
    readonly List<Rect> m_areas = [];

    public SmartTextInputSelectionCaret() => TakesPointers = false;

    /// <summary>Returns the emptied list of rectangles to fill.</summary>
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

    /// <summary>Never culled, because it moves together with the text.</summary>
    protected override bool Cull(Rect? clip) => false;
}
