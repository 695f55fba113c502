namespace Engine;

/// <summary>Tests boxes and balls against the planes of a view, whose normals point inwards.</summary>
readonly struct ViewPlanes
{
    readonly Plane m_left, m_right, m_bottom, m_top, m_near, m_far;

    public ViewPlanes(ReadOnlySpan<Plane> six) =>
        (m_left, m_right, m_bottom, m_top, m_near, m_far) = (six[0], six[1], six[2], six[3], six[4], six[5]);

    public InView See(Vector3 centre, Vector3 half)
    {
        var sight = InView.Whole;
        return Cuts(m_left, centre, half, ref sight) || Cuts(m_right, centre, half, ref sight) || Cuts(m_near, centre, half, ref sight)
            || Cuts(m_bottom, centre, half, ref sight) || Cuts(m_top, centre, half, ref sight) || Cuts(m_far, centre, half, ref sight)
            ? InView.None : sight;
    }

    public bool Sees(Vector3 centre, float radius) =>
        Plane.DotCoordinate(m_left, centre) > -radius && Plane.DotCoordinate(m_right, centre) > -radius
        && Plane.DotCoordinate(m_near, centre) > -radius && Plane.DotCoordinate(m_bottom, centre) > -radius
        && Plane.DotCoordinate(m_top, centre) > -radius && Plane.DotCoordinate(m_far, centre) > -radius;

    static bool Cuts(in Plane plane, Vector3 centre, Vector3 half, ref InView sight)
    {
        float away = Plane.DotCoordinate(plane, centre), reach = Vector3.Dot(Vector3.Abs(plane.Normal), half);
        if (away < reach) sight = InView.Part;
        return away < -reach;
    }
}

/// <summary>How much of a box is in view.</summary>
enum InView { None, Part, Whole }
