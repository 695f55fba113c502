/// <summary>Finds controls that are so small and close together that a finger could press the wrong one.</summary>
static class FingerInspection
{
    /// <summary>Pixels by which a distance may be too short because of rounding.</summary>
    const float Tolerance = 1;

    public static IEnumerable<string> Faults(List<Selectable> controls)
    {
        // Lists can be scrolled without their bars.
        controls.RemoveAll(static control => control is Slider { ForPointersOnly: true });
        for (int i = 0; i < controls.Count; i++)
            for (int n = 0; n < i; n++)
            {
                Rect one = controls[n].Transform.OnScreen, other = controls[i].Transform.OnScreen;
                // A small control on a larger one takes the press, so their distance doesn't matter.
                if (one.Contains(other.Centre) || other.Contains(one.Centre)) continue;
                // The player can drag and zoom the map until a sign is away from other signs and from the panels.
                if (IsOnMap(controls[n]) || IsOnMap(controls[i])) continue;
                float away = FingerRoom.Between(controls[n], controls[i]);
                if (away < FingerRoom.Fingertip - Tolerance)
                    yield return $"{controls[n].Transform.Path} and {controls[i].Transform.Path} are {away:0} pixels apart";
            }
    }

    static bool IsOnMap(Selectable control) => control.Owner.GetAbove<MapIndicatorManager>() != null;
}
