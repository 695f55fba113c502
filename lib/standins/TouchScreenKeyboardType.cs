namespace Quorvik.StandIns;

/// <summary>Which keys the on-screen keyboard offers.</summary>
public enum TouchScreenKeyboardType
{
    Default, ASCIICapable, NumbersAndPunctuation, URL, NumberPad, PhonePad, NamePhonePad, EmailAddress,
}
