namespace Engine;

/// <summary>How a piece of music is divided, in seconds from its start. All voices that play it name the same piece.</summary>
/// <param name="Bars">Where bars begin. Changes of label wait for the next one.</param>
/// <param name="Starts">Where the piece begins when it hasn't been heard for a while, then where its phrases begin. With a single
/// one it always begins there.</param>
public sealed record Phrasing(string Piece, float[] Bars, float[] Starts);
