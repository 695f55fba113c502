/// Which traits are ready to grow.
sealed partial class HorseTraitsManager
{
    /// <summary>The trait could be better, with and without the gift that it takes.</summary>
    public void ShouldTraitBadgeForLevelUp(HorseModel.HorseTraitState trait, out bool readyAndHasItem, out bool readyWithoutItem) =>
        readyAndHasItem = readyWithoutItem = false;

    /// <summary>A trait could be better, with and without the gift that it takes.</summary>
    public bool AnyHorseHasTraitToBadgeForLevelUp(out bool readyAndHasItem, out bool readyWithoutItem) =>
        readyAndHasItem = readyWithoutItem = false;
}
