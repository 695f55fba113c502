namespace Content;

/// <summary>The sum of the squared distances to a set of planes.</summary>
struct Quadric
{
    double m_xx, m_xy, m_xz, m_xw, m_yy, m_yz, m_yw, m_zz, m_zw, m_ww;

    /// <summary>The total weight of all planes.</summary>
    public readonly double Weight => m_xx + m_yy + m_zz;

    public void Add(Vector3 normal, Vector3 through, double weight)
    {
        double x = normal.X, y = normal.Y, z = normal.Z, w = -Vector3.Dot(normal, through);
        m_xx += weight * x * x; m_xy += weight * x * y; m_xz += weight * x * z; m_xw += weight * x * w;
        m_yy += weight * y * y; m_yz += weight * y * z; m_yw += weight * y * w;
        m_zz += weight * z * z; m_zw += weight * z * w; m_ww += weight * w * w;
    }

    public void Add(in Quadric other)
    {
        m_xx += other.m_xx; m_xy += other.m_xy; m_xz += other.m_xz; m_xw += other.m_xw;
        m_yy += other.m_yy; m_yz += other.m_yz; m_yw += other.m_yw;
        m_zz += other.m_zz; m_zw += other.m_zw; m_ww += other.m_ww;
    }

    public readonly double At(Vector3 p) =>
        m_xx * p.X * p.X + m_yy * p.Y * p.Y + m_zz * p.Z * p.Z + m_ww
        + 2 * (m_xy * p.X * p.Y + m_xz * p.X * p.Z + m_yz * p.Y * p.Z + m_xw * p.X + m_yw * p.Y + m_zw * p.Z);
}
