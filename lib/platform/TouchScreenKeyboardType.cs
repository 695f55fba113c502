namespace Quorvik.Platform;

/// <summary>Which keys a text on the screen's keyboard is written with.</summary>
public enum TouchScreenKeyboardType
{
    Default, ASCIICapable, NumbersAndPunctuation, URL, NumberPad, PhonePad, NamePhonePad, EmailAddress,
}
