namespace Engine;

/// <summary>The structure of a piece of music, in seconds from its start. Voices that play the same piece use the same name.</summary>
/// <param name="Bars">Where the bars begin. Changes of label wait for the next bar.</param>
/// <param name="Starts">
/// The first number is where the piece begins if it hasn't been played for a while, the others are the starts of its phrases. With a
/// single number it always begins there.
/// </param>
public sealed record Phrasing(string Piece, float[] Bars, float[] Starts);
