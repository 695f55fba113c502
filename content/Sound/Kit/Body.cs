using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Content.Sounds;

/// <summary>A set of resonances that is excited by a force.</summary>
sealed class Body
{
    // Four resonances are calculated at once.
    readonly Vector256<double>[] m_turn, m_loss, m_feed, m_now, m_before;

    public Body(params ReadOnlySpan<Mode> modes)
    {
        const int together = 4;
        int count = (modes.Length + together - 1) / together;
        double[] turn = new double[count * together], loss = new double[turn.Length], feed = new double[turn.Length];
        for (int i = 0; i < modes.Length; i++)
        {
            double angle = 2 * Math.PI * modes[i].Hz / Tape.Rate, shrink = Glide.Decay(1.0 / Tape.Rate, modes[i].Ring);
            turn[i] = 2 * shrink * Math.Cos(angle);
            loss[i] = shrink * shrink;
            feed[i] = modes[i].Gain * Math.Sin(angle);
        }
        (m_turn, m_loss, m_feed) = (Packed(turn), Packed(loss), Packed(feed));
        (m_now, m_before) = (new Vector256<double>[count], new Vector256<double>[count]);
        static Vector256<double>[] Packed(double[] values) => MemoryMarshal.Cast<double, Vector256<double>>(values).ToArray();
    }

    public double Step(double force)
    {
        var sum = Vector256<double>.Zero;
        for (int i = 0; i < m_now.Length; i++)
        {
            var next = m_turn[i] * m_now[i] - m_loss[i] * m_before[i] + m_feed[i] * force;
            (m_before[i], m_now[i]) = (m_now[i], next);
            sum += next;
        }
        return Vector256.Sum(sum);
    }

    /// <summary>
    /// Returns the force of a knock. The contact of a hard object is short and excites high frequencies, that of a soft one only low
    /// frequencies.
    /// </summary>
    public static double Knock(double time, double contact) =>
        time >= 0 && time < contact ? Math.Sin(Math.PI * time / contact) * Math.PI / (2 * contact * Tape.Rate) : 0;
}
