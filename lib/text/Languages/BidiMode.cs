namespace Quorvik.Localisation;

/// <summary>The writing direction of a text. Off also switches off the joining of letters.</summary>
public enum BidiMode { Off, DetectFromText, LeftToRight, RightToLeft }
