namespace Quorvik.UI;

/// <summary>The purpose of a field. It determines the field's other settings.</summary>
public enum ContentType
{
    Standard, Autocorrected, IntegerNumber, DecimalNumber, Alphanumeric, Name, EmailAddress, Password, Pin, Custom,
}

/// <summary>Whether the text is hidden, and whether the keyboard may correct it.</summary>
public enum InputType { Standard, AutoCorrect, Password }

/// <summary>Which characters are accepted.</summary>
public enum CharacterValidation { None, Integer, Decimal, Alphanumeric, Name, EmailAddress }

/// <summary>What the return key does.</summary>
public enum LineType { SingleLine, MultiLineSubmit, MultiLineNewline }

/// <summary>Where one step moves the caret: to the next character in the text or on the screen, or to the next word.</summary>
enum CaretMoveMode { TextOrder, RenderOrder, Word }
