using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>Something that a button can show. A button has at most one content of each type.</summary>
public interface ISuperButtonContent;

/// <summary>A text that is shown unchanged.</summary>
public readonly record struct SuperButtonText(string Text) : ISuperButtonContent;

/// <summary>A text that is translated.</summary>
public readonly record struct SuperButtonLocalisedText(string Key, object[]? Parameters = null) : ISuperButtonContent
{
    public SuperButtonLocalisedText(LocalisedValue value) : this(value.Key, value.Params) { }
}

/// <summary>An image. Null restores the template's own image.</summary>
/// <param name="IsArrow">True mirrors the image in languages that are written from right to left.</param>
public readonly record struct SuperButtonImage(Sprite? Image, bool IsArrow = false) : ISuperButtonContent;

/// <summary>A price in one of the game's currencies. The text can contain markup.</summary>
/// <param name="Write">Returns the text. Called again after a change of the language.</param>
public readonly record struct SuperButtonCostText(Func<string> Write) : ISuperButtonContent
{
    public SuperButtonCostText(string text) : this(() => text) { }

    public string Text => Write();
}

/// <summary>A price in real money.</summary>
/// <param name="Write">Returns the text. Called again after a change of the language.</param>
public readonly record struct SuperButtonRealCostText(Func<string> Write) : ISuperButtonContent
{
    public SuperButtonRealCostText(string text) : this(() => text) { }

    public string Text => Write();
}

/// <summary>A named colour of the palette.</summary>
public readonly record struct SuperButtonMasterColour(string Key) : ISuperButtonContent;
