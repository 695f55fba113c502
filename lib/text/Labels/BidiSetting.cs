namespace Quorvik.UI;

/// <summary>Where the lines of a label begin, and whether letters are joined for it.</summary>
public enum BidiSetting
{
    Off = 0,
    /// <summary>As the language of the game is written.</summary>
    UseGlobalFlag = 2,
    DetectFromText = 3,
    LeftToRight = 4,
    RightToLeft = 5,
}
