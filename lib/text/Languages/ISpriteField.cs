namespace Quorvik.Localisation;

/// <summary>A picture that belongs to a language, wherever it lies.</summary>
public interface ISpriteField;
