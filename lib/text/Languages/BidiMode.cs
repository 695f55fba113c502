namespace Quorvik.Localisation;

/// <summary>Where lines begin, and whether letters are joined and turned round for it.</summary>
public enum BidiMode { Off, DetectFromText, LeftToRight, RightToLeft }
