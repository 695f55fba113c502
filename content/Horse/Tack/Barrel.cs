namespace Content;

using HorseMotion;

/// <summary>
/// Coordinates on the horse's trunk for fitting tack: X is the distance ahead of the saddle's deepest point, Y the distance from the spine
/// along the skin (negative on the left). Hollows are bridged, as cloth and leather would do.
/// </summary>
sealed class Barrel
{
    const int Slices = 41, Rays = 61;
    const float Step = 0.02f, First = -0.36f;

    /// <summary>Position of the saddle's deepest point, at which the saddle doesn't touch the shoulders.</summary>
    public static readonly float Middle = Joints.Withers.Z - 0.325f;

    readonly Vector3[,] m_skin = new Vector3[Slices, Rays];
    readonly float[,] m_down = new float[Slices, Rays];

    public Barrel()
    {
        var reach = new float[Slices, Rays];
        Parallel.For(0, Slices, i =>
        {
            for (int k = 0; k < Rays; k++) reach[i, k] = Vector3.Distance(Saddler.Out(Core(i), Direction(k), 0.42f), Core(i));
        });
        for (int round = 0; round < 12; round++) reach = Bridged(reach);
        for (int i = 0; i < Slices; i++)
            for (int k = 0; k < Rays; k++)
            {
                m_skin[i, k] = Core(i) + Direction(k) * reach[i, k];
                m_down[i, k] = k == 0 ? 0 : m_down[i, k - 1] + Vector3.Distance(m_skin[i, k], m_skin[i, k - 1]);
            }
    }

    static Vector3 Core(int slice) => new(0, Joints.Back.Y - 0.16f, Middle + First + slice * Step);
    static Vector3 Direction(int ray) => new(MathF.Sin(ray * MathF.PI / (Rays - 1)), MathF.Cos(ray * MathF.PI / (Rays - 1)), 0);

    /// <summary>Fills the hollows, but only down to the elbows: below them, the legs would pull the girth away from the belly.</summary>
    static float[,] Bridged(float[,] reach)
    {
        var next = (float[,])reach.Clone();
        for (int i = 1; i < Slices - 1; i++)
            for (int k = 0; k < Rays * 0.6f; k++) next[i, k] = MathF.Max(reach[i, k], (reach[i - 1, k] + reach[i + 1, k]) / 2);
        return next;
    }

    /// <summary>Returns the distance from the spine to the middle of the belly.</summary>
    public float Around(float ahead) => Between(ahead, slice => new(m_down[slice, Rays - 1])).X;

    public StrapPoint At(Vector2 at, float lift)
    {
        const float SampleDistance = 0.025f;
        var up = Vector3.Normalize(Vector3.Cross(Skin(at + new Vector2(SampleDistance, 0)) - Skin(at - new Vector2(SampleDistance, 0)),
            Skin(at + new Vector2(0, SampleDistance)) - Skin(at - new Vector2(0, SampleDistance))));
        return new(Skin(at) + up * lift, up);
    }

    Vector3 Skin(Vector2 at) => Between(at.X, slice =>
    {
        float around = m_down[slice, Rays - 1], down = MathF.IEEERemainder(at.Y, 2 * around);
        int k = 1;
        while (k < Rays - 1 && m_down[slice, k] < MathF.Abs(down)) k++;
        var place = Vector3.Lerp(m_skin[slice, k - 1], m_skin[slice, k],
            (MathF.Abs(down) - m_down[slice, k - 1]) / (m_down[slice, k] - m_down[slice, k - 1]));
        return place with { X = place.X * MathF.Sign(down) };
    });

    static Vector3 Between(float ahead, Func<int, Vector3> of)
    {
        float at = (ahead - First) / Step;
        int slice = Math.Clamp((int)at, 0, Slices - 2);
        return Vector3.Lerp(of(slice), of(slice + 1), at - slice);
    }
}
