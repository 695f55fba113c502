namespace Quorvik.UI;

/// <summary>Lets its object be as large as another element of it wants, but no larger than this; 0 or less is no limit.</summary>
public sealed class MaxSizeLayoutElement(float maxWidth = -1, float maxHeight = -1) : CanvasPart, ILayoutElement
{
    ILayoutElement? m_mainLayoutElement;

    int ILayoutElement.Priority => 2;

    float ILayoutElement.Preferred(Axis axis)
    {
        float most = axis == Axis.Width ? maxWidth : maxHeight;
        return most > 0 && Main?.Preferred(axis) is >= 0 and var wanted ? Math.Min(wanted, most) : -1;
    }

    ILayoutElement? Main
    {
        get
        {
            if (m_mainLayoutElement != null) return m_mainLayoutElement;
            foreach (var part in Owner)
                if (part is ILayoutElement element && element != this) return m_mainLayoutElement = element;
            return null;
        }
    }
}
