/// <summary>Takes the picture, lets the player decorate it, and shares it.</summary>
sealed partial class SocialShareScreen : HxWindow
{
    /// <summary>Width by height of an upright picture.</summary>
    public const float VERTICAL_PHOTO_RATIO = 0.8f;
}
