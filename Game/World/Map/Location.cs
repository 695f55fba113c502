/// <summary>One of the seven locations; the bit stands for it wherever several are named at once.</summary>
/// <param name="Parts">Its own places by name, in the order of their numbers.</param>
sealed record Location(string Id, uint Bit, Vector3 Centre, string[] Parts);
