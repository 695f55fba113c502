/*
 * Builds the floating interaction button as one tree of boxes and hands the pieces to an
 * InteractionHUDUI, which later switches them on and off. Three plates carry a key (talk, look,
 * gather), while a growing plant gets a box without one. The helpers keep no state, so a part that
 * must change later has to leave through an out parameter or be given to one of the two
 * components.
 */
using Quorvik.UI;

/// <summary>Builds the prompts: dark labels with an action and its key.</summary>
static class InteractionPrompt
{
    const float Picture = 52;

    public static Box Build(out InteractionHUDUI prompt, out RectTransform collectButton)
    {
        // InteractionHUDUI.TryFloatOver hides the button when its target falls outside this
        // rectangle, so larger insets make it vanish sooner.
        var bounds = new Box("Bounds", Pin.Fill(new(Gap.Margin * 3, 160, Gap.Margin * 3, 120)));
        var plant = new ItemComposite();
        var talk = Plate("Talk", Face(out var face), Label("talk"), out _);
        var look = Plate("Look", Icon("search"), Label("look"), out var lookKey);
        var gather = Plate("Gather", ItemPicture(), Label("gather"), out _);
        // Has neither a key nor a touch area, because a growing plant only shows its time.
        var wait = new Box("Growing")
        {
            Skin.Surface("chip"), new Row { Padding = new(Gap.Tight, 0, Gap.Base, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
            new LayoutElement { Min = new(-1, 64) }, ItemPicture(), Ui.Label("", colour: Palette.CreamSoft).As(out var timer),
        };
        var collect = new Box("Plant", active: false) { new Row(), new SizeFitter(), plant, gather, wait };
        // Must stay pinned to the centre: TryFloatOver sets a position relative to the centre of
        // the bounds.
        var buttons = new Box("Buttons", Pin.At(Align.Centre, 0, 0), active: false)
        {
            new Row(), new SizeFitter(), talk, look, collect,
            new TweenAnimator
            {
                AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn(), IgnoreTimeScale = false,
            },
        };
        bounds.Add(buttons);
        var collecting = new CooldownIngredientInteractionHUDUI
        {
            ReadyToCollectUI = gather, OnCooldownUI = wait, CooldownTimerText = timer.Get<ASmartText>()!, ItemComposite = plant,
        };
        collect.Add(collecting);
        collectButton = gather.Transform;
        // The component sits beside the bounds, not inside the buttons, since it hides those
        // itself and must keep updating to show them again.
        return new("Prompt")
        {
            bounds,
            (prompt = new()
            {
                ButtonsUI = buttons, ConversationInteractButton = talk, ConversationCharacterImage = face, ClueInteractButton = look,
                ClueKey = lookKey, CooldownIngredientInteractionUI = collecting, InteractButtonBounds = bounds.Transform,
            }),
        };
    }

    /// <summary>
    /// The touch area is left out of the row, so it takes no space beside the words.
    /// </summary>
    static Box Plate(string name, Box picture, Box words, out Box key) => new(name)
    {
        Skin.Surface("chip"),
        new LayoutElement { Min = new(-1, 64) },
        new Row { Padding = new(Gap.Tight, 0, Gap.Base, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
        picture, words, (key = KeyHint.Build(HxInputAction.Interact)),
        new Box("Touch") { new LayoutElement { LeaveOut = true }, new OnScreenTapButton { InputControl = "interact" } },
    };

    static Box Label(string what) => Ui.Label(Words.Of($"gameplay.interact.{what}"), colour: Palette.Cream);

    static Box Icon(string name) => new("Icon")
    {
        new LayoutElement { Preferred = new(Picture) }, Skin.Picture(Skin.CreamIcon(name)),
    };

    static Box ItemPicture() => new("Picture")
    {
        new LayoutElement { Preferred = new(Picture) }, new Image { KeepAspect = true, TakesPointers = false },
        new SpriteAsyncImage().As(out var picture), new ItemIconUI(picture),
    };

    /// <summary>
    /// The chat icon lies beneath the portrait, which InteractionHUDUI loads only if the image
    /// database has one.
    /// </summary>
    static Box Face(out SpriteAsyncImage face) => new("Face")
    {
        new LayoutElement { Preferred = new(Picture) },
        new Box("Nobody") { Skin.Picture(Skin.CreamIcon("chat")) },
        new Box("Somebody") { new Image { KeepAspect = true, TakesPointers = false }, (face = new()) },
    };
}
