using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>Like CollectibleRewardTrackColorComponent, but with colours from the palette. This game doesn't use it.</summary>
sealed class CollectibleRewardTrackMasterColorComponent(ByStep<string> colours, params MasterColourUIGraphic[] graphics)
    : Component, IInformationView<EntryState>
{
    public void Show(EntryState step)
    {
        foreach (var graphic in graphics) graphic.SetColour(colours.Of(step), 1);
    }
}
