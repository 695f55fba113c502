using Quorvik.UI;

/// <summary>A portrait of a rider with the final place; the first three places are highlighted.</summary>
sealed class PlacementPortraitUI : Component
{
    const int LastOfBrass = 3;

    public required AvatarPortraitUI AvatarComposite { get; init; }
    public required Box Silloutte { get; init; }
    public required IReadOnlyList<LocaliseSmartText> PlacementTexts { get; init; }
    /// <summary>The backgrounds for the player's place and for those of others.</summary>
    public required SceneObject PlayerPortrait { get; init; }
    public required SceneObject NPCPortrait { get; init; }

    public static Box Build(float size, out PlacementPortraitUI portrait)
    {
        var face = RiderPortrait.Build(size, out var picture, out var figure);
        var (player, rival) = (Place("Player's place", TextSize.Label), Place("Place", TextSize.Small));
        portrait = new()
        {
            AvatarComposite = picture, Silloutte = figure, PlayerPortrait = player, NPCPortrait = rival,
            PlacementTexts = [player.GetBelow<LocaliseSmartText>()!, rival.GetBelow<LocaliseSmartText>()!],
        };
        return new("Place") { new Column { Spacing = -Gap.Tight, Alignment = Align.Top }, portrait, face, player, rival };
    }

    public void Show(AvatarModel? avatar, int placement, bool isPlayer)
    {
        bool isBrass = placement <= LastOfBrass;
        foreach (var text in PlacementTexts)
        {
            text.SetText(Words.Of(Utils.GetPlacementString(placement), placement));
            text.Owner.Get<ASmartText>()!.Colour = isBrass ? Palette.Ink : Palette.Cream;
            text.Owner.GetAbove<Image>()!.Sprite = Skin.SurfaceSprite("bar", isBrass ? "brass" : "leather");
        }
        (PlayerPortrait.Active, NPCPortrait.Active) = (isPlayer, !isPlayer);
        RiderPortrait.Show(avatar, AvatarComposite, Silloutte);
    }

    static Box Place(string name, float size) => new(name)
    {
        Skin.Surface("bar", "brass"), new Row { Padding = new(Gap.Base, 0), Alignment = Align.Centre },
        Ui.Label(Words.Of("core.placement_first"), size),
    };
}
