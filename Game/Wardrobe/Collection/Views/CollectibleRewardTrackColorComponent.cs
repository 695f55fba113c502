using Quorvik.UI;
using static CollectionRewardTrackEntry;

/// <summary>Colours graphics according to the state of a step. This game doesn't use it.</summary>
sealed class CollectibleRewardTrackColorComponent(ByStep<Colour> colours, params Graphic[] graphics)
    : Component, IInformationView<EntryState>
{
    public void Show(EntryState step)
    {
        foreach (var graphic in graphics) graphic.Colour = colours.Of(step);
    }
}
