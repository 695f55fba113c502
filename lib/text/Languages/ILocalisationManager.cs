namespace Quorvik.Localisation;

/// <summary>Translates keys into the player's language.</summary>
public interface ILocalisationManager
{
    string Translate(string? id);
    string TranslateWithParameter(string? id, params object[]? parameters);
    ISpriteField? TranslateSprite(string? id);
}
