using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>Something a button can show; it holds one of each kind.</summary>
public interface ISuperButtonContent;

/// <summary>Shown as it is.</summary>
public readonly record struct SuperButtonText(string Text) : ISuperButtonContent;

/// <summary>A text by its key.</summary>
public readonly record struct SuperButtonLocalisedText(string Key, object[]? Parameters = null) : ISuperButtonContent
{
    public SuperButtonLocalisedText(LocalisedValue value) : this(value.Key, value.Params) { }
}

/// <summary>A picture; none brings back the one of the template.</summary>
/// <param name="IsArrow">Points on the other way where texts begin at the right.</param>
public readonly record struct SuperButtonImage(Sprite? Image, bool IsArrow = false) : ISuperButtonContent;

/// <summary>A price in a currency of the game, with markup.</summary>
/// <param name="Write">Asked again when the player's language changes.</param>
public readonly record struct SuperButtonCostText(Func<string> Write) : ISuperButtonContent
{
    public SuperButtonCostText(string text) : this(() => text) { }

    public string Text => Write();
}

/// <summary>A price in real money.</summary>
/// <param name="Write">Asked again when the player's language changes.</param>
public readonly record struct SuperButtonRealCostText(Func<string> Write) : ISuperButtonContent
{
    public SuperButtonRealCostText(string text) : this(() => text) { }

    public string Text => Write();
}

/// <summary>A colour by its name.</summary>
public readonly record struct SuperButtonMasterColour(string Key) : ISuperButtonContent;
