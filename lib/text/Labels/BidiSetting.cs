namespace Quorvik.UI;

/// <summary>The writing direction of a label.</summary>
public enum BidiSetting
{
    Off = 0,
    /// <summary>Follows the game's language.</summary>
    UseGlobalFlag = 2,
    DetectFromText = 3,
    LeftToRight = 4,
    RightToLeft = 5,
}
