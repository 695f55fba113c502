/// <summary>One of the seven regions. Its bit is used in masks.</summary>
/// <param name="Label">The position of its name on the large map.</param>
/// <param name="Parts">The names of its parts, in the order of their numbers.</param>
sealed record Location(string Id, uint Bit, Vector3 Centre, Vector3 Label, string[] Parts);
