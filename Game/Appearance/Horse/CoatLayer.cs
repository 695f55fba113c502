namespace Game;

/// <summary>One brush stroke over a part of the horse: where the mask lies below the coverage, within a second mask if given.</summary>
readonly record struct CoatLayer(uint Colour, float Opacity = 1, CoatMask Mask = CoatMask.All, float Coverage = 1, float Soft = 0.02f,
    CoatMask Within = CoatMask.All, float WithinCoverage = 1, float WithinSoft = 0.1f, HorsePart? Part = null, int Which = 0);
