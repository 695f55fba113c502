using Quorvik.UI;

/// <summary>Finds controls that are so small and close together that a finger could press the wrong one.</summary>
static class FingerInspection
{
    /// <summary>The width of a fingertip (9 mm) on the smallest supported screen, as a share of its height.</summary>
    const float Fingertip = 1 / 12f;
    /// <summary>The least distance in fingertips. Below 1, because the keys of the on-screen keyboard are a little closer.</summary>
    const float Least = 0.9f;

    public static IEnumerable<string> Faults(List<Selectable> controls)
    {
        float tip = Display.Size.Y * Fingertip;
        // The bar of a list can be pressed anywhere along its length, and lists can also be moved without it.
        controls.RemoveAll(static control => control is Slider);
        for (int i = 0; i < controls.Count; i++)
            for (int n = 0; n < i; n++)
            {
                Rect one = controls[n].Transform.OnScreen, other = controls[i].Transform.OnScreen;
                // A small control on a larger one takes the press, so their distance doesn't matter.
                if (one.Contains(other.Centre) || other.Contains(one.Centre)) continue;
                float away = (Middle(one, other.Centre, tip) - Middle(other, one.Centre, tip)).Length();
                if (away >= tip * Least) continue;
                yield return $"{controls[n].Transform.Path} and {controls[i].Transform.Path} are {away:0} pixels apart";
            }
    }

    /// <summary>Returns the point nearest to the given one at which a whole fingertip is on the control.</summary>
    static Vector2 Middle(Rect control, Vector2 point, float tip)
    {
        var room = Vector2.Max(control.Size - new Vector2(tip), Vector2.Zero) / 2;
        return Vector2.Clamp(point, control.Centre - room, control.Centre + room);
    }
}
