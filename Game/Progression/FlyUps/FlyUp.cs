using Quorvik.Core;

/// <summary>
/// An icon that flies to a counter. Several icons spread around their start, curve to the side, pause briefly and then fly to the same
/// target on different paths.
/// </summary>
class FlyUp : Poolable
{
    /// <summary>How far icons spread, in canvas units.</summary>
    const int CIRCLE_MIN = 30, CIRCLE_MAX = 80;
    /// <summary>How far icons curve to the side over a distance of CURVE_OFFSET_MAX, in canvas units.</summary>
    const int PERPENDICULAR_MAX = 250;
    const int CURVE_OFFSET_MAX = 1920;

    /// <summary>How far icons may turn aside from their places in the circle, in degrees.</summary>
    const int Turn = 5;

    /// <summary>Values over the duration of a flight: spread, share of the distance, curve to the side, and size.</summary>
    static readonly Curve
        s_radiusCurve = new((0, 0, 4, 4), (0.3f, 1, 0, 0), (0.55f, 1, 0, 0), (1, 0, -0.5f, 0)),
        s_distanceCurve = new((0, 0, 0, 0), (0.4f, 0.06f, 0.3f, 0.3f), (1, 1, 2.2f, 0)),
        s_offsetCurve = new((0, 0, 0, 0), (0.4f, 0.1f, 0.6f, 0.6f), (0.72f, 1, 0, 0), (1, 0, -3, 0)),
        s_scaleCurve = new((0, 0.4f, 3, 3), (0.3f, 1.15f, 0, 0), (0.8f, 1, 0, 0), (1, 0.6f, -2, 0));

    Routine? m_movement;

    /// <param name="MaxDelay">The longest pause; DelayPosition is the share of the flight at which it occurs.</param>
    /// <param name="Index">The number of this icon among those that fly together.</param>
    public readonly record struct Flight(
        Vector2 From, Vector2 To, float Seconds, float MaxDelay, float DelayPosition, int Index, int Total);

    /// <summary>Positions are relative to the parent. The item is only used by icons that can show one.</summary>
    public virtual void Fly(Flight flight, string? itemID)
    {
        m_movement?.Stop();
        m_movement = Run(stop => DoMovement(flight, stop));
    }

    public override void OnDespawn() => m_movement?.Stop();

    async Task DoMovement(Flight flight, CancellationToken stop)
    {
        var at = (RectTransform)Transform;
        var way = flight.To - flight.From;
        var fan = Fan(flight.Index, flight.Total);
        var swing = Swing(way, fan);
        float delay = (way.Length() - (way + fan).Length() + CIRCLE_MAX) / (2 * CIRCLE_MAX) * flight.MaxDelay;
        bool isAlone = flight.Total < 2, hasPaused = false;
        for (float time = 0; time < flight.Seconds; time += Clock.RealDelta)
        {
            float share = time / flight.Seconds;
            if (!hasPaused && share >= flight.DelayPosition)
            {
                hasPaused = true;
                await Loop.Delay(delay, TimeKind.Real, stop);
            }
            var place = flight.From + way * s_distanceCurve.At(share);
            at.AnchoredPosition = isAlone ? place : place + fan * s_radiusCurve.At(share) + swing * s_offsetCurve.At(share);
            at.LocalScale = new(s_scaleCurve.At(share), s_scaleCurve.At(share), 1);
            await Loop.NextFrame(stop);
        }
        Owner.Active = false;
    }

    /// <summary>Distributes the icons around their start with slight random differences.</summary>
    static Vector2 Fan(int index, int total)
    {
        float degrees = (float)index / total * 360 + Dice.Random.Next(-Turn, Turn);
        return Vector2.Transform(new(0, Dice.Random.Next(CIRCLE_MIN, CIRCLE_MAX)), Matrix3x2.CreateRotation(degrees * MathF.PI / 180));
    }

    /// <summary>Curves to the side on which the icon has spread; more for longer distances.</summary>
    static Vector2 Swing(Vector2 way, Vector2 fan)
    {
        float length = way.Length();
        if (length < 1e-5f) return Vector2.Zero;
        var aside = new Vector2(way.Y, -way.X) / length;
        float distance = Vector2.Dot(fan, aside);
        return aside * (distance / CIRCLE_MAX * PERPENDICULAR_MAX * length / CURVE_OFFSET_MAX);
    }
}
