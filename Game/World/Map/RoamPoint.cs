/// <summary>Where a horse may go next that has no plans; the links are numbers of other points.</summary>
sealed record RoamPoint(Vector3 Position, uint Locations, int[] Links);
