namespace Quorvik.UI;

/// <summary>What a field is for; sets its other properties.</summary>
public enum ContentType
{
    Standard, Autocorrected, IntegerNumber, DecimalNumber, Alphanumeric, Name, EmailAddress, Password, Pin, Custom,
}

/// <summary>Whether letters are shown, and whether the keyboard may correct them.</summary>
public enum InputType { Standard, AutoCorrect, Password }

/// <summary>Which letters are taken.</summary>
public enum CharacterValidation { None, Integer, Decimal, Alphanumeric, Name, EmailAddress }

/// <summary>What the return key does in a field of one or several lines.</summary>
public enum LineType { SingleLine, MultiLineSubmit, MultiLineNewline }

/// <summary>How far an arrow key moves the caret.</summary>
enum CaretMoveMode { TextOrder, RenderOrder, Word }
