/// <summary>A target that the player is guided to.</summary>
interface IWayfindable
{
    Vector3 GetWayfindablePosition();
    /// <summary>Whether the icon disappears when the target is visible.</summary>
    bool ShowWayfindableOnlyOffScreen();
    /// <summary>Whether an arrow points down at the target while it is visible.</summary>
    bool ShowArrowWhenOnScreen();
    Sprite? GetWayfinderSprite();
}
