/// <summary>Something that the rider is guided to.</summary>
interface IWayfindable
{
    Vector3 GetWayfindablePosition();
    /// <summary>Its sign goes as soon as the thing itself can be seen.</summary>
    bool ShowWayfindableOnlyOffScreen();
    /// <summary>An arrow points down at it while it can be seen.</summary>
    bool ShowArrowWhenOnScreen();
    Sprite? GetWayfinderSprite();
}
