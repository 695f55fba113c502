namespace Quorvik.Localisation;

/// <summary>A reference to a picture that depends on the language.</summary>
public interface ISpriteField;
