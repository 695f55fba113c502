/// <summary>A flag, either available or taken by the player.</summary>
sealed class FlagChaseFlagUI : Component
{
    public required SceneObject UnclaimedUI { get; init; }
    public required SceneObject ClaimedUI { get; init; }

    public static Box Build(float size, out FlagChaseFlagUI flag)
    {
        Box open = new("Open", Pin.Fill()) { Skin.Picture(Skin.LineIcon("flag"), Palette.InkSoft) },
            taken = new("Taken", Pin.Fill(), active: false) { Skin.Picture(Skin.Icon("flag")) };
        flag = new() { UnclaimedUI = open, ClaimedUI = taken };
        return new("Flag", Pin.At(Align.Centre, size, size)) { flag, open, taken };
    }

    public void SetClaimedState(bool unclaimed)
    {
        (UnclaimedUI.Active, ClaimedUI.Active) = (unclaimed, !unclaimed);
        SetActiveState(true);
    }

    public void SetActiveState(bool active) => Owner.Active = active;
}
